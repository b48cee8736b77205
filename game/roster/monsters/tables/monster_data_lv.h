#pragma once
#include <vector>

#include "game/battle/units/stat_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_unit::monster {

// A row of "unit_monster_lv_v2": the growth per level, from this level up to the next row's.
struct monster_data_lv {
    int lv = -1;
    float attack = 0;
    float hp = 0;

    void fields(archive& a);
    bool is_valid() const { return lv >= 1 && attack > 0 && hp > 0; }
    float get_ratio(stat_enum::index in_stat) const;  // 0 for the stats that don't grow
};

class local_data_lv : public manager<local_data_lv>,
                      public local_json_data::local_data_abstract<monster_data_lv> {
  public:
    local_data_lv() : local_data_abstract("unit_monster_lv_v2") {}
    std::vector<const monster_data_lv*> get_sorted_list() const;  // the valid rows, by level
    const monster_data_lv* get_data(int in_lv) const;             // the band that holds the level
};

}  // namespace ns_unit::monster
