#pragma once
#include "game/core/manager.h"
#include "game/social/chat_enum.h"

namespace ns_chat {

// What players say to each other.
// to be built with game/social
class chat_mgr : public manager<chat_mgr> {
  public:
    event<> event_hidden_refresh;
    event<> event_channel_set;

    chat_enum::channel find_channel_using_system() const;  // as the device speaks
    void stop_auto_refresh_timer(bool in_is_pause);
};

}  // namespace ns_chat
