/*
 * Declares the call that fills the mimic scene's state machine with states.
 */
#pragma once
#include "game/modes/dungeons/scenes/mimic/scene_dungeon_mimic.h"

namespace ns_scene_dungeon_mimic {

void add_states(state_helper<scene_dungeon_mimic, state_type>& inout_states);

}  // namespace ns_scene_dungeon_mimic
