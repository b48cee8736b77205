/*
 * Takes a popup through SHOWING, NORMAL and HIDING and turns taps and keys into closing it. show()
 * and hide() either fade its group or jump to the end, and each first stops a fade that is still
 * running, so that only the latest one completes. enter() ties input to the state: the popup is
 * usable in NORMAL alone. Closing ends in hide_internal(), which removes it and then informs the
 * others.
 */
#include "game/ui/popups/popup.h"

#include "engine/input/input.h"
#include "engine/render/group.h"
#include "engine/scene/binder.h"
#include "engine/ui/pointer.h"
#include "engine/ui/pointers.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"
#include "game/ui/popups/util_popup_info.h"

namespace ns_popup {

void popup::bind(binder& b) {
    b.action("onCloseClick", &popup::onCloseClick);
    b.action("onBgClick", &popup::onBgClick);
    b.action("onHomeClick", &popup::onHomeClick);
    b.value("tap_sound", has_tap_sound_);
}

void popup::set_base_info(popup_enum::index in_index, popup_enum::layer in_layer) {
    popup_index_ = in_index;
    layer_ = in_layer;
}

// ---- showing and hiding

bool popup::show(bool in_use_tween) {
    fade_.stop();
    if (covers_screen()) pointers::screen_changed();
    if (!in_use_tween || !fades()) {
        show_complete();
        return true;
    }
    enter(popup_enum::state::SHOWING);
    // A popup shown again while it fades out starts from transparent, not from the alpha it had
    // reached.
    group::of(body()).set_alpha(0);
    fade_ = tween::fade(this, 1, TWEEN_DURATION).real_time().on_end(*this, [this] { show_complete(); });
    return true;
}

void popup::show_complete() {
    enter(popup_enum::state::NORMAL);
    // Needed without a fade, too: a stopped fade may have left the alpha at, say, 0.4.
    group::of(body()).set_alpha(1);
}

bool popup::hide(bool in_use_tween, bool) {
    fade_.stop();
    if (covers_screen()) pointers::screen_changed();
    // A tooltip points at something on this screen.
    if (util_popup_info::is_real_popup(popup_index_)) popup_mgr::instance().hide(popup_enum::index::TOOLTIP);
    if (!in_use_tween || !fades()) return hide_internal();
    enter(popup_enum::state::HIDING);
    fade_ = tween::fade(this, 0, TWEEN_DURATION).real_time().on_end(*this, [this] { hide_internal(); });
    return true;
}

bool popup::hide_internal() {
    // If popup_mgr has no such item to remove, the node is destroyed here, or it would stay in the
    // scene.
    if (!popup_mgr::instance().remove_item(popup_index_)) body().destroy();
    // The removal comes first, so that whoever reacts to these two calls finds this popup gone
    // from popup_mgr.
    popup_reserve_mgr::instance().check_start_timer(popup_enum::reserve_timer_type::DIRECT);
    game_event_mgr::instance().event_check_popup_show.raise();
    return true;
}

// Toasts and tooltips leave the screen to what is below them.
bool popup::covers_screen() const {
    return layer_ != popup_enum::layer::NOTICE || util_popup_info::is_real_popup(popup_index_);
}

// During a pause popups appear and close at once. A fade runs in real time, so a later pause doesn't stall
// it.
bool popup::fades() const { return body().is_active() && !game_info_mgr::instance().is_pause(); }

void popup::enter(popup_enum::state in_state) {
    state_ = in_state;
    // Keeps a second tap on the cross from closing the popup again during its fade, and a tap from
    // acting before it has fully appeared.
    set_did_click(in_state != popup_enum::state::NORMAL);
}

void popup::set_did_click(bool in_did) {
    did_click_ = in_did;
    group::of(body()).set_usable(!in_did);
}

// ---- input

void popup::onCloseClick() {
    if (!did_click_) hide();
}

void popup::onBgClick() {
    if (did_click_ || !is_hide_when_click_dark_layer_) return;
    // A popup with a tap sound closes only if btn_click() accepts the tap; one without it doesn't
    // ask.
    if (!has_tap_sound_ || game_mgr::instance().btn_click()) onCloseClick();
}

void popup::onHomeClick() {
    if (did_click_) return;
    hide();
    popup_mgr::instance().hide_all(true, true, popup_index_);
}

routine popup::place_again() {
    co_await frame_end();  // by then the nodes around it have their new places, too
    place();
}

void popup::click(const pointer& in_finger) {
    // The finger must go down and come up on the popup's own body. A press on a child, or one that
    // slid from there onto the background, doesn't close it.
    if (in_finger.pressed == &body() && in_finger.over == &body()) onBgClick();
}

bool popup::is_enter_released() const {
    const bool is_readable = !pointers::is_screen_new() && !ns_battle::battle_mgr::instance().is_sleep_ing();
    // Only the popup shown last reacts, so one key press doesn't answer several that lie on each
    // other. btn_click() stands at the end because it should be asked only once everything else
    // allows the key.
    return !did_click_ && is_readable && input::is_released("enter") &&
           popup_mgr::instance().last_showing_index() == popup_index_ && game_mgr::instance().btn_click();
}

}  // namespace ns_popup
