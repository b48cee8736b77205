/*
 * Runs one countdown per placement and raises ad_mgr's event_refresh when it completes. Items are
 * created on the first start and reused after that, so each gets its completion handler just once.
 * refresh_all() rebuilds the countdowns from the end times that ad_info_mgr keeps.
 */
#include "game/commerce/ads/ad_cooltime_mgr.h"

#include "game/battle/abilities/converters/converter_meta.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/ads/ad_mgr.h"

CREATE_MANAGER(ns_ad::ad_cooltime_mgr)

namespace ns_ad {

bool ad_cooltime_mgr::start_timer(ad_enum::index in_index, int in_seconds) {
    const auto timer = converter_ad_timer::get_timer_type(in_index);
    // A remainder of -1, for a cooltime that is over, stops here.
    if (in_seconds <= 0 || timer == ns_timer::timer_enum::type::NONE) return false;
    if (!items_.has_item(in_index)) {
        items_.add(in_index, std::make_unique<ns_cooltime::cooltime_item>(timer));
        on(items_.get_item(in_index)->event_complete,
           [in_index] { ad_mgr::instance().event_refresh.raise(in_index); });
    }
    return items_.get_item(in_index)->start_timer(static_cast<float>(in_seconds));
}

void ad_cooltime_mgr::reset() {
    for (auto& [index, item] : items_) item->stop_timer();
}

void ad_cooltime_mgr::refresh_all() {
    reset();
    // With true, a placement whose watches are used up gets no countdown.
    for (const ad_enum::index each : ad_info_mgr::instance().index_list())
        start_timer(each, ad_mgr::instance().get_cooltime_remain(each, true));
}

}  // namespace ns_ad
