/*
 * Accepts a call to reset_free_use and changes no state.
 */
#include "game/meta/roulette_info_mgr.h"

namespace ns_roulette {

void roulette_info_mgr::reset_free_use() {}

}  // namespace ns_roulette
