/*
 * Two components that each show the state of one placement. The owner sets the placement's index,
 * and an event then makes them read the ad managers again, so they keep no count or time of their
 * own.
 */
#include "game/commerce/ads/screens/ad_widgets.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/node_helpers.h"

REGISTER_COMPONENT(ns_ad::obj_cooltime);
REGISTER_COMPONENT(ns_ad::alarm_ad);

namespace ns_ad {

void obj_cooltime::bind(binder& b) { b.part("txt_cooltime", txt_cooltime_); }

// The daily countdown only serves as a clock that ticks once a second.
void obj_cooltime::listen() {
    on(reset_daily_cooltime_mgr::instance().event_cooltime_refresh, &obj_cooltime::refresh);
}

bool obj_cooltime::set_info(ad_enum::index in_index) {
    // NONE is refused before ad_index_ changes, so an earlier placement stays shown.
    if (in_index == ad_enum::index::NONE) return false;
    ad_index_ = in_index;
    refresh();
    return true;
}

void obj_cooltime::refresh() {
    const std::string text = ad_mgr::instance().str_cooltime_remain(ad_index_, true);
    set_text(txt_cooltime_, text);
    set_visible_obj(txt_cooltime_, !text.empty());
}

void alarm_ad::listen() {
    // The event's index is ignored, because a refresh may also be raised with NONE.
    on(ad_mgr::instance().event_refresh, [this](ad_enum::index) { refresh(); });
}

void alarm_ad::set_ad_index(ad_enum::index in_index) {
    // The index is stored in either case; only a changed one costs a refresh.
    if (std::exchange(ad_index_, in_index) != in_index) refresh();
}

ns_alarm::alarm_enum::type alarm_ad::alarm_type() const {
    using enum ns_alarm::alarm_enum::type;
    return ad_info_mgr::instance().is_watch_enable(ad_index_) ? REWARD : NONE;
}

}  // namespace ns_ad
