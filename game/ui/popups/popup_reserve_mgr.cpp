/*
 * Holds popups back until the player is free in the lobby, and then opens them one by one.
 * add_data queues an entry and starts a timer; when that runs out, do_process tries the front
 * entry, and the timer starts again while entries are left. The front one decides for all: as long
 * as is_process_enable refuses it, those behind it wait too.
 */
#include "game/ui/popups/popup_reserve_mgr.h"

#include <algorithm>

#include "game/app/game_event_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/commerce/ads/ad_watch_mgr.h"
#include "game/core/time/timer_helper.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/meta/collections/roulette/roulette_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/player_control.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

using ns_timer::timer_enum;
using ns_timer::timer_helper;

CREATE_MANAGER(ns_popup::popup_reserve_mgr)

namespace ns_popup {

void popup_reserve_mgr::init() {
    // Entries queued for one player aren't opened for the next.
    on(game_event_mgr::instance().event_player_change, &popup_reserve_mgr::reset);
}

bool popup_reserve_mgr::add_data(reserve_data in_data) {
    if (is_exist_data(in_data)) return false;
    // find stops at the first entry without is_first, so a new one with it goes behind its equals:
    // added to [first, ordinary], it lands between them.
    const auto place =
        in_data.is_first ? std::ranges::find(items_, false, &reserve_data::is_first) : items_.end();
    items_.insert(place, std::move(in_data));
    return check_start_timer(popup_enum::reserve_timer_type::FAST);
}

bool popup_reserve_mgr::remove_data(const reserve_data& in_data) {
    return std::erase_if(items_, [&](auto& each) { return each.is_same(in_data); }) > 0;
}

bool popup_reserve_mgr::is_exist_data(const reserve_data& in_data) const {
    return std::ranges::any_of(items_, [&](auto& each) { return each.is_same(in_data); });
}

bool popup_reserve_mgr::check_start_timer(popup_enum::reserve_timer_type in_type) {
    // Indexed by reserve_timer_type, so a new member needs its delay at the same position.
    constexpr float SECONDS[] = {0.1f, 0.5f, 5};
    if (items_.empty()) return false;
    return timer_helper::instance().start_using_sec(
        timer_enum::type::DELAY_CHECK_POPUP_RESERVE, SECONDS[static_cast<int>(in_type)], true, *this,
        [this] {
            do_process();
            // Tries again in 5 seconds whether or not something opened. With an empty queue this
            // does nothing, and the next add_data starts the checks again.
            check_start_timer(popup_enum::reserve_timer_type::NORMAL);
        },
        true);
}

bool popup_reserve_mgr::do_process() {
    if (items_.empty() || !is_process_enable(items_.front())) return false;
    // Taken out before the call, which may itself add entries or clear the queue. The entry is
    // gone even if the call returns false.
    reserve_data next = std::move(items_.front());
    items_.erase(items_.begin());
    return next.do_process && next.do_process();
}

bool popup_reserve_mgr::is_process_enable(const reserve_data& in_data) const {
    auto& popups = popup_mgr::instance();
    bool is_player_free = is_player_in_control() &&
                          ns_scene::scene_mgr::instance().is_current_scene_lobby() &&
                          !ns_ad::ad_watch_mgr::instance().is_playing() &&
                          !ns_pick::pick_mgr::instance().is_pick_process_ing() &&
                          !ns_roulette::roulette_mgr::instance().is_spin_ing() &&
                          !popups.is_show(popup_enum::layer::POPUP_REWARD) &&
                          !ns_tutorial::tutorial_mgr::instance().is_playing_anything();
    // One return for two cases: false when the player isn't free, true for an entry that may open
    // over other popups.
    if (!is_player_free || !in_data.need_check_popup_show) return is_player_free;
    // These stay open for a long time and may be covered.
    using enum popup_enum::index;
    return !popups.is_show_anything_except(
        {FISHING_LOBBY, FISHING_EVENT_LOBBY, STAGE_RESULT, STAGE_RESULT_LOSE});
}

}  // namespace ns_popup
