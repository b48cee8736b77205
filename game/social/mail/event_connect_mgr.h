#pragma once
#include "game/core/manager.h"

namespace ns_event {

// Two requests whose results arrive as mail.
class event_connect_mgr : public manager<event_connect_mgr> {
  public:
    // Lets the server deliver what is due, and then refreshes the mailbox. Only in a stage run: the lobby
    // refreshes the mailbox itself.
    bool event_refresh();
    bool coupon_cross_add(int in_type);
};

}  // namespace ns_event
