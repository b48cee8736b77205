/*
 * Resolves a skill's stored index to its table row on each call, so the value structs stay plain
 * data. Without a row the answers are null, NONE or false.
 */
#include "game/battle/flow/skills/skill_effect_data.h"

#include "game/battle/flow/skills/skill_mgr.h"

namespace ns_skill {

const skill_data* skill_stat_data::skill_data() const { return skill_mgr::get_data(index); }

skill_enum::use_type skill_stat_data::use_type() const {
    const auto* row = skill_data();
    return row ? row->use_type : skill_enum::use_type::NONE;
}

bool skill_stat_data::is_valid() const { return skill_data() && ratio > 0 && cooltime > 0 && prob > 0; }

// A passive skill also yields NONE, its active_data being all defaults.
ns_buff::buff_enum::index skill_effect_data::buff_index() const {
    const auto* row = skill_stat_data.skill_data();
    return row ? row->active_data.buff_index : ns_buff::buff_enum::index::NONE;
}

}  // namespace ns_skill
