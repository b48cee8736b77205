#pragma once
#include "game/economy/rewards/reward_data.h"
#include "game/save/tables/local_data_abstract.h"

// Draw levels are switched off: the boot loads no table of this kind.
namespace ns_pick {

struct pick_lv_data {
    int lv = -1;
    int pick_count = -1;  // draws needed
    ns_reward::reward_enum::type reward_type = ns_reward::reward_enum::NONE;
    int reward_index = -1, reward_amount = -1;
    int tier_min = -1;

    bool is_valid() const { return lv == 1 || (lv > 1 && pick_count >= 1); }
    ns_reward::reward_data reward() const {  // invalid for none
        return {reward_type, reward_index, reward_amount};
    }
    void fields(archive& a);
};

class local_lv_data_base : public local_json_data::local_data_abstract<pick_lv_data> {
  public:
    explicit local_lv_data_base(std::string in_name) : local_data_abstract(std::move(in_name)) {}

    const pick_lv_data* get_data(int in_lv) const;  // the first row of that level; null for none
};

}  // namespace ns_pick
