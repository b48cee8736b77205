#include "game/modes/maze_events/destiny/screens/room_intro.h"

#include "engine/render/group.h"
#include "engine/scene/binder.h"

namespace ns_maze_obj {

REGISTER_COMPONENT(ns_maze_obj::room_intro);

namespace {

void set_intro_alpha(const ref<node>& in_part, float in_alpha) {
    if (in_part) group::of(*in_part).set_alpha(in_alpha);
}

}  // namespace

void room_intro::bind(binder& b) {
    b.optional_part("intro_bubble", game_obj_bubble_);
    b.optional_part("intro_title", game_obj_title_);
    b.value("bubble_hold", duration_bubble_hold_);
    b.value("fade_seconds", duration_fade_);
    b.value("title_scale_from", title_scale_from_);
    b.value("auto_play", is_auto_play_);
}

void room_intro::became_active() {
    if (is_auto_play_) play();
}

void room_intro::play() {
    sequence_.stop();
    set_intro_alpha(game_obj_bubble_, 0);
    set_intro_alpha(game_obj_title_, 0);

    sequence_ = tween::sequence();
    if (game_obj_bubble_) sequence_.append(tween::fade(game_obj_bubble_, 1, duration_fade_));
    if (!game_obj_title_) return;
    if (game_obj_bubble_)
        sequence_.wait(duration_bubble_hold_).append(tween::fade(game_obj_bubble_, 0, duration_fade_));
    game_obj_title_->set_scale(title_scale_from_);
    sequence_.append(tween::fade(game_obj_title_, 1, duration_fade_))
        .join(tween::scale(game_obj_title_, 1, duration_fade_).ease(ease::OUT_BACK));
}

void room_intro::skip_to_end() {
    sequence_.stop();
    if (!game_obj_title_) return;
    set_intro_alpha(game_obj_bubble_, 0);
    set_intro_alpha(game_obj_title_, 1);
    game_obj_title_->set_scale(1);
}

}  // namespace ns_maze_obj
