#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "game/battle/abilities/ability_list.h"
#include "game/battle/abilities/ability_stat_data.h"
#include "game/battle/flow/team_enum.h"

namespace ns_ability {

// Debug lines that trace which ability was tested, rolled and applied. Make one where a number needs
// explaining; the shipped game writes no debug lines.
//
//     const util_ability_log log("util_damage", "ATK DEBUG");
//     log.log_applied(index, unit.instance_name(), {"attack", before, after});
class util_ability_log {
  public:
    using team_type = ns_team::team_enum::team_type;
    enum class op_type { MULTIPLY, DIVIDE, ADD };

    struct value_change {
        std::string_view name;
        BBNumber before, after;
    };

    util_ability_log(std::string in_tag, std::string in_prefix)
        : tag_(std::move(in_tag)), prefix_(std::move(in_prefix)) {}

    void log_d(std::string_view in_message) const;

    // What a rule found when it asked for a kind: the team's ratio, a given ratio, or a record (may be null).
    void log_gate(ability_index in_index, std::string_view in_target, team_type in_team,
                  std::string_view in_tail = {}) const;
    void log_gate_ratio(ability_index in_index, std::string_view in_target, BBNumber in_ratio,
                        std::string_view in_tail = {}) const;
    void log_gate_data(ability_index in_index, std::string_view in_target, const ability_stat_data* in_record,
                       std::string_view in_tail = {}) const;
    // For each watched kind: its context, whether its condition put it into the list, and the team's ratio.
    void log_gate_list(std::string_view in_target, team_type in_team, ability_span in_list,
                       ability_span in_watched,
                       const std::function<std::string(ability_index)>& in_context) const;
    void log_prob_roll(ability_index in_index, std::string_view in_target, float in_prob,
                       bool in_is_success) const;

    void log_applied(ability_index in_index, std::string_view in_target, const value_change& in_change) const;
    // These two write nothing, and return false, when the value did not change.
    bool log_total(std::string_view in_label, std::string_view in_target,
                   const value_change& in_change) const;
    bool log_applied_list(std::string_view in_target, team_type in_team, ability_span in_list,
                          const value_change& in_change, op_type in_op) const;

    static std::string str_ability(ability_index in_index);  // "ATK_ADD_SOLDIER(0)"
    static BBNumber calc_total(op_type in_op, BBNumber in_before, BBNumber in_after);

  private:
    std::string tag_, prefix_;
};

}  // namespace ns_ability
