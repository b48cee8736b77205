#include "game/battle/abilities/cooltime_abstract.h"

namespace ns_cooltime {

void cooltime_abstract::start_timer(float) {}

void cooltime_abstract::stop_timer() {}

bool cooltime_abstract::is_playing() const { return false; }

float cooltime_abstract::cooltime_remain_sec() const { return -1; }

}  // namespace ns_cooltime
