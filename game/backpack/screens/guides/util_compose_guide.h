#pragma once

namespace ns_inventory::arrange_shop {

// Finds the merge that a new player should make.
// to be built with game/backpack/screens
struct util_compose_guide {
    static int find_compose_material_index() { return -1; }  // an equipment index
};

}  // namespace ns_inventory::arrange_shop
