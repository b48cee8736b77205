/*
 * Remembers for one team which preset each battle scene uses. Loading takes over the saved table
 * and then sets each battle scene's entry to its default preset, so lookups can rely on an entry
 * being there. A change is accepted only for a preset that belongs to the scene.
 */
#include "game/backpack/model/grid/equipment_preset_info_mgr.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"

CREATE_MANAGER(ns_equipment_preset::equipment_preset_info_mgr_my)
CREATE_MANAGER(ns_equipment_preset::equipment_preset_info_mgr_enemy)

namespace ns_equipment_preset {

void equipment_preset_info_mgr::saved_data::fields(archive& a) {
    a("current_preset_items", current_preset_items);
}

// Returns a reference, so there is no null for other teams: they get the player's store.
equipment_preset_info_mgr& equipment_preset_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::ENEMY_TEAM) return equipment_preset_info_mgr_enemy::instance();
    return equipment_preset_info_mgr_my::instance();
}

void equipment_preset_info_mgr::init() { load_from_save_data({}); }

bool equipment_preset_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    repair();
    return true;
}

// Every scene has exactly one preset, so a missing or different entry is set to it.
void equipment_preset_info_mgr::repair() {
    for (const scene_enum::index scene : ns_scene::scene_mgr::battle_scene_index_list()) {
        data_.current_preset_items.add(static_cast<int>(scene),
                                       equipment_preset_mgr::get_preset_default(scene));
    }
}

int equipment_preset_info_mgr::get_current_preset(scene_enum::index in_scene) const {
    // Answers for scenes without a preset before the table is read, so the lookup is made only for
    // scenes that have one.
    if (equipment_preset_mgr::get_preset_default(in_scene) < 0) return -1;
    return data_.current_preset_items.get_item(static_cast<int>(in_scene));
}

int equipment_preset_info_mgr::get_current_preset() const {
    return get_current_preset(ns_scene::scene_mgr::instance().get_current_battle_scene_index());
}

bool equipment_preset_info_mgr::set_current_preset(scene_enum::index in_scene, int in_preset) {
    // NONE needs its own test, because convert_scene_index() also gives NONE for a number out of
    // range: scene NONE with preset -1 would otherwise count as a match.
    if (in_scene == scene_enum::index::NONE ||
        equipment_preset_mgr::convert_scene_index(in_preset) != in_scene)
        return false;
    if (get_current_preset(in_scene) == in_preset) return false;
    data_.current_preset_items.add(static_cast<int>(in_scene), in_preset);
    // A change for the enemy stays in memory: it is neither saved nor announced. For the player
    // the save comes before the event.
    if (team() == team_type::MY_TEAM) {
        save();
        equipment_preset_mgr::instance().event_refresh.raise(in_scene);
    }
    return true;
}

}  // namespace ns_equipment_preset
