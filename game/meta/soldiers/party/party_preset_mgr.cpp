/*
 * Translates between battle scenes and preset numbers, and applies a reserved preset to the stage
 * run. A scene's type gives its default preset, and a preset gives the scene under which
 * party_preset_info_mgr stores the choice. Scenes without lineups turn into -1 and NONE, which
 * callers have to check for.
 */
#include "game/meta/soldiers/party/party_preset_mgr.h"

#include "engine/base/format_text.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/soldiers/party/party_preset_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"

CREATE_MANAGER(ns_party_preset::party_preset_mgr)

namespace ns_party_preset {

int party_preset_mgr::get_preset_default(scene_index in_scene) {
    using scene_type = ns_scene::scene_enum::type;
    switch (ns_scene::scene_mgr::get_scene_type(in_scene)) {
        case scene_type::GAME: return party_preset_enum::PRESET_STAGE_MIN;
        case scene_type::PVP: return party_preset_enum::PRESET_PVP;
        case scene_type::DUNGEON_MIMIC: return party_preset_enum::PRESET_DUNGEON_MIMIC;
        case scene_type::DUNGEON_VELL: return party_preset_enum::PRESET_DUNGEON_VELL;
        default: return -1;
    }
}

party_preset_mgr::scene_index party_preset_mgr::convert_scene_index(scene_index in_scene) {
    // Goes by way of the default preset: any scene of the arena type gives 1 and then PVP, while
    // one without lineups gives -1 and then NONE.
    return convert_scene_index(get_preset_default(in_scene));
}

party_preset_mgr::scene_index party_preset_mgr::convert_scene_index(int in_preset) {
    // Tested before the single presets, so the stage range must not reach 1 to 3, or those would
    // convert to GAME.
    if (in_preset >= party_preset_enum::PRESET_STAGE_MIN && in_preset <= party_preset_enum::PRESET_STAGE_MAX)
        return scene_index::GAME;
    switch (in_preset) {
        case party_preset_enum::PRESET_PVP: return scene_index::PVP;
        case party_preset_enum::PRESET_DUNGEON_MIMIC: return scene_index::DUNGEON_MIMIC;
        case party_preset_enum::PRESET_DUNGEON_VELL: return scene_index::DUNGEON_VELL;
        default: return scene_index::NONE;
    }
}

party_preset_mgr::scene_index party_preset_mgr::scene_index_proper() {
    auto& scenes = ns_scene::scene_mgr::instance();
    return scenes.is_current_scene_dungeon() ? scenes.current_scene_index() : scene_index::GAME;
}

int party_preset_mgr::get_preset_default(team_type in_team) const {
    return party_preset_info_mgr::get_current_preset(in_team, scene_index_proper());
}

bool party_preset_mgr::refresh_preset_reserved(bool) {
    if (!check_preset_reserved()) return false;
    party_preset_info_mgr_my::instance().set_current_preset(scene_index::GAME, preset_reserved(), false);
    // The reservation is cleared even if set_current_preset() returned false because that preset
    // was in use already.
    reset_preset_reserved();
    return true;
}

bool party_preset_mgr::show_select_noti(int in_preset) const {
    if (in_preset < 0) return false;
    return ns_notice::notice_mgr::instance().show_notice(
        format_text(lang_mgr::instance().get_text("PRESET_SELECT_NOTI"), in_preset + 1));
}

}  // namespace ns_party_preset
