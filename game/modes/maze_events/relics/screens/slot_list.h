#pragma once
#include "engine/scene/component.h"

namespace ns_maze_obj::adventure_item::select {

// The run's five relic slots.
// to be built with game/modes/maze_events
class slot_list : public component {
  public:
    bool make_items() { return false; }
    void set_replace_mode(bool) {}
};

}  // namespace ns_maze_obj::adventure_item::select
