/*
 * Plays a room's opening: the bubble appears, holds and fades, then the title fades in while it
 * scales to full size. A new play or a skip first stops the running sequence, then sets the state
 * it starts from or would have ended in.
 */
#include "game/modes/maze_events/destiny/screens/room_intro.h"

#include "engine/render/group.h"
#include "engine/scene/binder.h"

namespace ns_maze_obj {

REGISTER_COMPONENT(ns_maze_obj::room_intro);

void room_intro::bind(binder& b) {
    b.part("intro_bubble", game_obj_bubble_);
    b.part("intro_title", game_obj_title_);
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
    group::of(*game_obj_bubble_).set_alpha(0);
    group::of(*game_obj_title_).set_alpha(0);
    game_obj_title_->set_scale(title_scale_from_);
    // With a fade of 0.3 and a hold of 1 second, the title starts at 1.6 and the whole takes 1.9.
    sequence_ = tween::sequence()
                    .append(tween::fade(game_obj_bubble_, 1, duration_fade_))
                    .wait(duration_bubble_hold_)
                    .append(tween::fade(game_obj_bubble_, 0, duration_fade_))
                    .append(tween::fade(game_obj_title_, 1, duration_fade_))
                    .join(tween::scale(game_obj_title_, 1, duration_fade_).ease(ease::OUT_BACK));
}

void room_intro::skip_to_end() {
    // A sequence left running would overwrite the end state set here.
    sequence_.stop();
    group::of(*game_obj_bubble_).set_alpha(0);
    group::of(*game_obj_title_).set_alpha(1);
    game_obj_title_->set_scale(1);
}

}  // namespace ns_maze_obj
