#pragma once
#include <optional>
#include <vector>

#include "game/battle/abilities/team/global_buff_enum.h"
#include "game/battle/flow/skills/skill_enum.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_global_buff {

// The receiver of an entry of the store. -1 matches everything.
struct global_buff_target_data {
    ns_team::team_enum::team_type team_type = ns_team::team_enum::team_type::NONE;
    ns_unit::unit_enum::unit_type unit_type = ns_unit::unit_enum::unit_type::NONE;
    int unit_index = -1;
    int sub_type = -1;

    bool operator==(const global_buff_target_data&) const = default;
};

namespace util_target {
// None for MYSELF. A target type that names no unit type gives a target for all units of the team, or none
// with in_is_return_null_if_default.
std::optional<global_buff_target_data> make_target_data(ns_skill::skill_enum::target_type in_target_type,
                                                        ns_team::team_enum::team_type in_target_team,
                                                        bool in_is_return_null_if_default);
}  // namespace util_target

// A team ratio broken down by source part. A unit's stat takes one buff per item.
struct global_buff_total_data {
    struct item {
        global_buff_enum::part part;
        BBNumber ratio;  // converted: a factor, a fraction or a plain amount; never zero
    };
    std::vector<item> items;  // in part order
    BBNumber ratio_total;

    BBNumber get_ratio(global_buff_enum::part in_part) const;  // zero for a part without a share
};

// How a source is asked to rebuild its parts.
struct refresh_options {
    bool is_direct = false;   // now; otherwise once, in the next frame
    bool is_force = true;     // also when it was already rebuilt for the scene
    bool use_unit_id = true;  // record the granting unit's id, if it is in battle
};

}  // namespace ns_global_buff
