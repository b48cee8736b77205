/*
 * Decides which items go where in the grid, and what they are worth to a player. Each item gets a
 * list of the cell sets it could cover, and a depth-first search with a step limit combines them,
 * adding up worth() scaled by the liking for the build. Cell sets are bit masks, so testing for
 * overlap and taking cells away are single operations. Merging is worked out separately, on a copy
 * of the items.
 */
#include "tests/bot/shop/packing.h"

#include <bit>
#include <numeric>

#include "game/backpack/model/items/equipment_data.h"
#include "game/backpack/screens/items/item_footprint.h"

namespace bot {

namespace {

using ns_equipment::equipment_enum;

constexpr double SUPPORT_SHARE_MAX = 0.45;
constexpr double REPACK_GAIN_MIN = 1;
constexpr int SEARCH_STEPS = 3000;

// The current place comes first, so the search tries leaving an item alone before moving it.
// Rotations that cover the same cells as an earlier entry are dropped, which saves steps on
// symmetric shapes.
std::vector<placement> possible_places(const seen_item& in_item, cell_set in_open) {
    std::vector<placement> places;
    if (in_item.place) places.push_back(*in_item.place);
    for (int rotation = 0; rotation <= equipment_enum::ROT_INDEX_MAX; ++rotation) {
        const ns_inventory::item_footprint shape(in_item.kind->appearance_type, rotation);
        for (int column = 0; column + shape.cols <= GRID_COLUMNS; ++column) {
            for (int row = 0; row + shape.rows <= GRID_ROWS; ++row) {
                cell_set cells = 0;
                // For example, a shape's cell at row 1, column 0 with the corner at row 2, column
                // 3 sets bit (2 + 1) * 7 + 3 = 24.
                for (const row_col_data cell : shape.cells)
                    cells |= 1u << ((row + cell.row) * GRID_COLUMNS + column + cell.col);
                if ((cells & ~in_open) == 0 && std::ranges::count(places, cells, &placement::cells) == 0)
                    places.push_back({row, column, rotation, cells});
            }
        }
    }
    return places;
}

// A depth-first search that places or skips each item in turn.
class packing_search {
  public:
    packing_search(const std::vector<seen_item>& in_items, cell_set in_open)
        : items_(in_items), open_(in_open) {
        for (const seen_item& each : items_) {
            places_.push_back(possible_places(each, open_));
            worths_.push_back(each.worth());
        }
        best.places.resize(items_.size());
        current_ = best;
    }

    template <class Priority>
    void search_by(Priority in_priority) {
        order_.resize(items_.size());
        std::iota(order_.begin(), order_.end(), 0);
        // The index breaks ties, so equal priorities give the same order each time.
        std::ranges::sort(order_, std::greater{},
                          [&](size_t i) { return std::pair(in_priority(items_[i]), i); });
        steps_left_ = SEARCH_STEPS;
        // With all 28 cells open, 12.6 is cut to 12 cells for everything that is not a weapon.
        const int support_cells = static_cast<int>(std::popcount(open_) * SUPPORT_SHARE_MAX);
        search(0, open_, support_cells, std::accumulate(worths_.begin(), worths_.end(), 0.0));
    }

    packing best;

  private:
    void search(size_t in_depth, cell_set in_free, int in_support_cells, double in_worth_left) {
        // The worth still to come assumes that every remaining item fits, so no branch can do
        // better than this sum. If the best is 12, a branch that can reach 12.9 is cut and one
        // that can reach 13 goes on. The same test guards a complete packing, so a new best has to
        // gain at least 1.
        if (--steps_left_ < 0 || current_.worth + in_worth_left < best.worth + REPACK_GAIN_MIN) return;
        if (in_depth == order_.size()) {
            best = current_;
            return;
        }
        const size_t i = order_[in_depth];
        const int support_left =
            in_support_cells - (items_[i].kind->is_weapon() ? 0 : items_[i].kind->capacity());
        for (const placement& place : places_[i]) {
            if (support_left < 0 || (place.cells & ~in_free)) continue;
            current_.places[i] = place;
            current_.worth += worths_[i];
            search(in_depth + 1, in_free & ~place.cells, support_left, in_worth_left - worths_[i]);
            current_.worth -= worths_[i];
        }
        // Skipping comes after all places. It gives the item's worth up but leaves its cells and
        // the support budget to the others.
        current_.places[i].reset();
        search(in_depth + 1, in_free, in_support_cells, in_worth_left - worths_[i]);
    }

    const std::vector<seen_item>& items_;
    cell_set open_;
    std::vector<std::vector<placement>> places_;
    std::vector<double> worths_;
    std::vector<size_t> order_;
    packing current_;
    int steps_left_ = 0;
};

}  // namespace

// A weapon with a value of 30, a cooltime of 1.5 and several targets comes to 30 / 1.5 * 1.1 = 22
// at a liking of 1. Runes count 5 at any merge level, so a rune liked at 4 counts 20. The level
// indexes three values and must stay within 0 to 2.
double seen_item::worth() const {
    constexpr double AREA_BONUS = 1.1, RUNE_WORTH = 5;
    constexpr double WORTH_PER_SHIELD = 0.8, WORTH_PER_HP = 0.12;
    constexpr double WORTH_PER_HEAL = 0.5;  // wounds last from fight to fight
    const double values[] = {kind->base_value_lv_1, kind->base_value_lv_2, kind->base_value_lv_3};
    const double value = values[merge_level] * liking;
    switch (kind->main_type()) {
        case equipment_enum::main_type::WEAPON:
            return value / kind->cooltime * (kind->target_count == 1 ? 1 : AREA_BONUS);
        case equipment_enum::main_type::SHIELD: return value * WORTH_PER_SHIELD;
        case equipment_enum::main_type::ARMOR: return value * WORTH_PER_HP;
        case equipment_enum::main_type::POTION: return value * WORTH_PER_HEAL;
        default: return RUNE_WORTH * liking;
    }
}

// Compares addresses to keep an item from merging with itself, so both have to come from the same
// list.
bool seen_item::merges_with(const seen_item& in_other) const {
    return this != &in_other && kind == in_other.kind && merge_level == in_other.merge_level &&
           merge_level < equipment_enum::COMPOSE_LV_MAX && !kind->is_rune();
}

double liking_for(const seen_item& in_item, build in_build, const std::vector<seen_item>& in_owned) {
    using enum equipment_enum::type;
    constexpr double CORE = 1.5, CORE_RUNE = 4, STOPGAP = 0.35;
    const auto type = in_item.kind->type;
    const auto liking = [&](std::initializer_list<equipment_enum::type> in_core) -> double {
        if (std::ranges::count(in_core, type) > 0) return in_item.kind->is_rune() ? CORE_RUNE : CORE;
        return in_item.kind->is_weapon() ? STOPGAP : 1;
    };
    switch (in_build) {
        case build::ATTACK: return in_item.kind->is_weapon() ? 1 : STOPGAP;
        case build::AREA: return type == AXE || type == WAND || type == STAFF ? CORE : 1;
        case build::FLURRY: return liking({SWORD_SHORT, RUNE_TWINS});
        case build::BULWARK: return liking({SWORD, SHIELD, ARMOR});
        case build::MARKSMAN: return liking({BOW, RUNE_FORCE});
        case build::STORM: return liking({WAND, STAFF, RUNE_SPEED});
        case build::ARSENAL: {
            const auto first =
                std::ranges::find(in_owned, type, [](const seen_item& each) { return each.kind->type; });
            // The first owned item of a type sets the kind to collect. More of that kind stay at
            // 1.5, which keeps merging attractive, while another kind of the same type drops to
            // 0.7.
            const bool is_new_kind = first == in_owned.end() || first->kind == in_item.kind;
            return in_item.kind->is_weapon() ? (is_new_kind ? CORE : 2 * STOPGAP) : liking({RUNE_RESONANCE});
        }
        default: return 1;
    }
}

// The first pass favours items that already lie in the grid, the second those with the most worth
// for each cell. Each has its own 3000 steps, but they share the best, so the second has to beat
// the first by 1.
packing find_packing(const std::vector<seen_item>& in_items, cell_set in_open) {
    packing_search search(in_items, in_open);
    search.search_by([](const seen_item& each) { return std::pair(each.place.has_value(), each.worth()); });
    search.search_by([](const seen_item& each) { return each.worth() / each.kind->capacity(); });
    return search.best;
}

// Erasing the twin invalidates the loop, so it starts over on the shortened list, which may allow
// a further merge. The kept item retains its path and place, and positions in the result no longer
// match those in the input.
std::vector<seen_item> merged(std::vector<seen_item> in_items) {
    for (seen_item& kept : in_items) {
        const auto twin =
            std::ranges::find_if(in_items, [&](const seen_item& each) { return kept.merges_with(each); });
        if (twin == in_items.end()) continue;
        ++kept.merge_level;
        in_items.erase(twin);
        return merged(std::move(in_items));
    }
    return in_items;
}

}  // namespace bot
