/*
 * Walks through a draw's results and lets a derived popup reveal those whose type it accepts.
 * set_info starts the first reveal, do_next_pick or a timed wait leads to the next, and the end
 * runs through hide into do_finish. is_unfinished_ ties this together: it is true from a valid
 * set_info until do_finish, and late steps that find it false do nothing.
 */
#include "game/economy/gacha/screens/pick_ani_abstract.h"

#include "engine/motion/timeline.h"
#include "engine/render/particles.h"
#include "engine/scene/binder.h"
#include "game/app/game_mgr.h"
#include "game/core/containers/args.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/util_pick.h"
#include "game/ui/effects/util_timeline.h"

namespace ns_pick::page {

void pick_ani_abstract::bind(binder& b) {
    popup::bind(b);
    b.action("onSkipClick", &pick_ani_abstract::onSkipClick);
    b.action("onSkipAllClick", &pick_ani_abstract::onSkipAllClick);
    b.action("onSound", &pick_ani_abstract::onSound);
}

// When a scene change takes the popup away, the journal stays for the next lobby entry.
void pick_ani_abstract::destroyed() {
    // A popup that closed normally has already cleared is_unfinished_, so its destruction leaves
    // the pick state alone.
    if (is_unfinished_ && pick_mgr::exists())
        pick_mgr::instance().set_current_pick_state(pick_enum::pick_state::IDLE);
}

bool pick_ani_abstract::set_info(const args& in_args) {
    draw_ = convert_to_type<pick_draw>(in_args, 0);
    if (!draw_.is_valid()) return false;
    callback_complete_ = convert_to_type<std::function<void()>>(in_args, 1);
    is_unfinished_ = true;
    current_index_pick_ = -1;
    if (reveal_next()) return true;
    // Nothing here could be shown, but the draw still has to be settled, so do_finish runs
    // although the popup refuses to open.
    do_finish();
    return false;
}

bool pick_ani_abstract::reveal_next() {
    stop_all();
    // The index moves before the lookup, so a start of -1 reads result 0. If result 1 has a type
    // that isn't accepted, the next call passes over it and reveals result 2. A null item marks
    // the end.
    while (const auto* reward = draw_.results.get_item(++current_index_pick_)) {
        if (is_ani_type(reward->type())) return do_ani_pick(*reward);
    }
    return false;
}

void pick_ani_abstract::do_next_pick() {
    if (is_unfinished_ && !reveal_next()) do_complete();
}

void pick_ani_abstract::do_next_pick_after(float in_seconds) {
    // Drops a wait that is still running; otherwise two waits could each advance the show and a
    // result would be passed over.
    stop_all();
    start(next_after(in_seconds));
}

routine pick_ani_abstract::next_after(float in_seconds) {
    co_await seconds(in_seconds);
    do_next_pick();
}

// A 3-second timeline at speed 2 returns 1.5. One that can't play returns 0, so a caller that
// waits for the result moves on at once. A speed of 0 or less becomes 1, which also keeps the
// division valid.
float pick_ani_abstract::play_director(const ref<timeline>& in_director, float in_speed) {
    if (in_speed <= 0) in_speed = 1;
    util_timeline::stop(director_current_);
    director_current_ = in_director;
    if (!util_timeline::play(in_director, in_speed)) return 0;
    for (particles* effect : in_director->body().all_below<particles>()) effect->set_speed(in_speed);
    return in_director->duration() / in_speed;
}

void pick_ani_abstract::onSkipClick() {
    constexpr float REPEAT_GUARD_SEC = 0.3f;
    auto& game = game_mgr::instance();
    // btn_click comes last, so a tap that the earlier tests reject never reaches it.
    if (!did_click() && !game.is_input_repeat_ing(REPEAT_GUARD_SEC) && game.btn_click(false)) do_ani_skip();
}

void pick_ani_abstract::onSkipAllClick() {
    if (!did_click()) do_complete();
}

void pick_ani_abstract::onSound(const action_call& in_call) {
    if (auto effect = ns_sound::sound_enum::effect_type::NONE; read_name(in_call.text, effect))
        ns_sound::sound_helper::instance().play_effect(effect);
}

void pick_ani_abstract::do_complete() {
    if (is_unfinished_) hide();
}

bool pick_ani_abstract::hide(bool in_use_tween, bool in_use_esc) {
    stop_all();
    if (director_current_) director_current_->set_speed(0);  // its picture fades out with the popup
    do_finish();
    return popup::hide(in_use_tween, in_use_esc);
}

void pick_ani_abstract::do_finish() {
    // The flag and the callback are both cleared before the call. If the callback leads back here,
    // the flag is already false and the draw isn't settled twice.
    if (!std::exchange(is_unfinished_, false)) return;
    if (const auto callback = std::exchange(callback_complete_, {}))
        callback();
    else
        util_pick::pick_process();
}

}  // namespace ns_pick::page
