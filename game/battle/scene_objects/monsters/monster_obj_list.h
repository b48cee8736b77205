#pragma once
#include <vector>

#include "engine/base/routine.h"
#include "engine/scene/component.h"

namespace ns_unit {
class unit;
}

namespace ns_unit_obj::monster_obj {

class monster_obj;

// Makes a monster's object from its template, under the enemy team's node. Null when it has no template.
namespace monster_obj_factory {
monster_obj* make(ns_unit::unit& in_unit);
}

// Makes the enemies' objects when monster_mgr asks, places them in their rows and reveals them one by one,
// unless a tutorial will. Every request ends in monster_mgr's event_obj_make_succ.
class monster_obj_list : public component {
  public:
    void listen() override;

    const std::vector<ref<monster_obj>>& items() const { return items_; }
    static float calc_pos_x(int in_col, int in_col_count, float in_camera_width);  // columns count from 1

  private:
    void make_items();
    void dispose_items();
    void set_pos_item(monster_obj& inout_item, int in_col, int in_col_count) const;
    bool check_show_obj();
    void start_reveal();
    routine show_obj();

    std::vector<ref<monster_obj>> items_;
    routine_handle reveal_;
};

}  // namespace ns_unit_obj::monster_obj
