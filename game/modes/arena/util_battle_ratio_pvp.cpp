/*
 * Looks up the arena's balance factors afresh on each call and keeps no copy. The backpack factors
 * come from the single stage record, while a soldier's attack or HP factor is the stage factor
 * times that of the given round, so 1.5 and 2 give 3.
 */
#include "game/modes/arena/util_battle_ratio_pvp.h"

#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_ratio_tables.h"

namespace ns_pvp {
namespace {

const pvp_stage_ratio_data& stage_ratios() { return local_data_stage_ratio::instance().data(); }

const pvp_round_ratio_data& round_ratios(int in_round) {
    // Stands in for a round that has no row, so callers get the struct's default values instead of
    // dereferencing null.
    static const pvp_round_ratio_data NEUTRAL;
    const auto* row = local_data_round_ratio::instance().get_data_using_round(in_round);
    return row ? *row : NEUTRAL;
}

}  // namespace

float util_battle_ratio_pvp::stage_weapon() { return stage_ratios().backpack_weapon; }
float util_battle_ratio_pvp::stage_armor() { return stage_ratios().backpack_armor; }
float util_battle_ratio_pvp::stage_shield() { return stage_ratios().backpack_shield; }
float util_battle_ratio_pvp::stage_potion() { return stage_ratios().backpack_potion; }
float util_battle_ratio_pvp::atk_mul(int in_round) {
    return stage_ratios().hero_atk * round_ratios(in_round).atk_mul;
}
float util_battle_ratio_pvp::hp_mul(int in_round) {
    return stage_ratios().hero_hp * round_ratios(in_round).hp_mul;
}
int util_battle_ratio_pvp::current_round() { return pvp_info_mgr::instance().round(); }

}  // namespace ns_pvp
