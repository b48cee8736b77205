/*
 * Lets features start a rewarded ad and read what is left of its count and cooltime. Starting
 * builds the reward from the placement's table row and hands both to ad_watch_mgr. Reading
 * combines the limits in the row with the record in ad_info_mgr, so no count is kept here. The
 * stamp board also works on ad_info_mgr's count, which goes back to 0 through the claim of its
 * reward. A routine started by init() polls the connection and raises event_refresh when it
 * changes.
 */
#include "game/commerce/ads/ad_mgr.h"

#include "game/app/game_mgr.h"
#include "game/battle/abilities/converters/converter_meta.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/ads/ad_watch_mgr.h"
#include "game/commerce/offers/iap_condition_mgr.h"
#include "game/core/text/number_texts.h"
#include "game/core/time/time_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/net/session/session.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_ad::ad_mgr)

namespace ns_ad {

using ns_reward::reward_data;
using ns_reward::reward_data_list;

namespace {

// Picks what a placement pays. The cases named in the switch ignore the caller's sub index and
// value: they use the amount in the row, or for IAP_CONDITION the reward of its own manager.
reward_data make_placement_reward(const ad_data& in_row, int in_sub_index, int in_value) {
    using goods = ns_goods::goods_enum::goods_type;
    using reward = ns_reward::reward_enum::type;
    using enum ad_enum::index;
    switch (in_row.index) {
        case KEY_DUNGEON_MIMIC: return {goods::KEY_DUNGEON_MIMIC, in_row.value};
        case DUNGEON_VELL_SAND: return {goods::SAND_VELL, in_row.value};
        case KEY_PVP: return {goods::KEY_PVP, in_row.value};
        case OFFLINE_MODE_BONUS: return {reward::AD_OFFLINE_MODE, 0, in_row.value};
        case INVEN_SHOP_COIN: return {reward::AD_INVEN_SHOP_COIN, 0, in_row.value};
        case STAGE_FOOD_HELP: return {reward::AD_STAGE_FOOD_HELP, 1, in_row.value};
        case IAP_CONDITION: return ns_iap_condition::iap_condition_mgr::reward_ad();
        // Here the caller decides and the row's value is unused. A sub index of -1 becomes 0 and a
        // value of -1 becomes 1, while 2 and 50 pass unchanged.
        default:
            return {converter_ad_reward_type::get_reward_type(in_row.index), std::max(in_sub_index, 0),
                    std::max(in_value, 1)};
    }
}

}  // namespace

routine ad_mgr::follow_connection() {
    const auto& session = ns_network::session::instance();
    // Starts from the current state, so that the first pass doesn't report a change.
    for (bool was_online = session.is_online();;) {
        co_await real_seconds(1);
        // The exchange stores the new state and returns the old one, so the event is raised once
        // per change, in either direction. A drop that recovers between two polls goes unnoticed.
        // NONE stands for all placements, as the connection affects them alike.
        if (std::exchange(was_online, session.is_online()) != was_online) event_refresh.raise(index::NONE);
    }
}

bool ad_mgr::check_show_ad(index in_index, int in_sub_index, int in_value, bool in_is_direct) {
    return ad_watch_mgr::instance().ad_watch_start(
        {in_index, make_reward_list(in_index, in_sub_index, in_value)}, {.is_direct = in_is_direct});
}

bool ad_mgr::can_start_watch(index in_index) const {
    return ad_watch_mgr::instance().is_watch_enable({in_index, make_reward_list(in_index, -1, -1)}, false);
}

reward_data_list ad_mgr::make_reward_list(index in_index, int in_sub_index, int in_value) const {
    reward_data_list rewards;
    if (const ad_data* row = get_data(in_index))
        rewards.add_item(make_placement_reward(*row, in_sub_index, in_value));
    return rewards;
}

const ad_data* ad_mgr::get_data(index in_index) const {
    return local_data::instance().get_data_using_ad_index(in_index);
}

int ad_mgr::get_count_max(index in_index) const {
    const ad_data* row = get_data(in_index);
    return row ? row->max_count : 0;
}

int ad_mgr::get_count_remain(index in_index) const {
    const int max = get_count_max(in_index);
    // With a limit of 3 and 1 watch done, 2 are left. A placement without a row has a watch count
    // of -1, so without the test for max it would seem to have 0 - (-1) = 1 left.
    return max < 1 ? 0 : max - ad_info_mgr::instance().get_watch_count(in_index);
}

std::string ad_mgr::str_count(index in_index) const {
    const int max = get_count_max(in_index);
    // The first number is what is left, not what was used. Without a row the text is empty.
    return max < 1 ? std::string() : str_num(get_count_remain(in_index)) + "/" + str_num(max);
}

int ad_mgr::get_cooltime_remain(index in_index, bool in_is_check_watch_count) const {
    const auto& info = ad_info_mgr::instance();
    if (in_is_check_watch_count && !info.is_watch_count_ok(in_index)) return -1;
    const int64_t now = game_mgr::instance().current_time_sec();
    const int64_t end = info.get_cooltime_end_sec(in_index);
    // With an end of 1000, a time of 940 gives 60, and a time of 1000 gives -1 rather than 0. The
    // difference stays within about one cooltime, because get_cooltime_end_sec() turns later ends
    // into 0.
    return now > 0 && now < end ? static_cast<int>(end - now) : -1;
}

std::string ad_mgr::str_cooltime_remain(index in_index, bool in_is_check_watch_count) const {
    return ns_time::time_mgr::str_time(ns_time::time_enum::type::NUM,
                                       get_cooltime_remain(in_index, in_is_check_watch_count));
}

reward_data ad_mgr::get_stamp_reward() {
    return {ns_goods::goods_enum::goods_type::RUBY, AD_STAMP_REWARD_VALUE};
}

bool ad_mgr::is_stamp_reward_take_enable() const {
    return ad_info_mgr::instance().stamp_count() >= AD_STAMP_COUNT_MAX;
}

bool ad_mgr::is_stamp_reward_one_left() const {
    // True at exactly 14 stamps, and no longer once the board is full.
    return ad_info_mgr::instance().stamp_count() + 1 == AD_STAMP_COUNT_MAX;
}

bool ad_mgr::take_stamp_reward() {
    if (!is_stamp_reward_take_enable()) return ns_notice::refuse("AD_STAMP_FAIL_COUNT");
    reward_data_list given;
    // The reset of the board is handed to the claim and not done beforehand: if it ran first and
    // the claim then failed, the 15 stamps would be gone without a reward.
    if (!ns_reward::claim(get_stamp_reward(), "stamp", given,
                          [] { ad_info_mgr::instance().set_stamp_count(0); }))
        return ns_notice::refuse();
    ns_save_data::save_data_mgr::instance().save_auto();
    ns_reward::reward_mgr::instance().show_take_result_popup(given);
    return true;
}

bool ad_mgr::show_stamp() { return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::STAMP); }

bool ad_mgr::show_stamp_get() {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::STAMP_GET);
}

}  // namespace ns_ad
