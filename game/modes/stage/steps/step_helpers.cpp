/*
 * Shared calculations for the steps of a run: values adjusted by the team's abilities, relic
 * choices for the current floor, and healing.
 */
#include "game/modes/stage/steps/step_helpers.h"

#include "game/battle/abilities/util_operation.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_stage {

BBNumber with_team_ability(ability_index in_index, BBNumber in_value) {
    // The call changes its second argument in place. That is the local copy, so the caller's value
    // stays as it was.
    ns_ability::util_operation::calc_operation_real(in_index, in_value);
    return in_value;
}

int with_team_ability_rounded_up(ability_index in_index, int in_value) {
    // Rounding up keeps a fraction from being lost: 2.1 becomes 3.
    return static_cast<int>(BBNumber::Ceiling(with_team_ability(in_index, in_value)));
}

std::vector<int> draw_relic_offers(ns_maze_obj::adventure_item::adventure_item_enum::take_source in_source) {
    using namespace ns_maze_obj::adventure_item;
    const auto& run = stage_info_mgr::instance();
    return adventure_item_mgr::instance().make_select_id_list(
        in_source, run.current_chapter(), run.current_floor(), adventure_item_enum::SELECT_COUNT);
}

void heal_party(BBNumber in_ratio) {
    ns_team::util_team_my::instance().heal_units(in_ratio);
    // Must follow the healing, because the backup is what carries the new HP into the next battle.
    ns_unit::soldier::soldier_mgr::instance().set_play_stat_backup();
}

}  // namespace ns_stage
