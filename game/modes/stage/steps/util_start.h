#pragma once

// Starts a run. It replaces whatever run the record holds.
namespace ns_stage::util_start {

// True when the change to the stage scene began. A start that is refused before shows a notice and leaves the
// record as it was.
bool do_start(int in_stage);

// The same without a party check, a notice or a scene change: only puts a new run into the record.
bool make_run(int in_stage);

void make_starting_sword(int in_preset);  // into that backpack; the dungeons give it, too
int calc_coin();
int calc_food(int in_food);  // the table's amount with the player's abilities

}  // namespace ns_stage::util_start
