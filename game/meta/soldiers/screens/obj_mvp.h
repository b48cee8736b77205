#pragma once
#include "engine/scene/component.h"

namespace ns_unit_ui {

// Shows a battle's best soldier.
// to be built with game/meta/soldiers
class obj_mvp : public component {
  public:
    bool set_info(int /*in_soldier_index*/) { return false; }
};

}  // namespace ns_unit_ui
