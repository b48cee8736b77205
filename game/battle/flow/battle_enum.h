#pragma once

namespace ns_battle {

// What a battle can be and how it can end. Tables hold the numbers.
struct battle_enum {
    enum class battle_mode : int { NONE, NORMAL, SKIP };
    enum class result : int { NONE, CLEAR, FAIL, SWEEP };
    enum class content_type : int { NONE = -1, STAGE, MIMIC, TOWER, PVP };
    enum class battle_type : int { NONE = -1, ALL, NORMAL, CHAPTER_BOSS };
    enum class profile_target : int { NONE = -1, MONSTER, HERO, BOTH };
};

}  // namespace ns_battle
