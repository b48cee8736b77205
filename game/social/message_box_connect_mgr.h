#pragma once
#include "game/core/manager.h"

namespace lib_network {
class response;
}

namespace ns_message_box {

struct message_box_enum {
    enum class type : int { NONE = -1, IAP_CONDITION = 10074 };
    static constexpr int SUB_TYPE_FREE = 0, SUB_TYPE_AD = 1;
};

// Asks the server for mail.
// to be built with game/social
class message_box_connect_mgr : public manager<message_box_connect_mgr> {
  public:
    bool count_retrieve(const lib_network::response& in_response, int& inout_index);
    bool refresh_after_delay() { return false; }
    bool count_get_after_delay() { return false; }
    bool message_add(message_box_enum::type, int /*in_sub_type*/) { return false; }
    bool is_message_get_send() const { return false; }  // the mail list is being fetched
};

}  // namespace ns_message_box
