#pragma once

namespace ns_mission {

struct mission_enum {
    enum class type : int { NONE = -1, DAILY, ACHIEVEMENT };  // the tabs of the mission popup
};

namespace daily {

struct mission_daily_enum {
    enum class condition : int {
        NONE = -1,
        MAIN_MONSTER_KILL,
        HERO_SUMMON,
        AD_WATCH,
        IDLE_CLAIM,
        OSKELD_DAILY_CLAIM,  // the daily mail of the web-shop membership
        MIMIC_FOREST_CLEAR,
        ARENA_SET_START,
        ALL_MISSIONS_COMPLETE,  // never reported: marks a step of the total gauge
        END
    };
    enum class target_screen : int {
        NONE = -1,
        MAIN_DUNGEON,
        HERO_SUMMON,
        AD,
        IDLE_REWARD,
        OSKELD,
        MIMIC_FOREST,
        BLOOD_ARENA,
        END
    };
};

}  // namespace daily

}  // namespace ns_mission
