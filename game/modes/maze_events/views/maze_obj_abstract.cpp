/*
 * Places a view above the lower edge of the camera's picture and fades it in or out. show()
 * activates the node, places it and then starts the fade, while leave() hides it without one. Both
 * fades share tween_show_ and stop its current tween first, since two at once would pull the alpha
 * in opposite directions.
 */
#include "game/modes/maze_events/views/maze_obj_abstract.h"

#include "engine/render/group.h"
#include "engine/scene/binder.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/stage_mgr.h"

namespace ns_maze_obj {

namespace {

// World units above the lower edge of the screen.
float get_view_height(maze_obj_enum::type in_type) {
    using enum maze_obj_enum::type;
    switch (in_type) {
        case CHEST:
        case SHRINE: return 7;
        case CAMPFIRE:
        case CHEST_BIG: return 6.5f;
        case TRAP_POISON:
        case INVEN_SHOP: return 6;
        case TRAP_THORN:
        case NONE:
        case END: return 5;
    }
}

}  // namespace

void maze_obj_abstract::bind(binder& b) {
    b.value("type", type_);
    b.optional_part("quest_arrow", game_obj_quest_arrow_);
}

void maze_obj_abstract::show(bool in_is_immediate) {
    body().set_active(true);
    refresh_pos();
    set_visible_obj(game_obj_quest_arrow_, is_quest_arrow_enable());
    play_show_tween();
    // The fade has just set the alpha to 0; completing it makes the view opaque at once.
    if (in_is_immediate) tween_show_.complete();
}

void maze_obj_abstract::leave() { body().set_active(false); }

void maze_obj_abstract::fade_out() {
    set_visible_obj(game_obj_quest_arrow_, false);  // half transparent, it would turn as dark as its outline
    tween_show_.stop();
    tween_show_ = tween::fade(body(), 0, SHOW_TWEEN_DURATION);
    // The node stays active until the fade ends, or the fade would not be seen.
    tween_show_.on_end(*this, [this] { body().set_active(false); });
}

void maze_obj_abstract::refresh_pos() {
    const float bottom = ns_camera::camera_mgr::instance().camera_bottom_using_bg();
    // Only the height changes; x stays as the scene has it. With the edge at -10, a chest stands
    // at -3 and a campfire at -3.5.
    body().set_world_position({body().world_position().x, bottom + get_view_height(type_)});
}

bool maze_obj_abstract::is_quest_arrow_enable() const {
    return type_ == maze_obj_enum::type::CHEST &&
           ns_stage::stage_mgr::instance().is_stage_1_tuto_ing_1f_current();
}

void maze_obj_abstract::play_show_tween() {
    tween_show_.stop();
    group::of(body()).set_alpha(0);
    tween_show_ = tween::fade(body(), 1, SHOW_TWEEN_DURATION);
}

}  // namespace ns_maze_obj
