/*
 * Carries an attack from the request to its bullets. attack_ready() marks it as READY and raises
 * the animation event; the hit follows through attack_start(), at once if nobody plays the
 * animation. attack_start() gathers the targets, fills one shot record and passes a copy for each
 * enemy to util_attack. It then sets DID_ATTACK, which the brain's states read to move on.
 */
#include "game/battle/units/brain/unit_attack_normal.h"

#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/bullets/bullet_obj_data.h"
#include "game/battle/flow/effects/effect_converters.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/brain/util_attack.h"
#include "game/battle/units/hits/util_target.h"
#include "game/battle/units/unit.h"
#include "game/device/sound/sound_helper.h"

namespace ns_unit {

namespace {

// Targets beyond the end of a bullet list get its first entry.
template <class T>
const T& entry_for_target(std::span<const T> in_list, size_t in_target_position) {
    // The list must not be empty, since entry 0 is the fallback.
    return in_list[in_target_position < in_list.size() ? in_target_position : 0];
}

}  // namespace

bool unit_attack_normal::attack_ready() {
    if (unit_.is_dead()) return false;
    // Set before the event, because the hit may happen within this call and its DID_ATTACK must
    // not be overwritten.
    attack_state = unit_enum::attack_state::READY;
    const bool is_animated = ns_unit_obj::unit_obj_mgr::instance().event_ani_attack.raise(unit_, false);
    if (!is_animated && !unit_.is_backpack_using()) unit_.attack_start();
    return true;
}

bool unit_attack_normal::attack_for_skip() {
    return ns_battle::battle_info_mgr::instance().is_battle_skip_ing() && !unit_.is_dead() &&
           !unit_.is_backpack_using() && unit_.attack_start();
}

bool unit_attack_normal::attack_start(std::span<const unit_bullet_info> in_bullet_info_list,
                                      std::span<const vec2> in_bullet_pos_list,
                                      const attack_equipment& in_equipment, unit* in_target) {
    if (unit_.is_dead()) return false;
    const auto targets = in_target ? pooled_vector<unit*>{in_target} : util_target::make_target_list(unit_);
    if (targets.empty()) return false;

    // Without both lists, or during a skip, the hits go out with no bullet index, start position,
    // delay or launch sound of their own.
    const bool is_using_bullets = !in_bullet_info_list.empty() && !in_bullet_pos_list.empty() &&
                                  !ns_battle::battle_info_mgr::instance().is_battle_skip_ing();
    ns_bullet::bullet_obj_data shot{.use_hurt_ani = true,
                                    .is_area = targets.size() > 1,
                                    .attack_group_id = unit_.data().make_attack_group_id(),
                                    .equipment = in_equipment};
    float delay_sec = 0;
    bool did_attack = false;
    for (size_t i = 0; i < targets.size(); ++i) {
        // A target of the unit's own team gets no bullet and adds no delay, but still takes up its
        // position in the lists.
        if (targets[i]->team() == unit_.team()) continue;
        if (is_using_bullets) {
            shot.bullet_index = entry_for_target(in_bullet_info_list, i).bullet_index;
            shot.start_pos = entry_for_target(in_bullet_pos_list, i);
        }
        // The operator |= makes the call for each target, even after an earlier one has succeeded.
        did_attack |= util_attack::make_bullet(unit_, *targets[i], shot, delay_sec);
        // Three enemies get their bullets after 0, 0.15 and 0.3 seconds.
        if (is_using_bullets) delay_sec += BULLET_INTERVAL_SEC;
    }
    if (!did_attack) return false;

    attack_state = unit_enum::attack_state::DID_ATTACK;
    if (is_using_bullets) {  // a direct hit only has the sound of its impact
        const auto sound = converter_bullet_sound_effect.get_type2(in_bullet_info_list.front().bullet_index);
        ns_sound::sound_helper::instance().play_effect_attack(sound);
    }
    return true;
}

}  // namespace ns_unit
