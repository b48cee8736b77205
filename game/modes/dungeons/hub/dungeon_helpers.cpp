/*
 * Resets a dungeon's backpack through its default preset, and decides from the current scene and
 * battle state whether a restart may go ahead.
 */
#include "game/modes/dungeons/hub/dungeon_helpers.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/modes/stage/steps/util_start.h"
#include "game/ui/notices/refuse.h"

namespace ns_dungeon {

void reset_backpack(ns_scene::scene_enum::index in_scene) {
    ns_inventory::inventory_mgr::instance().reset_equipment(in_scene, true);
    // The sword has to follow the reset, which would otherwise clear it again.
    ns_stage::util_start::make_starting_sword(
        ns_equipment_preset::equipment_preset_mgr::get_preset_default(in_scene));
}

bool check_restart() {
    const auto& scenes = ns_scene::scene_mgr::instance();
    // The mimic dungeon refuses at any moment, the tower just while a battle is running.
    if (scenes.is_current_scene_dungeon_mimic()) return ns_notice::refuse("DUNGEON_MIMIC_NO_RESTART");
    const bool is_tower_fight =
        scenes.is_current_scene_dungeon_vell() && ns_battle::battle_info_mgr::instance().is_battle_ing();
    return !is_tower_fight || ns_notice::refuse("DUNGEON_VELL_NO_RESTART");
}

}  // namespace ns_dungeon
