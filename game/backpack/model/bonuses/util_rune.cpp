/*
 * Answers two questions about runes on the backpack grid: how large a bonus ratio an item gets
 * from the runes touching it, and what a given number becomes with that ratio. The ratio functions
 * work on a backpack_layout passed in. They walk the item's cells, collect adjacent runes of one
 * kind, let does_strengthen judge each, and multiply the count by the ratio per rune. The
 * functions that take an equipment_info_abstract instead build a layout from the item's team and
 * preset on each call, look the item up there and pass the ratio through one shared template. No
 * state is kept between calls.
 */
#include "game/backpack/model/bonuses/util_rune.h"

#include <array>

#include "game/backpack/model/bonuses/backpack_layout.h"
#include "game/backpack/model/bonuses/util_placement_bonus.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"

namespace ns_equipment {

namespace {

using ns_inventory::CELL_SIDES;
using rune_type = equipment_enum::rune_type;

// Counts the different weapon types around the rune, with the target's own type entered first. The
// target therefore counts even when the layout doesn't hold it, as in a drag's preview. A sword as
// target with a second sword and a bow beside the rune gives two types, not three.
bool is_resonance_condition_ok(const backpack_layout& in_layout, row_col_data in_rune_cell,
                               const equipment_data& in_target) {
    // One slot for the target and one for each side, so end can't run past the array. The slots
    // from end onwards hold default values and must stay out of the search and the count.
    std::array<equipment_enum::type, 1 + std::size(CELL_SIDES)> kinds{in_target.type};
    auto end = kinds.begin() + 1;
    for (const row_col_data side : CELL_SIDES) {
        const placed_item* next = in_layout.item_at(in_rune_cell.row + side.row, in_rune_cell.col + side.col);
        if (next && next->row->is_weapon() && std::find(kinds.begin(), end, next->row->type) == end)
            *end++ = next->row->type;
    }
    return end - kinds.begin() >= equipment_enum::RUNE_RESONANCE_WEAPON_TYPE_COUNT_MIN;
}

bool is_twins_condition_ok(const backpack_layout& in_layout, row_col_data in_rune_cell,
                           const equipment_data& in_target, int in_inventory_index) {
    return std::ranges::any_of(CELL_SIDES, [&](row_col_data side) {
        const placed_item* next = in_layout.item_at(in_rune_cell.row + side.row, in_rune_cell.col + side.col);
        // The target itself usually lies on one of the rune's sides. Without the index check it
        // would match itself and every twins rune would be satisfied.
        return next && next->item.inventory_index() != in_inventory_index &&
               util_rune::is_same_equipment(*next->row, in_target);
    });
}

// Looks at the four sides of each cell of the item, so the same rune can turn up more than once.
// An item on (0,0), (1,0) and (1,1) meets a rune on (0,1) from two of its cells, yet the rune
// counts once. Neighbours that are the item's own cells drop out because a proper target isn't a
// rune of the kind asked for.
int calc_adjacent_rune_count(const backpack_layout& in_layout, const placed_item& in_item,
                             rune_type in_rune) {
    pooled_vector<const placed_item*> seen;
    int count = 0;
    for (const row_col_data offset : in_item.offsets) {
        for (const row_col_data side : CELL_SIDES) {
            const row_col_data cell{in_item.base.row + offset.row + side.row,
                                    in_item.base.col + offset.col + side.col};
            const placed_item* rune = in_layout.item_at(cell.row, cell.col);
            if (!rune || rune->row->rune_type() != in_rune || std::ranges::count(seen, rune) > 0) continue;
            // Recorded before the condition is tested, so a rune that fails isn't judged again
            // from another cell.
            seen.push_back(rune);
            if (util_rune::does_strengthen(in_layout, in_rune, cell, *in_item.row,
                                           in_item.item.inventory_index()))
                ++count;
        }
    }
    return count;
}

// Raises a value or shortens a cooldown by what in_calc_ratio says for the item where it lies.
template <class Ratio>
bool apply(const equipment_info_abstract& in_item, bool in_is_cooltime, BBNumber& inout_number,
           Ratio in_calc_ratio) {
    // Built anew from the stores, so the result follows the item's present place. An item that
    // isn't placed, or a number of zero or below, leaves the number untouched.
    const backpack_layout layout(in_item.team(), in_item.preset());
    const placed_item* placed = layout.find(in_item.inventory_index());
    if (!placed || inout_number.IsZeroOrBelow()) return false;
    const float ratio = in_calc_ratio(layout, *placed);
    const BBNumber factor = util_placement_bonus::to_factor(ratio);
    // A cooldown is divided, not reduced by a share, so it can't reach zero however many runes add
    // up. With a factor of 1.25, a value of 8 becomes 10 and a cooldown of 5 becomes 4.
    inout_number = in_is_cooltime ? inout_number / factor : inout_number * factor;
    return ratio > 0;
}

}  // namespace

float util_rune::get_ratio(rune_type in_rune) {
    switch (in_rune) {
        case rune_type::FORCE: return equipment_enum::RUNE_BONUS_RATIO_FORCE;
        case rune_type::SPEED: return equipment_enum::RUNE_BONUS_RATIO_SPEED;
        case rune_type::RESONANCE: return equipment_enum::RUNE_BONUS_RATIO_RESONANCE;
        case rune_type::TWINS: return equipment_enum::RUNE_BONUS_RATIO_TWINS;
        default: return 0;
    }
}

// The ability bonus belongs to the team and is added to the ratio of a single rune, so it counts
// again for each rune. A negative bonus is cut to 0 and can't weaken a rune.
float util_rune::calc_ratio(rune_type in_rune, team_type in_team) {
    const auto ability_bonus =
        static_cast<float>(ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(
            ability_index::RUNE_RATIO_ADD_IF_RUNE_EXIST, in_team));
    return get_ratio(in_rune) + std::max(ability_bonus, 0.0f);
}

// Derived from the ratio: a kind that get_ratio doesn't know, or whose ratio isn't positive, has
// no range.
equipment_enum::rune_range util_rune::get_range(rune_type in_rune) {
    return get_ratio(in_rune) > 0 ? equipment_enum::rune_range::CROSS_4 : equipment_enum::rune_range::NONE;
}

bool util_rune::is_rune_effect_adjacent(equipment_enum::type in_type) {
    return get_range(equipment_enum::get_rune_type(in_type)) == equipment_enum::rune_range::CROSS_4;
}

bool util_rune::is_target_proper(const equipment_data& in_row, rune_type in_rune) {
    if (in_rune == rune_type::FORCE || in_rune == rune_type::RESONANCE) return in_row.is_weapon();
    // These two kinds also accept items that aren't weapons, as long as there is a cooldown to
    // shorten.
    if (in_rune == rune_type::SPEED || in_rune == rune_type::TWINS)
        return !in_row.is_rune() && in_row.cooltime > 0;
    return false;
}

bool util_rune::is_same_equipment(const equipment_data& in_a, const equipment_data& in_b) {
    return in_a.type == in_b.type && in_a.tier == in_b.tier && !in_a.is_rune();
}

// Adjacency is taken for granted here; the caller has to establish it. The target check comes
// first, so the neighbour searches run only for items the rune kind can affect.
bool util_rune::does_strengthen(const backpack_layout& in_layout, rune_type in_rune,
                                row_col_data in_rune_cell, const equipment_data& in_row,
                                int in_inventory_index) {
    if (!is_target_proper(in_row, in_rune)) return false;
    if (in_rune == rune_type::RESONANCE) return is_resonance_condition_ok(in_layout, in_rune_cell, in_row);
    if (in_rune == rune_type::TWINS)
        return is_twins_condition_ok(in_layout, in_rune_cell, in_row, in_inventory_index);
    return true;
}

// If a rune gives 0.2 and abilities add 0.05, two valid runes give (0.2 + 0.05) * 2 = 0.5.
float util_rune::calc_rune_bonus_ratio(const backpack_layout& in_layout, const placed_item& in_item,
                                       rune_type in_rune) {
    if (!is_target_proper(*in_item.row, in_rune)) return 0;
    const int rune_count = calc_adjacent_rune_count(in_layout, in_item, in_rune);
    if (rune_count == 0) return 0;
    return calc_ratio(in_rune, in_layout.team()) * rune_count;
}

// The two kinds are added, not multiplied: 0.2 from force and 0.3 from resonance make 0.5. An item
// that isn't a weapon gets 0 from both.
float util_rune::calc_value_ratio_total(const backpack_layout& in_layout, const placed_item& in_item) {
    return calc_rune_bonus_ratio(in_layout, in_item, rune_type::FORCE) +
           calc_rune_bonus_ratio(in_layout, in_item, rune_type::RESONANCE);
}

float util_rune::calc_cooltime_ratio_total(const backpack_layout& in_layout, const placed_item& in_item) {
    return calc_rune_bonus_ratio(in_layout, in_item, rune_type::SPEED) +
           calc_rune_bonus_ratio(in_layout, in_item, rune_type::TWINS);
}

bool util_rune::apply_ratio(rune_type in_rune, const equipment_info_abstract& in_item,
                            BBNumber& inout_number) {
    const bool is_cooltime = in_rune == rune_type::SPEED || in_rune == rune_type::TWINS;
    return apply(in_item, is_cooltime, inout_number,
                 [in_rune](const backpack_layout& in_layout, const placed_item& in_placed) {
                     return calc_rune_bonus_ratio(in_layout, in_placed, in_rune);
                 });
}

bool util_rune::apply_bonus_value_total(const equipment_info_abstract& in_item, BBNumber& inout_value) {
    return apply(in_item, false, inout_value, calc_value_ratio_total);
}

bool util_rune::apply_bonus_cooltime_total(const equipment_info_abstract& in_item, BBNumber& inout_cooltime) {
    return apply(in_item, true, inout_cooltime, calc_cooltime_ratio_total);
}

bool util_rune::is_rune_applied(const equipment_info_abstract& in_item, rune_type in_rune) {
    // Any positive number would do; zero would make apply return early and report false. The
    // changed probe is thrown away.
    BBNumber probe = 1;
    return apply_ratio(in_rune, in_item, probe);
}

// Counts runes by their presence on the grid, whether or not they strengthen anything.
int util_rune::count_rune_equipped(rune_type in_rune, team_type in_team, int in_preset) {
    const backpack_layout layout(in_team, in_preset);
    return static_cast<int>(std::ranges::count_if(layout.items(), [&](const placed_item& placed) {
        return placed.row->is_rune() && placed.row->rune_type() == in_rune;
    }));
}

}  // namespace ns_equipment
