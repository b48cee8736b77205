#pragma once
#include "engine/scene/component.h"
#include "game/modes/maze_events/views/maze_obj_enum.h"

namespace ns_maze_obj {

// Base of the views of what stands in a maze room.
// to be built with game/modes/maze_events
class maze_obj_abstract : public component {
  public:
    maze_obj_enum::type type() const { return maze_obj_enum::type::NONE; }
    virtual bool show(bool /*in_is_immediate*/) { return false; }
};

}  // namespace ns_maze_obj
