#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_ability {
class ability_container;
}
namespace ns_unit {
class unit_stat;
}
namespace ns_unit::soldier {
class soldier_info;
}

// A soldier's battle stats and own abilities, from its row, its growth, the hero's gear and the team's
// bonuses.
namespace ns_unit::soldier::util_stat {

// Call it through soldier_info::refresh_stat. False, with nothing changed, for a soldier without a row.
bool refresh_stat(const soldier_info& in_info, ns_scene::scene_enum::index in_scene, int in_unit_id,
                  unit_stat& out_stat, ns_ability::ability_container& out_abilities);

// Growth previews: the value outside the arena, before any bonus. 0 for an unknown soldier.
BBNumber calc_attack_using_growth(int in_index, int in_lv, int in_transcendence, int in_awakening);
BBNumber calc_hp_using_growth(int in_index, int in_lv, int in_transcendence, int in_awakening);

// NONE for a soldier outside that scene's lineup.
unit_enum::formation_type get_formation_type(int in_index, ns_scene::scene_enum::index in_scene,
                                             ns_team::team_enum::team_type in_team);

}  // namespace ns_unit::soldier::util_stat
