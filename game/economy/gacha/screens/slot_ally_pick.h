#pragma once
#include <vector>

#include "engine/scene/component.h"

namespace ns_soldier_ui {
class item_ally;
class obj_grade;
}  // namespace ns_soldier_ui

namespace ns_pick {

// A drawn soldier's card with its grade badge and that grade's sparkle: the template pick/slot.
class slot_ally_pick : public component {
  public:
    void bind(binder& b) override;
    bool set_info(int in_soldier_index);  // false for an unknown soldier

  private:
    ref<ns_soldier_ui::item_ally> card_;
    ref<ns_soldier_ui::obj_grade> obj_grade_;
    std::vector<ref<node>> game_obj_effects_;  // for the grades B, A and S
};

}  // namespace ns_pick
