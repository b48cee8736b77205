#pragma once

#include "engine/base/ref.h"
#include "game/backpack/model/items/equipment_info.h"

namespace ns_equipment {

// One firing of an item. The hero carries it out.
struct item_action {
    team_type team = team_type::NONE;
    equipment_info item;
    BBNumber value;  // a weapon's attack; for other items it only has to be above 0
    ref<ns_unit::unit> hero;
    ref<ns_unit::unit> target;
    bool is_again = false;  // a repeat granted by an ability

    bool is_valid() const { return team != team_type::NONE && !value.IsZeroOrBelow() && hero && target; }
};

}  // namespace ns_equipment
