/*
 * Shows one slot of the lineup as a lineup card. The template gives the slot number, init() starts
 * the card empty and labels it as front or back line, and set_info() puts a soldier on it later.
 * The arrow and the highlight are switched by the caller.
 */
#include "game/meta/soldiers/party/screens/slot_ally_lineup.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/party/party_enum.h"
#include "game/meta/soldiers/widgets/item_ally.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_party {

REGISTER_COMPONENT(ns_party::slot_ally_lineup);

void slot_ally_lineup::bind(binder& b) {
    lineup_card::bind(b);
    b.value("slot", slot_);
    b.part("txt_slot", txt_slot_);
    b.part("arrow", game_obj_arrow_);
    b.part("highlight", game_obj_highlight_);
}

void slot_ally_lineup::init() {
    show_soldier(nullptr);
    // Outside 0 to SLOT_COUNT_MAX - 1 the formation isn't asked for, and the label keeps the text
    // it had.
    if (slot_ < 0 || slot_ >= party_enum::SLOT_COUNT_MAX) return;
    const bool is_back =
        ns_unit::soldier::soldier_mgr::get_formation_type(slot_) == ns_unit::unit_enum::formation_type::BACK;
    set_text(txt_slot_, is_back ? "@FORMATION_BACK" : "@FORMATION_FRONT");
}

void slot_ally_lineup::set_info(int in_soldier_index) {
    show_soldier(ns_unit::soldier::soldier_info_mgr_my::instance().get_item(in_soldier_index));
    face().set_visible_equip(false);  // goes without saying in a slot
}

void slot_ally_lineup::set_arrow_visible(bool in_is_visible) {
    set_visible_obj(game_obj_arrow_, in_is_visible);
}
void slot_ally_lineup::set_visible_select(bool in_is_visible) {
    set_visible_obj(game_obj_highlight_, in_is_visible);
}

}  // namespace ns_party
