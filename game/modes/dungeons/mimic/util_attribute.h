#pragma once
#include "game/battle/units/unit_enum.h"
#include "game/core/time/day_enum.h"

// The faction of the day, whose soldiers raise the mimic dungeon's rewards.
namespace ns_dungeon_mimic::util_attribute {

using faction = ns_unit::unit_enum::faction;

faction calc_faction(ns_day::day_enum::day in_day);  // ALL on Sunday; NONE for an unknown day
faction bonus_today();                               // in a run, that of the day on which it began
bool is_bonus(faction in_today, faction in_unit);

// For the dungeon's lineup of this moment and bonus_today().
float calc_bonus_ratio();
int calc_bonus_percent();

}  // namespace ns_dungeon_mimic::util_attribute
