/*
 * sign_out does nothing, so calling it changes no state.
 */
#include "game/commerce/auth_helper.h"

namespace ns_platform {

void auth_helper::sign_out() {}

}  // namespace ns_platform
