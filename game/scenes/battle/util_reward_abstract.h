#pragma once
#include "engine/base/vec.h"
#include "game/battle/units/unit_enum.h"

namespace ns_scene_ingame {

// Would decide what a killed enemy and a cleared battle give, and keep the battle's two reward flags. No mode
// has one: each books its own loot, the stage run in game/modes/stage/steps/util_result.cpp.
class util_reward_abstract {
  public:
    using unit_type = ns_unit::unit_enum::unit_type;

    virtual ~util_reward_abstract() = default;

    // The positions are the dead unit's centre and feet, in the world.
    virtual bool take_dead_reward(vec2 in_center_pos, vec2 in_pos, unit_type in_type, int in_unit_index) = 0;
    virtual bool take_clear_reward(vec2 in_center_pos, vec2 in_pos, unit_type in_type, int in_unit_index,
                                   float in_clear_time) = 0;

    void reset() { did_take_clear_reward = need_collect_all = false; }

    bool did_take_clear_reward = false;
    bool need_collect_all = false;
};

}  // namespace ns_scene_ingame
