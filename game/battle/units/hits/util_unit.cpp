/*
 * Answers targeting questions from a unit's own state and looks up related objects through the
 * battle and soldier managers, keeping no state itself. The target check builds on the row check,
 * while the lookups give null or nullopt when the team, scene object or unit kind is not there.
 */
#include "game/battle/units/hits/util_unit.h"

#include <algorithm>

#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/units/unit.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_unit::util_unit {

// Exceptions are matched by address, not by id or value.
bool is_target_enable(const unit& in_unit, const unit& in_target, unit_enum::target_range in_range,
                      std::span<unit* const> in_exceptions) {
    return &in_unit != &in_target && is_target_range_proper(in_target, in_range) &&
           std::ranges::find(in_exceptions, &in_target) == in_exceptions.end() && in_target.is_hurt_enable();
}

bool is_target_range_proper(const unit& in_unit, unit_enum::target_range in_range) {
    switch (in_range) {
        case unit_enum::target_range::FRONT:
            return in_unit.formation_type() == unit_enum::formation_type::FRONT;
        case unit_enum::target_range::BACK:
            return in_unit.formation_type() == unit_enum::formation_type::BACK;
        // Any range other than FRONT or BACK, NONE included, accepts both rows.
        default: return true;
    }
}

std::optional<area> make_hit_rect(const unit& in_unit) {
    return in_unit.unit_obj() ? in_unit.unit_obj()->rect_world() : std::nullopt;
}

// A negative id gives null without reaching get_unit, as does a missing opposing team.
unit* get_target_unit_using_target_id(const unit& in_unit, int in_target_id) {
    const auto* opponents = ns_battle::battle_mgr::instance().get_opponent_team(in_unit.team());
    return opponents && in_target_id >= 0 ? opponents->get_unit(in_target_id) : nullptr;
}

const soldier::soldier_data* get_soldier_data(const unit& in_unit) {
    return in_unit.is_soldier() ? soldier::soldier_mgr::instance().get_data(in_unit.unit_index()) : nullptr;
}

}  // namespace ns_unit::util_unit
