/*
 * Pauses the game while this popup is up. is_pausing_ records that the pause came from here, so it
 * is set once and lifted once.
 */
#include "game/ui/popups/exit_confirm.h"

#include <utility>

#include "engine/scene/component_kind.h"
#include "game/app/game_info_mgr.h"

namespace ns_popup {

REGISTER_COMPONENT(ns_popup::exit_confirm);

bool exit_confirm::set_info(const args& in_args) {
    // Without a callback for yes it is refused, before the pause, so a failed call leaves the game
    // running.
    if (!dialog_abstract::set_info(in_args) || !asked().yes) return false;
    set_is_hide_when_click_dark_layer(false);
    if (!std::exchange(is_pausing_, true)) game_info_mgr::instance().set_is_pause(true);
    return true;
}

// Unpauses the game however it was closed.
void exit_confirm::became_inactive() {
    if (std::exchange(is_pausing_, false)) game_info_mgr::instance().set_is_pause(false);
}

}  // namespace ns_popup
