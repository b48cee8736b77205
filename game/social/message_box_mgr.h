#pragma once
#include "game/core/manager.h"

namespace ns_message_box {

// The mailbox.
// to be built with game/social
class message_box_mgr : public manager<message_box_mgr> {
  public:
    event<> event_count_refresh;
    event<> event_refresh;

    bool show_manage() { return false; }
    bool take(int /*in_msg_no*/) { return false; }
};

// The player's mail.
// to be built with game/social
class message_box_info_mgr : public manager<message_box_info_mgr> {
  public:
    int alarm_count() const { return 0; }
    int count() const { return 0; }
};

}  // namespace ns_message_box
