/*
 * Defines chat_info_mgr's reset() with an empty body, so calling it changes nothing.
 */
#include "game/social/chat_info_mgr.h"

namespace ns_chat {

void chat_info_mgr::reset() {}

}  // namespace ns_chat
