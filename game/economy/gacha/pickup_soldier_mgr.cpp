/*
 * Holds the banners of the last server config, gives started ones a draw page and turns their
 * countdowns into calendar times. set_config stamps the arrival time, and the time getters add a
 * banner's seconds to that stamp. The countdowns themselves are never lowered here, so whether a
 * banner runs changes only with a new config; refresh_after therefore asks for one when a banner
 * is due to start or end.
 */
#include "game/economy/gacha/pickup_soldier_mgr.h"

#include "engine/base/clocks.h"
#include "game/app/game_mgr.h"
#include "game/economy/gacha/pick_connect_mgr.h"

CREATE_MANAGER(ns_pick::pickup_soldier_mgr)

namespace ns_pick {

// The reset comes first, so that waits from the previous config are stopped. The new stamp must be
// in place before any start call, because refresh_after counts from it. An empty list still sets
// did_receive_config_, which tells "no banners" from "not asked yet".
void pickup_soldier_mgr::set_config(const std::vector<pickup_soldier_data>& in_banners) {
    constexpr int ENABLED_COUNT_MAX = 10;
    reset();
    did_receive_config_ = true;
    config_received_time_ = now_sec();

    index next_page = index::SOLDIER_PICKUP_1;
    int enabled_count = 0;
    for (const auto& received : in_banners) {
        if (received.soldier_index < 0 || received.is_end()) continue;
        auto& banner = items_.emplace_back(received);
        if (banner.is_enable) {
            // Waits for the banner's next change: with 0 seconds to the start and 600 to the end
            // it waits 600, with 120 and 600 it waits 120.
            start(refresh_after(banner.is_start() ? banner.remain_sec_end : banner.remain_sec_start));
            if (++enabled_count == ENABLED_COUNT_MAX) break;
        }
        if (!banner.is_start()) continue;
        banner.pick_index = next_page;
        next_page = static_cast<index>(static_cast<int>(next_page) + 1);
        // The pages have run out, so the banners further down the list are not kept.
        if (next_page == index::SOLDIER_PICKUP_END) break;
    }
    event_refresh.raise();
}

// Waits on the calendar, so that time spent in the background counts.
routine pickup_soldier_mgr::refresh_after(int in_seconds) {
    // A config stamped 1000 with 600 seconds to wait is due at 1600.
    const int64_t due = config_received_time_ + in_seconds;
    co_await until([due] { return now_sec() >= due; });
    pick_connect_mgr::instance().pickup_soldier_config_get_after_delay();
}

void pickup_soldier_mgr::reset() {
    stop_all();
    items_.clear();
    did_receive_config_ = false;
    config_received_time_ = 0;
}

const pickup_soldier_data* pickup_soldier_mgr::get_item(int in_soldier_index) const {
    const auto found = std::ranges::find(items_, in_soldier_index, &pickup_soldier_data::soldier_index);
    return found == items_.end() ? nullptr : &*found;
}

// Banners that have not started share the page NONE, so a match alone is not enough: the page
// asked for must also be a pickup page.
const pickup_soldier_data* pickup_soldier_mgr::get_item(index in_page) const {
    const auto found = std::ranges::find(items_, in_page, &pickup_soldier_data::pick_index);
    return found == items_.end() || !is_pickup_page(in_page) ? nullptr : &*found;
}

int pickup_soldier_mgr::get_soldier_index(index in_page) const {
    const auto* banner = get_item(in_page);
    return banner ? banner->soldier_index : -1;
}

pick_enum::index pickup_soldier_mgr::pick_index_ing_first() const {
    const auto found = std::ranges::find_if(items_, &pickup_soldier_data::is_ing);
    return found == items_.end() ? index::NONE : found->pick_index;
}

int64_t pickup_soldier_mgr::get_start_time(int in_soldier_index) const {
    const auto* banner = get_item(in_soldier_index);
    return banner ? config_received_time_ + banner->remain_sec_start : -1;
}

int64_t pickup_soldier_mgr::get_end_time(int in_soldier_index) const {
    const auto* banner = get_item(in_soldier_index);
    return banner ? config_received_time_ + banner->remain_sec_end : -1;
}

// The floor of 0 matters because a banner still counts as running after its time is up, until the
// next config arrives. Stamped 1000 with 600 seconds left, it gives 10 at 1590 and 0 at 1700.
int pickup_soldier_mgr::get_cooltime_remain_sec_end(index in_page) const {
    if (!is_pickup_ing(in_page)) return -1;
    return static_cast<int>(std::max<int64_t>(get_end_time(get_soldier_index(in_page)) - now_sec(), 0));
}

// Banners that are still to start are listed too, with is_ing false.
std::vector<pickup_period> pickup_soldier_mgr::make_period_list() const {
    std::vector<pickup_period> periods;
    for (const auto& banner : items_) {
        periods.push_back({banner.soldier_index, banner.is_ing(),
                           config_received_time_ + banner.remain_sec_start,
                           config_received_time_ + banner.remain_sec_end});
    }
    return periods;
}

// A server time of 0 or less counts as unknown, and the device's UTC clock is used instead.
int64_t pickup_soldier_mgr::now_sec() {
    const int64_t server_time = game_mgr::instance().current_time_sec();
    return server_time > 0 ? server_time : clocks::utc_seconds();
}

}  // namespace ns_pick
