/*
 * Translates between scenes and preset numbers with one fixed table, and answers which scene and
 * preset are current by asking the scene manager and the team's preset store. It also turns a
 * reserved preset into the current one for the GAME scene.
 */
#include "game/backpack/model/grid/equipment_preset_mgr.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/grid/equipment_preset_info_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"

CREATE_MANAGER(ns_equipment_preset::equipment_preset_mgr)

namespace ns_equipment_preset {

namespace {

// The position is the preset number, so PVP has preset 3. Grids are saved under these numbers;
// reordering the entries would give saved grids to other scenes.
constexpr scene_enum::index SCENE_BY_PRESET[equipment_preset_enum::PRESET_COUNT_MAX] = {
    scene_enum::index::GAME, scene_enum::index::INTRO,         scene_enum::index::INTRO_BATTLE,
    scene_enum::index::PVP,  scene_enum::index::DUNGEON_MIMIC, scene_enum::index::DUNGEON_VELL};

}  // namespace

// Searches the table backwards from scene to position: DUNGEON_MIMIC gives 4, and a scene that is
// not listed gives -1.
int equipment_preset_mgr::get_preset_default(scene_enum::index in_scene) {
    const auto found = std::ranges::find(SCENE_BY_PRESET, in_scene);
    return found == std::end(SCENE_BY_PRESET) ? -1 : static_cast<int>(found - SCENE_BY_PRESET);
}

scene_enum::index equipment_preset_mgr::convert_scene_index(int in_preset) {
    if (in_preset < 0 || in_preset >= equipment_preset_enum::PRESET_COUNT_MAX) return scene_enum::index::NONE;
    return SCENE_BY_PRESET[in_preset];
}

scene_enum::index equipment_preset_mgr::scene_index_proper() const {
    return ns_scene::scene_mgr::instance().get_current_battle_scene_index();
}

int equipment_preset_mgr::preset_proper() const { return get_preset_default(team_type::MY_TEAM); }

// Unlike the overload that takes a scene, this reads the team's stored choice for the current
// battle scene, not the table.
int equipment_preset_mgr::get_preset_default(team_type in_team) const {
    return equipment_preset_info_mgr::get_info_mgr(in_team).get_current_preset();
}

bool equipment_preset_mgr::refresh_preset_reserved(bool in_is_process_after) {
    if (!check_preset_reserved()) return false;
    // The reservation has to be read before it is cleared below. It is cleared whether or not the
    // store accepts the preset.
    equipment_preset_info_mgr_my::instance().set_current_preset(scene_enum::index::GAME, preset_reserved());
    reset_preset_reserved();
    if (in_is_process_after) {
        // The team can be null, and then only the inventory event is raised. Otherwise its battle
        // list is rebuilt first, so that listeners find it up to date.
        if (auto* team = ns_battle::battle_mgr::instance().team_my()) team->init_equipment_battle_list();
        ns_inventory::inventory_mgr::instance().event_refresh.raise(team_type::MY_TEAM);
    }
    return true;
}

}  // namespace ns_equipment_preset
