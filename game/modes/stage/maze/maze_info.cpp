/*
 * Keeps the grid, the objects and the visited cells of one floor in agreement by testing positions
 * with contains() before cells_ is indexed. Stepping is plain arithmetic and may leave the grid,
 * so callers step first and test the result. Objects and visited cells enter through add_item()
 * and add_move_list(), which refuse bad input by returning false. Loading through fields()
 * bypasses these checks, so is_valid() must pass before a loaded maze is used.
 */
#include "game/modes/stage/maze/maze_info.h"

#include "engine/base/archive.h"

namespace ns_maze {

using dir = game_enum::dir;

row_col_data step_towards(row_col_data in_pos, dir in_dir) {
    switch (in_dir) {
        case dir::LEFT: return {in_pos.row, in_pos.col - 1};
        case dir::RIGHT: return {in_pos.row, in_pos.col + 1};
        case dir::UP: return {in_pos.row - 1, in_pos.col};
        case dir::DOWN: return {in_pos.row + 1, in_pos.col};
        default: return in_pos;
    }
}

void maze_cell_info::fields(archive& a) {
    a("can_move_up", can_move_up);
    a("can_move_down", can_move_down);
    a("can_move_left", can_move_left);
    a("can_move_right", can_move_right);
}

bool maze_cell_info::is_open(dir in_dir) const {
    switch (in_dir) {
        case dir::LEFT: return can_move_left;
        case dir::RIGHT: return can_move_right;
        case dir::UP: return can_move_up;
        case dir::DOWN: return can_move_down;
        default: return false;
    }
}

maze_info::maze_info(row_col_data in_size) {
    // A refused size leaves the grid empty. Without this test, a negative row count would become a
    // huge unsigned one in assign().
    if (in_size.row < 1 || in_size.col < 1) return;
    size_ = in_size;
    cells_.assign(size_.row, std::vector<maze_cell_info>(size_.col));
}

void maze_info::fields(archive& a) {
    a("size_", size_);
    a("items_", items_);
    a("did_move_list_", did_move_list_);
    a("cells_", cells_);
}

bool maze_info::is_valid() const {
    using std::ranges::all_of;
    // contains() compares with size_ and not with cells_, so a grid smaller than its stated size
    // would be indexed past its end. Rows are measured one by one because nested vectors can
    // differ in length.
    if (size_.row < 1 || size_.col < 1 || std::ssize(cells_) != size_.row) return false;
    return all_of(cells_, [this](const auto& row) { return std::ssize(row) == size_.col; }) &&
           all_of(items_, [this](const auto& item) { return item && contains(item->pos()); }) &&
           all_of(did_move_list_, [this](row_col_data pos) { return contains(pos); });
}

bool maze_info::contains(row_col_data in_pos) const {
    // The upper bounds are exclusive: with 3 rows and 4 columns, the last cell is row 2, column 3.
    return in_pos.is_valid() && in_pos.row < size_.row && in_pos.col < size_.col;
}

const maze_cell_info* maze_info::get_cell(row_col_data in_pos) const {
    return contains(in_pos) ? &cells_[in_pos.row][in_pos.col] : nullptr;
}

bool maze_info::set_cell(row_col_data in_pos, const maze_cell_info& in_cell) {
    if (!contains(in_pos)) return false;
    cells_[in_pos.row][in_pos.col] = in_cell;
    return true;
}

bool maze_info::open_passage(row_col_data in_pos, dir in_dir) {
    const row_col_data target = step_towards(in_pos, in_dir);
    // A direction outside the four makes the target equal to in_pos and passes this test; the
    // default case below then refuses it.
    if (!contains(in_pos) || !contains(target)) return false;
    maze_cell_info& from = cells_[in_pos.row][in_pos.col];
    maze_cell_info& to = cells_[target.row][target.col];
    // Both sides are set together because is_move_enable() reads just the cell being left. Going
    // RIGHT from row 1, column 2 also sets can_move_left at row 1, column 3, so the way back is
    // open too.
    switch (in_dir) {
        case dir::LEFT: from.can_move_left = to.can_move_right = true; break;
        case dir::RIGHT: from.can_move_right = to.can_move_left = true; break;
        case dir::UP: from.can_move_up = to.can_move_down = true; break;
        case dir::DOWN: from.can_move_down = to.can_move_up = true; break;
        default: return false;
    }
    return true;
}

bool maze_info::is_move_enable(row_col_data in_pos, dir in_dir) const {
    const maze_cell_info* cell = get_cell(in_pos);
    // set_cell() and loading can leave a wall open at the border, so the target is tested as well
    // as the flag.
    return cell && cell->is_open(in_dir) && contains(step_towards(in_pos, in_dir));
}

bool maze_info::add_item(std::unique_ptr<maze_obj_info> in_item) {
    using enum maze_enum::maze_obj_type;
    // The null test comes first because the others dereference the item. The maze takes ownership
    // by value, so a refused object is destroyed, not handed back.
    if (!in_item || !contains(in_item->pos()) || get_item(in_item->pos())) return false;
    const bool is_unique = in_item->type() == ENTER || in_item->type() == EXIT;
    if (is_unique && get_item(in_item->type())) return false;
    items_.push_back(std::move(in_item));
    return true;
}

maze_obj_info* maze_info::get_item(row_col_data in_pos) const {
    // The search calls pos() through each stored pointer, so a null entry would be dereferenced.
    // add_item() keeps nulls out, and is_valid() finds those from a load.
    auto found = std::ranges::find(items_, in_pos, &maze_obj_info::pos);
    return found == items_.end() ? nullptr : found->get();
}

maze_obj_info* maze_info::get_item(maze_enum::maze_obj_type in_type) const {
    auto found = std::ranges::find(items_, in_type, &maze_obj_info::type);
    return found == items_.end() ? nullptr : found->get();
}

row_col_data maze_info::pos_enter() const {
    const maze_obj_info* entrance = get_item(maze_enum::maze_obj_type::ENTER);
    return entrance ? entrance->pos() : row_col_data{};
}

bool maze_info::add_move_list(row_col_data in_pos) {
    if (!contains(in_pos) || is_exist_move_list(in_pos)) return false;
    did_move_list_.push_back(in_pos);
    return true;
}

bool maze_info::is_exist_move_list(row_col_data in_pos) const {
    return std::ranges::find(did_move_list_, in_pos) != did_move_list_.end();
}

}  // namespace ns_maze
