#pragma once
#include <string_view>

namespace ns_ability {

// The ability kinds and the enumerations that describe a kind. Tables and saves store these numbers.
struct ability_enum {
    static constexpr std::string_view STR_COLOR_ABILITY = "#FFF999";  // of values in ability texts
    // Reserved: no rule applies these two limits.
    static constexpr float MAX_COOLTIME_REDUCE_RATIO = 0.5f;
    static constexpr float MAX_DAMAGE_REDUCE_RATIO = -0.99f;

    enum class type : int { NONE = -1, SKILL, BUFF, DEBUFF, STAT, ATTACK, SUMMON, EQUIPMENT_SUB, TEAM, END };
    enum class sub_type : int { NONE = -1, ONLY_TYPE, PROB_INDEPENENT, END };
    // How a kind is held.
    enum class effect_type : int {
        NONE = -1,
        ONCE,         // used when granted, never stored
        PROB,         // one merged record with a probability, cooltime and duration
        STAT_CHANGE,  // amounts that add up
        ETC           // a flag
    };
    enum class levelup_type : int { NONE = -1, RATIO, DURATION, COOLTIME, PROB, END };
    enum class buff_atk_type : int { NONE = -1, ALL, HERO, SOLDIER, SPECIAL = 4, MONSTER };
    enum class buff_stat_type : int { NONE = -1, ALL, HERO, SOLDIER, SPECIAL };
    enum class buff_stat_scene : int { NONE = -1, ALL, STAGE, GUILD_RAID };
    enum class global_buff_state : int { NONE, YES, NO };
    enum class stat_add_type : int { NONE = -1, ADD, MULTIPLY };
    // How the ratios of one kind from several sources combine.
    enum class operation_type_part : int { NONE = -1, MULTIPLY, ADD };
    // How the combined ratio is applied to a value.
    enum class operation_type_real : int { NONE = -1, MULTIPLY, ADD, DIVIDE, SUM_MINUS, DIVIDE_TYPE_2 };

    enum class index : int;  // its members are in ability_index.h
    static constexpr index NONE{-1};
    static constexpr int CAPACITY = 512;  // of arrays by ability, so that a new one rebuilds no header
};

}  // namespace ns_ability

using ability_index = ns_ability::ability_enum::index;
