#pragma once
#include "game/core/manager.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_dungeon_vell {

// A row of the table "dungeon_vell_floor".
struct dungeon_vell_floor_data {
    int floor = -1;
    int reference_stage = -1;  // the main stage that supplies the monster and its level, when above 0
    float atk_mul = 1;         // factors on that monster, when above 0
    float hp_mul = 1;

    void fields(archive& a);
};

class local_data_floor : public manager<local_data_floor>,
                         public local_json_data::local_data_abstract<dungeon_vell_floor_data> {
  public:
    local_data_floor() : local_data_abstract("dungeon_vell_floor") {}

    const dungeon_vell_floor_data* get_data_using_floor(int in_floor) const {
        return get_data_using_list_index(in_floor);
    }
    const dungeon_vell_floor_data* get_data_using_floor_clamped(int in_floor) const;  // at most the last row
    int floor_last() const;                                                           // -1 without rows

  private:
    std::optional<dungeon_vell_floor_data> make_data(dungeon_vell_floor_data& in_row) override;
    int get_key(int, const dungeon_vell_floor_data& in_row) const override { return in_row.floor; }
};

}  // namespace ns_dungeon_vell
