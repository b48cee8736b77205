#pragma once
#include "engine/scene/component.h"
#include "game/battle/units/unit_enum.h"

namespace ns_unit_ui {

// Shows a faction's emblem in the picture on its own node.
class obj_faction : public component {
  public:
    bool set_info(ns_unit::unit_enum::faction in_faction);  // NONE is refused and keeps the picture
};

}  // namespace ns_unit_ui
