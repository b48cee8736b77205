#pragma once

namespace ns_skill {

// The skills and their properties. Tables hold the numbers.
struct skill_enum {
    enum class index : int;  // its members are in skill_index.h
    static constexpr index NONE{-1};
    enum class use_type : int { NONE = -1, ACTIVE, PASSIVE, END };
    enum class action_type : int { NONE = -1, ATTACK, HEAL, BUFF, DEBUFF, SUMMON, REVIVAL, END };
    enum class target_type : int { NONE = -1, ALL, ONE, MYSELF, TEAM_MY, TEAM_ENEMY, HERO, SOLDIER, END };
    enum class object_type : int { NONE = -1, NORMAL, COMPONENT, END };  // NONE: takes effect without a view
    enum class trigger_type : int { NONE = -1, NORMAL, BULLET, END };
    enum class show_type : int { NONE = -1, ONE, EACH, END };
    enum class damage_type : int { NORMAL, DPS, BUFF };
    enum class tag : int { NONE = -1, NORMAL, EQUIP, HAVE, END };

    static constexpr float SKILL_WAITING_COOLTIME = 1;  // seconds
};

}  // namespace ns_skill
