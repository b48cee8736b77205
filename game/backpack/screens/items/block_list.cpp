/*
 * Draws the coloured blocks under a backpack item and decides which touches hit them. make_items
 * turns an equipment row and a merge level into a footprint, a tier and a flag for the last level,
 * then asks for a repaint. paint works from that state and the bound colours, so it draws nothing
 * useful before make_items has run. Drawing and touch tests both measure cells with cell_area,
 * which keeps them in agreement.
 */
#include "game/backpack/screens/items/block_list.h"

#include "engine/render/painter.h"
#include "engine/scene/binder.h"
#include "game/backpack/model/items/equipment_data.h"

REGISTER_COMPONENT(ns_inventory::block_list);

namespace ns_inventory {

void block_list::bind(binder& b) {
    drawable::bind(b);
    b.value("tier_colors", tier_colors_);
    b.value("max_color", max_color_);
    b.value("line_color", line_color_);
}

void block_list::make_items(const ns_equipment::equipment_data& in_row, int in_compose_lv) {
    footprint_ = {in_row.appearance_type, equipment_enum::ROT_INDEX_BASE};
    // A rune takes the top tier whatever its row says, so tier_colors must reach TIER_MAX, or
    // paint leaves the rune without blocks.
    tier_ = in_row.is_rune() ? equipment_enum::TIER_MAX : in_row.tier;
    is_lv_max_ = in_compose_lv >= equipment_enum::COMPOSE_LV_MAX;
    repaint();
}

area block_list::cell_area(row_col_data in_cell) const {
    const vec2 center = footprint_.center_of(in_cell);
    return area::from_corners(center - SLOT_SIZE / 2, center + SLOT_SIZE / 2);
}

bool block_list::contains(vec2 in_world) const {
    constexpr float EDGE = 0.5f;  // so that the inner corner of an L still belongs to it
    const vec2 local = body().to_local(in_world);
    return std::ranges::any_of(
        footprint_.cells, [&](row_col_data cell) { return cell_area(cell).grown(EDGE).contains(local); });
}

// Each block is stretched over its right and lower neighbours, which closes the gaps between them.
void block_list::paint_joined(painter& p, float in_inset, float in_radius, color in_fill) const {
    for (const row_col_data cell : footprint_.cells) {
        const area first = cell_area(cell);
        const auto span_to = [&](row_col_data in_last) {
            const area last = cell_area(in_last);
            p.box(area::from_corners({first.x, last.y}, {last.right(), first.top()}).grown(-in_inset),
                  in_fill, in_radius);
        };
        const row_col_data right{cell.row, cell.col + 1}, below{cell.row + 1, cell.col},
            across{cell.row + 1, cell.col + 1};
        const bool has_right = footprint_.covers(right), has_below = footprint_.covers(below);
        // A full 2x2 gets one box, since separate strips could leave its centre open. In a row of
        // three, the first two cells each span to the right and the third draws nothing, being
        // covered already. A lone cell has no neighbour to cover it and draws itself.
        if (has_right && has_below && footprint_.covers(across)) {
            span_to(across);
            continue;
        }
        if (has_right) span_to(right);
        if (has_below) span_to(below);
        if (footprint_.cells.size() == 1) span_to(cell);
    }
}

void block_list::paint(painter& p) {
    if (tier_ < 0 || tier_ >= std::ssize(tier_colors_)) return;
    const color tier = tier_colors_[tier_], white;
    // Each layer is inset further than the one below, which leaves 3.5 units of line colour and 5
    // units of rim showing around the fill.
    paint_joined(p, 1.5f, 15, line_color_);
    paint_joined(p, 5, 12, is_lv_max_ ? max_color_ : tier);
    paint_joined(p, 10, 8, tier.mixed(white, 0.1f));
    for (const row_col_data cell : footprint_.cells)
        p.box(cell_area(cell).grown(-13), tier.mixed(white, 0.28f), 8);
}

}  // namespace ns_inventory
