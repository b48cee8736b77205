/*
 * Answers questions about a skill from its index, without needing the manager's instance. The
 * action type tests go through get_action_type(), so an unknown or passive skill matches none of
 * them. The target type tests look at the enum value alone.
 */
#pragma once
#include "game/battle/flow/skills/skill_data.h"

namespace ns_skill {

// Looks up skills and their properties. Texts are in ns_skill::util_str.
class skill_mgr : public manager<skill_mgr> {
  public:
    using index = skill_enum::index;
    using action_type = skill_enum::action_type;
    using target_type = skill_enum::target_type;

    folded_event<index> event_refresh;

    static const skill_data* get_data(index in_index);
    static bool is_active_skill(index in_index);
    static bool is_percent_ratio(index in_index);
    static bool is_prob_independant(index in_index);
    static bool is_action_type_attack(index in_index) {
        return get_action_type(in_index) == action_type::ATTACK;
    }
    static bool is_action_type_heal(index in_index) { return get_action_type(in_index) == action_type::HEAL; }
    static bool is_action_type_summon(index in_index) {
        return get_action_type(in_index) == action_type::SUMMON;
    }
    static bool is_use_skill_value(index in_index) { return is_action_type_heal(in_index); }  // in its text
    static bool is_dps_attack(index in_index);  // its buff deals damage over time

    static bool is_target_need(action_type in_type);
    // Also true for NONE, since only TEAM_MY and TEAM_ENEMY count as team types.
    static bool is_target_need(target_type in_type) { return !is_target_type_team(in_type); }
    static bool is_target_type_global(target_type in_type);
    static bool is_target_type_team(target_type in_type);

    // True when the values are unusable for that skill.
    static bool check_exception(index in_index, float in_ratio, float in_prob, float in_cooltime,
                                target_type in_target_type);

  private:
    // Reads the active half of the row, which keeps its default NONE in a passive skill.
    static action_type get_action_type(index in_index);
};

}  // namespace ns_skill
