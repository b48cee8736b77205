/*
 * Answers with the ENG channel for every device; stopping the timer does nothing.
 */
#include "game/social/chat_mgr.h"

namespace ns_chat {

chat_enum::channel chat_mgr::find_channel_using_system() const { return chat_enum::channel::ENG; }

void chat_mgr::stop_auto_refresh_timer(bool) {}

}  // namespace ns_chat
