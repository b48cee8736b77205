/*
 * Drives the small widgets that show hearts, wins, coins and the reward chest of an arena run. The
 * result popups and obj_profile_pvp push plain numbers into them, and each widget turns these into
 * a clip and a text. The chest also reports back: opening it ends in event_result_reward_show, on
 * which the run's result popup waits. Parts are bound from the template before any of the set_info
 * or make_items calls.
 */
#include "game/modes/arena/screens/run_widgets.h"

#include "engine/motion/animator.h"
#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/core/text/util_convert.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/ui/effects/tween_mgr.h"
#include "game/ui/effects/util_ani.h"

namespace ns_pvp {

// ---- hearts

void heart_list::bind(binder& b) { b.parts("heart", items_); }

// With 3 hearts before and 2 now, numbers 1 and 2 are IDLE, 3 is LOSE and 4 is EMPTY. With 3
// before and 3 now, number 3 stays IDLE.
heart_list::state heart_list::calc_state(int in_number, int in_heart_prev, int in_heart) {
    if (in_number > in_heart_prev) return state::EMPTY;
    return in_number == in_heart_prev && in_heart < in_heart_prev ? state::LOSE : state::IDLE;
}

void heart_list::make_items(int in_heart) {
    stop_all();
    heart_ = in_heart;
    // The same count serves as previous and current, so no heart can come out as LOSE.
    for (int number = 1; number <= std::ssize(items_); ++number) show_item(number, in_heart);
}

void heart_list::make_items(int in_heart_prev, int in_heart) {
    // Ends a row still being shown, which would otherwise go on revealing hearts with the old
    // count. heart_ is set before the routine starts because show_item reads it.
    stop_all();
    heart_ = in_heart;
    for (const auto& each : items_) set_visible_obj(each, false);
    start(show_in_turn(in_heart_prev));
}

routine heart_list::show_in_turn(int in_heart_prev) {
    constexpr float INTERVAL_SEC = 0.1f;
    for (int number = 1; number <= std::ssize(items_); ++number) {
        show_item(number, in_heart_prev);
        co_await real_seconds(INTERVAL_SEC);
    }
}

void heart_list::show_item(int in_number, int in_heart_prev) {
    // Indexed by the value of state, so the order must match EMPTY, IDLE, LOSE in the header.
    constexpr std::string_view CLIP_OF_STATE[] = {"empty", "idle", "lost"};
    const auto& item = items_[in_number - 1];
    set_visible_obj(item, true);
    util_ani::ani_play(item, CLIP_OF_STATE[static_cast<int>(calc_state(in_number, in_heart_prev, heart_))]);
}

// ---- trophy and coins

void obj_trophy::bind(binder& b) { b.part("txt_wins", txt_value_); }

void obj_trophy::set_info(int in_win_count, bool in_is_new_win) {
    body().set_active(true);
    util_ani::ani_play(body().get<animator>(), in_is_new_win ? "get" : "idle");
    // obj_profile_pvp passes the round less one, which is -1 for round 0; the text is then x0.
    set_text(txt_value_, "x" + str_num(std::max(in_win_count, 0)));
}

void obj_coin_add::bind(binder& b) {
    b.part("txt_coins", txt_value_);
    b.part("txt_coins_add", txt_value_add_);
}

void obj_coin_add::set_info(int in_coin, int in_coin_add) {
    body().set_active(true);
    set_visible_obj(txt_value_add_, false);
    set_text(txt_value_add_, "+" + str_num(in_coin_add));
    const auto show = [this](float in_value) { set_text(txt_value_, str_num(convert_to_long(in_value))); };
    // Replaces the old number at once, without waiting for the first step of the tween.
    show(0);
    // The added amount appears only when the count has ended, and not at all if it is 0 or less.
    ns_tween_lib::tween_mgr::value_tween(*this, 0, in_coin, TWEEN_DURATION, show)
        .ease(ease::OUT_CUBIC)
        .on_end(*this, [this, in_coin_add] { set_visible_obj(txt_value_add_, in_coin_add > 0); });
}

// ---- the chest

void obj_reward_chest::bind(binder& b) {
    b.action("onChestClick", &obj_reward_chest::do_open);
    b.action("onRewardShow", &obj_reward_chest::onRewardShow);
}

void obj_reward_chest::set_info() {
    did_open_ = false;
    body().set_active(true);
    util_ani::ani_play(body().get<animator>(), "show");
}

void obj_reward_chest::do_open() {
    // exchange sets the flag and returns its old value, so only the first call gets further. If
    // the clip cannot play, nothing would call onRewardShow, and pvp_result could never be closed;
    // hence the direct call.
    if (!std::exchange(did_open_, true) && !util_ani::ani_play(body().get<animator>(), "open"))
        onRewardShow();
}

void obj_reward_chest::onRewardShow() {
    ns_sound::sound_helper::instance().play_effect_reward();
    pvp_mgr::instance().event_result_reward_show.raise();
}

// The hearts and the wins of the current run.
class obj_profile_pvp : public component {
  public:
    void bind(binder& b) override {
        b.part("hearts", heart_list_);
        b.part("trophy", obj_trophy_);
    }
    // The widget may already be active when a game starts, so became_active alone would leave old
    // numbers on it.
    void listen() override { on(game_event_mgr::instance().event_game_start, &obj_profile_pvp::refresh); }
    void became_active() override { refresh(); }

  private:
    void refresh() {
        const auto& run = pvp_info_mgr::instance();
        if (heart_list_) heart_list_->make_items(run.heart());
        // The wins are taken as the round less one: round 4 shows x3.
        if (obj_trophy_) obj_trophy_->set_info(run.round() - 1);
    }

    ref<heart_list> heart_list_;
    ref<obj_trophy> obj_trophy_;
};

REGISTER_COMPONENT(ns_pvp::heart_list);
REGISTER_COMPONENT(ns_pvp::obj_trophy);
REGISTER_COMPONENT(ns_pvp::obj_coin_add);
REGISTER_COMPONENT(ns_pvp::obj_reward_chest);
REGISTER_COMPONENT(ns_pvp::obj_profile_pvp);

}  // namespace ns_pvp
