/*
 * Lets backpack headers name each other's types by pointer or reference without including their
 * definitions, which keeps include cycles out. The enum and team names enter through ns_equipment,
 * and the sibling namespaces mostly take them from there, so team_type is the same type in all of
 * them.
 */
#pragma once

#include "game/app/scenes/scene_enum.h"
#include "game/backpack/model/equipment_enum.h"
#include "game/battle/flow/team_enum.h"

// Forward declarations and short type names for the backpack's namespaces.

class archive;
struct sprite;

namespace ns_unit {
class unit;
}

namespace ns_equipment {
using ns_scene::scene_enum;
using team_type = ns_team::team_enum::team_type;

// These stay incomplete here: code that reads a member, or holds one by value, must include the
// defining header.
struct equipment_data;
struct equipment_type_data;
class equipment_info_abstract;
class equipment_info;
class equipment_battle_data;
class equipment_battle_list;
class equipment_strike;
class backpack_layout;
struct placed_item;
struct item_action;
}  // namespace ns_equipment

namespace ns_inventory {
using ns_equipment::equipment_enum;
using ns_equipment::team_type;
using ns_scene::scene_enum;
}  // namespace ns_inventory

namespace ns_equipment_equip {
using ns_equipment::team_type;
using ns_scene::scene_enum;

class equipment_equip_info;
}  // namespace ns_equipment_equip

namespace ns_equipment_preset {
using ns_equipment::team_type;
using ns_scene::scene_enum;
}  // namespace ns_equipment_preset

namespace ns_shop_equipment {
using ns_equipment::equipment_enum;
using ns_equipment::team_type;
using ns_scene::scene_enum;
}  // namespace ns_shop_equipment
