#pragma once
#include "game/core/manager.h"

namespace ns_notice_game {

// The notice board's events and popups.
class notice_game_mgr : public manager<notice_game_mgr> {
  public:
    event<> event_refresh;           // the list arrived
    event<int> event_detail_refesh;  // the text of this notice type arrived

    // Fetches the list first, or shows the one in memory. A new player sees the board only when forced.
    bool show_manage(bool in_need_send_packet, bool in_is_force);
    bool show_detail(int in_type);
};

}  // namespace ns_notice_game
