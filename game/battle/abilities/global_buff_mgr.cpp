/*
 * Gives the per-team reset an empty body, so calling it changes nothing.
 */
#include "game/battle/abilities/global_buff_mgr.h"

namespace ns_global_buff {

void global_buff_mgr::reset(ns_team::team_enum::team_type) {}

}  // namespace ns_global_buff
