#pragma once
#include "engine/base/block_pool.h"
#include "game/battle/flow/skills/skill_enum.h"
#include "game/battle/flow/skills/skill_obj_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_skill_obj {

// A row of "skill_obj": one visual. The times are seconds from its start, for templates without an animation.
struct skill_obj_phase_set_data {
    skill_obj_enum::index index = skill_obj_enum::index::NONE;
    std::string filename;  // under prefab/skill/; empty for none
    float time_effect = 0;
    float time_duration = 0;

    void fields(archive& a);
};

class local_data_phase_set : public manager<local_data_phase_set>,
                             public local_json_data::local_data_abstract<skill_obj_phase_set_data> {
  public:
    local_data_phase_set() : local_data_abstract("skill_obj") {}
    // By "i", the first match.
    const skill_obj_phase_set_data* get_data(skill_obj_enum::index in_index) const;
};

// One step of a skill's visible form.
struct skill_obj_phase_data {
    skill_obj_phase_enum::type phase_type = skill_obj_phase_enum::type::NONE;
    const skill_obj_phase_set_data* phase_set_data = nullptr;
};

// The visible form of a skill: up to a cast, a projectile and an impact, in that order.
struct skill_obj_info {
    pooled_vector<skill_obj_phase_data> phase_list;
    float shake_amount = 0;  // of the camera, when the skill first takes effect
    float shake_time = 0;

    static skill_obj_info make(ns_skill::skill_enum::index in_skill);  // without phases when it has none
    bool has_phases() const { return !phase_list.empty(); }
};

}  // namespace ns_skill_obj
