#pragma once
#include "game/core/manager.h"

namespace ns_mission::daily {

struct mission_daily_enum {
    enum class condition : int { NONE = -1, MAIN_MONSTER_KILL = 0, HERO_SUMMON = 1, AD_WATCH, IDLE_CLAIM, OSKELD_DAILY_CLAIM, MIMIC_FOREST_CLEAR, ARENA_SET_START, ALL_MISSIONS_COMPLETE, END };
};

// How far the player is with today's missions.
// to be built with game/liveops
class mission_daily_info_mgr : public manager<mission_daily_info_mgr> {
  public:
    void reset_items();
    int record_take_count() const { return 0; }  // rewards ever taken
    bool add_value(mission_daily_enum::condition, int /*in_value*/) { return false; }
};

}  // namespace ns_mission::daily
