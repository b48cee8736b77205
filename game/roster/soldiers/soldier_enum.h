#pragma once
#include <string_view>

namespace ns_unit::soldier {

// Soldier ids, grades and growth limits. Saves and tables hold the numbers.
struct soldier_enum {
    // Unscoped, because soldier indices travel as plain ints through tables, rewards and lineups. The names
    // are code names; the table decides which indices exist and what players call them.
    enum index : int {
        NONE = -1,
        ELENA = 101,
        TIRA,
        GORSK,
        B_4,
        B_5,
        MOMO,
        A_1 = 201,
        KARIN,
        MIU,
        A_4,
        A_5,
        RON,
        ROBIN,
        JOY,
        A_9,
        REVNA,
        RIA,
        MUMU,
        ERIN = 301,
        S_2,
        S_3,
        RICO,
        S_5,
        S_6,
        PINA,
        ARINA,
        RUBIA,
        S_10,
        LUMI,
        RIEN,
        END,
        LEGEND_1 = 901,
        LEGEND_2,
        LEGEND_3,
        LEGEND_4
    };
    enum class grade : int { NONE = -1, B, A, S, END, PICKUP = 99 };
    enum class ability_effect_type : int { PARTY, HAVE };  // acts from the lineup; acts while owned
    enum class stat_index : int {
        NONE = -1,
        ATK_ADD_HERO,
        HP_ADD_HERO,
        CRITICAL_RATIO_ADD_HERO,
        ATK_ADD_EQUIPMENT_USING_SOLDIER_WEAPON
    };

    static constexpr index INDEX_DEFAULT = KARIN;  // every player owns this one
    static constexpr index INDEX_TUTO_1 = TIRA;
    static constexpr index INDEX_TUTO_2 = JOY;

    static constexpr int LV_MIN = 1;
    static constexpr int TRANSCENDENCE_LV_MAX = 15;
    static constexpr int AWAKENING_LV_MAX = 5;
    static constexpr grade TIER_PICK_10_CONFIRMED = grade::A;  // what a ten-draw guarantees
    static constexpr int ABILITY_COUNT_MAX_PASSIVE = 5;
    static constexpr int ABILITY_COUNT_MAX_HAVE = 2;
    static constexpr int LV_MAX_ACTIVE = 5;
    static constexpr int LV_MAX_PASSIVE = 3;
    static constexpr int LV_MAX_HAVE = 3;
    static constexpr int STORY_LINE_MAX = 200;

    static constexpr std::string_view LANG_PREFIX_NAME = "HERO_";
    static constexpr std::string_view LANG_PREFIX_STORY = "HERO_STORY_";
    static constexpr std::string_view GRADE_COLOR_NORMAL = "#A2A2A2";
    static constexpr std::string_view GRADE_COLOR_RARE = "#4BDE4D";
    static constexpr std::string_view GRADE_COLOR_EPIC = "#3FBAD9";
    static constexpr std::string_view GRADE_COLOR_LEGEND = "#E74AFF";
};

}  // namespace ns_unit::soldier
