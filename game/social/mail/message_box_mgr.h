#pragma once
#include "game/core/manager.h"
#include "game/social/mail/message_box_enum.h"

namespace ns_message_box {

struct message_box_info;

// The mailbox as the screens use it. Everything that the server gives a player arrives here; see
// docs/social.md.
class message_box_mgr : public manager<message_box_mgr> {
  public:
    folded_event<> event_refresh;                  // the open mails changed
    folded_event<> event_record_refresh;           // the history changed
    folded_event<> event_count_refresh;            // the badge count changed
    event<> event_text_refresh;                    // texts arrived from the server
    event<int> event_state_refresh;                // the mail with this number was read
    event<message_box_enum::type> event_add_succ;  // the server has sent a requested mail

    // These return whether a request was sent. The rewards are granted when the server confirms.
    bool take(int in_no);
    bool take_all();  // the first TAKE_ALL_COUNT_MAX mails that carry a reward

    bool mark_read(int in_no);  // false unless it is open and unread

    // On entering the lobby: finishes the takes that a kill, a disconnect or a failed grant interrupted.
    void check_take_pending();

    bool show_manage();
    bool show_detail(const message_box_info& in_mail);
};

}  // namespace ns_message_box
