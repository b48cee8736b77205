#pragma once

// Climbs to the next floor, once the exit's guard is beaten and its chest taken.
namespace ns_stage::util_next_floor {

// True when the run moved up and the scene is being left. A refused climb shows a notice and changes nothing.
bool do_next_floor();

int calc_food_add();
int calc_coin_next();  // all coins after the climb, never fewer than now

}  // namespace ns_stage::util_next_floor
