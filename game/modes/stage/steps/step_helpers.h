#pragma once
#include "game/battle/abilities/ability_enum.h"
#include "game/core/numbers/BBNumber.h"
#include "game/modes/maze_events/relics/adventure_item_enum.h"

// What several steps of the stage run share.
namespace ns_stage {

BBNumber with_team_ability(ability_index in_index, BBNumber in_value);
int with_team_ability_rounded_up(ability_index in_index, int in_value);

std::vector<int> draw_relic_offers(ns_maze_obj::adventure_item::adventure_item_enum::take_source in_source);

// Heals the living soldiers by a share of their maximum HP, and keeps the result for the next battle.
void heal_party(BBNumber in_ratio);

}  // namespace ns_stage
