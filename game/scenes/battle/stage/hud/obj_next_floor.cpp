#include "engine/motion/timeline.h"
#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"

namespace ns_scene_game {

// The banner at a floor's exit: it announces the guard, and later that the stairs are open. Each of its two
// timelines holds its own text.
class obj_next_floor : public component {
  public:
    void bind(binder& b) override {
        b.part("timeline_show", timeline_show_);
        b.part("timeline_battle_end", timeline_battle_end_);
    }

    void init() override { hide(); }

    void listen() override {
        auto& maze = ns_maze::maze_mgr::instance();
        on(maze.event_obj_next_floor_refresh, &obj_next_floor::refresh);
        on(maze.event_maze_move_ani, &obj_next_floor::hide);
    }

  private:
    void hide() {
        set_visible_obj(timeline_show_, false);
        set_visible_obj(timeline_battle_end_, false);
    }

    void refresh() {
        hide();
        const auto& position = ns_maze::maze_common_mgr::instance();
        const auto* exit = dynamic_cast<ns_maze::maze_obj_info_exit*>(position.current_pos_maze_obj());
        if (!exit || exit->is_chest_waiting() || position.is_current_floor_boss()) return;

        set_visible_obj(exit->is_stairs_open() ? timeline_battle_end_ : timeline_show_, true);
    }

    ref<timeline> timeline_show_, timeline_battle_end_;
};
REGISTER_COMPONENT(ns_scene_game::obj_next_floor);

}  // namespace ns_scene_game
