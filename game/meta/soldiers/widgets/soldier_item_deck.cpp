/*
 * Shows soldiers in lineup cells. A deck row reads its team's lineup for the current battle scene,
 * when it becomes active and on each party refresh, and gives one soldier to each cell. The cell
 * fills its card and, if the template asks for it, the slot badge. A cell resets itself before it
 * is filled, so a failed fill leaves it empty with index -1, which is also what a click then
 * reports.
 */
#include "game/meta/soldiers/widgets/soldier_item_deck.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/widgets/item_ally.h"
#include "game/roster/soldiers/soldier_info_mgr.h"

namespace ns_soldier_ui {

REGISTER_COMPONENT(ns_soldier_ui::obj_equipped);
REGISTER_COMPONENT(ns_soldier_ui::soldier_item_deck);
REGISTER_COMPONENT(ns_soldier_ui::soldier_list_deck);

void obj_equipped::bind(binder& b) { b.part("txt_slot", txt_slot_); }

bool obj_equipped::set_info(int in_slot) {
    return in_slot >= 0 && set_text(txt_slot_, std::to_string(in_slot + 1));
}

void soldier_item_deck::bind(binder& b) {
    b.part("card", item_ally_);
    b.part("equipped", obj_equipped_);
    b.value("use_equipped", use_equipped_);
    b.action("onDeckClick", &soldier_item_deck::onClick);
}

bool soldier_item_deck::set_info(const ns_unit::soldier::soldier_info* in_info) {
    // A null info is passed on as -1. The dereference below relies on the card refusing that
    // index.
    if (!set_info(in_info ? in_info->soldier_index() : -1)) return false;
    item_ally_->set_info(*in_info);
    const int slot = ns_party::party_info_mgr_my::instance().get_slot(soldier_index_);
    // The badge is filled only with use_equipped set, and a soldier outside the lineup has a
    // negative slot, which hides it.
    set_visible_obj(obj_equipped_, use_equipped_ && obj_equipped_->set_info(slot));
    return true;
}

bool soldier_item_deck::set_info(int in_soldier_index) {
    reset();
    if (!item_ally_->set_info(in_soldier_index, true)) return false;
    soldier_index_ = in_soldier_index;
    set_visible_obj(item_ally_, true);
    return true;
}

void soldier_item_deck::reset() {
    soldier_index_ = -1;
    set_visible_obj(item_ally_, false);
    set_visible_obj(obj_equipped_, false);
}

void soldier_list_deck::bind(binder& b) {
    b.parts("cell", items_);
    // Without a team attribute team_ stays NONE.
    if (int team = -1; b.value("team", team)) team_ = static_cast<ns_team::team_enum::team_type>(team);
}

void soldier_list_deck::listen() {
    on(ns_party::party_mgr::instance().event_refresh, &soldier_list_deck::make_items);
}

void soldier_list_deck::make_items() {
    const auto* lineup = ns_party::party_info_mgr::get_item(
        team_, ns_scene::scene_mgr::instance().get_current_battle_scene_index());
    for (int slot = 0; auto& cell : items_) {
        // Without a lineup each cell is given soldier -1, which empties cells that a previous
        // lineup had filled.
        const int soldier = lineup ? lineup->get_soldier_index(slot++) : -1;
        cell->set_info(ns_unit::soldier::soldier_info_mgr::get_item(team_, soldier));
    }
}

}  // namespace ns_soldier_ui
