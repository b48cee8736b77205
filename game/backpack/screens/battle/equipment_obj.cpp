/*
 * Shows an item's strike on the battle screen and tells the strike when to take effect and when it
 * is over. The list answers event_strike with a pooled or new object, and set_info places it and
 * starts the appear animation. The first onActionEnd then moves it and starts the action
 * animation, the second finishes the strike, and onAction applies the effect at the muzzle. After
 * a short wait event_complete hands the object back to the pool.
 */
#include "game/backpack/screens/battle/equipment_obj.h"

#include "engine/base/rng.h"
#include "engine/motion/animator.h"
#include "engine/motion/tween.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/prefab.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/battle/equipment_strike.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/core/numbers/util_math.h"
#include "game/ui/effects/util_ani.h"

REGISTER_COMPONENT(ns_equipment_obj::equipment_obj);
REGISTER_COMPONENT(ns_equipment_obj::equipment_obj_list);

namespace ns_equipment_obj {

using ns_equipment::equipment_enum;
using ns_equipment::equipment_strike;
using ns_equipment::team_type;

void equipment_obj::bind(binder& b) {
    b.value("moves", move_kind_);
    b.part("pic", pic_);
    b.optional_part("fire", transform_fire_);
    b.action("onAction", &equipment_obj::onAction);
    b.action("onActionEnd", &equipment_obj::onActionEnd);
}

// The rules deliver what a hidden object can no longer play, when the item's action window closes.
void equipment_obj::became_inactive() {
    // With the state idle and no strike, a late onAction or onActionEnd does nothing. The tween is
    // stopped so that an old flight cannot move the object after it is reused.
    state_current_ = state::IDLE;
    strike_.reset();
    tween::stop(body());
}

void equipment_obj::set_info(std::shared_ptr<equipment_strike> in_strike) {
    strike_ = std::move(in_strike);
    strike_->take();
    const ns_equipment::equipment_info& item = strike_->action().item;
    equipment_index_ = item.equipment_index();
    if (set_img(pic_, item.pic())) pic_->set_native_size();

    // The opponent's weapons point down the screen.
    const bool is_enemy = strike_->action().team == team_type::ENEMY_TEAM;
    const bool is_turned = is_enemy && item.main_type() == equipment_enum::main_type::WEAPON &&
                           ns_scene::scene_mgr::instance().is_current_scene_pvp();
    const bool is_flipped = is_enemy && !is_turned && item.type() == equipment_enum::type::BOW;
    // Position, angle and scale are all set anew, because a reused object keeps those of its last
    // strike; a thrown one ends turned and at a scale of 0.3.
    body().set_world_position(strike_->pos_start());
    body().set_angle(is_turned ? 180 : 0);
    body().set_scale({1, is_flipped ? -1.0f : 1.0f});

    state_current_ = state::APPEAR;
    util_ani::ani_play(body().get<animator>(), ANI_NAME_APPEAR, ANI_SPEED);
}

void equipment_obj::onAction() {
    const node& muzzle = transform_fire_ ? *transform_fire_ : body();
    // The local copy keeps the strike alive through do_effect even if strike_ is reset meanwhile.
    // Without a strike the call does nothing.
    if (const auto strike = strike_) strike->do_effect(muzzle.world_position());
}

void equipment_obj::onActionEnd() {
    // Called at the end of both animations, so the state decides which step follows. In IDLE the
    // call is ignored.
    if (state_current_ == state::APPEAR) {
        state_current_ = state::ACTION;
        set_pos_for_action();
        util_ani::ani_play(body().get<animator>(), ANI_NAME_ACTION, ANI_SPEED);
    } else if (state_current_ == state::ACTION) {
        state_current_ = state::IDLE;
        set_visible_obj(pic_, false);
        start(complete_later());
        // The strike is taken out of the member first, so whatever do_complete sets off finds this
        // object idle and without a strike. The temporary pointer keeps the strike alive until the
        // call returns.
        std::exchange(strike_, nullptr)->do_complete();
    }
}

routine equipment_obj::complete_later() {
    co_await seconds(COMPLETE_WAIT_SEC);
    event_complete.raise(*this);
}

void equipment_obj::set_pos_for_action() {
    constexpr float ROOM_FOR_POTION = 0.75f;  // world units
    if (move_kind_ == move_kind::STAYS) return;
    if (move_kind_ == move_kind::THROWN) return fly_to_target();
    if (move_kind_ == move_kind::TO_BAG) {
        tween::move_world(body(), pos_bag(), MOVE_TIME_ACTION).ease(ease::LINEAR);
        return;
    }
    std::optional<vec2> target = get_pos_target(false);
    // Without a target on the screen the action plays where the object already is.
    if (!target) return;
    // Over the opponent's cards is the top bar.
    if (strike_->action().team == team_type::ENEMY_TEAM &&
        strike_->action().item.type() == equipment_enum::type::POTION)
        target->y -= ROOM_FOR_POTION;
    // A sweep over several targets is centred at x = 0 and keeps the height of the main target;
    // with a single target it stays on it.
    if (move_kind_ == move_kind::SWEEPS && strike_->target_list().size() > 1) target->x = 0;
    body().set_world_position(*target);
}

void equipment_obj::fly_to_target() {
    constexpr float DELAY_SEC = 0.05f, FLIGHT_MIN_SEC = 0.1f, SCALE_AT_TARGET = 0.3f;
    constexpr float PICTURE_DIRECTION_DEGREES = 90;
    // Set before the target is looked up, so a throw without a target still plays, at the bag.
    body().set_world_position(pos_bag());
    const std::optional<vec2> target = get_pos_target(true);
    if (!target) return;

    // The picture is drawn pointing at 90 degrees, so a flight in that direction needs no turn and
    // one at 0 degrees turns it by -90.
    body().set_angle(util_math::calc_angle(pos_bag(), *target, true) - PICTURE_DIRECTION_DEGREES);
    // The flight takes half of the action animation but at least 0.1 seconds: 0.5 gives 0.25,
    // while 0.15 would give 0.075 and is raised to 0.1.
    const float flight =
        std::max(FLIGHT_MIN_SEC, util_ani::get_duration(body().get<animator>(), ANI_NAME_ACTION) / 2);
    tween::move_world(body(), *target, flight).ease(ease::LINEAR).delay(DELAY_SEC);
    tween::scale(body(), SCALE_AT_TARGET, flight).ease(ease::LINEAR).delay(DELAY_SEC);
}

std::optional<vec2> equipment_obj::get_pos_target(bool in_use_random) const {
    constexpr float SCATTER = 0.3f;  // world units
    const ns_unit::unit* target = strike_->unit_target();
    // The unit may exist in the rules without an object in the scene, and then there is no
    // position to aim at.
    if (!target || !target->unit_obj()) return std::nullopt;
    vec2 pos = target->unit_obj()->hurt_pos();
    if (in_use_random)
        pos += {cosmetic_rng::random_float(-SCATTER, SCATTER), cosmetic_rng::random_float(-SCATTER, SCATTER)};
    return pos;
}

vec2 equipment_obj::pos_bag() const {
    const auto& layout = ns_battle::battle_info_mgr::instance().bg;
    return strike_->action().team == team_type::ENEMY_TEAM ? layout.pos_bag_enemy : layout.pos_bag_my;
}

// ---- the list

void equipment_obj_list::listen() {
    on(ns_inventory::inventory_mgr::instance().event_strike, &equipment_obj_list::make_item);
}

void equipment_obj_list::make_item(const std::shared_ptr<equipment_strike>& in_strike) {
    const ns_equipment::equipment_info& item = in_strike->action().item;
    // The pool is searched by equipment index although the prefab depends only on the type, so two
    // different swords do not share an object.
    equipment_obj* obj = pool_.pop(item.equipment_index());
    if (!obj) {
        const prefab* look = prefab::find(format_text("equipment_obj/{0}", name_of(item.type())));
        obj = look ? look->make<equipment_obj>(body()) : nullptr;
        // Without a prefab for the type the strike is not shown, and set_info never takes it.
        if (!obj) return;
        // Subscribed once, when the object is made. Doing it again for a reused one would push it
        // into the pool more than once.
        on(obj->event_complete, &equipment_obj_list::onComplete);
    }
    // Made active before set_info, which starts an animation on this body.
    obj->body().set_active(true);
    obj->set_info(in_strike);
}

void equipment_obj_list::onComplete(equipment_obj& in_obj) {
    // Deactivated before it enters the pool, so an object waiting there is hidden and holds no
    // strike.
    in_obj.body().set_active(false);
    pool_.push(in_obj);
}

}  // namespace ns_equipment_obj
