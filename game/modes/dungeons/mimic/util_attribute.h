#pragma once
#include <optional>

#include "game/battle/units/unit_enum.h"
#include "game/core/time/day_enum.h"
#include "game/meta/soldiers/party/party_info.h"

// The faction of the day, whose soldiers raise the mimic dungeon's rewards.
namespace ns_dungeon_mimic::util_attribute {

using faction = ns_unit::unit_enum::faction;

faction calc_faction(ns_day::day_enum::day in_day);  // ALL on Sunday; NONE for an unknown day
faction bonus_today();                               // in a run, that of the day on which it began
bool is_bonus(faction in_today, faction in_unit);

// What that lineup earns from bonus_today(); without one, the dungeon's saved lineup.
float calc_bonus_ratio(const std::optional<ns_party::party_info>& in_lineup = {});
int calc_bonus_percent(const std::optional<ns_party::party_info>& in_lineup = {});

}  // namespace ns_dungeon_mimic::util_attribute
