/*
 * Loads the visuals of skills and assembles them into the list of phases that a
 * skill_obj_controller plays. The list points at the table's rows, so these must outlive it.
 */
#include "game/battle/flow/skills/skill_obj_info.h"

#include "game/battle/flow/skills/skill_mgr.h"
#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_skill_obj::local_data_phase_set);

namespace ns_skill_obj {

void skill_obj_phase_set_data::fields(archive& a) {
    a("i", index);
    a("fn", filename);
    a("t_ef", time_effect);
    a("t_d", time_duration);
    // The table writes "-" for no template, while the controller tests for an empty name.
    if (filename == "-") filename.clear();
}

const skill_obj_phase_set_data* local_data_phase_set::get_data(skill_obj_enum::index in_index) const {
    // Stops a row without a key, whose index is still NONE, from being found.
    if (in_index == skill_obj_enum::index::NONE) return nullptr;
    return find_row(*this, [=](auto& in_row) { return in_row.index == in_index; });
}

skill_obj_info skill_obj_info::make(ns_skill::skill_enum::index in_skill) {
    const auto* skill = ns_skill::skill_mgr::get_data(in_skill);
    if (!skill) return {};

    const auto& active = skill->active_data;
    skill_obj_info info{.shake_amount = active.shake_amount, .shake_time = active.shake_time};
    // A visual without a row is left out, leaving no gap: with only a cast and an impact, the
    // impact has position 1.
    const auto add_phase = [&](skill_obj_phase_enum::type in_type, skill_obj_enum::index in_index) {
        if (const auto* row = local_data_phase_set::instance().get_data(in_index)) {
            info.phase_list.push_back({in_type, row});
        }
    };
    add_phase(skill_obj_phase_enum::type::CAST, active.skill_obj_index_cast);
    add_phase(skill_obj_phase_enum::type::PROJECTILE, active.skill_obj_index_proj);
    add_phase(skill_obj_phase_enum::type::IMPACT, active.skill_obj_index_impact);
    return info;
}

}  // namespace ns_skill_obj
