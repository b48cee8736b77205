/*
 * Gives fixed answers: the state is IDLE, no pick is in process, picking is enabled, and a change
 * of state is refused.
 */
#include "game/economy/pick_mgr.h"

namespace ns_pick {

pick_enum::pick_state pick_mgr::pick_state() const { return pick_enum::pick_state::IDLE; }

bool pick_mgr::set_current_pick_state(pick_enum::pick_state) { return false; }

bool pick_mgr::is_pick_process_ing() const { return false; }

bool pick_mgr::is_pick_enable_state() const { return true; }

}  // namespace ns_pick
