/*
 * Answers is_spin_ing with a constant false, whatever was called before.
 */
#include "game/meta/roulette_mgr.h"

namespace ns_roulette {

bool roulette_mgr::is_spin_ing() const { return false; }

}  // namespace ns_roulette
