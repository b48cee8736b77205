/*
 * Keeps one record per event routine and runs its countdowns. Each tick is passed on through
 * event_routine_mgr's events with the routine's type, and each completion asks for the
 * configuration again, whose response replaces the records. Queries for a routine without a record
 * answer false or -1, so callers need no check of their own.
 */
#include "game/liveops/event_season/event_routine_info_mgr.h"

#include "game/liveops/event_season/event_routine_connect_mgr.h"
#include "game/liveops/event_season/event_routine_mgr.h"

CREATE_MANAGER(ns_event_routine::event_routine_info_mgr)

namespace ns_event_routine {

using timer = ns_timer::timer_enum::type;

// Every type but PVP gets the DUNGEON_DAY timers. A further routine needs its own choice here, or
// it would share them.
event_routine_info::event_routine_info(event_routine_enum::type in_type)
    : cooltime_start(in_type == event_routine_enum::type::PVP ? timer::EVENT_COOLTIME_START_PVP
                                                              : timer::EVENT_COOLTIME_START_DUNGEON_DAY),
      cooltime_end(in_type == event_routine_enum::type::PVP ? timer::EVENT_COOLTIME_END_PVP
                                                            : timer::EVENT_COOLTIME_END_DUNGEON_DAY),
      cooltime_shop(in_type == event_routine_enum::type::PVP ? timer::EVENT_COOLTIME_SHOP_PVP
                                                             : timer::EVENT_COOLTIME_SHOP_DUNGEON_DAY) {
    const auto forward = [&](ns_cooltime::cooltime_item& in_countdown,
                             event<event_routine_enum::type, int>& in_event) {
        // The handlers hold references to this record's own countdowns, so a record must not move
        // in memory; the manager keeps each one behind a unique_ptr.
        on(in_countdown.event_update_sec, [&in_countdown, &in_event, in_type] {
            in_event.raise(in_type, in_countdown.cooltime_remain_sec_int());
        });
        on(in_countdown.event_complete,
           [] { event_routine_connect_mgr::instance().config_get_after_delay(); });
    };
    auto& seasons = event_routine_mgr::instance();
    forward(cooltime_start, seasons.event_cooltime_refresh_start);
    forward(cooltime_end, seasons.event_cooltime_refresh_end);
    forward(cooltime_shop, seasons.event_cooltime_refresh_shop);
}

// With 600, 4200 and 9000 the start and shop countdowns run and 4200 is dropped; the configuration
// requested when the start completes has to supply the end again. With 0, 3600 and 8400 the end
// and shop run, and is_playing is true.
void event_routine_info::set_info_cooltime(int in_start_sec, int in_end_sec, int in_shop_sec) {
    stop_all();
    cooltime_shop.start_timer(in_shop_sec);
    if (in_start_sec > 0)
        cooltime_start.start_timer(in_start_sec);
    else
        cooltime_end.start_timer(in_end_sec);
}

void event_routine_info::stop_all() {
    for (auto* each : {&cooltime_start, &cooltime_end, &cooltime_shop}) each->stop_timer();
}

// Destroys the records, so a pointer taken from get_item or add_item must not be kept across a
// reset.
void event_routine_info_mgr::reset() {
    stop_all();
    items_.reset();
}

void event_routine_info_mgr::stop_all() {
    for (const auto& each : items_) each.item->stop_all();
}

event_routine_info* event_routine_info_mgr::add_item(type in_type) {
    // The type may be a number cast straight from a response, so both bounds are checked: -1 and 2
    // give null, 0 and 1 a record.
    if (in_type <= type::NONE || in_type >= type::END) return nullptr;
    if (!items_.has_item(in_type)) items_.add(in_type, std::make_unique<event_routine_info>(in_type));
    return get_item(in_type);
}

bool event_routine_info_mgr::is_playing(type in_type) const {
    return get_item(in_type) && get_item(in_type)->is_playing();
}

bool event_routine_info_mgr::is_shop_ing(type in_type) const {
    return get_item(in_type) && get_item(in_type)->is_shop_ing();
}

int event_routine_info_mgr::get_season(type in_type) const {
    return get_item(in_type) ? get_item(in_type)->season : -1;
}

int event_routine_info_mgr::get_shop_show_type(type in_type) const {
    return get_item(in_type) ? get_item(in_type)->shop_show_type : -1;
}

}  // namespace ns_event_routine
