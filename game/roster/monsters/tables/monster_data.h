#pragma once
#include <vector>

#include "game/roster/monster_enum.h"
#include "game/roster/monsters/tables/monster_class_data.h"

namespace ns_unit::monster {

struct monster_skill_data;

struct json_data : unit_json_data {
    std::string grade;
    int monster_class_id = -1, stage_start = -1, stage_end = -1, fallback_id = -1, enable = 0;

    json_data() { n_s_t = 0; }
    void fields(archive& a);
};

// A row of "unit_monster_v2": a monster's look and where it appears. Its class holds the numbers.
struct monster_data : unit_local_data {
    monster_enum::type type;
    const monster_class_data* class_data;  // null for an unknown class
    int class_id;                          // then -1
    int stage_start, stage_end;            // below 1: open
    int fallback_id;                       // stands in while this row is not valid; -1 for none
    bool is_enable;

    explicit monster_data(const json_data& in_row);

    std::string trick() const;  // what it does in a fight and which items help, in the current language
    bool is_valid() const;
    bool has_fallback() const { return fallback_id >= 0; }
    bool is_exist_stage(int in_stage) const;  // a stage below 1 admits every row
    unit_enum::attack_range_type attack_range_type() const;
    const monster_skill_data* get_skill_using_type(monster_enum::skill_type in_type) const;
};

// Lists and random picks hold only valid rows that the stage admits, and never mimics. Type NONE is any type
// in a list, and nothing for random_data_using_type().
class local_data : public manager<local_data>,
                   public local_json_data::local_data_abstract<monster_data, json_data> {
  public:
    using type = monster_enum::type;
    using row_list = std::vector<const monster_data*>;

    local_data() : local_data_abstract("unit_monster_v2") {}

    const monster_data* get_data(int in_index) const;
    const monster_data* get_data_valid(int in_index, bool in_use_fallback) const;
    std::vector<int> get_index_list(type in_type) const;  // of every row, valid or not
    row_list get_list(type in_type, int in_stage) const;  // by index

    const monster_data* random_data_using_class_id(int in_class_id, int in_stage) const;
    // The excluded monster is still picked when it is the only one.
    const monster_data* random_data_using_type(type in_type, int in_stage = -1,
                                               int in_index_exclude = -1) const;
    // Widens the search until it finds something: drops the range type, then the stage, then the type.
    const monster_data* random_data_fallback(
        type in_type, int in_stage,
        unit_enum::attack_range_type in_range_type = unit_enum::attack_range_type::NONE) const;
    static bool is_type_enable_fallback(type in_type);
};

}  // namespace ns_unit::monster
