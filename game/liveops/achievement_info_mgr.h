#pragma once
#include "game/core/manager.h"

namespace ns_achievement {

struct achievement_enum {
    enum class condition : int {
        NONE = -1,
        STAGE_REACHED_MAX = 0,
        HERO_PROMOTE_COUNT = 3,
        GEM_FUSION_COUNT = 4,
        BACKPACK_MERGE_COUNT = 8
    };
};

// The player's progress towards each achievement.
// to be built with game/liveops
class achievement_info_mgr : public manager<achievement_info_mgr> {
  public:
    bool add_value(achievement_enum::condition, int /*in_value*/) { return false; }
    bool set_value(achievement_enum::condition, int /*in_value*/, bool /*in_is_only_higher*/) {
        return false;
    }
    void sync_progress() {}
};

}  // namespace ns_achievement
