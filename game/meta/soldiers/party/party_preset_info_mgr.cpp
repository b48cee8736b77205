/*
 * Remembers which preset each team uses in each battle scene. Loading puts a fitting preset under
 * each battle scene that has lineups, and lookups rely on those entries. Both lookups and changes
 * first convert the scene through party_preset_mgr, so scenes of one type share an entry. A change
 * by the player is saved and then announced through the events of party_preset_mgr.
 */
#include "game/meta/soldiers/party/party_preset_info_mgr.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/meta/soldiers/party/party_preset_mgr.h"

CREATE_MANAGER(ns_party_preset::party_preset_info_mgr_my)
CREATE_MANAGER(ns_party_preset::party_preset_info_mgr_enemy)

namespace ns_party_preset {

void party_preset_info_mgr::saved_data::fields(archive& a) {
    a("current_preset_items", current_preset_items);
}

void party_preset_info_mgr::init() { load_from_save_data({}); }

bool party_preset_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    auto& items = data_.current_preset_items;
    for (scene_index scene : ns_scene::scene_mgr::battle_scene_index_list()) {
        const int default_preset = party_preset_mgr::get_preset_default(scene);
        if (default_preset < 0) continue;
        // A loaded preset stays only if it belongs to the scene. For the arena, a stored 2
        // converts to the mimic dungeon, so the default 1 replaces it.
        const bool is_allowed =
            items.has_item(scene) && party_preset_mgr::convert_scene_index(items.get_item(scene)) == scene;
        if (!is_allowed) items.add(scene, default_preset);
    }
    return true;
}

party_preset_info_mgr* party_preset_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::ENEMY_TEAM) return &party_preset_info_mgr_enemy::instance();
    return &party_preset_info_mgr_my::instance();
}

int party_preset_info_mgr::get_current_preset(team_type in_team) {
    return get_info_mgr(in_team)->get_current_preset();
}

int party_preset_info_mgr::get_current_preset(team_type in_team, scene_index in_scene) {
    return get_info_mgr(in_team)->get_current_preset(in_scene);
}

int party_preset_info_mgr::get_current_preset() const {
    return get_current_preset(ns_scene::scene_mgr::instance().get_current_battle_scene_index());
}

int party_preset_info_mgr::get_current_preset(scene_index in_scene) const {
    const scene_index key = party_preset_mgr::convert_scene_index(in_scene);
    // The key is one that load_from_save_data() has filled, so no default is chosen here.
    return key == scene_index::NONE ? -1 : data_.current_preset_items.get_item(key);
}

bool party_preset_info_mgr::set_current_preset(scene_index in_scene, int in_preset, bool in_need_noti) {
    const scene_index key = party_preset_mgr::convert_scene_index(in_scene);
    // The preset must belong to the same scene: 1 is refused for the stage run, and so is -1,
    // which converts to NONE.
    if (key == scene_index::NONE || party_preset_mgr::convert_scene_index(in_preset) != key) return false;
    if (get_current_preset(key) == in_preset) return false;
    data_.current_preset_items.add(key, in_preset);
    // The opponent's choice takes effect without a save, events or a notice.
    if (!is_my_team()) return true;

    save();
    auto& presets = party_preset_mgr::instance();
    presets.event_refresh.raise(key);
    presets.event_select.raise(in_preset);
    if (in_need_noti) presets.show_select_noti(in_preset);
    return true;
}

}  // namespace ns_party_preset
