/*
 * Shows a lineup in the slots, handles taps on them and finds the slot under a dragged card.
 * Outside edit mode a tap can change the party directly through party_mgr; in edit mode it changes
 * only the edit copy and raises event_refresh, after which the editor builds both lists again. The
 * soldier to place comes from party_mgr, where a tap on the bench left it. Drags are passed on to
 * the editor.
 */
#include "game/meta/soldiers/party/screens/equip_list.h"

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/pointers.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/party/screens/lineup_tutorial.h"
#include "game/meta/soldiers/party/screens/slot_ally_lineup.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_party::lineup {

using ns_notice::notice_mgr;
using ns_unit::soldier::soldier_mgr;

REGISTER_COMPONENT(ns_party::lineup::equip_list);

void equip_list::bind(binder& b) { b.parts("slot", items_); }

void equip_list::listen() {
    for (auto& item : items_) {
        // Each callback holds its own copy of the reference, as the loop variable ends with the
        // loop.
        on(item->event_click, [this, item] { onItemClick(*item); });
        on(item->event_long_press, [item] {
            soldier_mgr::instance().show_mini_info(item->soldier_index(), party_mgr::team_type::MY_TEAM);
        });
        on(item->event_drag, [this](lineup_card& in_card, drag_phase in_phase, const pointer& in_finger) {
            event_drag.raise(in_card, in_phase, in_finger);
        });
    }
    lineup_tutorial::on_state(*this, lineup_tutorial::state::FIND_PARTY_SLOT_EQUIP,
                              [this] { lineup_tutorial::point_at(find_empty_slot()); });
}

void equip_list::make_items(int in_preset) {
    preset_ = in_preset;
    auto& party = party_mgr::instance();
    // May be null in either mode; each slot is then shown empty.
    const party_info* lineup =
        party.is_party_set_mode() ? party.party_info_temp() : party_info_mgr_my::instance().get_item(preset_);
    for (auto& item : items_) item->set_info(lineup ? lineup->get_soldier_index(item->slot()) : -1);
}

// The finger is brought into each slot's own space, so scaled slots are measured correctly. Slots
// 100 wide reach 75 from their centre, so at a spacing of 120 their reaches overlap: a finger 70
// from one centre and 50 from the next is inside both, and the nearer second one wins.
int equip_list::get_slot_at(const pointer& in_finger) const {
    int nearest = -1;
    float nearest_distance = std::numeric_limits<float>::max();
    for (auto& item : items_) {
        const area box = item->body().rect()->local_area();
        const vec2 padding = box.size() * DROP_PADDING_RATIO;
        const vec2 point = item->body().to_local(in_finger.place);
        if (!area::from_corners(box.low() - padding, box.high() + padding).contains(point)) continue;
        if (const float distance = (point - box.center()).length(); distance < nearest_distance) {
            nearest = item->slot();
            nearest_distance = distance;
        }
    }
    return nearest;
}

void equip_list::set_highlight(int in_slot) {
    for (auto& item : items_) {
        // Passing -1 matches no slot and so clears the highlight everywhere.
        if (item) item->set_visible_select(item->slot() == in_slot);
    }
}

void equip_list::set_slot_drag(int in_slot) {
    for (auto& item : items_) {
        if (item) item->set_visible_normal(item->slot() != in_slot);
    }
}

void equip_list::set_arrow_visible(bool in_is_visible) {
    for (auto& item : items_) {
        if (item) item->set_arrow_visible(in_is_visible);
    }
}

void equip_list::onItemClick(const slot_ally_lineup& in_item) {
    auto& party = party_mgr::instance();
    if (!party.is_party_set_mode()) return click_in_normal_mode(in_item);
    // Without an edit copy the tap is ignored.
    if (party_info* copy = party.party_info_temp()) click_in_edit_mode(in_item, *copy);
}

void equip_list::click_in_normal_mode(const slot_ally_lineup& in_item) {
    auto& party = party_mgr::instance();
    if (party.is_deploy_mode()) {
        // The choice is kept when the placing fails, so the player can try another slot without
        // choosing again.
        if (party.equip_set(preset_, in_item.slot(), party.deploy_soldier_index(), {.notice = true}))
            party.reset_deploy();
    } else if (in_item.soldier_index() != -1) {
        soldier_mgr::instance().show_mini_info(in_item.soldier_index(), party_mgr::team_type::MY_TEAM);
    } else {
        notice_mgr::instance().show_error_notice("SOLDIER_DEPLOY_NOTICE");
        // Leads to the editor's onEditClick, so a tap on an empty slot opens EDIT.
        party.event_change_edit_mode.raise();
    }
}

// Places the chosen soldier or, without one, sends the slot's soldier to the bench.
void equip_list::click_in_edit_mode(const slot_ally_lineup& in_item, party_info& inout_copy) {
    auto& party = party_mgr::instance();
    // The choice and the slot are both read before reset_deploy, which clears the choice they
    // depend on.
    const int chosen = party.deploy_soldier_index();
    // With a chosen soldier it is the tapped slot. Without one the copy is asked where the shown
    // soldier stands now, as the card may be behind the copy; a negative answer means there is
    // nobody to send back.
    const int slot = party.is_deploy_mode() ? in_item.slot() : inout_copy.get_slot(in_item.soldier_index());
    party.reset_deploy();
    // The automatic lineup may have placed the chosen soldier in the meantime.
    if (slot < 0 || inout_copy.is_equipped(chosen)) {
        // The choice is already cleared here, so after either notice the player has to choose
        // again.
        notice_mgr::instance().show_error_notice(slot < 0 ? "SOLDIER_DEPLOY_NOTICE" : "PARTY_ALREADY");
        return;
    }
    // A chosen index of -1 empties the slot. If slot 2 holds soldier 7, a tap with soldier 9
    // chosen stores 9 there, and a tap with no choice stores -1, which returns 7 to the bench.
    inout_copy.equip_set(slot, chosen);
    pointers::screen_changed();  // a double tap doesn't send the placed soldier back
    if (chosen != -1) ns_sound::sound_helper::instance().play_effect_equip();
    // Raised after the copy has changed, since the listeners rebuild the cards from it.
    party.event_refresh.raise(party_mgr::team_type::MY_TEAM, preset_, slot);
    lineup_tutorial::advance();
}

// Null when all slots are taken, so the lesson then has no slot to point at.
node* equip_list::find_empty_slot() const {
    for (auto& item : items_) {
        if (item->soldier_index() == -1) return &item->body();
    }
    return nullptr;
}

}  // namespace ns_party::lineup
