/*
 * Turns battle code's requests for effects and floating numbers into events for listeners to draw,
 * once the battle manager's switches allow it. An effect type that has a particle in the converter
 * is handed to the particle manager, and any other type is raised from a timer callback. Floating
 * numbers use no timer: they are raised at once, with ATK already replaced by a look that fits the
 * attacker.
 */
#include "game/battle/flow/effects/effect_mgr.h"

#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/effects/effect_converters.h"
#include "game/battle/flow/effects/particle_mgr.h"
#include "game/core/time/timer_helper.h"

CREATE_MANAGER(ns_effect::effect_mgr)

namespace ns_effect {

// The result is the timer's or the particle manager's answer; what event_make.raise returns inside
// the callback is dropped.
bool effect_mgr::make_effect(const effect_request& in_request, float in_delay_sec) {
    if (in_request.type == effect_enum::type::NONE || !event_make.has_listeners() ||
        !ns_battle::battle_mgr::instance().is_effect_enable()) {
        return false;
    }
    // A particle gets just the rectangle's center and the scale; the request's parent and is_loop
    // do not reach it.
    if (converter_effect_particle.is_exist_type2(in_request.type)) {
        return ns_particle::particle_mgr::instance().show_particle(
            converter_effect_particle.get_type2(in_request.type), in_request.rect.center(), in_request.scale,
            in_delay_sec);
    }
    // The callback holds a copy of the request, since in_request may be gone when the delay ends.
    return ns_timer::timer_helper::instance().start_using_sec(
        ns_timer::timer_enum::type::EFFECT_MAKE, in_delay_sec, false, *this,
        [this, in_request] { event_make.raise(in_request); });
}

bool effect_mgr::make_damage_string(unit_type in_attacker, ns_unit_obj::unit_obj* in_target,
                                    number_type in_type, BBNumber in_amount) {
    // The null test must stay first, because the raise dereferences in_target.
    return in_target && ns_battle::battle_mgr::instance().is_damage_enable() &&
           event_make_damage_string.raise(*in_target, convert_effect_type_atk(in_type, in_attacker),
                                          in_amount);
}

bool effect_mgr::make_damage_string(unit_type in_attacker, vec2 in_pos, number_type in_type,
                                    BBNumber in_amount) {
    return ns_battle::battle_mgr::instance().is_damage_enable() &&
           event_make_damage_string2.raise(in_pos, convert_effect_type_atk(in_type, in_attacker), in_amount);
}

effect_mgr::number_type effect_mgr::convert_effect_type_atk(number_type in_type, unit_type in_attacker) {
    // CRITICAL from a monster stays CRITICAL, while ATK from any attacker but a hero or soldier
    // becomes ATK_MONSTER.
    if (in_type != number_type::ATK) return in_type;
    if (in_attacker == unit_type::HERO) return number_type::ATK_HERO;
    return in_attacker == unit_type::SOLDIER ? number_type::ATK_SOLDIER : number_type::ATK_MONSTER;
}

const effect_info* effect_mgr::get_effect_info(effect_enum::type in_type) {
    using anchor = logic::enums::ANCHOR_PRESET;
    // Static, so the returned pointer stays valid after the call. NONE and END have no row and
    // give null.
    static constexpr effect_info INFOS[] = {
        {effect_enum::type::SKILL_SYMBOL, "skill_symbol", anchor::CENTER_BOTTOM, anchor::CENTER_TOP},
        {effect_enum::type::MISS, "miss", anchor::CENTER_MIDDLE, anchor::CENTER_TOP}};
    const auto* found = std::ranges::find(INFOS, in_type, &effect_info::type);
    return found != std::end(INFOS) ? found : nullptr;
}

effect_enum::type effect_mgr::get_hurt_effect_type(ns_unit::unit_enum::damage_type in_damage_type,
                                                   ns_skill::skill_enum::index in_skill,
                                                   effect_enum::type in_default) {
    using damage_type = ns_unit::unit_enum::damage_type;
    if (in_damage_type == damage_type::SKILL || in_damage_type == damage_type::SKILL_UNABLE_DODGE) {
        return converter_skill_effect.get_type2(in_skill, in_default);
    }
    return converter_damage_effect.get_type2(in_damage_type, in_default);
}

}  // namespace ns_effect
