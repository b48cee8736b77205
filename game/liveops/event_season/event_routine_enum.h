/*
 * Numbers the routines; usable values lie between NONE (-1) and END (2).
 */
#pragma once

namespace ns_event_routine {

struct event_routine_enum {
    enum class type : int { NONE = -1, DUNGEON_DAY, PVP, END };
};

}  // namespace ns_event_routine
