/*
 * Opens the popups and toasts that tell the player about rewards. The take-result calls all end in
 * open_take_result, which rejects invalid lists and is told which popup to open. show_overview
 * instead chooses a screen by reward type, handing soldiers, jewels and skins to their own
 * managers.
 */
#include "game/economy/rewards/reward_mgr.h"

#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_reward::reward_mgr)

namespace ns_reward {

using ns_popup::popup_enum;
using ns_popup::popup_mgr;

static bool open_take_result(popup_enum::index in_popup, const reward_data_list& in_rewards,
                             take_result_options in_options) {
    // The validity test comes first, so an invalid list returns false and no popup is asked for.
    return in_rewards.is_valid() &&
           popup_mgr::instance().show(in_popup,
                                      {in_rewards, in_options.is_from_mailbox, in_options.ask_review});
}

bool reward_mgr::show_take_result_popup(const reward_data& in_reward, take_result_options in_options) {
    // Views the one reward as a span of length 1, so it passes the same list check as longer
    // grants.
    return show_take_result_popup(reward_data_list({&in_reward, 1}), in_options);
}

bool reward_mgr::show_take_result_popup(const reward_data_list& in_rewards, take_result_options in_options) {
    return open_take_result(popup_enum::index::REWARD_TAKE_RESULT, in_rewards, in_options);
}

bool reward_mgr::show_take_result_popup_iap(const reward_data_list& in_rewards,
                                            take_result_options in_options) {
    return open_take_result(popup_enum::index::IAP_TAKE_RESULT, in_rewards, in_options);
}

bool reward_mgr::show_take_notice(const reward_data& in_reward) {
    return ns_notice::notice_mgr::instance().show_toast_msg(in_reward);
}

bool reward_mgr::show_overview(const reward_data& in_reward) {
    const int index = in_reward.index();
    // A negative index names no entry, so it stops here before a manager looks it up.
    if (index < 0) return false;
    switch (in_reward.type()) {
        case type::NONE: return false;
        case type::SOLDIER:
            return ns_unit::soldier::soldier_mgr::instance().show_mini_info(
                index, ns_team::team_enum::team_type::MY_TEAM);
        case type::JEWEL:
            return ns_jewel::jewel_mgr::instance().show_overview_brief_using_reward_index(index);
        case type::SKIN: return ns_skin::skin_mgr::instance().show_overview(index);
        // Goods, for example, have no case of their own and land in the general popup.
        default: return popup_mgr::instance().show(popup_enum::index::REWARD_OVERVIEW, {in_reward});
    }
}

}  // namespace ns_reward
