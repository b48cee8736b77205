/*
 * Numbers the skills from 0 by their row position in the "skill" table, because
 * skill_mgr::get_data() casts an index straight to that position.
 */
#pragma once
#include "game/battle/flow/skills/skill_enum.h"

namespace ns_skill {

enum class skill_enum::index : int {
    NONE = -1,
    MONSTER_COMMON,
    BOSS_KALLIOS_1,
    BOSS_KALLIOS_2,
    SOLDIER_LEGEND_1,
    SOLDIER_LEGEND_2,
    SOLDIER_LEGEND_3,
    SOLDIER_LEGEND_4,
    SOLDIER_KARIN,
    SOLDIER_ELENA,
    SOLDIER_JOY,
    SOLDIER_TIRA,
    SOLDIER_GORSK,
    SOLDIER_ARINA,
    SOLDIER_RON,
    SOLDIER_MUMU,
    SOLDIER_RIEN,
    SOLDIER_MOMO,
    SOLDIER_MIU,
    END
};

}  // namespace ns_skill
