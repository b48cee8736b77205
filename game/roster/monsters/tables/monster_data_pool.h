#pragma once
#include <array>
#include <string>
#include <vector>

#include "game/save/tables/local_data_abstract.h"

namespace ns_unit::monster {

struct json_data_pool {
    int pool_id = -1, stage_start = -1, stage_end = -1;
    std::array<std::string, 5> class_names;
    void fields(archive& a);
};

// A row of "unit_monster_pool_v2": the classes that random groups are drawn from in a range of stages.
struct monster_data_pool {
    int id;
    int stage_start, stage_end;
    std::vector<int> class_list;  // a repeated class is drawn more often

    explicit monster_data_pool(const json_data_pool& in_row);
    bool is_valid() const { return id >= 0 && stage_start > 0 && stage_end > 0 && !class_list.empty(); }
    bool is_exist_stage(int in_stage) const { return in_stage >= stage_start && in_stage <= stage_end; }
    // A ranged class if preferred and present; else any class, ranged ones only if enabled. -1 for none.
    int random_class_id(bool in_is_enable_range, bool in_is_prefer_range) const;
};

class local_data_pool : public manager<local_data_pool>,
                        public local_json_data::local_data_abstract<monster_data_pool, json_data_pool> {
  public:
    local_data_pool() : local_data_abstract("unit_monster_pool_v2") {}
    const monster_data_pool* get_data(int in_id) const;
    const monster_data_pool* get_data_using_stage(int in_stage) const;
};

}  // namespace ns_unit::monster
