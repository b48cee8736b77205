/*
 * Carries out the backpack actions that touch several managers and tells the screens about them
 * through events. Resets go to the item and placement managers, popups to the popup manager, and
 * the texts come from the language manager. Its own state here is the pending purchase animation
 * and the auto-pick state. State is changed before the matching event is raised, so listeners read
 * the new values.
 */
#include "game/backpack/model/inventory_mgr.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_inventory::inventory_mgr)

namespace ns_inventory {

using ns_popup::popup_enum;
using ns_popup::popup_mgr;
using ns_scene::scene_mgr;

void inventory_mgr::notify_rotation_done() {
    // The rotation count is recorded for the game scene alone, while the event goes out in every
    // scene.
    if (scene_mgr::instance().is_current_scene_game())
        ns_record::record_info_mgr::instance().add_rotation_count();
    event_rotation_done.raise();
}

bool inventory_mgr::reset_equipment(int in_preset, bool in_is_reset_slot) {
    if (in_preset < 0) return false;
    // Items and placements live in two managers, so both are cleared before the single refresh.
    // Raised in between, it would show a half-reset backpack.
    ns_equipment::equipment_info_mgr_my::instance().remove_using_preset(in_preset);
    ns_equipment_equip::equipment_equip_info_mgr_my::instance().reset(in_preset, in_is_reset_slot);
    event_refresh.raise(team_type::MY_TEAM);
    return true;
}

bool inventory_mgr::reset_equipment(scene_enum::index in_scene, bool in_is_reset_slot) {
    reset_equipment(ns_equipment_preset::equipment_preset_mgr::get_preset_default(in_scene),
                    in_is_reset_slot);
    // Tells whether a scene was named, not whether anything was removed: a scene without a
    // backpack maps to preset -1, which the other overload refuses, and the result is still true.
    return in_scene != scene_enum::index::NONE;
}

int inventory_mgr::find_grade_high(bool in_is_equip) const {
    int highest = -1;
    for (const auto* item : ns_equipment::equipment_mgr::instance().make_equipment_list(in_is_equip, -1)) {
        highest = std::max(highest, item->tier());
    }
    return highest;
}

bool inventory_mgr::set_buy_tween(int in_inventory_index, vec2 in_pos_world) {
    if (in_inventory_index < 0) return false;
    // There is room for one purchase: a second call before pop_buy_tween replaces the first.
    buy_tween_ = {in_inventory_index, in_pos_world};
    return true;
}

void inventory_mgr::set_current_pick_auto_state(inventory_enum::pick_auto_state in_state) {
    // Setting the same state again raises no event and causes no save.
    if (in_state == pick_auto_state_) return;
    const auto previous = std::exchange(pick_auto_state_, in_state);
    event_pick_auto_state_refresh.raise();
    // Saves when a run of picks stops or when a target has been found. PLAYING to IDLE saves, IDLE
    // to PAUSE_TARGET saves, but IDLE to PLAYING doesn't.
    if (previous == inventory_enum::pick_auto_state::PLAYING ||
        in_state == inventory_enum::pick_auto_state::PAUSE_TARGET) {
        ns_save_data::save_data_mgr::instance().save_auto({.force = true});
    }
}

bool inventory_mgr::show_inven() {
    // The choice follows the current scene, so callers needn't know which of the two popups fits.
    const bool is_tower = scene_mgr::instance().is_current_scene_dungeon_vell();
    return popup_mgr::instance().show(is_tower ? popup_enum::index::EQUIPMENT_INVEN_DUNGEON_VELL
                                               : popup_enum::index::EQUIPMENT_INVEN);
}

bool inventory_mgr::show_detail(const ns_equipment::equipment_data& in_row,
                                const ns_equipment::equipment_info* in_item, int in_compose_lv,
                                node* in_anchor) {
    if (scene_mgr::instance().is_current_scene_intro_all()) return false;
    // The popup gets a copy of the item, so it doesn't hold on to the caller's pointer.
    const auto item = in_item ? std::optional(*in_item) : std::nullopt;
    return popup_mgr::instance().show(popup_enum::index::EQUIPMENT_DETAIL,
                                      {in_row.index, item, in_compose_lv, ref<node>(in_anchor)});
}

std::string inventory_mgr::str_warning(inventory_enum::confirm_type in_type) {
    if (in_type != inventory_enum::confirm_type::REFRESH) return {};
    return str_warning(lang_mgr::instance().get_text("EQUIPMENT_REFRESH_CONFIRM"));
}

std::string inventory_mgr::str_warning(std::string_view in_text) {
    // Without a text there is no question to ask, so the warning isn't shown on its own.
    if (in_text.empty()) return {};
    const std::string& warning = lang_mgr::instance().get_text("EQUIPMEMNT_INVEN_REMOVE_WARNING");
    return format_text("{0}\n\n{1}", in_text, str_alert(warning));
}

}  // namespace ns_inventory
