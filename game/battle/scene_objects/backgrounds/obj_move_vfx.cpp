/*
 * Keeps the markers at a room's left and right passages in step with the maze. It reads the
 * party's cell afresh on each refresh, which follows a change of the maze, a completed step or the
 * room becoming active.
 */
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/ui/effects/tween_mgr.h"

namespace ns_bg {

// Shows at each side passage of a room whether it can be taken: a light, or a grate. A boss floor has
// neither.
class obj_move_vfx : public component {
  public:
    void bind(binder& b) override {
        b.part("left_able", left_.able);
        b.part("left_disable", left_.disable);
        b.part("right_able", right_.able);
        b.part("right_disable", right_.disable);
        b.value("fade_duration", fade_duration_);
    }

    void listen() override {
        auto& maze = ns_maze::maze_mgr::instance();
        on(maze.event_maze_refresh, [this] { refresh(fade_duration_); });
        // bg_maze raises this after it has chosen the next room, so the party's cell is already
        // the new one.
        on(maze.event_maze_move_succ, [this] { refresh(fade_duration_); });
    }

    // No fade here, or a room would appear with the markers of its last visit still fading.
    void became_active() override { refresh(0); }

  private:
    struct passage {
        ref<node> able, disable;
    };

    void refresh(float in_fade_sec) {
        refresh(left_, game_enum::dir::LEFT, in_fade_sec);
        refresh(right_, game_enum::dir::RIGHT, in_fade_sec);
    }

    static void refresh(const passage& in_passage, game_enum::dir in_dir, float in_fade_sec) {
        using ns_tween_lib::tween_mgr::set_visible_with_fade;
        const auto& maze = ns_maze::maze_common_mgr::instance();
        // On a boss floor both conditions below fail and the fade is 0, so both markers vanish at
        // once. Elsewhere exactly one of the two shows.
        const bool has_markers = !maze.is_current_floor_boss();
        const bool is_open = maze.is_move_maze_enable(maze.current_pos_maze(), in_dir);
        set_visible_with_fade(in_passage.able, has_markers && is_open, has_markers ? in_fade_sec : 0);
        set_visible_with_fade(in_passage.disable, has_markers && !is_open, has_markers ? in_fade_sec : 0);
    }

    passage left_, right_;
    float fade_duration_ = 0.5f;
};

}  // namespace ns_bg

REGISTER_COMPONENT(ns_bg::obj_move_vfx);
