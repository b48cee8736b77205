#pragma once
#include "game/core/manager.h"

namespace ns_chat {

// What has been said lately.
// to be built with game/social
class chat_info_mgr : public manager<chat_info_mgr> {
  public:
    void reset();
};

}  // namespace ns_chat
