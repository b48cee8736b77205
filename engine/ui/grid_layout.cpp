/*
 * Divides the layout's inner room into equal cells. shape_in decides how many columns and rows the
 * children take, and size_of turns that into a size. Measuring and arrange both go through these
 * two, so they count cells by the same rules.
 */
#include "engine/ui/grid_layout.h"

#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"

REGISTER_COMPONENT(grid_layout);
REGISTER_ELEMENT("grid", "rectangle fitter grid_layout");

void grid_layout::bind(binder& b) {
    layout::bind(b);
    b.value("cell", cell_);
    b.value("columns", columns_);
    b.value("rows", rows_);
    b.value("fills", fills_);
    b.value("corner", corner_);
}

void grid_layout::set_cell(vec2 in_size) {
    cell_ = in_size;
    body().notify_measure_changed();
}

namespace {
// Rounds up: 7 children in lines of 3 make 3 lines.
int grid_lines(int in_children, int in_a_line) { return (in_children + in_a_line - 1) / in_a_line; }

int grid_fitting(float in_room, float in_cell, float in_spacing) {
    float step = in_cell + in_spacing;
    // n cells have n - 1 gaps, so one spacing is added to the room: 386 holds five cells of 74
    // with spacing 4, as 390 / 78 = 5. The 0.001 keeps rounding from losing a cell that just fits.
    return step > 0 ? std::max(1, static_cast<int>((in_room + in_spacing + 0.001f) / step)) : 1;
}
}  // namespace

grid_layout::shape grid_layout::shape_in(vec2 in_room, int in_children) const {
    shape made{columns_, rows_};
    if (columns_ <= 0 && rows_ <= 0) {
        if (fills_ == filling::ROWS)
            made.columns = grid_fitting(in_room.x, cell_.x, spacing().x);
        else
            made.rows = grid_fitting(in_room.y, cell_.y, spacing().y);
    }
    // A number of columns wins over a number of rows, which is then worked out anew.
    if (made.columns > 0)
        made.rows = grid_lines(in_children, made.columns);
    else
        made.columns = grid_lines(in_children, made.rows);
    // Three children in five columns count as three, so empty columns take no width.
    return {std::min(made.columns, in_children), std::min(made.rows, in_children)};
}

vec2 grid_layout::size_of(const shape& in_shape) const {
    vec2 count{static_cast<float>(in_shape.columns), static_cast<float>(in_shape.rows)};
    return cell_ * count + spacing() * vec2{std::max(count.x - 1, 0.0f), std::max(count.y - 1, 0.0f)};
}

float grid_layout::measure_width() const {
    // With nearly endless room, a grid that fills by rows and has no set lines measures as one
    // row.
    constexpr float LIMITLESS = 1e6f;
    int children = static_cast<int>(counted().size());
    return size_of(shape_in({LIMITLESS, room().y}, children)).x + padding().horizontal();
}

float grid_layout::measure_height(float in_width) const {
    int children = static_cast<int>(counted().size());
    return size_of(shape_in({in_width - padding().horizontal(), room().y}, children)).y +
           padding().vertical();
}

void grid_layout::arrange() {
    auto children = counted();
    // Without children the shape is 0 by 0, and the divisions below would fail.
    if (children.empty()) return;
    vec2 inside = room();
    shape cells = shape_in(inside, static_cast<int>(children.size()));
    vec2 start = (inside - size_of(cells)) * space_before(align());
    bool is_from_right = space_before(corner_).x == 1, is_from_below = space_before(corner_).y == 1;
    const bool centers_last_row =
        align() == alignment::CENTER && fills_ == filling::ROWS && !is_from_right && !is_from_below;
    const int unused_cells = cells.columns * cells.rows - static_cast<int>(children.size());
    for (int i = 0; i < static_cast<int>(children.size()); ++i) {
        int column = fills_ == filling::ROWS ? i % cells.columns : i / cells.rows;
        int row = fills_ == filling::ROWS ? i / cells.columns : i % cells.rows;
        if (is_from_right) column = cells.columns - 1 - column;
        if (is_from_below) row = cells.rows - 1 - row;
        vec2 step{static_cast<float>(column), static_cast<float>(row)};
        // Seven children in three columns leave two cells unused, so the last row moves right by
        // one step.
        if (centers_last_row && row == cells.rows - 1) step.x += unused_cells / 2.0f;
        place(*children[i], start + (cell_ + spacing()) * step, cell_);
    }
}
