/*
 * Answers questions about skills from their table rows. Lookups go through get_data(), and its
 * null is turned into false or NONE, except in check_exception(), where a missing row counts as
 * unusable. Passive skills are judged by their ability, active ones by their own columns.
 */
#include "game/battle/flow/skills/skill_mgr.h"

#include "game/battle/abilities/ability_stat_data.h"
#include "game/battle/abilities/buffs/buff_mgr.h"
#include "game/battle/abilities/cooltime/cooltime_enum.h"
#include "game/battle/flow/skills/skill_index.h"

CREATE_MANAGER(ns_skill::skill_mgr)

namespace ns_skill {

// The enum value is the row position, so the order of skill_enum::index and that of the table must
// agree.
const skill_data* skill_mgr::get_data(index in_index) {
    return local_data::instance().get_data_using_list_index(static_cast<int>(in_index));
}

bool skill_mgr::is_active_skill(index in_index) {
    const auto* row = get_data(in_index);
    return row && row->use_type == skill_enum::use_type::ACTIVE;
}

bool skill_mgr::is_percent_ratio(index in_index) {
    const auto* row = get_data(in_index);
    return row && row->is_precent_ratio();
}

bool skill_mgr::is_prob_independant(index in_index) {
    const auto* row = get_data(in_index);
    return row && row->is_prob_independent();
}

bool skill_mgr::is_dps_attack(index in_index) {
    const auto* row = get_data(in_index);
    return row && ns_buff::buff_mgr::instance().is_dps_attack(row->active_data.buff_index);
}

skill_enum::action_type skill_mgr::get_action_type(index in_index) {
    const auto* row = get_data(in_index);
    return row ? row->active_data.action_type : action_type::NONE;
}

bool skill_mgr::is_target_need(action_type in_type) {
    return in_type == action_type::ATTACK || in_type == action_type::HEAL || in_type == action_type::BUFF ||
           in_type == action_type::DEBUFF;
}

// Counts ALL, both teams, HERO and SOLDIER as global, which leaves out just the single target, the
// user and NONE.
bool skill_mgr::is_target_type_global(target_type in_type) {
    return in_type != target_type::NONE && in_type != target_type::ONE && in_type != target_type::MYSELF;
}

bool skill_mgr::is_target_type_team(target_type in_type) {
    return in_type == target_type::TEAM_MY || in_type == target_type::TEAM_ENEMY;
}

bool skill_mgr::check_exception(index in_index, float in_ratio, float in_prob, float in_cooltime,
                                target_type in_target_type) {
    // No skill at all is not an error, so an owner without a skill passes with whatever values it
    // has.
    if (in_index == index::NONE) return false;
    const auto* row = get_data(in_index);
    if (!row || in_ratio <= 0 || in_prob <= 0 || in_target_type == target_type::NONE) return true;

    // in_cooltime plays no part for a passive; the ability check receives -1 in the two places
    // after the probability.
    if (row->use_type == skill_enum::use_type::PASSIVE) {
        return ns_ability::util_exception::check_exception(
            {row->passive_data.ability_index, in_ratio, in_prob, -1, -1, in_target_type});
    }
    // An attack counts as hostile whatever its target_team says. An ATTACK aimed at MYSELF is
    // therefore refused, while a HEAL on MYSELF passes if its team is not ENEMY_TEAM and its
    // cooldown reaches the minimum.
    const bool is_hostile = row->active_data.target_team == ns_team::team_enum::team_type::ENEMY_TEAM ||
                            row->active_data.action_type == action_type::ATTACK;
    return in_cooltime < ns_cooltime::cooltime_enum::ACTIVE_COOLTIME_MIN ||
           (is_hostile && in_target_type == target_type::MYSELF);
}

}  // namespace ns_skill
