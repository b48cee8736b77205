/*
 * Starting and stopping do nothing here, and is_playing answers false every time.
 */
#include "game/battle/abilities/cooltime_abstract.h"

namespace ns_cooltime {

void cooltime_abstract::start_timer(float) {}

void cooltime_abstract::stop_timer() {}

bool cooltime_abstract::is_playing() const { return false; }

}  // namespace ns_cooltime
