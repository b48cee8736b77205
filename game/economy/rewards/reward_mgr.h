#pragma once
#include <span>

#include "engine/base/event.h"
#include "engine/base/vec.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_data.h"
#include "game/ui/popups/popup_enum.h"

struct sprite;

namespace ns_reward {

class reward_data_list;

struct take_result_options {
    bool is_from_mailbox = false;  // the rewards wait in the mailbox: offer a way there
    bool ask_review = false;       // queue the store-review prompt after closing
};

// Grants rewards, and knows their names, pictures and popups. Grants are in reward_take.cpp, texts and
// pictures in reward_texts.cpp.
class reward_mgr : public manager<reward_mgr> {
  public:
    using type = reward_enum::type;

    event<> event_take_result_hided;
    event<vec2, vec2, const reward_data&> event_fly_effect_show;  // from and to, in the world
    event<const reward_data&> event_fly_effect_arrive;            // the first icon of a flight has arrived

    // ---- grants. What was given is appended to out_given, unmerged; the caller shows it and calls
    // save_auto. The reason goes to the server's goods log. in_is_check_max caps the arena and mimic keys.
    // Nothing is granted during a scene change or after an error.
    bool take(const reward_data& in_reward, std::string_view in_reason, bool in_is_check_max,
              reward_data_list& out_given);
    // True when anything was given. A list with an invalid entry gives nothing; a plain sequence gives the
    // valid ones.
    bool take(const reward_data_list& in_rewards, std::string_view in_reason, bool in_is_check_max,
              reward_data_list& out_given);
    bool take(std::span<const reward_data> in_rewards, std::string_view in_reason, bool in_is_check_max,
              reward_data_list& out_given);
    // Grants and saves once the server has found no exception. True when that check was started.
    bool take_after_check_exception(const reward_data_list& in_rewards, bool in_is_show_result,
                                    std::string_view in_reason, bool in_is_check_max);

    // ---- texts; empty where a type has none
    std::string str_reward(type in_type) const;
    std::string str_reward(type in_type, int in_index) const;                     // the name
    std::string str_reward(type in_type, int in_index, BBNumber in_value) const;  // name and amount
    std::string str_reward(const reward_data& in_reward, bool in_use_value) const;
    // One line for each entry, with its amount times in_count.
    std::string str_reward(const reward_data_list& in_rewards, int in_count, bool in_use_value) const;
    std::string str_reward_with_value(const reward_data& in_reward) const;  // "Gold x120"
    std::string str_desc(type in_type, int in_index) const;
    std::string str_value(type in_type, int in_index, BBNumber in_value) const;  // "1.5K"
    std::string str_value(const reward_data& in_reward) const;
    static std::string str_value_using_mark(std::string_view in_value);  // "x 1.5K"
    static std::string str_log_reward(const reward_data_list& in_rewards);
    static bool is_infinity_goods(type in_type, int in_index);  // held as a big number

    // ---- pictures; null where a type has none
    const sprite* get_pic(type in_type, int in_index) const;
    const sprite* get_pic(const reward_data& in_reward) const;

    // ---- popups; false for an invalid reward or list
    bool show_take_result_popup(const reward_data& in_reward, take_result_options in_options = {});
    bool show_take_result_popup(const reward_data_list& in_rewards, take_result_options in_options = {});
    bool show_take_result_popup_iap(const reward_data_list& in_rewards, take_result_options in_options = {});
    bool show_take_notice(const reward_data& in_reward);  // a toast
    bool show_overview(type in_type, int in_index) { return show_overview({in_type, in_index, 1}); }
    bool show_overview(const reward_data& in_reward);
};

}  // namespace ns_reward
