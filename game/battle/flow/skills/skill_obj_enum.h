#pragma once

namespace ns_skill_obj {

// The visuals that skills are made of: the keys of the table "skill_obj".
struct skill_obj_enum {
    enum class index : int {
        NONE = -1,
        COMMON_CAST,
        MONSTER_COMMON_IMPACT,
        BOSS_KALLIOS_1_IMPACT,
        BOSS_KALLIOS_2_IMPACT,
        SOLDIER_LEGEND_1_CAST,
        SOLDIER_LEGEND_1_IMPACT,
        SOLDIER_LEGEND_2_CAST,
        SOLDIER_LEGEND_2_IMPACT,
        SOLDIER_LEGEND_3_CAST,
        SOLDIER_LEGEND_3_IMPACT,
        SOLDIER_LEGEND_4_CAST,
        SOLDIER_LEGEND_4_IMPACT,
        SOLDIER_IMPACT,  // each soldier has a template of its own
        END
    };
};

struct skill_obj_phase_enum {
    enum class type : int { NONE = -1, CAST, PROJECTILE, IMPACT, END };
};

}  // namespace ns_skill_obj
