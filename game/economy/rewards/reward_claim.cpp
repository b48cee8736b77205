/*
 * Ties the grant of rewards to the record that they were taken, and picks the moment to show a
 * late result. Both claim forms end in the list form, which does its work inside write_together.
 */
#include "game/economy/rewards/reward_claim.h"

#include "game/economy/rewards/reward_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"

namespace ns_reward {

bool claim(const reward_data_list& in_rewards, std::string_view in_reason, reward_data_list& out_given,
           const std::function<void()>& in_record_claim) {
    bool is_granted = false;
    ns_save_data::save_data_mgr::instance().write_together([&] {
        is_granted = reward_mgr::instance().take(in_rewards, in_reason, false, out_given);
        // When nothing was given the record is left alone, so the claim stays open.
        if (is_granted) in_record_claim();
    });
    return is_granted;
}

bool claim(const reward_data& in_reward, std::string_view in_reason, reward_data_list& out_given,
           const std::function<void()>& in_record_claim) {
    // Views the one reward as a span of length 1; the list copies it, and drops it if invalid.
    return claim(reward_data_list({&in_reward, 1}), in_reason, out_given, in_record_claim);
}

void show_late_result(const reward_data_list& in_rewards, ns_popup::popup_enum::index in_asking_screen,
                      bool in_is_from_mailbox) {
    // Captures by value, because a queued popup opens after in_rewards may be gone.
    const auto open = [=] {
        return reward_mgr::instance().show_take_result_popup(in_rewards,
                                                             {.is_from_mailbox = in_is_from_mailbox});
    };
    static int waiting_count = 0;  // tells the queued ones apart
    if (ns_popup::popup_mgr::instance().is_show(in_asking_screen))
        open();
    else
        ns_popup::popup_reserve_mgr::instance().add_data(
            {.do_process = open, .key = waiting_count++, .is_first = true});
}

}  // namespace ns_reward
