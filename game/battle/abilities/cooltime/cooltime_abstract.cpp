/*
 * Forwards the events of the wrapped cooltime_item to virtual hooks that a service overrides, and
 * ties the item to the stop event that cooltime_mgr shares among all services.
 */
#include "game/battle/abilities/cooltime/cooltime_abstract.h"

#include "game/battle/abilities/cooltime/cooltime_mgr.h"

CREATE_MANAGER(ns_cooltime::cooltime_mgr)

namespace ns_cooltime {

cooltime_abstract::cooltime_abstract(ns_timer::timer_enum::type in_timer_type, bool in_use_origin_time)
    : item_(in_timer_type, in_use_origin_time) {
    item_.on(item_.event_complete, [this] { onComplete(); });
    item_.on(item_.event_update, [this](float in_remain_sec) { onUpdate(in_remain_sec); });
    item_.on(item_.event_update_sec, [this] { onUpdateSec(); });
    item_.on(cooltime_mgr::instance().event_stop, &cooltime_item::stop_timer);
}

bool cooltime_abstract::check_start_timer(float in_sec) {
    // Already calls onUpdateSec, with -1 seconds left, before the new length is tried.
    stop_timer();
    return start_timer(in_sec);
}

}  // namespace ns_cooltime
