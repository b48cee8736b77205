#pragma once
#include <array>
#include <string>
#include <vector>

#include "game/roster/monster_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_unit::monster {

struct json_data_stage_set {
    int stage = -1, slot = -1, count = -1, tier = -1;
    std::string set_id;
    std::array<int, 3> monsters{-1, -1, -1};  // two in front, one at the back
    void fields(archive& a);
};

// A row of "unit_monster_stage_set": the fixed group of one floor of a themed stage.
struct monster_data_stage_set {
    struct item {
        int monster_index = -1;
        int row = monster_enum::ROW_1;
    };

    int stage;
    int slot;  // orders the floors
    std::string set_id;
    int count;
    int tier;
    std::vector<item> item_list;

    explicit monster_data_stage_set(const json_data_stage_set& in_row);
    bool is_valid() const { return stage > 0 && slot > 0 && !item_list.empty(); }
};

class local_data_stage_set
    : public manager<local_data_stage_set>,
      public local_json_data::local_data_abstract<monster_data_stage_set, json_data_stage_set> {
  public:
    local_data_stage_set() : local_data_abstract("unit_monster_stage_set") {}

    // Valid rows, by slot.
    std::vector<const monster_data_stage_set*> get_list_using_stage(int in_stage) const;
    bool has_stage(int in_stage) const { return !get_list_using_stage(in_stage).empty(); }
    const monster_data_stage_set* get_data(int in_stage, int in_slot) const;
    const monster_data_stage_set* get_data_using_floor(int in_stage,
                                                       int in_floor) const;  // the last one repeats
};

}  // namespace ns_unit::monster
