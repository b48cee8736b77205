#pragma once
#include <span>
#include <vector>

#include "engine/base/block_pool.h"
#include "game/battle/flow/skills/skill_enum.h"
#include "game/battle/flow/team_enum.h"

namespace ns_skill {
struct skill_data;
struct skill_effect_data;
}  // namespace ns_skill

namespace ns_unit {

class unit;

// Chooses the units that a skill or an ability buff acts on, in team order. Empty when there are none.
namespace util_skill_target {

// in_target_team is relative: MY_TEAM is the user's own side, anything else the opposing one. The user may
// be null for a team-wide ability.
pooled_vector<unit*> find_target(ns_team::team_enum::team_type in_src_team, unit* in_user,
                                 ns_skill::skill_enum::action_type in_action_type,
                                 ns_skill::skill_enum::target_type in_target_type,
                                 ns_team::team_enum::team_type in_target_team);
// With the action and the side of the skill's table row.
pooled_vector<unit*> find_target_using_index(ns_skill::skill_enum::index in_skill_index, unit& in_user,
                                             ns_skill::skill_enum::target_type in_target_type);

}  // namespace util_skill_target

namespace util_skill {

// Starts a skill on its targets. False for a dead user and for skills that bullets trigger.
bool use_skill_using_target_with_data(unit& in_user, const ns_skill::skill_data& in_skill,
                                      const pooled_vector<unit*>& in_targets,
                                      const ns_skill::skill_effect_data& in_effect, int in_delay_frame = -1);

}  // namespace util_skill
}  // namespace ns_unit
