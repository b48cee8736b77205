#pragma once
#include "engine/base/vec.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/roster/monster_enum.h"

namespace ns_unit {

// The payload of battle_event_mgr's event_unit_dead.
struct unit_dead_data {
    unit_enum::unit_type unit_type = unit_enum::unit_type::NONE;
    int unit_index = -1;
    ns_team::team_enum::team_type team = ns_team::team_enum::team_type::NONE;
    vec2 unit_pos;  // the four positions are zero when the rules raise the event: they have no scene
    vec2 unit_center_pos;
    vec2 unit_pos_world;
    vec2 unit_center_pos_world;
    int unit_id = -1;
    monster::monster_enum::type_ingame monster_type_ingame{};
};

}  // namespace ns_unit
