/*
 * Declares the call that fills the tower scene's state machine.
 */
#pragma once
#include "game/modes/dungeons/scenes/tower/scene_dungeon_vell.h"

namespace ns_scene_dungeon_vell {

void add_states(state_helper<scene_dungeon_vell, state_type>& inout_states);

}  // namespace ns_scene_dungeon_vell
