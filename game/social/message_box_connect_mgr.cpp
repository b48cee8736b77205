#include "game/social/message_box_connect_mgr.h"

namespace ns_message_box {

bool message_box_connect_mgr::count_retrieve(const lib_network::response&, int&) { return false; }

}  // namespace ns_message_box
