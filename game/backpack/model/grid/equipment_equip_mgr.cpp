/*
 * Carries out the player's placements on top of the player's grid store: it checks the item, lets
 * the store place it, then plays the sound and raises event_refresh. A refused change raises no
 * event. An item already in the preset is refused, so a move is take_out() followed by
 * equip_set().
 */
#include "game/backpack/model/grid/equipment_equip_mgr.h"

#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/ui/notices/notice_mgr.h"

CREATE_MANAGER(ns_equipment_equip::equipment_equip_mgr)

namespace ns_equipment_equip {

bool equipment_equip_mgr::equip_set(int in_preset, int in_inventory_index, int in_base_slot_index,
                                    int in_rot_index, const equip_options& in_options) {
    // Comes before the check for negative arguments, since here a negative base slot is a request
    // and not an error. The options play no part in a removal.
    if (in_base_slot_index < 0) return take_out(in_preset, in_inventory_index);
    if (in_preset < 0 || in_inventory_index < 0) return false;

    if (const equip_result result = is_equip_enable(in_preset, in_inventory_index, true);
        result != equip_result::OK) {
        if (in_options.need_notice) {
            ns_notice::notice_mgr::instance().show_error_notice(result == equip_result::FAIL_ALREADY_EQUIPPED
                                                                    ? "EQUIP_RESULT_ALREADY_EQUIPPED"
                                                                    : "EQUIP_RESULT_NOT_EXIST");
        }
        return false;
    }
    // The store refuses an overlap. That ends here without a notice, even with need_notice set,
    // because the notices cover only the item checks above.
    if (!equipment_equip_info_mgr_my::instance().equip_set(in_preset, in_inventory_index, in_base_slot_index,
                                                           in_rot_index)) {
        return false;
    }
    if (!in_options.is_auto) ns_sound::sound_helper::instance().play_effect_equipment_equip();
    event_refresh.raise();
    return true;
}

// The base slot of -1 is what asks for removal. It fails, with no event, when the item does not
// lie in this preset.
bool equipment_equip_mgr::take_out(int in_preset, int in_inventory_index) {
    if (!equipment_equip_info_mgr_my::instance().equip_set(in_preset, in_inventory_index, -1, -1))
        return false;
    event_refresh.raise();
    return true;
}

equipment_equip_mgr::equip_result equipment_equip_mgr::is_equip_enable(
    int in_preset, int in_inventory_index, bool in_is_check_already_equipped) const {
    const auto* item = ns_equipment::equipment_info_mgr_my::instance().get_info(in_inventory_index);
    if (in_preset < 0 || !item || !item->is_valid()) return equip_result::FAIL_NOT_EXIST;
    // With the flag false, an item that already lies in the preset still gets OK, so the answer
    // then tells only whether the item exists and is valid.
    if (in_is_check_already_equipped &&
        equipment_equip_info_mgr_my::instance().is_equipped(in_preset, in_inventory_index)) {
        return equip_result::FAIL_ALREADY_EQUIPPED;
    }
    return equip_result::OK;
}

}  // namespace ns_equipment_equip
