#pragma once

namespace ns_unit::monster {

struct monster_enum {
    enum class type : int { NONE = -1, NORMAL, ELITE, BOSS, BOSS_CHAPTER, TUTO, DUNGEON_BOSS, SPECIAL };
};

}  // namespace ns_unit::monster
