#pragma once
#include "game/economy/rewards/reward_data_list.h"
#include "game/liveops/pass/parade_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_parade {

// A row of the table "data_parade_stage": one reward of the stage pass.
struct parade_data {
    parade_enum::type type = parade_enum::type::STAGE;
    int index = -1;   // equals its position in the table
    int target = -1;  // the stage to reach
    parade_enum::buy_type buy_type = parade_enum::buy_type::NONE;
    std::string dia_product_id;  // "-" or empty: none
    int reward_type = -1, reward_index = -1, reward_value = -1;
    void fields(archive& a);

    bool is_cost_dia() const;
    int cost_real() const;                                 // in DIA; 0 without a price
    ns_reward::reward_data_list reward_data_list() const;  // the product's, for a row that costs DIA
    bool is_valid() const;
};

// The boot does not load this table while the pass is closed.
class local_data_stage : public manager<local_data_stage>,
                         public local_json_data::local_data_abstract<parade_data> {
  public:
    local_data_stage() : local_data_abstract("data_parade_stage") {}
};

}  // namespace ns_parade
