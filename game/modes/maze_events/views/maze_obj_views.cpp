/*
 * Implements the views that move: skeletons, the shopkeeper with her bubble, and timelines. Each
 * show() goes through the base class first and then starts its own animation. A skeleton goes from
 * "appear" to "idle" by its completion event, while its departure runs as a routine that ends in
 * the base leave(). Routine handles are kept so that a new show() can cancel what an earlier one,
 * or a departure, left running.
 */
#include "game/modes/maze_events/views/maze_obj_views.h"

#include "engine/base/rng.h"
#include "engine/motion/timeline.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/ui/effects/util_timeline.h"

namespace ns_maze_obj {

REGISTER_COMPONENT(ns_maze_obj::maze_obj_sprite);
REGISTER_COMPONENT(ns_maze_obj::model_obj_skel);
REGISTER_COMPONENT(ns_maze_obj::maze_obj_skel);
REGISTER_COMPONENT(ns_maze_obj::maze_obj_inven_shop);
REGISTER_COMPONENT(ns_maze_obj::maze_obj_timeline);

// ---- model_obj_skel

void model_obj_skel::listen() { on(model().event_complete, &model_obj_skel::onModelComplete); }

void model_obj_skel::show() {
    body().set_active(true);
    // Idling starts here only when there is no "appear" clip; otherwise onModelComplete() starts
    // it.
    if (!ani_appear()) ani_idle();
}

bool model_obj_skel::ani_appear() {
    // A clip that is already current counts as success, so show() does not replace it with "idle".
    return model().current_ani_name() == ANI_NAME_APPEAR ||
           model().play(ANI_NAME_APPEAR, {.not_blend_same_ani = true});
}

bool model_obj_skel::ani_idle() {
    return model().play(ANI_NAME_IDLE, {.is_loop = true, .not_blend_same_ani = true});
}

bool model_obj_skel::ani_disappear() {
    return model().play(ANI_NAME_DISAPPEAR, {.not_blend_same_ani = true});
}

void model_obj_skel::onModelComplete(std::string_view in_ani_name, bool) {
    if (in_ani_name == ANI_NAME_APPEAR) ani_idle();
}

// ---- maze_obj_skel

void maze_obj_skel::bind(binder& b) {
    maze_obj_abstract::bind(b);
    b.part("model_obj", model_obj_);
}

void maze_obj_skel::show(bool in_is_immediate) {
    maze_obj_abstract::show(in_is_immediate);
    // A departure still running would hide the view again at its end.
    stop(leaving_);
    model_obj_->show();
}

void maze_obj_skel::leave() {
    // A second call during the departure must not start a second routine.
    if (leaving_.is_running()) return;
    if (model_obj_->ani_disappear())
        leaving_ = start(play_disappear());
    else
        maze_obj_abstract::leave();
}

routine maze_obj_skel::play_disappear() {
    set_visible_obj(game_obj_quest_arrow_, false);
    // The fade fills the clip's last 0.2 seconds, so both end together: a clip of 1 second waits
    // 0.8 and then fades.
    co_await seconds(model_obj_->model().time(model_obj_skel::ANI_NAME_DISAPPEAR) - SHOW_TWEEN_DURATION);
    co_await tween::fade(body(), 0, SHOW_TWEEN_DURATION);
    maze_obj_abstract::leave();
}

// ---- maze_obj_inven_shop

void maze_obj_inven_shop::bind(binder& b) {
    maze_obj_skel::bind(b);
    b.part("txt_bubble", txt_bubble_);
}

void maze_obj_inven_shop::show(bool in_is_immediate) {
    maze_obj_skel::show(in_is_immediate);
    // An immediate show picks a line only if there is none yet. The view may be kept as a
    // string_view because the keys are string literals, which live as long as the program.
    if (!in_is_immediate || bubble_key_.empty()) bubble_key_ = pick_bubble_key();
    set_text(txt_bubble_, lang_mgr::instance().get_text(bubble_key_));
    if (!in_is_immediate) ns_sound::sound_helper::instance().play_voice_zaro(bubble_key_);
}

std::string_view maze_obj_inven_shop::pick_bubble_key() {
    if (ns_maze::maze_common_mgr::instance().current_floor() == 1) return "WEAPON_FAIRY_BUBBLE_1";

    std::vector<std::string_view> keys{"WEAPON_FAIRY_BUBBLE_2", "WEAPON_FAIRY_BUBBLE_3"};
    // A line without text in the current language would leave the bubble blank.
    std::erase_if(keys, [](std::string_view key) { return lang_mgr::instance().get_text(key).empty(); });
    if (keys.empty()) return "WEAPON_FAIRY_BUBBLE_2";
    // The upper bound is exclusive: two keys give index 0 or 1. The check above keeps an empty
    // list away from here.
    return keys[cosmetic_rng::random_int(0, static_cast<int>(keys.size()))];
}

// ---- maze_obj_timeline

void maze_obj_timeline::bind(binder& b) {
    maze_obj_abstract::bind(b);
    b.part("timeline", timeline_);
}

void maze_obj_timeline::listen() {
    on(timeline_->event_stopped, [this](timeline&) { set_visible_obj(timeline_, false); });
}

void maze_obj_timeline::show(bool in_is_immediate) {
    set_visible_obj(timeline_, false);  // it may have been left in the middle
    maze_obj_abstract::show(in_is_immediate);
    // Without this, showing the view twice within the delay would play the timeline twice.
    stop(delay_play_);
    delay_play_ = start(play_timeline_after_delay());
}

routine maze_obj_timeline::play_timeline_after_delay() {
    // A normal show fades in for 0.2 seconds, so the timeline starts about 0.3 seconds after the
    // view is fully visible.
    co_await seconds(DELAY_PLAY);
    util_timeline::play(timeline_);
}

}  // namespace ns_maze_obj
