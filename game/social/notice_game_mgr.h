#pragma once
#include "game/core/manager.h"

namespace ns_notice_game {

// The board for news.
// to be built with game/social
class notice_game_mgr : public manager<notice_game_mgr> {
  public:
    bool show_manage(bool in_need_send_packet, bool in_is_force);
};

}  // namespace ns_notice_game
