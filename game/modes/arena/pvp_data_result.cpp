/*
 * Looks up the leagues before and after a run from its scores and ranks, using the league
 * standards.
 */
#include "game/modes/arena/pvp_data_result.h"

#include "game/modes/arena/pvp_standard_data_mgr.h"

namespace ns_pvp {

int pvp_data_result::league_prev() const {
    return pvp_standard_data_mgr::instance().find_league(score_prev, rank_prev);
}

int pvp_data_result::league_new() const {
    return pvp_standard_data_mgr::instance().find_league(score_new, rank_new);
}

}  // namespace ns_pvp
