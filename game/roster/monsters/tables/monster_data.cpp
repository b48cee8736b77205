/*
 * Reads the monsters and answers which of them may appear in a stage. Each row points to its
 * class, which supplies the attack range and without which the row is not valid. get_list() is the
 * base of the random picks: it filters by validity, type and stage, and they narrow its result
 * further before they draw. A search by index returns invalid rows too, unless it goes through
 * get_data_valid().
 */
#include "game/roster/monsters/tables/monster_data.h"

#include <algorithm>

#include "engine/base/letters.h"
#include "game/core/numbers/random.h"
#include "game/device/lang/lang_mgr.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/monsters/tables/monster_skill_data.h"
#include "game/roster/monsters/tables/table_words.h"
#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_unit::monster::local_data);

namespace ns_unit::monster {

void json_data::fields(archive& a) {
    a("monster_id", i);
    a("name_lang", n);
    a("name_sub_type", n_s_t);
    a("filename", f);
    a("bullet_type", bu_t);
    a("grade", grade);
    a("monster_class_id", monster_class_id);
    a("stage_start", stage_start);
    a("stage_end", stage_end);
    a("fallback_id", fallback_id);
    a("enable", enable);
    a("st_a", st_a);
    a("st_h", st_h);
    a("st_a_s", st_a_s);
    table_words::designer_note(a, "note");
}

// The class is looked up here, so the class rows have to be available first, and class_data has to
// stay declared before class_id, which reads it. A row that names itself as its fallback gets
// none. A grade that converts to something below NORMAL is raised to NORMAL, and an enable value
// other than 1 leaves the row disabled.
monster_data::monster_data(const json_data& in_row)
    : type(std::max(monster_mgr::convert_type(in_row.grade), monster_enum::type::NORMAL)),
      class_data(local_data_class::instance().get_data(in_row.monster_class_id)),
      class_id(class_data ? class_data->id : -1),
      stage_start(in_row.stage_start),
      stage_end(in_row.stage_end),
      fallback_id(in_row.fallback_id == in_row.i ? -1 : in_row.fallback_id),
      is_enable(in_row.enable == 1) {
    set_base_info(in_row);
    set_base_stat(in_row);
}

std::string monster_data::trick() const {
    if (!class_data) return {};
    // The key comes from the class, so monsters of one category share a text: "nurse" looks up
    // MONSTER_TRICK_NURSE.
    return lang_mgr::instance().get_text("MONSTER_TRICK_" + upper_case(class_data->class_category));
}

// A filename of "-" counts as no file, just like an empty one.
bool monster_data::is_valid() const {
    return is_enable && index >= 0 && class_data && !filename.empty() && filename != "-";
}

bool monster_data::is_exist_stage(int in_stage) const {
    // Both ends are inclusive. A row with start 5 and end -1 rejects stage 4 and admits 5 and all
    // later ones. An open start needs no check of its own, since in_stage is at least 1 by then.
    return in_stage < 1 || (in_stage >= stage_start && (stage_end < 1 || in_stage <= stage_end));
}

unit_enum::attack_range_type monster_data::attack_range_type() const {
    return class_data ? class_data->attack_range_type : unit_enum::attack_range_type::NONE;
}

const monster_skill_data* monster_data::get_skill_using_type(monster_enum::skill_type in_type) const {
    return local_data_skill::instance().get_data(index, in_type);
}

const monster_data* local_data::get_data(int in_index) const {
    return in_index < 0 ? nullptr : find_row(*this, [&](auto& in_row) { return in_row.index == in_index; });
}

const monster_data* local_data::get_data_valid(int in_index, bool in_use_fallback) const {
    auto* row = get_data(in_index);
    if (!row || row->is_valid()) return row;
    // Passing false limits the search to one step, so two invalid rows that name each other can't
    // recurse forever. A fallback that is invalid itself gives null, and its own fallback is not
    // tried.
    return in_use_fallback ? get_data_valid(row->fallback_id, false) : nullptr;
}

std::vector<int> local_data::get_index_list(type in_type) const {
    std::vector<int> indices;
    for (auto* row :
         find_rows(*this, [&](auto& in_row) { return in_type == type::NONE || in_row.type == in_type; }))
        indices.push_back(row->index);
    return indices;
}

local_data::row_list local_data::get_list(type in_type, int in_stage) const {
    row_list rows = find_rows(*this, [&](auto& in_row) {
        return in_row.is_valid() && !monster_enum::is_index_mimic(in_row.index) &&
               (in_type == type::NONE || in_row.type == in_type) && in_row.is_exist_stage(in_stage);
    });
    // Sorting makes the list's order independent of the order of the rows in the table.
    std::ranges::sort(rows, {}, &monster_data::index);
    return rows;
}

const monster_data* local_data::random_data_using_class_id(int in_class_id, int in_stage) const {
    // The class alone decides here, so monsters of every type take part.
    row_list rows = get_list(type::NONE, in_stage);
    std::erase_if(rows, [&](auto* in_row) { return in_row->class_id != in_class_id; });
    return random_element(rows);
}

const monster_data* local_data::random_data_using_type(type in_type, int in_stage,
                                                       int in_index_exclude) const {
    if (in_type == type::NONE) return nullptr;
    const row_list rows = get_list(in_type, in_stage);
    // The full list is kept beside the reduced one for the case that nothing else is left: with
    // monsters 7 and 9 and 7 excluded, 9 is picked, but with 7 alone it is 7. The default of -1
    // excludes nothing, because valid rows have an index of 0 or more.
    row_list others = rows;
    std::erase_if(others, [&](auto* in_row) { return in_row->index == in_index_exclude; });
    return random_element(others.empty() ? rows : others);
}

const monster_data* local_data::random_data_fallback(type in_type, int in_stage,
                                                     unit_enum::attack_range_type in_range_type) const {
    constexpr int ANY_STAGE = -1;
    constexpr auto ANY_RANGE = unit_enum::attack_range_type::NONE;
    // The innermost loop changes first. For a ranged BOSS in stage 12 the tries are a ranged boss
    // of that stage, any boss of that stage, a ranged boss of any stage and any boss at all; only
    // then does NORMAL follow, again starting from the ranged ones of stage 12. Where in_type is
    // already NORMAL or no range type is given, some tries repeat, which costs time but can't
    // change the result.
    for (type wanted : {in_type, type::NORMAL, type::ELITE, type::NONE}) {
        for (int stage : {in_stage, ANY_STAGE}) {
            for (auto range : {in_range_type, ANY_RANGE}) {
                row_list rows = get_list(wanted, stage);
                std::erase_if(rows, [&](auto* in_row) {
                    // A search for any type is limited to normal, elite and boss rows, so a
                    // monster of another type turns up only when the caller asked for that type.
                    return (wanted == type::NONE && !is_type_enable_fallback(in_row->type)) ||
                           (range != ANY_RANGE && in_row->attack_range_type() != range);
                });
                if (!rows.empty()) return random_element(rows);
            }
        }
    }
    // Reached only when even the widest search fails, that is, when no valid normal, elite or boss
    // row exists apart from mimics.
    return nullptr;
}

bool local_data::is_type_enable_fallback(type in_type) {
    return in_type == type::NORMAL || in_type == type::ELITE || in_type == type::BOSS;
}

}  // namespace ns_unit::monster
