/*
 * Runs the lineup editor: it switches between the saved lineup and an edit copy held by party_mgr,
 * and it turns the drag events of both lists into changes of that copy. Taps on cards are handled
 * by equip_list and entry_list, which report back through party_mgr's events, and those lead here
 * to make_list or refresh_arrows. A drag runs through begin_drag, aim_drag, do_drop and
 * cancel_drag, with its state in lineup_drag_mgr. The preset number must be set by refresh before
 * the lists are built, as they take it from here.
 */
#include "game/meta/soldiers/party/screens/contents_lineup.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/pointer.h"
#include "engine/ui/pointers.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/party/screens/entry_list.h"
#include "game/meta/soldiers/party/screens/equip_list.h"
#include "game/meta/soldiers/party/screens/lineup_drag_mgr.h"
#include "game/meta/soldiers/party/screens/lineup_tutorial.h"
#include "game/ui/player_control.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_party::lineup {

REGISTER_COMPONENT(ns_party::lineup::contents_lineup);

void contents_lineup::bind(binder& b) {
    b.part("slots", equip_list_);
    b.part("bench", entry_list_);
    b.part("btn_edit", game_obj_btn_edit_);
    b.part("btn_save", game_obj_btn_save_);
    b.part("edit_mode", game_obj_edit_mode_);
    b.part("bench_empty", game_obj_empty_);
    b.part("txt_help", txt_help_);
    b.action("onEditClick", &contents_lineup::onEditClick);
    b.action("onSaveClick", &contents_lineup::onSaveClick);
    b.action("onCancelClick", &contents_lineup::onCancelClick);
}

void contents_lineup::listen() {
    auto& party = party_mgr::instance();
    on(party.event_refresh, &contents_lineup::make_list);
    on(party.event_party_set_mode_refresh, &contents_lineup::make_list);
    on(party.event_deploy_select, &contents_lineup::refresh_arrows);
    // equip_list raises this when an empty slot is tapped outside EDIT with no soldier chosen.
    on(party.event_change_edit_mode, &contents_lineup::onEditClick);
    // Slots and bench share one handler, so a card can travel from either list to the other.
    on(equip_list_->event_drag, &contents_lineup::onDrag);
    on(entry_list_->event_drag, &contents_lineup::onDrag);
    lineup_tutorial::on_state(*this, lineup_tutorial::state::FIND_BTN_PARTY_EDIT,
                              [this] { lineup_tutorial::point_at(game_obj_btn_edit_.get()); });
    lineup_tutorial::on_state(*this, lineup_tutorial::state::FIND_BTN_SAVE,
                              [this] { lineup_tutorial::point_at(game_obj_btn_save_.get()); });
}

void contents_lineup::became_inactive() {
    if (current_mode_ == mode::EDIT) onCancelClick();
}

bool contents_lineup::refresh() {
    const auto& lineups = party_info_mgr_my::instance();
    // Leaves the screen as it was: neither the mode nor the lists are touched without a preset.
    if (lineups.current_preset() < 0) return false;
    preset_ = lineups.current_preset();
    // Announced when this ends an edit, so that the power display drops the copy too.
    party_mgr::instance().reset_party_set_mode(current_mode_ == mode::EDIT);
    set_mode(mode::NORMAL);
    make_list();
    // The lesson gets the first say. Only when it doesn't advance does an empty lineup open EDIT
    // by itself.
    if (!lineup_tutorial::advance() && lineups.is_party_empty()) set_mode_edit();
    return true;
}

// Answers at once, before the popup is closed, so the caller must not start the battle on false.
// The popup's callback may find the editor in EDIT already, and set_mode_edit then does nothing.
bool contents_lineup::check_not_empty() {
    if (!party_info_mgr_my::instance().is_party_empty(preset_)) return true;
    ns_popup::popup_mgr::instance().show_common_popup("@WARNING", "@STAGE_START_FAIL_SOLDIER_EMPTY", *this,
                                                      [this] { set_mode_edit(); });
    return false;
}

bool contents_lineup::set_mode_edit() {
    if (current_mode_ != mode::NORMAL) return false;
    // The mode changes before the copy is started, because make_list fills the bench only in EDIT
    // and may be called in answer to the new copy.
    set_mode(mode::EDIT);
    party_mgr::instance().start_party_set_mode(preset_);
    lineup_tutorial::advance();
    return true;
}

void contents_lineup::onSaveClick() {
    // A save that fails leaves the editor in EDIT with the copy intact, so the player can go on
    // from there.
    if (!party_mgr::instance().party_save(preset_, true)) return;
    // Leaving after a save takes the same way as abandoning: the copy has been written back by now
    // and can go.
    onCancelClick();
    lineup_tutorial::advance();
}

void contents_lineup::onCancelClick() {
    // The drag goes first, as its preview belongs to the edit that is about to end.
    cancel_drag();
    party_mgr::instance().reset_party_set_mode(true);
    set_mode(mode::NORMAL);
}

void contents_lineup::set_mode(mode in_mode) {
    // Compares the old mode with the new one, so init, which sets NORMAL over NORMAL, announces
    // nothing.
    if (std::exchange(current_mode_, in_mode) != in_mode) pointers::content_changed();  // everything moves
    const bool is_edit = in_mode == mode::EDIT;
    // In the arena the soldiers' levels don't count.
    set_text(txt_help_, is_edit                                                  ? "@PARTY_LINEUP_HELP_INFO"
                        : ns_scene::scene_mgr::instance().is_current_scene_pvp() ? "@PARTY_LINEUP_HELP_PVP"
                                                                                 : "@PARTY_LINEUP_HELP");
    set_visible_obj(game_obj_edit_mode_, is_edit);
    set_visible_obj(game_obj_btn_edit_, !is_edit);
}

void contents_lineup::make_list() {
    cancel_drag();  // a second finger changed the lineup, and the dragged card is about to be replaced
    equip_list_->make_items(preset_);
    // The bench is left alone in NORMAL. make_items returns false for an empty bench, which is
    // when the hint is shown.
    if (current_mode_ == mode::EDIT) set_visible_obj(game_obj_empty_, !entry_list_->make_items());
}

void contents_lineup::refresh_arrows() {
    // cancel_drag also comes here while the editor is being destroyed, when the list may be gone.
    if (equip_list_)
        equip_list_->set_arrow_visible(party_mgr::instance().is_deploy_mode() ||
                                       lineup_drag_mgr::instance().is_drag_ing());
}

// ---- drag and drop

void contents_lineup::onDrag(lineup_card& in_card, drag_phase in_phase, const pointer& in_finger) {
    // BEGIN is handled before the ownership check, because no drag belongs to this finger yet.
    if (in_phase == drag_phase::BEGIN) return begin_drag(in_card, in_finger);
    // Drops the late moves of a finger whose drag was ended by make_list or replaced by another
    // finger's drag.
    if (!lineup_drag_mgr::instance().is_dragged_by(in_finger)) return;
    if (!is_player_in_control(*this)) return cancel_drag();
    // END is aimed too: do_drop applies the preview, so the preview must match the place where the
    // finger was lifted.
    aim_drag(in_finger);
    if (in_phase != drag_phase::END) return;
    if (!in_finger.is_canceled) do_drop();
    cancel_drag();
}

void contents_lineup::begin_drag(const lineup_card& in_card, const pointer& in_finger) {
    // Besides ending an older drag, this shows its hidden card again, which lineup_drag_mgr::begin
    // alone would not do.
    cancel_drag();
    if (!lineup_drag_mgr::instance().begin(in_card, in_finger)) return;
    auto& party = party_mgr::instance();
    party.reset_deploy();
    // A bench card has slot -1, which hides no slot; a slot's soldier is not on the bench, so the
    // next call then hides no card there.
    equip_list_->set_slot_drag(in_card.slot());
    entry_list_->set_soldier_drag(in_card.soldier_index());
    // Must follow lineup_drag_mgr::begin, since the arrows depend on a drag being under way.
    refresh_arrows();
    party.start_drag_power_preview(in_card.soldier_index(), in_card.slot());
    aim_drag(in_finger);
}

void contents_lineup::aim_drag(const pointer& in_finger) {
    auto& drag = lineup_drag_mgr::instance();
    drag.move(in_finger);
    const int target = equip_list_->get_slot_at(in_finger);
    // Only a card that came from a slot can be dropped out. A bench card held over the bench has
    // slot -1 and changes nothing.
    const bool is_drop_out = drag.slot() >= 0 && entry_list_->is_point_inside(in_finger);
    equip_list_->set_highlight(target);
    party_mgr::instance().set_drag_power_preview_target(target, is_drop_out);
}

// The edit copy becomes the lineup that the power display has been previewing.
void contents_lineup::do_drop() {
    auto& party = party_mgr::instance();
    const auto& drag = lineup_drag_mgr::instance();
    const auto dropped = party.make_party_info_drag_preview();
    // The cards follow the copy a frame late, so the dragged soldier may have left the slot already.
    if (!dropped || party.party_info_temp()->get_slot(drag.soldier_index()) != drag.slot()) return;
    // Applies to bench cards only: a soldier already in the lineup may change slots without being
    // checked again.
    if (drag.slot() < 0 && !entry_list::is_deploy_enable(drag.soldier_index())) return;

    *party.party_info_temp() = *dropped;
    // Negative when the soldier was dropped on the bench. The event then names the slot that was
    // left: from slot 2 to the bench it carries 2, from slot 2 to slot 0 it carries 0.
    const int target = dropped->get_slot(drag.soldier_index());
    ns_sound::sound_helper::instance().play_effect_equip();
    party.event_refresh.raise(party_mgr::team_type::MY_TEAM, preset_, target < 0 ? drag.slot() : target);
}

void contents_lineup::cancel_drag() {
    auto& drag = lineup_drag_mgr::instance();
    // Makes the call harmless when nothing is dragged, so each path that might disturb a drag can
    // simply call it.
    if (!drag.is_drag_ing()) return;
    // The drag ends before refresh_arrows, which would otherwise still see it and keep the arrows
    // up.
    drag.end();
    party_mgr::instance().reset_drag_power_preview();
    refresh_arrows();
    if (!equip_list_ || !entry_list_) return;  // the editor is being destroyed
    equip_list_->set_slot_drag(-1);
    equip_list_->set_highlight(-1);
    entry_list_->set_soldier_drag(-1);
}

}  // namespace ns_party::lineup
