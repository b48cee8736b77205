#include "game/social/message_box_text_info_mgr.h"

namespace ns_message_box {

void message_box_text_info_mgr::reset() {}

}  // namespace ns_message_box
