#include "game/social/message_box_connect_mgr.h"

#include "game/net/session/util_network.h"

namespace ns_message_box {

// Skips its section, so that the DIA balance behind it is read from the right place.
bool message_box_connect_mgr::count_retrieve(const lib_network::response& in_response, int& inout_index) {
    util_network::retrieve_packet(in_response, 1, inout_index);
    return false;
}

}  // namespace ns_message_box
