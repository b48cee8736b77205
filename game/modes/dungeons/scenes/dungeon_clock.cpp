/*
 * Counts the time passed in a run and reports the rest. Both update and sub_time go through
 * set_current_time, which raises the event; reset doesn't.
 */
#include "game/modes/dungeons/scenes/dungeon_clock.h"

#include <algorithm>

#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"

namespace ns_scene_dungeon {

bool dungeon_clock::update(float in_time_elapsed) {
    if (ns_battle::battle_info_mgr::instance().is_time_stop_exist()) return false;
    set_current_time(current_time_ + in_time_elapsed);
    return remain_time() <= 0;
}

bool dungeon_clock::sub_time(float in_sec) {
    if (in_sec <= 0) return false;
    // Giving back 8 seconds after 5 have passed stops at 0.
    set_current_time(std::max(current_time_ - in_sec, 0.0f));
    return true;
}

void dungeon_clock::set_current_time(float in_sec) {
    current_time_ = in_sec;
    ns_battle::battle_event_mgr::instance().event_battle_time_refresh.raise(remain_time(), total_time_);
}

}  // namespace ns_scene_dungeon
