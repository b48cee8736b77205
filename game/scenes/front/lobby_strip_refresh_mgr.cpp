/*
 * Defines a reset with an empty body, so calling it changes nothing.
 */
#include "game/scenes/front/lobby_strip_refresh_mgr.h"

namespace ns_lobby_strip {

void lobby_strip_refresh_mgr::reset() {}

}  // namespace ns_lobby_strip
