/*
 * Reports an empty board that has not been shown yet.
 */
#include "game/social/notice_game_info_mgr.h"

namespace ns_notice_game {

int notice_game_info_mgr::count() const { return 0; }

bool notice_game_info_mgr::did_show() const { return false; }

}  // namespace ns_notice_game
