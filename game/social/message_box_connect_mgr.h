#pragma once
#include "game/core/manager.h"

namespace lib_network {
class response;
}

namespace ns_message_box {

// Asks the server for mail.
// to be built with game/social
class message_box_connect_mgr : public manager<message_box_connect_mgr> {
  public:
    bool count_retrieve(const lib_network::response& in_response, int& inout_index);
    bool refresh_after_delay() { return false; }
    bool is_message_get_send() const { return false; }  // the mail list is being fetched
};

}  // namespace ns_message_box
