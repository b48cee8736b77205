#pragma once
#include "game/backpack/model/items/equipment_info.h"
#include "game/backpack/screens/items/star_list.h"

namespace ns_inventory {

// Which runes and items the grid shows as linked, and which stars around an item are lit. The bonuses
// themselves are computed by util_rune and util_t4_condition. Cells are those of the full grid.
struct util_rune_link {
    struct link {
        int rune, target;  // inventory indices
        bool operator==(const link&) const = default;
    };
    // The item being dragged over the grid. It is not placed meanwhile.
    struct held_item {
        const ns_equipment::equipment_info& item;
        int rot_index;
        row_col_data base;
    };

    // Inventory indices of the neighbours that a rune in this cell would strengthen.
    static std::vector<int> get_rune_target_list(const ns_equipment::backpack_layout& in_layout,
                                                 equipment_enum::rune_type in_rune, row_col_data in_cell);
    // A held item other than a rune is linked only to the first rune that reaches it.
    static std::vector<link> make_links(team_type in_team, int in_preset, const held_item* in_held);
    // Leaves out cells beyond the full grid. Without a base cell, which means off the grid, no star is lit.
    static std::vector<star_list::star> make_stars(const ns_equipment::equipment_info& in_item,
                                                   int in_rot_index, std::optional<row_col_data> in_base);
};

}  // namespace ns_inventory
