/*
 * Reads the skills that belong to single monsters and finds one by monster index and skill type.
 * The record names its own columns, with no raw row in between.
 */
#include "game/roster/monsters/tables/monster_skill_data.h"

#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_unit::monster::local_data_skill);

namespace ns_unit::monster {

void monster_skill_data::fields(archive& a) {
    // Receives a column that the record does not keep.
    int unused_target_type = -1;
    a("b_i", monster_index);
    a("t", skill_type);
    a("sk_i", skill_stat_data.index);
    a("sk_r", skill_stat_data.ratio);
    a("sk_c", skill_stat_data.cooltime);
    a("sk_d", skill_stat_data.duration);
    a("sk_p", skill_stat_data.prob);
    a("sk_t_t", unused_target_type);
}

bool monster_skill_data::is_valid() const {
    return monster_index >= 0 && skill_type != monster_enum::skill_type::NONE && skill_stat_data.is_valid();
}

const monster_skill_data* local_data_skill::get_data(int in_monster_index,
                                                     monster_enum::skill_type in_type) const {
    return find_row(*this, [&](auto& in_row) {
        // Validity is part of the match, so an invalid row can't hide a valid one for the same
        // monster and type.
        return in_row.monster_index == in_monster_index && in_row.skill_type == in_type && in_row.is_valid();
    });
}

}  // namespace ns_unit::monster
