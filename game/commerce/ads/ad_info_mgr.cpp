/*
 * Keeps the saved watch counts, cooltime ends and stamps, and decides from them whether a
 * placement can be watched now. A granted watch enters through watch_complete(), which raises the
 * counters and goes on to the stamp board and the daily mission. set_cooltime() is a separate call
 * that notes the end time and starts the countdown in ad_cooltime_mgr. Records are made on first
 * use, and only for placements that have a table row.
 */
#include "game/commerce/ads/ad_info_mgr.h"

#include "game/app/game_mgr.h"
#include "game/commerce/ads/ad_cooltime_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/time/time_mgr.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/net/session/session.h"
#include "game/save/saved_counts.h"
#include "game/ui/popups/popup_reserve_mgr.h"

CREATE_MANAGER(ns_ad::ad_info_mgr)

namespace ns_ad {

void ad_info::fields(archive& a) {
    a("index_", index);
    a("watch_count_e_", watch_count);
    a("cooltime_end_sec_e_", cooltime_end_sec);
}

void ad_info_mgr::saved_data::fields(archive& a) {
    a("items", items);
    a("stamp_count", stamp_count);
    a("stamp_count_daily", stamp_count_daily);
    a("ad_watch_count", ad_watch_count);
}

bool ad_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    ns_save_data::limit_counts(data_.stamp_count, data_.stamp_count_daily, data_.ad_watch_count);
    for (auto& [key, each] : data_.items) ns_save_data::limit_counts(each.watch_count, each.cooltime_end_sec);
    return true;
}

ad_info* ad_info_mgr::add_item(index in_index) {
    if (!ad_mgr::instance().get_data(in_index)) return nullptr;
    // A repeated call returns the existing record, so its count and end time are kept.
    if (!data_.items.has_item(in_index)) data_.items.add(in_index, {.index = in_index});
    return data_.items.get_item(in_index);
}

int ad_info_mgr::get_watch_count(index in_index) const {
    if (!ad_mgr::instance().get_data(in_index)) return -1;
    const ad_info* item = data_.items.get_item(in_index);
    // A row without a record yet means that the placement is unwatched, not unknown.
    return item ? item->watch_count : 0;
}

int64_t ad_info_mgr::get_cooltime_end_sec(index in_index) const {
    const ad_data* row = ad_mgr::instance().get_data(in_index);
    if (!row) return -1;
    const ad_info* item = data_.items.get_item(in_index);
    // The latest end that a cooltime begun now could have. With a cooltime of 10 minutes, a saved
    // end 4 minutes ahead is returned as it is, while one 25 minutes ahead reads as 0, which
    // counts as over.
    const int64_t latest =
        game_mgr::instance().current_time_sec() + int64_t{row->cooltime} * ns_time::time_mgr::MINUTE_SEC;
    // A later end was noted while the clock was ahead.
    return item && item->cooltime_end_sec <= latest ? item->cooltime_end_sec : 0;
}

bool ad_info_mgr::is_watch_count_ok(index in_index) const {
    const ad_data* row = ad_mgr::instance().get_data(in_index);
    return row && get_watch_count(in_index) < row->max_count;
}

bool ad_info_mgr::is_cooltime_ok(index in_index) const {
    auto& game = game_mgr::instance();
    const int64_t now = game.current_time_sec();
    // The test for now >= 1 is needed because an unknown time of 0 would otherwise pass against an
    // end of 0.
    return ns_network::session::instance().is_online() && now >= 1 && get_cooltime_end_sec(in_index) <= now &&
           !game.check_time_exception();
}

bool ad_info_mgr::is_watch_enable(index in_index) const {
    return is_watch_count_ok(in_index) && is_cooltime_ok(in_index);
}

bool ad_info_mgr::watch_complete(index in_index) {
    ad_info* item = add_item(in_index);
    if (!item) return false;
    ++item->watch_count;
    // The save in this setter also covers the watch_count raised above, which has no save of its
    // own.
    set_ad_watch_count(data_.ad_watch_count + 1);
    add_stamp();
    return true;
}

bool ad_info_mgr::set_cooltime(index in_index) {
    const int64_t now = game_mgr::instance().current_time_sec();
    // While the time is unknown no record is made, since an end counted from 0 would lie far in
    // the past.
    ad_info* item = now > 0 ? add_item(in_index) : nullptr;
    if (!item) return false;
    // add_item() gave a record, so the row exists and this pointer can't be null.
    const int seconds = ad_mgr::instance().get_data(in_index)->cooltime * ns_time::time_mgr::MINUTE_SEC;
    item->cooltime_end_sec = now + seconds;
    save();
    ad_cooltime_mgr::instance().start_timer(in_index, seconds);
    return true;
}

void ad_info_mgr::set_ad_watch_count(int in_count) {
    data_.ad_watch_count = in_count;
    save();
}

bool ad_info_mgr::set_stamp_count(int in_count) {
    // 15 is accepted and 16 refused. A refusal changes nothing, saves nothing and raises no event.
    if (in_count > ad_mgr::AD_STAMP_COUNT_MAX) return false;
    data_.stamp_count = in_count;
    save();
    ad_mgr::instance().event_stamp_refresh.raise();
    return true;
}

bool ad_info_mgr::set_stamp_count_daily(int in_count) {
    if (in_count > ad_mgr::AD_STAMP_COUNT_DAILY) return false;
    data_.stamp_count_daily = in_count;
    save();
    ad_mgr::instance().event_stamp_daily_refresh.raise();
    return true;
}

// A full board and the daily limit both stop the stamps, and with them the mission's progress.
void ad_info_mgr::add_stamp() {
    // The full board is tested first, so that it doesn't use up the daily count. At 4 stamps today
    // the count becomes 5 and the stamp is given; the next try asks for 6 and is refused.
    if (stamp_count() >= ad_mgr::AD_STAMP_COUNT_MAX || !set_stamp_count_daily(stamp_count_daily() + 1))
        return;
    set_stamp_count(stamp_count() + 1);
    ns_popup::popup_reserve_mgr::instance().add_data(ns_popup::reserve_data_ad_stamp_get());
    using namespace ns_mission::daily;
    mission_daily_info_mgr::instance().add_value(mission_daily_enum::condition::AD_WATCH, 1);
}

void ad_info_mgr::reset_items() {
    // Drops watch counts and cooltime ends together. The stamps and the total ad_watch_count stay.
    data_.items.reset();
    save();
}

}  // namespace ns_ad
