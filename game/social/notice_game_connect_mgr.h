#pragma once
#include "game/core/manager.h"

namespace lib_network {
class response;
}

namespace ns_notice_game {

// Asks the server for what is pinned to the board.
// to be built with game/social
class notice_game_connect_mgr : public manager<notice_game_connect_mgr> {
  public:
    void notice_retrieve(const lib_network::response& in_response, int& inout_index);
};

}  // namespace ns_notice_game
