/*
 * Opens no board: show_manage returns false whatever its arguments are.
 */
#include "game/social/notice_game_mgr.h"

namespace ns_notice_game {

bool notice_game_mgr::show_manage(bool, bool) { return false; }

}  // namespace ns_notice_game
