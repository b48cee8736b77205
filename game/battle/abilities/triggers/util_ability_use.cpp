/*
 * Turns an ability record into buffs on units, and takes back what one maker granted. A record is
 * first reduced to an effect, and an empty effect ends the use before a target is touched. The
 * target type then selects the units: a single one is buffed on the spot, while several are spread
 * over frames through the timer. The end of a cooldown runs through the same path and then starts
 * the countdown again from the record.
 */
#include "game/battle/abilities/triggers/util_ability_use.h"

#include "game/battle/abilities/ability_data.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/units/hits/util_skill.h"
#include "game/battle/units/unit.h"
#include "game/core/time/timer_helper.h"

namespace ns_unit {

namespace {

constexpr size_t BUFF_TARGETS_PER_FRAME = 5;

std::optional<ns_buff::buff_effect_data> make_buff_effect_data(
    const ns_ability::ability_stat_data& in_record) {
    const ns_buff::buff_effect_data effect{
        .buff_index = converter_ability_buff::get_buff_index(in_record.index),
        .ratio = static_cast<float>(in_record.ratio_real()),
        .duration = in_record.duration,
        .prob = in_record.probability};
    // A record that names no buff, or whose ratio or probability is not above zero, gives no
    // effect at all. The duration is not tested here.
    if (effect.buff_index == ns_buff::buff_enum::index::NONE || effect.ratio <= 0 || effect.prob <= 0)
        return std::nullopt;
    return effect;
}

// The first target gets the buff at once and the others follow five a frame. Each rolls when its turn comes.
void schedule_buffs(unit& in_user, const pooled_vector<unit*>& in_targets,
                    const ns_buff::buff_effect_data& in_effect) {
    // While the battle is being skipped the delay is zero frames for each target.
    const bool is_skipping = ns_battle::battle_info_mgr::instance().is_battle_skip_ing();
    for (size_t i = 0; i < in_targets.size(); ++i) {
        // The division rounds up: index 0 gives 4 / 5 = 0 frames, indices 1 to 5 give 1, and index
        // 6 gives 10 / 5 = 2.
        const size_t frames = is_skipping ? 0 : (i + BUFF_TARGETS_PER_FRAME - 1) / BUFF_TARGETS_PER_FRAME;
        unit& target = *in_targets[i];
        // The effect is copied into the callback because this function has returned by the time
        // later frames run. The user is held through a ref and looked up when the turn comes.
        ns_timer::timer_helper::instance().start_using_frame(
            ns_timer::timer_enum::type::DO_BUFF, static_cast<int>(frames), target,
            [in_effect, &target, user = ref<unit>(&in_user)] {
                util_buff::do_buff(in_effect, target, user.get());
            });
    }
}

}  // namespace

bool util_ability_use::use_ability(unit& in_user, const ns_ability::ability_stat_data& in_record) {
    using type = ns_ability::ability_enum::type;
    using action_type = ns_skill::skill_enum::action_type;
    using side = ns_team::team_enum::team_type;

    const ns_ability::ability_data* row = in_record.row();
    const auto effect = make_buff_effect_data(in_record);
    if (!row || !effect || (row->type != type::BUFF && row->type != type::DEBUFF)) return false;

    const bool is_buff = row->type == type::BUFF;
    const pooled_vector<unit*> targets = util_skill_target::find_target(
        in_user.team(), &in_user, is_buff ? action_type::BUFF : action_type::DEBUFF, in_record.target_type,
        is_buff ? side::MY_TEAM : side::ENEMY_TEAM);
    // With one target the result is that of do_buff itself. With several it says merely that there
    // were targets, since their buffs are still to come.
    if (targets.size() == 1) return util_buff::do_buff(*effect, *targets.front(), &in_user);
    schedule_buffs(in_user, targets, *effect);
    return !targets.empty();
}

bool util_ability_use::use_buff(unit& in_user, unit& in_target,
                                const ns_ability::ability_stat_data& in_record) {
    const auto effect = make_buff_effect_data(in_record);
    // A dead user gives no buff, and the effect is tested first because it is dereferenced in the
    // call.
    return effect && !in_user.is_dead() && util_buff::do_buff(*effect, in_target, &in_user);
}

bool util_ability_use::use_ability_when_cooltime_end(unit& in_user,
                                                     ns_cooltime::cooltime_enum::type in_type) {
    const auto* record = in_user.ability_container().get_ability_stat_data(
        converter_cooltime_ability::get_ability_type(in_type));
    if (!record) return false;
    // The result is ignored on purpose of the countdown: it restarts below even when no target was
    // found.
    use_ability(in_user, *record);
    // A cooldown under the minimum is not added again, yet the function still returns true because
    // the ability was used.
    if (record->cooltime >= ns_cooltime::cooltime_enum::ACTIVE_COOLTIME_MIN)
        in_user.add_cooltime(in_type, record->cooltime);
    return true;
}

bool util_ability::remove_ability(ns_ability::ability_container& inout_container,
                                  ns_ability::ability_maker in_maker) {
    bool is_removed = false;
    // The |= does not stop at the first success, so each index in the list is asked to drop this
    // maker's item.
    for (ability_index index : inout_container.index_list())
        is_removed |= inout_container.remove_item(index, in_maker);
    return is_removed;
}

void util_ability::remove_stat(unit& in_holder, ns_ability::ability_maker in_maker) {
    // Team and unit id together identify the maker, and each stat is visited because one maker may
    // have raised several.
    for (stat_item& item : in_holder.stat().items())
        item.remove_buff_infinity(in_maker.team, in_maker.unit_id);
}

}  // namespace ns_unit
