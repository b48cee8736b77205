#pragma once
#include "game/core/manager.h"
#include "game/core/numbers/BBNumber.h"
#include "game/economy/reward_enum.h"

struct sprite;

namespace ns_reward {

class reward_data;
class reward_data_list;

// Gives rewards, and tells how each of them looks.
// to be built with game/economy
class reward_mgr : public manager<reward_mgr> {
  public:
    event<const reward_data&> event_fly_effect_arrive;  // the first flying icon of a reward has arrived

    // Grants goods, soldiers and pieces, and appends what was given. The list form is true if anything was.
    bool take(const reward_data& in_reward, bool in_is_force, bool in_is_save, std::string_view in_reason,
              bool in_is_check_max, reward_data_list& out_given);
    bool take(const reward_data_list& in_rewards, std::string_view in_reason, bool in_is_check_max,
              reward_data_list& out_given);
    bool show_take_result_popup(const reward_data_list&, bool /*in_is_from_mailbox*/ = false,
                                bool /*in_is_review*/ = false) {
        return false;
    }

    const sprite* get_pic(reward_enum::type in_type, int in_index) const;  // null for none
    const sprite* get_pic(const reward_data& in_reward) const;
    std::string str_reward(const reward_data& in_reward, bool in_use_value) const;  // with how much of it
    std::string str_value(reward_enum::type in_type, int in_index, BBNumber in_value) const;
    bool is_infinity_goods(reward_enum::type in_type, int in_index) const;  // kept as a big number
    bool show_overview(reward_enum::type, int /*in_index*/) { return false; }
};

}  // namespace ns_reward
