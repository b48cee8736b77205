/*
 * Places the party's marker at once or slides it to a new spot, and shows an arrow for each
 * direction the maze manager allows. place() and move_to() share one tween, so each ends the
 * running move before it sets a position.
 */
#include "game/modes/stage/screens/minimap/obj_current.h"

#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/maze/maze_common_mgr.h"

namespace ns_stage::minimap {

REGISTER_COMPONENT(ns_stage::minimap::obj_current);

void obj_current::bind(binder& b) {
    b.part("unit", transform_unit_);
    b.parts("arrow", arrows_);
}

void obj_current::place(vec2 in_position) {
    moving_.stop();
    body().set_position(in_position);
}

void obj_current::move_to(vec2 in_position) {
    constexpr float SAME_COLUMN_TOLERANCE = 0.01f;
    // Finishing the old move first makes the sideways distance count from its target, not from a
    // point halfway.
    moving_.complete();
    const float sideways = in_position.x - body().position().x;
    if (std::abs(sideways) > SAME_COLUMN_TOLERANCE) set_unit_flip(sideways < 0);
    moving_ = tween::move(this, in_position, MOVE_SEC);
}

void obj_current::set_unit_flip(bool in_is_flip) {
    if (!transform_unit_) return;
    const vec2 scale = transform_unit_->scale();
    // copysign changes only the sign: a scale.x of 1.5 becomes -1.5 when flipped, and 1.5 again
    // afterwards.
    transform_unit_->set_scale({std::copysign(scale.x, in_is_flip ? -1.0f : 1.0f), scale.y});
}

void obj_current::reset_arrow() {
    for (const auto& arrow : arrows_) set_visible_obj(arrow, false);
}

void obj_current::refresh_arrow() {
    for (int i = 0; i < std::ssize(arrows_); ++i)
        set_visible_obj(arrows_[i], ns_maze::maze_common_mgr::instance().is_move_maze_enable(
                                        static_cast<game_enum::dir>(i)));
}

}  // namespace ns_stage::minimap
