/*
 * Decides what a release of the back key does. update leaves the key to an open phone screen and
 * ignores it while the battle sleeps; otherwise check_cancel tries its candidates in a fixed
 * order, from dropdown and tooltip through story and tutorial to the last popup or the scene. That
 * order is the priority, so moving a step changes what the key closes.
 */
#include "game/device/input/esc_input_checker.h"

#include "engine/device/phone_screen.h"
#include "engine/input/input.h"
#include "engine/ui/dropdown.h"
#include "game/app/game_event_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/player_control.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

using ns_popup::popup_enum;
using ns_popup::popup_mgr;

CREATE_MANAGER(ns_input_checker::esc_input_checker)

namespace ns_input_checker {

void esc_input_checker::update() {
    if (!input::is_released("escape")) return;
    if (phone_screen::is_any_open()) return phone_screen::go_back();  // the key belongs to the phone
    if (!ns_battle::battle_mgr::instance().is_sleep_ing()) check_cancel();
}

bool esc_input_checker::check_cancel() {
    // Comes before the checks on control, so an open list can be closed even while they would
    // block the key.
    if (dropdown::close_open_list()) return true;
    auto& popups = popup_mgr::instance();
    const bool is_session_over =
        popups.is_show(popup_enum::index::DISCONNECT) || popups.is_show(popup_enum::index::SERVER_EXCEPTION);
    // False here means that the key had no effect, and nothing below is tried.
    if (is_session_over || !is_player_in_control() || !ns_pick::pick_mgr::instance().is_pick_enable_state())
        return false;

    const auto* tooltip = popups.get_item(popup_enum::index::TOOLTIP);
    // A tooltip that is already hiding is passed over, so a second press reaches what lies beneath
    // it.
    if (tooltip && tooltip->state() != popup_enum::state::HIDING)
        return popups.hide(popup_enum::index::TOOLTIP);
    auto& events = game_event_mgr::instance();
    bool is_story = ns_scene::scene_mgr::instance().is_current_scene_story() ||
                    popups.is_show(popup_enum::index::STORY_VIEWER);
    // If nobody takes the event, the key goes on to the tutorial and the popups.
    if (is_story && events.event_skip_confirm.raise()) return true;
    auto& tutorials = ns_tutorial::tutorial_mgr::instance();
    if (tutorials.is_playing_anything() && tutorials.skip_confirm()) return true;

    const auto last = popups.last_showing_index();
    const auto* there = popups.get_item(last);
    // With no popup showing, the scene's answer becomes the result.
    if (!there) return events.event_touch_back_btn.raise();
    // One that stays open also blocks those below it.
    if (!there->is_hide_using_back_btn() || !is_player_in_control(*there) || popups.is_below_dialog(last) ||
        !popups.hide(last, true, true))
        return false;
    // These two belong to a lobby menu page, which closes with them.
    if (last == popup_enum::index::WORKSHOP_MANAGE || last == popup_enum::index::SOLDIER_MANAGE)
        events.event_part_menu_hide.raise();
    // The popup has accepted hiding by now, so the key counts as used.
    return true;
}

}  // namespace ns_input_checker
