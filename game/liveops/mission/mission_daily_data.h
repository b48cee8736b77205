#pragma once
#include "game/economy/rewards/reward_data.h"
#include "game/liveops/mission/mission_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_mission::daily {

// A row of the table "mission_daily" as it is written.
struct json_data {
    std::string mission_id;
    int slot = 0;
    std::string target_screen, condition_type;
    int condition_value = -1, reward_ruby = -1;
    void fields(archive& a);
};

// A daily mission, or a step of the total gauge, which needs so many missions to be taken.
struct mission_daily_data {
    std::string id;
    int slot = 0;  // display order
    mission_daily_enum::target_screen target_screen = mission_daily_enum::target_screen::NONE;
    mission_daily_enum::condition condition = mission_daily_enum::condition::NONE;
    int complete_value = -1;
    ns_reward::reward_data reward_data;

    explicit mission_daily_data(const json_data& in_row);
    bool is_bonus() const { return condition == mission_daily_enum::condition::ALL_MISSIONS_COMPLETE; }
    std::string name() const;
};

class local_data : public manager<local_data>,
                   public local_json_data::local_data_abstract<mission_daily_data, json_data> {
  public:
    using rows = std::vector<const mission_daily_data*>;

    local_data() : local_data_abstract("mission_daily") {}

    const rows& missions() const { return missions_; }                 // by slot, then by id
    const mission_daily_data* get_data(std::string_view in_id) const;  // null for none

    // The steps of the total gauge. A step's id is its position in this list.
    const rows& total_list() const { return total_list_; }
    const mission_daily_data* get_data_total(int in_step) const;  // null for none
    int total_complete_value_max() const {
        return total_list_.empty() ? -1 : total_list_.back()->complete_value;
    }

  private:
    std::optional<mission_daily_data> make_data(json_data& in_row) override;
    void load_complete() override;

    rows missions_, total_list_;
};

}  // namespace ns_mission::daily
