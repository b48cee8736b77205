/*
 * Gives the base counter its food amount and adds the look of a loss. A food event calls the
 * base's refresh(), which reads amount_held() and, if that is below the number on screen, calls
 * play_decrease_effect() with the difference. That flashes the number and floats a separate label
 * above it, while the base counts the number down. A tap opens the food's overview unless the food
 * hint is using it.
 */
#include "game/scenes/battle/stage/hud/obj_food.h"

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/core/text/number_texts.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_scene_game {

REGISTER_COMPONENT(ns_scene_game::obj_food);

namespace {

constexpr color FOOD_DOWN_COLOR{1, 0.4f, 0.2f};
constexpr float FOOD_DOWN_PUNCH_POWER = 0.28f;
// Sideways only, so the shake does not compete with the upward float of the lost amount.
constexpr vec2 FOOD_DOWN_SHAKE{22, 0};
constexpr float FOOD_DOWN_POPUP_MOVE_Y = 26;

// Seconds.
constexpr float FOOD_DOWN_SHAKE_DURATION = 0.22f;
constexpr float FOOD_DOWN_COLOR_FLASH_DURATION = 0.08f;
constexpr float FOOD_DOWN_COLOR_RESTORE_DURATION = 0.25f;
constexpr float FOOD_DOWN_POPUP_DURATION = 0.45f;

}  // namespace

void obj_food::bind(binder& b) {
    run_goods_counter::bind(b);
    b.rows("txt_food_delta", delta_row_);
    b.action("onClick", &obj_food::onClick);
}

void obj_food::listen() {
    run_goods_counter::listen();
    on(ns_stage::stage_mgr::instance().event_food_refresh, [this] { refresh(true); });
}

int obj_food::amount_held() const { return ns_stage::stage_info_mgr::instance().food(); }

void obj_food::play_decrease_effect(int in_difference) {
    // Brings an earlier flash to its end first. Otherwise a second loss would start its punch and
    // shake from a number that is still displaced or scaled.
    flash_.complete();
    flash_ = tween::sequence()
                 .append(tween::tint(txt_count_, FOOD_DOWN_COLOR, FOOD_DOWN_COLOR_FLASH_DURATION))
                 .join(tween::punch(txt_count_, FOOD_DOWN_PUNCH_POWER, FOOD_DOWN_SHAKE_DURATION)
                           .vibrato(12)
                           .elasticity(0.9f))
                 .join(tween::shake(txt_count_, FOOD_DOWN_SHAKE, FOOD_DOWN_SHAKE_DURATION)
                           .vibrato(18)
                           .randomness(90))
                 .append(tween::tint(txt_count_, color{}, FOOD_DOWN_COLOR_RESTORE_DURATION));
    show_decrease_popup(in_difference);
}

// Each loss gets a label of its own, so losses in quick succession float side by side in time
// instead of overwriting each other. The difference arrives as a positive number: going from 10 to
// 7 passes 3 and shows "-3".
void obj_food::show_decrease_popup(int in_difference) {
    const ref<label> text = delta_row_.make<label>();
    // Without a label to write to, there is nothing to animate.
    if (!set_text(text, "-" + str_num(in_difference))) return;
    const vec2 to = text->body().rect()->anchored_position() + vec2{0, FOOD_DOWN_POPUP_MOVE_Y};
    tween::move_anchored(text, to, FOOD_DOWN_POPUP_DURATION).ease(ease::OUT_CUBIC);
    tween::alpha(text, 0, FOOD_DOWN_POPUP_DURATION).ease(ease::IN_QUAD);
    // Same duration as the move and the fade, so the label is removed when it has become fully
    // transparent.
    text->body().destroy_after(FOOD_DOWN_POPUP_DURATION);
}

void obj_food::onClick() {
    // The hint that points here closes on any tap.
    if (ns_tutorial::tutorial_mgr::instance().next_step_if_playing(
            {ns_tutorial::tutorial_enum::index::HINT_FOOD}))
        return;
    ns_reward::reward_mgr::instance().show_overview(
        ns_reward::reward_enum::type::GOODS_ETC,
        static_cast<int>(ns_goods::goods_enum::goods_type_etc::FOOD));
}

}  // namespace ns_scene_game
