#pragma once
#include "engine/scene/component.h"
#include "game/modes/maze_events/views/maze_obj_enum.h"
#include "game/modes/stage/maze/maze_enum.h"

namespace ns_maze_obj {

class maze_obj_abstract;

// Shows the object of the cell that the party stands on, in the stage run and the mimic dungeon. It owns the
// object views below its node, of which at most one is visible, and plays the sequences of an arrival and of
// a rest.
class maze_obj_controller : public component {
  public:
    static constexpr float CAMPFIRE_SEC = 2.5f;

    void init() override;
    void listen() override;

  private:
    using obj_type = ns_maze::maze_enum::maze_obj_type;

    void onMazeRefresh();
    void onMazeObjAppearInvenShop();
    void start_ani();
    void start_ani_campfire();
    void reset();

    void hide_views();
    void show_obj(maze_obj_enum::type in_type, bool in_is_immediate);
    void refresh();

    routine play_treasure(obj_type in_type);
    routine play_event_room(obj_type in_type);
    routine play_trap(obj_type in_type);
    routine play_campfire();

    std::vector<ref<maze_obj_abstract>> items_;
    routine_handle sequence_;
};

}  // namespace ns_maze_obj
