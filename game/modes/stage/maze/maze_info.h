#pragma once
#include "game/app/game_enum.h"
#include "game/modes/stage/maze/maze_obj_info.h"

namespace ns_maze {

// The neighbouring cell; row 0 is the top row. Anything but the four directions returns the cell itself.
row_col_data step_towards(row_col_data in_pos, game_enum::dir in_dir);

struct maze_cell_info {
    bool can_move_up = false;
    bool can_move_down = false;
    bool can_move_left = false;
    bool can_move_right = false;

    void fields(archive& a);
    bool is_open(game_enum::dir in_dir) const;
    int direction_count() const { return can_move_up + can_move_down + can_move_left + can_move_right; }
    bool is_dead_end() const { return direction_count() == 1; }
    bool is_corridor() const { return direction_count() == 2; }
    bool is_crossroad() const { return direction_count() >= 3; }
};

// The maze of one floor: a grid of cells, at most one object per cell, and the cells visited so far.
class maze_info {
  public:
    maze_info() = default;
    explicit maze_info(row_col_data in_size);  // rows and columns, all walls closed
    void fields(archive& a);

    // For a loaded maze: the grid matches the size, and every object and visited cell lies on it.
    bool is_valid() const;

    row_col_data size() const { return size_; }
    bool contains(row_col_data in_pos) const;
    const maze_cell_info* get_cell(row_col_data in_pos) const;  // null outside the grid
    bool set_cell(row_col_data in_pos, const maze_cell_info& in_cell);
    bool open_passage(row_col_data in_pos, game_enum::dir in_dir);  // on both cells
    bool is_move_enable(row_col_data in_pos, game_enum::dir in_dir) const;

    const std::vector<std::unique_ptr<maze_obj_info>>& items() const { return items_; }
    // Refuses an occupied cell, and a second entrance or exit.
    bool add_item(std::unique_ptr<maze_obj_info> in_item);
    maze_obj_info* get_item(row_col_data in_pos) const;
    maze_obj_info* get_item(maze_enum::maze_obj_type in_type) const;  // the first of that type
    row_col_data pos_enter() const;                                   // invalid without an entrance

    const std::vector<row_col_data>& did_move_list() const { return did_move_list_; }
    bool add_move_list(row_col_data in_pos);  // false when it was visited before
    bool is_exist_move_list(row_col_data in_pos) const;

  private:
    row_col_data size_;
    std::vector<std::unique_ptr<maze_obj_info>> items_;
    std::vector<row_col_data> did_move_list_;
    std::vector<std::vector<maze_cell_info>> cells_;  // [row][column]
};

}  // namespace ns_maze
