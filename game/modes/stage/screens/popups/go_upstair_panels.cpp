/*
 * Previews the climb to the next floor in two panels, without changing the run itself. Both read
 * the run's coins and food and ask util_next_floor what they will become. The info panel fades in
 * and counts the numbers up, while the reward panel makes a slot for each gain and then sends its
 * icon to the matching counter. The reward panel keeps its gains in gains_, which refresh() fills,
 * co_play() walks through and duration_total() consults.
 */
#include "game/modes/stage/screens/popups/go_upstair_panels.h"

#include "engine/base/numbers.h"
#include "engine/render/group.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/economy/rewards/screens/reward_fly_effect.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/util_next_floor.h"
#include "game/scenes/battle/stage/hud/run_goods_counter.h"

namespace ns_stage::go_upstair {

REGISTER_COMPONENT(ns_stage::go_upstair::obj_go_upstair_info);
REGISTER_COMPONENT(ns_stage::go_upstair::obj_go_upstair_reward);

namespace {

// The info panel; seconds, but for the distance.
constexpr float DELAY_START = 0.2f, DURATION_FADE = 0.25f, DURATION_COUNT = 0.45f;
constexpr float DELTA_DURATION = 0.5f, DELTA_MOVE_Y = 44;

// The reward panel; seconds.
constexpr float DELAY_SLOT_SHOW = 0.25f, DELAY_FLY = 0.8f;
constexpr float DURATION_FLY = 0.6f, DURATION_VALUE = 0.5f, DURATION_HOLD = 0.45f;

}  // namespace

void obj_go_upstair_info::bind(binder& b) {
    b.part("txt_floor", txt_floor_);
    b.part("txt_coin", txt_coin_);
    b.part("txt_food", txt_food_);
    b.part("txt_coin_delta", txt_coin_delta_);
    b.part("txt_food_delta", txt_food_delta_);
}

void obj_go_upstair_info::refresh() {
    const auto& run = stage_info_mgr::instance();
    const auto& stages = stage_mgr::instance();
    if (const int floor = run.current_floor(); floor >= 1)
        set_text(txt_floor_, stages.str_floor(floor) + "  →  " + str_emphasis(stages.str_floor(floor + 1)));

    // The fade begins only after DELAY_START, so the panel must be made transparent now or it
    // would show at full strength during the wait.
    if (auto* panel = body().get<group>()) panel->set_alpha(0);
    tween::fade(this, 1, DURATION_FADE).delay(DELAY_START).real_time();
    // calc_coin_next() is the total after the climb, but calc_food_add() is only the increase, so
    // the food held has to be added to it.
    play_value(txt_coin_, txt_coin_delta_, run.coin(), util_next_floor::calc_coin_next());
    play_value(txt_food_, txt_food_delta_, run.food(), run.food() + util_next_floor::calc_food_add());
}

void obj_go_upstair_info::play_value(const ref<label>& in_count, const ref<label>& in_delta, int in_from,
                                     int in_to) {
    // The lambda holds its own copy of the ref, because the tween goes on calling it after
    // play_value() has returned.
    const auto show_count = [count = in_count](float value) {
        set_text(count, str_num(std::max(0, static_cast<int>(rounded_even(value)))));
    };
    show_count(in_from);
    set_visible_obj(in_delta, in_to > in_from);
    // A total that does not rise, such as 40 to 40, shows in_from with no delta and no motion.
    if (in_to <= in_from) return;

    tween::number(in_count, in_from, in_to, DURATION_COUNT, show_count).ease(ease::OUT_CUBIC).real_time();
    // in_delta is dereferenced below, so this goes on only once its text could be set.
    if (!set_text(in_delta, "+" + str_num(in_to - in_from))) return;
    const vec2 risen = in_delta->body().rect()->anchored_position() + vec2{0, DELTA_MOVE_Y};
    tween::sequence()
        .wait(DELAY_START)
        .append(tween::move_anchored(in_delta, risen, DELTA_DURATION).ease(ease::OUT_CUBIC))
        .join(tween::alpha(in_delta, 0, DELTA_DURATION).ease(ease::IN_QUAD))
        .real_time();
}

void obj_go_upstair_reward::bind(binder& b) {
    b.rows("slot", slot_row_);
    b.part("fly_effect", fly_effect_);
    b.part("obj_coin", obj_coin_);
    b.part("obj_food", obj_food_);
}

bool obj_go_upstair_reward::refresh() {
    using goods = ns_goods::goods_enum::goods_type_etc;
    // A co_play() from an earlier refresh may still be waiting, and would resume on gains_ while
    // they are replaced. It is stopped before the old slots go.
    stop_all();
    for (const gain& each : gains_) dispose(each.slot);

    const auto& run = stage_info_mgr::instance();
    const int food_add = util_next_floor::calc_food_add();
    const int coin_next = util_next_floor::calc_coin_next();
    // Food starts from the increase and coins from the new total. With 30 coins and a
    // calc_coin_next() of 42, the reward is 12 and amount_after is 42.
    gains_ = {{{goods::FOOD, food_add}, run.food() + food_add, obj_food_},
              {{goods::COIN, coin_next - run.coin()}, coin_next, obj_coin_}};
    // This runs before the empty gains are erased, so the counter of a good that gains nothing is
    // refreshed too.
    for (const gain& each : gains_) {
        if (each.counter) each.counter->refresh(false);
    }
    std::erase_if(gains_, [](const gain& each) { return !each.reward.is_valid(); });

    if (!gains_.empty()) start(co_play());
    return !gains_.empty();
}

float obj_go_upstair_reward::duration_total() const {
    // With a gain this is 0.8 + 0.6 + 0.5 + 0.45 = 2.35 seconds, longer than the popup's minimum
    // of 2. With none, the 0 leaves that minimum to decide.
    return gains_.empty() ? 0 : DELAY_FLY + DURATION_FLY + DURATION_VALUE + DURATION_HOLD;
}

routine obj_go_upstair_reward::co_play() {
    co_await real_seconds(DELAY_SLOT_SHOW);
    // Taken by reference, since the slot is stored in gains_ for the flight below and for the next
    // refresh() to dispose of.
    for (gain& each : gains_) {
        auto* slot = slot_row_.make<ns_reward::list_reward>();
        if (!slot) continue;
        slot->set_info(each.reward);
        each.slot = &slot->body();
    }

    // Both delays count from the start of the routine: 0.25 seconds have passed, so 0.55 remain
    // until 0.8.
    co_await real_seconds(DELAY_FLY - DELAY_SLOT_SHOW);
    for (const gain& each : gains_) {
        if (!each.slot || !each.counter || !fly_effect_) continue;
        each.counter->play_value_up_preview(each.amount_after, DURATION_VALUE);
        fly_effect_->play(each.slot->world_position(), each.counter->body().world_position(), each.reward);
    }
}

}  // namespace ns_stage::go_upstair
