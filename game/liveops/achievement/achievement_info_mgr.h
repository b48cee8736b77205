#pragma once
#include "game/core/manager.h"

namespace ns_achievement {

struct achievement_enum {
    enum class condition : int {
        NONE = -1, STAGE_REACHED_MAX, BACKPACK_STAR_TOTAL, TALENT_STAR_TOTAL, HERO_PROMOTE_COUNT, GEM_FUSION_COUNT, DUSKMIRE_FLOOR_MAX, ARENA_WIN_COUNT, MIMIC_FOREST_CLEAR_COUNT, BACKPACK_MERGE_COUNT, END
    };
};

// The player's progress towards each achievement.
// to be built with game/liveops
class achievement_info_mgr : public manager<achievement_info_mgr> {
  public:
    bool add_value(achievement_enum::condition, int /*in_value*/) { return false; }
    bool set_value(achievement_enum::condition, int /*in_value*/, bool /*in_need_noti*/) {
        return false;
    }
    void sync_progress() {}
};

}  // namespace ns_achievement
