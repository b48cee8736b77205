// How a hit is shown: camera shake, damage numbers, "MISS" and sounds.
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/effects/effect_mgr.h"
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/hits/util_hurt.h"
#include "game/battle/units/unit.h"
#include "game/core/time/timer_helper.h"
#include "game/device/sound/sound_helper.h"

namespace ns_unit::util_hurt {

namespace {

// Multiplied by the attacker's own factor in hurt_effect(): a factor of 2 gives an amount of 1.0.
constexpr float HIT_SHAKE_AMOUNT = 0.5f;
constexpr float HIT_SHAKE_SEC = 0.3f;
constexpr int HURT_EFFECT_INTERVAL_FRAMES = 10;  // between numbers that would otherwise cover each other
constexpr auto HURT_EFFECT_TIMER = ns_timer::timer_enum::type::HURT_EFFECT_DOT;

bool is_skipping() { return ns_battle::battle_info_mgr::instance().is_battle_skip_ing(); }

void show_hit(unit& in_unit, BBNumber in_damage, const unit* in_unit_from, bool in_is_critical) {
    hurt_effect(in_unit, in_damage, in_unit_from, in_is_critical);
    hurt_sound(in_unit_from);
}

// The timer ends with the hurt unit; the attacker may be gone by then.
void show_hit_after(int in_frames, unit& in_unit, BBNumber in_damage, ref<unit> in_unit_from,
                    bool in_is_critical) {
    // in_unit may be captured by reference because the timer is bound to it. The attacker is held
    // as a ref and looked up when the timer fires; if that yields null, the hit is shown with
    // normal shake and no sound.
    ns_timer::timer_helper::instance().start_using_frame(
        HURT_EFFECT_TIMER, in_frames, in_unit,
        [=, &in_unit] { show_hit(in_unit, in_damage, in_unit_from.get(), in_is_critical); });
}

}  // namespace

// Works without an attacker: the shake then has its plain strength and the type is NONE. An
// attacker without a scene object also shakes plainly but keeps its type. The number is not drawn
// here, it goes out with the event.
void hurt_effect(unit& in_unit, BBNumber in_damage, const unit* in_unit_from, bool in_is_critical) {
    const auto* attacker_obj = in_unit_from ? in_unit_from->unit_obj() : nullptr;
    const float strength = attacker_obj ? attacker_obj->shake_amount_multiply() : 1;
    ns_camera::camera_shake_mgr::instance().shake_main(
        {.amount = strength * HIT_SHAKE_AMOUNT,
         .time = HIT_SHAKE_SEC,
         .vibrato = ns_battle::battle_enum::HIT_SHAKE_VIBRATO});

    const auto attacker_type = in_unit_from ? in_unit_from->unit_type() : unit_enum::unit_type::NONE;
    ns_unit_obj::unit_obj_mgr::instance().event_hurt_effect.raise(in_unit, attacker_type, in_damage,
                                                                  in_is_critical);
}

// The text hangs on the unit's scene object if there is one, otherwise on the centre of the hit
// area. With neither, nothing is shown and the result is false.
bool miss_effect(const unit& in_unit_hurt, const unit& in_unit_from, const std::optional<area>& in_hit_rect) {
    auto& effects = ns_effect::effect_mgr::instance();
    constexpr auto miss = ns_effect::effect_enum::damage_effect_type::MISS;
    if (auto* obj = in_unit_hurt.unit_obj())
        return effects.make_damage_string(in_unit_from.unit_type(), obj, miss);
    return in_hit_rect && effects.make_damage_string(in_unit_from.unit_type(), in_hit_rect->center(), miss);
}

void hurt_sound(const unit* in_unit_from) {
    if (in_unit_from && !is_skipping()) ns_sound::sound_helper::instance().play_effect_hurt();
}

bool dispatch_hurt_effect_divided(unit& in_unit, BBNumber in_damage, unit* in_unit_from, bool in_is_critical,
                                  int in_divide_count) {
    // While the battle is being skipped the parts are dropped altogether, unlike a delayed hit,
    // which is then shown at once.
    if (in_divide_count < 1 || is_skipping()) return false;
    // Rounded up, and never below 1, so the parts may add up to more than the damage: 100 in 3
    // parts shows 34 three times, and 2 in 5 parts shows 1 five times. This touches only the
    // display, as the HP is taken elsewhere.
    const BBNumber part = BBNumber::Max(BBNumber::Ceiling(in_damage / in_divide_count), 1);
    // Three parts appear after 0, 10 and 20 frames.
    for (int i = 0; i < in_divide_count; ++i)
        show_hit_after(i * HURT_EFFECT_INTERVAL_FRAMES, in_unit, part, in_unit_from, in_is_critical);
    return true;
}

void dispatch_hurt_effect_delayed(unit& in_unit, BBNumber in_damage, unit* in_unit_from, bool in_is_critical,
                                  float in_delay_sec) {
    // During a skip the delay is ignored and no timer is started.
    if (in_delay_sec <= 0 || is_skipping()) return show_hit(in_unit, in_damage, in_unit_from, in_is_critical);
    auto show = [=, &in_unit, attacker = ref<unit>(in_unit_from)] {
        // The battle may end during the wait, and a late number should not appear after it.
        if (ns_battle::battle_info_mgr::instance().is_battle_ing())
            show_hit(in_unit, in_damage, attacker.get(), in_is_critical);
    };
    ns_timer::timer_helper::instance().start_using_sec(HURT_EFFECT_TIMER, in_delay_sec, false, in_unit, show);
}

bool dispatch_hurt_effect_extra(unit& in_unit, BBNumber in_damage, unit* in_unit_from, bool in_is_critical) {
    if (in_damage.IsZeroOrBelow() || is_skipping()) return false;
    // Waits the same 10 frames as the parts of a divided hit, so that the number does not cover
    // the one shown just before.
    show_hit_after(HURT_EFFECT_INTERVAL_FRAMES, in_unit, in_damage, in_unit_from, in_is_critical);
    return true;
}

}  // namespace ns_unit::util_hurt
