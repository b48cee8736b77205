/*
 * Turns a skill's target type into the receiver of a team buff, and looks up one part's share in a
 * ratio that was broken down by part.
 */
#include "game/battle/abilities/team/global_buff_data.h"

#include <algorithm>

namespace ns_global_buff {

std::optional<global_buff_target_data> util_target::make_target_data(
    ns_skill::skill_enum::target_type in_target_type, ns_team::team_enum::team_type in_target_team,
    bool in_is_return_null_if_default) {
    using target = ns_skill::skill_enum::target_type;
    using unit_type = ns_unit::unit_enum::unit_type;

    if (in_target_team == ns_team::team_enum::team_type::NONE) return std::nullopt;
    switch (in_target_type) {
        case target::NONE:
        case target::MYSELF: return std::nullopt;
        // Both team cases store in_target_team as the team; only unit_index tells them apart, 0
        // for TEAM_MY and 1 for TEAM_ENEMY.
        case target::TEAM_MY: return global_buff_target_data{in_target_team, unit_type::TEAM, 0};
        case target::TEAM_ENEMY: return global_buff_target_data{in_target_team, unit_type::TEAM, 1};
        case target::HERO: return global_buff_target_data{in_target_team, unit_type::HERO};
        case target::SOLDIER: return global_buff_target_data{in_target_team, unit_type::SOLDIER};
        default:
            if (in_is_return_null_if_default) return std::nullopt;
            // The other fields keep their defaults, which match everything, so the target covers
            // all units of the team.
            return global_buff_target_data{in_target_team};
    }
}

BBNumber global_buff_total_data::get_ratio(global_buff_enum::part in_part) const {
    const auto found = std::ranges::find(items, in_part, &item::part);
    return found == items.end() ? BBNumber::Zero : found->ratio;
}

}  // namespace ns_global_buff
