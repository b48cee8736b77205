#pragma once

namespace ns_achievement {

struct achievement_enum {
    // The measures. Report the _MAX and _TOTAL ones with set_value, and the _COUNT ones with add_value.
    enum class condition : int {
        NONE = -1,
        STAGE_REACHED_MAX,
        BACKPACK_STAR_TOTAL,
        TALENT_STAR_TOTAL,
        HERO_PROMOTE_COUNT,
        GEM_FUSION_COUNT,
        DUSKMIRE_FLOOR_MAX,
        ARENA_WIN_COUNT,
        MIMIC_FOREST_CLEAR_COUNT,
        BACKPACK_MERGE_COUNT,
        END
    };
};

}  // namespace ns_achievement
