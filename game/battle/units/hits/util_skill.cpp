/*
 * Finds the units that a skill acts on and starts the skill on them. find_target() turns the
 * relative side into a real team, collects that team's candidates for the action, and narrows them
 * by target type. find_target_using_index() does the same with the action and side from the
 * skill's data. A list found this way can go to use_skill_using_target_with_data(), which hands it
 * to the skill object manager. Nothing is remembered between calls.
 */
#include "game/battle/units/hits/util_skill.h"

#include "game/battle/abilities/team/global_buff_data.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/skills/skill_data.h"
#include "game/battle/flow/skills/skill_mgr.h"
#include "game/battle/flow/skills/skill_obj_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"

namespace ns_unit {

using ns_skill::skill_enum;

namespace util_skill_target {

namespace {

// Attacks see only the units that the user can attack, so an attack without a user has no
// candidates. Other actions take the team's whole unit list.
pooled_vector<unit*> find_skill_candidates(unit::team_type in_side, const unit* in_user,
                                           skill_enum::action_type in_action) {
    const auto* team = ns_battle::battle_mgr::instance().get_util_team(in_side);
    if (!team) return {};
    if (in_action != skill_enum::action_type::ATTACK) return team->get_unit_list();
    if (!in_user) return {};
    return team->get_attack_enable_unit_list(*in_user, unit_enum::target_range::ALL);
}

// Needs at least one candidate, and a user for ATTACK. find_target() ensures both: it stops at an
// empty list, and an attack without a user always yields one.
pooled_vector<unit*> find_target_one(const pooled_vector<unit*>& in_candidates, const unit* in_user,
                                     skill_enum::action_type in_action) {
    switch (in_action) {
        case skill_enum::action_type::ATTACK:
            // The unit that the user is already attacking goes before the list; only without one
            // does the first candidate serve, as for the other actions.
            if (unit* current = in_user->target_unit()) return {current};
            [[fallthrough]];
        case skill_enum::action_type::HEAL:
        case skill_enum::action_type::BUFF:
        case skill_enum::action_type::DEBUFF: return {in_candidates.front()};
        default: return {};
    }
}

}  // namespace

pooled_vector<unit*> find_target(unit::team_type in_src_team, unit* in_user,
                                 skill_enum::action_type in_action_type,
                                 skill_enum::target_type in_target_type, unit::team_type in_target_team) {
    using team_type = unit::team_type;
    if (in_action_type == skill_enum::action_type::SUMMON) return {};
    // Decided before the teams are looked at, so it works for any source team.
    if (in_target_type == skill_enum::target_type::MYSELF)
        return in_user ? pooled_vector<unit*>{in_user} : pooled_vector<unit*>();
    if (in_src_team != team_type::MY_TEAM && in_src_team != team_type::ENEMY_TEAM) return {};

    // For a user in ENEMY_TEAM, MY_TEAM therefore means ENEMY_TEAM, and any other value means the
    // opponents of ENEMY_TEAM.
    const team_type side =
        in_target_team == team_type::MY_TEAM ? in_src_team : unit_mgr::get_opponent_team(in_src_team);
    auto candidates = find_skill_candidates(side, in_user, in_action_type);
    if (candidates.empty()) return {};

    // Target types that name a kind of unit. TEAM_MY and TEAM_ENEMY name the team itself, which is no unit.
    if (const auto filter =
            ns_global_buff::util_target::make_target_data(in_target_type, in_target_team, true)) {
        // A filter with the type NONE removes nobody. Erasing keeps the order of the rest, and the
        // list can end up empty.
        std::erase_if(candidates, [&](const unit* each) {
            return filter->unit_type != unit_enum::unit_type::NONE && each->unit_type() != filter->unit_type;
        });
        return candidates;
    }
    switch (in_target_type) {
        case skill_enum::target_type::ALL: return candidates;
        case skill_enum::target_type::ONE: return find_target_one(candidates, in_user, in_action_type);
        default: return {};
    }
}

// An index without skill data gives an empty list.
pooled_vector<unit*> find_target_using_index(skill_enum::index in_skill_index, unit& in_user,
                                             skill_enum::target_type in_target_type) {
    const auto* skill = ns_skill::skill_mgr::get_data(in_skill_index);
    if (!skill) return {};
    return find_target(in_user.team(), &in_user, skill->active_data.action_type, in_target_type,
                       skill->active_data.target_team);
}

}  // namespace util_skill_target

bool util_skill::use_skill_using_target_with_data(unit& in_user, const ns_skill::skill_data& in_skill,
                                                  const pooled_vector<unit*>& in_targets,
                                                  const ns_skill::skill_effect_data& in_effect,
                                                  int in_delay_frame) {
    // An empty target list is no reason to refuse: it is passed on, and the result is still true.
    if (in_user.is_dead() || in_skill.active_data.trigger_type == skill_enum::trigger_type::BULLET)
        return false;
    ns_skill_obj::skill_obj_mgr::instance().make_skill(in_user, in_targets, in_effect, in_delay_frame);
    return true;
}

}  // namespace ns_unit
