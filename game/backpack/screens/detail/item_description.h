#pragma once
#include "game/backpack/model/backpack_fwd.h"

namespace ns_equipment::detail {

// The texts that explain one item. A line that does not apply is empty.
struct item_description {
    // With an owned item the numbers include what it gains where it lies.
    item_description(const equipment_data& in_row, const equipment_info* in_item, int in_compose_lv);

    // `growth` says what the soldiers add to the numbers, or why a potion does nothing.
    std::string title, tier, ratio, cooltime, target, condition, growth;
};

}  // namespace ns_equipment::detail
