/*
 * Stores which socket layout each team uses, under the single key GAME, and reads it back as -1
 * for scenes that use none. A change is validated and stored first; for the player it is then
 * saved, applied to the jewel buffs and announced through the events of jewel_preset_mgr. A preset
 * reserved earlier takes the same path when refresh_preset_reserved applies it.
 */
#include "game/meta/hero_gear/sockets/jewel_preset_mgr.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/meta/soldiers/party/party_preset_mgr.h"

CREATE_MANAGER(ns_jewel_preset::jewel_preset_info_mgr_my)
CREATE_MANAGER(ns_jewel_preset::jewel_preset_info_mgr_enemy)
CREATE_MANAGER(ns_jewel_preset::jewel_preset_mgr)

namespace ns_jewel_preset {

using ns_scene::scene_mgr;

void jewel_preset_info_mgr::saved_data::fields(archive& a) {
    a("current_preset_items", current_preset_items);
}

bool jewel_preset_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    auto& items = data_.current_preset_items;
    // Repairs a missing or out-of-range choice, so a stored 3 becomes 0. Later reads of GAME rely
    // on this and don't check the value again.
    if (!items.has_item(scene_index::GAME) ||
        !jewel_preset_enum::is_preset(items.get_item(scene_index::GAME)))
        items.add(scene_index::GAME, jewel_preset_enum::PRESET_STAGE_MIN);
    return true;
}

jewel_preset_info_mgr* jewel_preset_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::ENEMY_TEAM) return &jewel_preset_info_mgr_enemy::instance();
    return &jewel_preset_info_mgr_my::instance();
}

int jewel_preset_info_mgr::get_current_preset() const {
    return get_current_preset(scene_mgr::instance().get_current_battle_scene_index());
}

int jewel_preset_info_mgr::get_current_preset(scene_index in_scene) const {
    return scene_mgr::is_scene_game(in_scene) ? data_.current_preset_items.get_item(scene_index::GAME) : -1;
}

bool jewel_preset_info_mgr::set_current_preset(scene_index in_scene, int in_preset, bool in_need_noti) {
    if (!scene_mgr::is_scene_game(in_scene) || !jewel_preset_enum::is_preset(in_preset)) return false;
    if (in_preset == get_current_preset(in_scene)) return false;
    data_.current_preset_items.add(scene_index::GAME, in_preset);
    // The opponent's choice ends here: it is neither saved nor announced, and the player's buffs
    // stay as they are.
    if (!is_my_team()) return true;

    save();
    // The buffs are refreshed before the events go out, so that listeners don't meet the new
    // preset with the old buffs.
    ns_global_buff::global_buff_mgr::instance().refresh(ns_global_buff::global_buff_enum::main_type::JEWEL);
    jewel_preset_mgr::instance().event_refresh.raise(scene_index::GAME);
    jewel_preset_mgr::instance().event_select.raise(in_preset);
    if (in_need_noti) ns_party_preset::party_preset_mgr::instance().show_select_noti(in_preset);
    return true;
}

scene_mgr::index jewel_preset_mgr::scene_index_proper() {
    return ns_party_preset::party_preset_mgr::scene_index_proper();
}

int jewel_preset_mgr::get_preset_default(team_type in_team) const {
    return jewel_preset_info_mgr::get_info_mgr(in_team)->get_current_preset(scene_index_proper());
}

bool jewel_preset_mgr::refresh_preset_reserved(bool) {
    if (!check_preset_reserved()) return false;
    // The reserved value must be read before the reset below clears it. The result is ignored,
    // because a reservation equal to the current preset is used up all the same.
    jewel_preset_info_mgr_my::instance().set_current_preset(scene_mgr::index::GAME, preset_reserved(), false);
    reset_preset_reserved();
    return true;
}

}  // namespace ns_jewel_preset
