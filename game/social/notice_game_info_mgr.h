#pragma once
#include "game/core/manager.h"

namespace ns_notice_game {

// What is pinned to the board.
// to be built with game/social
class notice_game_info_mgr : public manager<notice_game_info_mgr> {
  public:
    int count() const;
    bool did_show() const;
};

}  // namespace ns_notice_game
