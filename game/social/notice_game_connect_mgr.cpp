/*
 * Takes no notices from a response: notice_retrieve leaves the index unchanged.
 */
#include "game/social/notice_game_connect_mgr.h"

namespace ns_notice_game {

void notice_game_connect_mgr::notice_retrieve(const lib_network::response&, int&) {}

}  // namespace ns_notice_game
