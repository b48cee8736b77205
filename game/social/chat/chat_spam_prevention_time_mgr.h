#pragma once
#include <string>
#include <string_view>

#include "game/battle/abilities/cooltime/cooltime_abstract.h"
#include "game/core/manager.h"

namespace ns_chat {

// The send throttle: a few messages in a window that opens with the first, and a few identical ones in a row.
class chat_spam_prevention_time_mgr : public manager<chat_spam_prevention_time_mgr>,
                                      public ns_cooltime::cooltime_abstract {
  public:
    chat_spam_prevention_time_mgr();

    bool check_send(std::string_view in_msg);  // counts an allowed message; a refusal shows its notice
    void reset();                              // ends the window; the count of identical messages stays

  private:
    void onComplete() override { reset(); }
    bool check_send_enable(bool in_is_msg_same) const;

    int send_count_ = 0;
    int send_same_count_ = 0;
    std::string msg_prev_;
};

}  // namespace ns_chat
