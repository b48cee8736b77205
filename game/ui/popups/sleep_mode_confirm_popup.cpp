/*
 * Turns the sleep mode on from either of two buttons. Both store the setting, which
 * sleep_mode_timer reads when its idle time is over; onStartNowClick() also shows the dark screen
 * without that wait.
 */
#include "game/ui/popups/sleep_mode_confirm_popup.h"

#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_enum.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_popup {

REGISTER_COMPONENT(ns_popup::sleep_mode_confirm_popup);

void sleep_mode_confirm_popup::bind(binder& b) {
    popup::bind(b);
    b.part("message", txt_desc_);
    b.action("onStartNowClick", &sleep_mode_confirm_popup::onStartNowClick);
    b.action("onConfirmClick", &sleep_mode_confirm_popup::onConfirmClick);
}

bool sleep_mode_confirm_popup::set_info(const args&) {
    // The translation is itself the format pattern, so each language can place the number where
    // its grammar needs it.
    set_text(txt_desc_,
             format_text(lang_mgr::instance().get_text("SLEEP_MODE_CONFIRM"), game_enum::SLEEP_MODE_MIN));
    return true;
}

void sleep_mode_confirm_popup::onStartNowClick() {
    game_info_mgr::instance().set_use_sleep_mode(true);
    game_mgr::instance().show_sleep_mode();
    hide();
}

void sleep_mode_confirm_popup::onConfirmClick() {
    game_info_mgr::instance().set_use_sleep_mode(true);
    hide();
}

}  // namespace ns_popup
