/*
 * Opens the board's two popups through popup_mgr and hands each its one argument: whether to fetch
 * the list first, or the type of the notice.
 */
#include "game/social/notice/notice_game_mgr.h"

#include "game/core/containers/args.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_notice_game::notice_game_mgr)

namespace ns_notice_game {

bool notice_game_mgr::show_manage(bool in_need_send_packet, bool in_is_force) {
    if (!in_is_force && ns_stage::stage_mgr::instance().is_newbie()) return false;
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::NOTICE_GAME_MANAGE,
                                                {in_need_send_packet});
}

bool notice_game_mgr::show_detail(int in_type) {
    // A banner that has not been filled has the type -1, which stops here before a popup is
    // opened.
    return in_type >= 0 &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::NOTICE_GAME_DETAIL, {in_type});
}

}  // namespace ns_notice_game
