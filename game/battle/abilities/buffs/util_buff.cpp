/*
 * Turns one buff application into a countdown on the target and a change recorded under that
 * countdown's id. do_buff refuses what may not apply, starts the countdown, then passes the id to
 * do_buff_internal, which changes stats or unit data by kind. do_buff_dot uses do_buff too, but
 * first cancels the bleed or burn being replaced. status_restore is the mirror: it takes the same
 * kind and id and removes what was recorded, so a kind added to one switch needs its counterpart
 * in the other.
 */
#include "game/battle/abilities/buffs/util_buff.h"

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/buffs/buff_mgr.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/abilities/cooltime/cooltime_mgr.h"
#include "game/battle/abilities/triggers/trigger_effects.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/hits/util_damage.h"
#include "game/core/numbers/random.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_unit::util_buff {

using namespace trigger_effects;
using ns_buff::buff_enum;

namespace {

// One application that has passed its checks and has its countdown.
struct buff_instance {
    unit& target;
    unit* maker;
    float ratio;
    // Already shortened for this target, so side effects that borrow it match the countdown.
    float duration;
    int id;
};

// in_factor is the whole factor, not the ratio. The id is the key by which restore_stat later
// takes the change back. Without a maker the change is filed under team NONE and id -1.
bool scale_stat(const buff_instance& in_buff, stat_enum::index in_stat, float in_factor) {
    const unit* maker = in_buff.maker;
    return in_buff.target.stat().buff_stat(in_stat, BBNumber(in_factor), in_buff.id,
                                           stat_enum::buff_type::BUFF,
                                           maker ? maker->team() : team_type::NONE, maker ? maker->id() : -1);
}

// Every application, also one that only restarts a running taunt, weakens the other team anew.
bool land_taunt(const buff_instance& in_buff) {
    // The taunter is the buff's target, so the ability that sizes the cut is read from it and not
    // from the maker.
    unit& taunter = in_buff.target;
    buff_team(opponent_team(taunter), taunter, buff_index::ATK_SUB,
              own_fraction(taunter, ability_index::ATK_SUB_ENEMY_ALL_DURING_AGRO_MYSELF), in_buff.duration);
    return true;
}

// The damage of each tick is fixed now, from the maker's and the target's current stats.
bool land_poison(const buff_instance& in_buff) {
    unit& target = in_buff.target;
    unit& maker = *in_buff.maker;
    BBNumber tick_damage = util_damage::calc_damage_dps(maker, target, in_buff.ratio);
    // With a bonus of 0.5 the ticks grow by half and a ratio of 0.2 is recorded as 0.3, replacing
    // the plain one that do_buff_internal stored.
    if (const BBNumber bonus = own_fraction(maker, ability_index::POISON_RATIO_ADD_MYSELF); !bonus.IsZero()) {
        tick_damage *= BBNumber::One + bonus;
        target.data().set_buff_ratio(in_buff.id, in_buff.ratio * (1 + static_cast<float>(bonus)));
    }

    // One fraction serves both cuts. They are applied without this poison's id, so the poison case
    // of status_restore has no stat to restore.
    const BBNumber weakening = own_fraction(maker, ability_index::ATK_AND_ATK_SPEED_SUB_DURING_POISON_MYSELF);
    buff_unit(target, maker, buff_index::ATK_SUB, weakening, in_buff.duration);
    buff_unit(target, maker, buff_index::ATK_SPEED_SUB, weakening, in_buff.duration);

    const auto explosion =
        static_cast<float>(own_fraction(maker, ability_index::EXPLOSION_AFTER_POISON_END_MYSELF));
    // The explosion is also worked out at landing and stored under the poison's id; status_restore
    // sets it off.
    if (explosion > 0)
        target.data().set_poison_explosion_damage(in_buff.id,
                                                  util_damage::calc_damage_dps(maker, target, explosion));
    return target.data().set_poison_damage(in_buff.id, tick_damage, &maker);
}

bool land_burn(const buff_instance& in_buff) {
    // Burn uses the same damage record as poison, under its own id, so both are ended by
    // remove_poison_damage.
    const BBNumber tick_damage = util_damage::calc_damage_dps(*in_buff.maker, in_buff.target, in_buff.ratio);
    return in_buff.target.data().set_poison_damage(in_buff.id, tick_damage, in_buff.maker);
}

bool do_buff_internal(buff_index in_index, const buff_instance& in_buff) {
    using stat = stat_enum::index;
    unit_data& data = in_buff.target.data();
    const float ratio = in_buff.ratio;
    // Stored before the switch, since poison may overwrite it with a raised ratio.
    data.set_buff_ratio(in_buff.id, ratio);

    switch (in_index) {
        case buff_index::AGRO: return land_taunt(in_buff);
        // A ratio of 0.2 gives a factor of 1.2 here and 0.8 for the matching cut.
        case buff_index::ATK_ADD: return scale_stat(in_buff, stat::ATTACK, 1 + ratio);
        case buff_index::ATK_SUB: return scale_stat(in_buff, stat::ATTACK, 1 - ratio);
        case buff_index::DEF_ADD: return scale_stat(in_buff, stat::DEFENSE, 1 + ratio);
        // A stat with an origin of 0 becomes the factor itself, so the cut would give the target some
        // defence.
        case buff_index::DEF_SUB:
            // A target without defence still counts as hit: the countdown runs and the result is
            // true, but no stat changes.
            return in_buff.target.stat().get_stat_origin_value(stat::DEFENSE).IsZero() ||
                   scale_stat(in_buff, stat::DEFENSE, 1 - ratio);
        case buff_index::DODGE_ADD: return scale_stat(in_buff, stat::DODGE, 1 + ratio);
        // The ATTACK_SPEED stat is the interval, so faster means smaller.
        case buff_index::ATK_SPEED_ADD: return scale_stat(in_buff, stat::ATTACK_SPEED, 1 - ratio);
        case buff_index::ATK_SPEED_SUB:
            // A ratio of 0.5 alone stretches an interval of 2 to 3. The slow leaves two records,
            // and both have to be removed when it ends.
            if (!scale_stat(in_buff, stat::ATTACK_SPEED, 1 + ratio)) return false;
            data.set_atk_speed_sub(in_buff.id, ratio);  // backpack items read the slow from here
            return true;
        case buff_index::DAMAGE_ADD:
        case buff_index::DAMAGE_ADD_STACK: return data.set_damage_add(in_buff.id, ratio);
        case buff_index::HEAL_RECEIVE_SUB:
        // Bleed is recorded just like HEAL_RECEIVE_SUB, so its ratio acts here as a cut in
        // healing; no tick damage is set for it, unlike burn.
        case buff_index::BLEED: return data.set_heal_receive_sub(in_buff.id, ratio);
        case buff_index::POISON: return in_buff.maker && land_poison(in_buff);
        case buff_index::BURN: return in_buff.maker && land_burn(in_buff);
        default: return false;
    }
}

}  // namespace

bool do_buff(const ns_buff::buff_effect_data& in_effect, unit& in_target, unit* in_maker,
             int* out_cooltime_id) {
    // Written before the first check, so every refusal leaves -1.
    if (out_cooltime_id) *out_cooltime_id = -1;
    const ns_buff::buff_data* row = ns_buff::buff_mgr::instance().get_data(in_effect.buff_index);
    const auto type = converter_cooltime_buff::get_cooltime_type(in_effect.buff_index);
    if (in_target.is_dead() || !row || type == unit::cooltime_type::NONE) return false;

    // The caller's duration is ignored for this kind, so even 0 passes the minimum below.
    float duration = in_effect.buff_index == buff_index::DAMAGE_ADD_STACK ? buff_enum::DURATION_PERMANENT
                                                                          : in_effect.duration;
    if (row->buff_type == buff_enum::type::DEBUFF)
        duration = apply_debuff_duration_sub_using_faction_order(in_target, duration);
    // Tested after the shortening: a debuff of 0.15 seconds halved to 0.075 is refused.
    if (duration < buff_enum::DURATION_MIN) return false;
    if (in_effect.prob <= 0 || !is_random_prob_ok(in_effect.prob)) return false;
    // With a limit of 3, the third application finds 2 running and passes; the fourth finds 3 and
    // is refused.
    if (in_effect.stack_max > 0 && in_target.cooltime().get_use_count(type) >= in_effect.stack_max)
        return false;

    // The countdown comes first because its id is the key for all that the effect records. Kinds
    // that deal damage every second also ask for a dispatch each second.
    const int id =
        in_target.cooltime().add_item(type, duration,
                                      {.is_buff_type = true,
                                       .is_unique = ns_cooltime::cooltime_mgr::is_cooltime_unique_type(type),
                                       .use_dispatch_1sec_passed = row->is_dps_attack});
    ns_unit_obj::unit_obj_mgr::instance().event_buff_refresh.raise(&in_target);
    if (out_cooltime_id) *out_cooltime_id = id;
    return do_buff_internal(in_effect.buff_index, {in_target, in_maker, in_effect.ratio, duration, id});
}

bool do_buff_dot(const ns_buff::buff_effect_data& in_effect, unit& in_target, unit& in_maker,
                 int in_source_id) {
    const buff_index index = in_effect.buff_index;
    // do_buff does not test the ratio, so an empty bleed or burn is stopped here, before it can
    // cancel a running one.
    if (in_effect.ratio <= 0 || in_effect.duration <= 0) return false;
    if (index != buff_index::BLEED && index != buff_index::BURN) return false;

    // With -1 for both, all bleeds on a target share one slot, while burns from one maker with
    // source ids 1 and 2 run side by side.
    const int maker_id = index == buff_index::BURN ? in_maker.id() : -1;
    const int source_id = index == buff_index::BURN ? in_source_id : -1;
    unit_data& data = in_target.data();
    // Cancelled while the slot still holds the old id; the new id is filed under the same key
    // below.
    if (const int earlier = data.get_dot_instance(index, maker_id, source_id); earlier >= 0)
        in_target.cancel_buff_by_id(earlier, index);

    int id = -1;
    if (!do_buff(in_effect, in_target, &in_maker, &id)) return false;
    return data.set_dot_instance(index, maker_id, source_id, id);
}

float apply_debuff_duration_sub_using_faction_order(const unit& in_target, float in_duration) {
    if (in_duration <= 0 || !in_target.is_soldier()) return in_duration;
    const BBNumber divisor =
        team_ratio(in_target, ability_index::DEBUFF_DURATION_SUB_SOLDIER_USING_FACTION_ORDER);
    // The team ratio is a divisor, not a fraction: 2 turns 6 seconds into 3. Zero or less means no
    // change and must not reach the division.
    if (divisor.IsZeroOrBelow()) return in_duration;
    const bool is_order =
        soldier::soldier_mgr::instance().get_faction(in_target.unit_index()) == unit_enum::faction::ORDER;
    return is_order ? in_duration / static_cast<float>(divisor) : in_duration;
}

}  // namespace ns_unit::util_buff

// in_index must be the kind that the countdown was started with, because it alone decides which
// records are removed.
bool ns_unit::util_buff_restore::status_restore(unit& in_target, ns_buff::buff_enum::index in_index,
                                                int in_cooltime_id) {
    using buff_index = ns_buff::buff_enum::index;
    using stat = stat_enum::index;
    unit_data& data = in_target.data();
    const int id = in_cooltime_id;
    if (in_index == buff_index::NONE) return false;
    data.remove_buff_ratio(id);

    switch (in_index) {
        case buff_index::AGRO: return true;  // the attack cuts that it spread have countdowns of their own
        case buff_index::ATK_ADD:
        // Gains and cuts are both taken back by id, so no inverse factor is needed.
        case buff_index::ATK_SUB: return in_target.stat().restore_stat(stat::ATTACK, id);
        case buff_index::DEF_ADD:
        case buff_index::DEF_SUB: return in_target.stat().restore_stat(stat::DEFENSE, id);
        case buff_index::DODGE_ADD: return in_target.stat().restore_stat(stat::DODGE, id);
        // Clears the record that backpack items read, then falls through to restore the interval,
        // which is all that ATK_SPEED_ADD changed.
        case buff_index::ATK_SPEED_SUB: data.remove_atk_speed_sub(id); [[fallthrough]];
        case buff_index::ATK_SPEED_ADD: return in_target.stat().restore_stat(stat::ATTACK_SPEED, id);
        case buff_index::DAMAGE_ADD:
        case buff_index::DAMAGE_ADD_STACK: return data.remove_damage_add(id);
        // Frees the slot that do_buff_dot looks up, then falls through to lift the healing cut.
        case buff_index::BLEED: data.remove_dot_instance(id); [[fallthrough]];
        case buff_index::HEAL_RECEIVE_SUB: return data.remove_heal_receive_sub(id);
        // The explosion goes off before the poison's damage record is dropped.
        case buff_index::POISON: in_target.use_poison_explosion(id); return data.remove_poison_damage(id);
        case buff_index::BURN: data.remove_dot_instance(id); return data.remove_poison_damage(id);
        default: return false;
    }
}
