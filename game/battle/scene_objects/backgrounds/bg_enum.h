/*
 * Names the backgrounds and the stage types that group them.
 */
#pragma once

namespace ns_bg {

// The backgrounds of scenes.
struct bg_enum {
    enum class index : int {
        NONE = -1,
        STAGE_CH_1,
        STAGE_CH_2,
        STAGE_CH_3,
        STAGE_CH_4,
        STAGE_CH_1_BOSS_OVERVIEW,
        INTRO,
        INTRO_BATTLE,
        DUNGEON_MIMIC,
        DUNGEON_VELL,
        PVP,
        STAGE_CH_2_STORY,
        END
    };
    // The values are subscripts into the folder names in bg_data_mgr.cpp.
    enum class stage_type : int { NORMAL, DUNGEON, PVP, STORY, SPECIAL };
};

}  // namespace ns_bg
