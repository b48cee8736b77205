/*
 * Combines the states that take control away from the player into one answer. Each of them is
 * enough for a no, and nothing is stored here, so the answer holds only for the moment of the
 * call. The version for a part adds the state of the popup around it.
 */
#include "game/ui/player_control.h"

#include "engine/device/phone_screen.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_mgr.h"

bool is_player_in_control() {
    const auto& info = game_info_mgr::instance();
    return info.is_btn_click_enable() && info.is_process_enable() &&
           !ns_loading::loading_helper::instance().is_covering() && !phone_screen::is_any_open() &&
           !ns_notice::notice_mgr::instance().is_loading_blocking() &&
           !ns_popup::popup_mgr::instance().is_opening() &&
           !ns_battle::battle_info_mgr::instance().is_showing_last_blow();
}

bool is_player_in_control(const component& in_part) {
    // A part outside any popup finds none here, and the general answer alone counts.
    const auto* screen = in_part.body().find_above<ns_popup::popup>();
    return is_player_in_control() && !(screen && screen->did_click());
}
