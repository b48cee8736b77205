#pragma once
#include "game/core/manager.h"

namespace ns_chat {

// Who talks too much has to wait.
// to be built with game/social
class chat_spam_prevention_time_mgr : public manager<chat_spam_prevention_time_mgr> {
  public:
    void reset();
};

}  // namespace ns_chat
