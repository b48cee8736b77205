#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "tests/bot/pilot.h"

namespace ns_equipment {
struct equipment_data;
}

namespace bot {

constexpr int GRID_ROWS = 4, GRID_COLUMNS = 7;
using cell_set = uint32_t;  // bit row * GRID_COLUMNS + column

struct placement {
    int row = 0, column = 0, rotation = 0;
    cell_set cells = 0;
};

// An item as its picture and its detail popup describe it.
struct seen_item {
    std::string path;
    const ns_equipment::equipment_data* kind = nullptr;
    int merge_level = 0;
    std::optional<placement> place;  // none on the table or the shelf

    double liking = 1;  // the share of its strength that the player values it at

    double worth() const;  // in damage a second
    bool merges_with(const seen_item& in_other) const;
};

struct packing {
    std::vector<std::optional<placement>> places;  // by item
    double worth = 0;
};

// The most worth that a short search fits into these cells, with over half of them kept for weapons. Items
// stay where they are unless moving them gains something.
packing find_packing(const std::vector<seen_item>& in_items, cell_set in_open);

// How much a player who aims for that build likes such an item, given what they own.
double liking_for(const seen_item& in_item, build in_build, const std::vector<seen_item>& in_owned);

// The items after every possible merge.
std::vector<seen_item> merged(std::vector<seen_item> in_items);

}  // namespace bot
