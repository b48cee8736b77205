/*
 * Maps the short column keys of three tables to fields and joins them into one skill record. As
 * the "skill" table loads, make_data() copies the linked active or passive row into each skill, so
 * both of those tables must be filled first. Later questions then need only the joined row, or the
 * ability manager for a passive.
 */
#include "game/battle/flow/skills/skill_data.h"

#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/table_flag.h"
#include "game/device/lang/lang_mgr.h"

REGISTER_TABLE(ns_skill::local_active_data);
REGISTER_TABLE(ns_skill::local_passive_data);
REGISTER_TABLE(ns_skill::local_data);

namespace ns_skill {

void skill_active_data::fields(archive& a) {
    a("i", index);
    a("so_c", skill_obj_index_cast);
    a("so_p", skill_obj_index_proj);
    a("so_i", skill_obj_index_impact);
    a("sh_a", shake_amount);
    a("sh_t", shake_time);
    a("a_t", action_type);
    a("o_t", object_type);
    a("t_t", trigger_type);
    a("s_t", show_type);
    a("t_tm", target_team);
    a("b_i", buff_index);
    table_flag(a, "p_i", is_prob_independent);
    a("d_t", damage_type);
    table_flag(a, "i_pr", is_percent_ratio);
}

void skill_passive_data::fields(archive& a) {
    a("i", index);
    a("a_i", ability_index);
}

void skill_data::fields(archive& a) {
    a("i", index);
    a("d", desc_lang);
    a("u_t", use_type);
    a("u_t_i", use_type_index);
}

const std::string& skill_data::desc() const { return lang_mgr::instance().get_text(desc_lang); }

// A passive has no flag of its own and takes that of its ability. With use_type NONE the default
// active row answers false.
bool skill_data::is_prob_independent() const {
    if (use_type != skill_enum::use_type::PASSIVE) return active_data.is_prob_independent;
    return ns_ability::ability_mgr::instance().is_prob_independant(passive_data.ability_index);
}

bool skill_data::is_precent_ratio() const {
    if (use_type != skill_enum::use_type::PASSIVE) return active_data.is_percent_ratio;
    return ns_ability::ability_mgr::instance().is_percent_ratio(passive_data.ability_index);
}

// use_type_index is a position in one of two tables, and use_type tells which. A row {ACTIVE, 3}
// copies row 3 of "skill_active" and leaves passive_data at its defaults.
std::optional<skill_data> local_data::make_data(skill_data& in_row) {
    const auto* active = local_active_data::instance().get_data_using_list_index(in_row.use_type_index);
    const auto* passive = local_passive_data::instance().get_data_using_list_index(in_row.use_type_index);
    if (in_row.use_type == skill_enum::use_type::ACTIVE && active) {
        in_row.active_data = *active;
    } else if (in_row.use_type == skill_enum::use_type::PASSIVE && passive) {
        in_row.passive_data = *passive;
    } else {
        // The row stays, so that later rows keep their positions.
        in_row.use_type = skill_enum::use_type::NONE;
    }
    // Leaves in_row moved-from, so it must not be read afterwards.
    return std::move(in_row);
}

}  // namespace ns_skill
