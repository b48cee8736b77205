/*
 * The reset clears nothing, since the class adds no state.
 */
#include "game/social/chat_spam_prevention_time_mgr.h"

namespace ns_chat {

void chat_spam_prevention_time_mgr::reset() {}

}  // namespace ns_chat
