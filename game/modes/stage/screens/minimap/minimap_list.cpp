/*
 * Lays the maze out as a centred grid of minimap items and keeps the party's marker on it.
 * make_items rebuilds the grid from the maze's size, at init and again at each game start. refresh
 * then passes what the abilities reveal to every item and places the marker, while a move only
 * sends the marker to its new cell. Both use cell_center, so the marker and the rooms line up.
 */
#include "game/modes/stage/screens/minimap/minimap_list.h"

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "game/app/game_event_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/screens/minimap/minimap_item.h"
#include "game/modes/stage/screens/minimap/obj_current.h"

namespace ns_stage::minimap {

REGISTER_COMPONENT(ns_stage::minimap::minimap_list);

void minimap_list::bind(binder& b) {
    b.rows("item", item_row_);
    b.part("board", board_);
    b.part("current", obj_current_);
    b.value("cell_pitch", cell_pitch_);
    b.value("board_scale_max", board_scale_max_);
    b.value("reveals_all", reveals_all_);
}

void minimap_list::init() {
    make_items();
    navigation_panel::init();
}

void minimap_list::listen() {
    navigation_panel::listen();
    auto& maze = ns_maze::maze_mgr::instance();
    on(maze.event_maze_refresh, &minimap_list::refresh);
    on(maze.event_maze_move_ani, &minimap_list::onMazeMoveAni);
    on(game_event_mgr::instance().event_game_start, &minimap_list::make_items);  // a corridor was built
    on(ns_global_buff::global_buff_mgr::instance().event_refresh_end, &minimap_list::refresh);
}

void minimap_list::make_items() {
    // The old items go first, so without a maze or a board the list is left empty.
    dispose_game_obj_list(items_);
    const ns_maze::maze_info* maze = ns_maze::maze_common_mgr::instance().maze_info();
    if (!maze || !board_) return;
    size_ = maze->size();

    // How many cells fit at full size. If 6 by 4 fit and the maze has 8 columns and 5 rows, the
    // ratios are 0.75 and 0.8, so the scale is 0.75 unless board_scale_max_ is lower.
    const vec2 room = board_->rect()->size() / cell_pitch_;
    board_->set_scale(std::min({room.x / size_.col, room.y / size_.row, board_scale_max_}));
    for (int row = 0; row < size_.row; ++row) {
        for (int col = 0; col < size_.col; ++col) {
            auto* item = item_row_.make<minimap_item>();
            if (!item) return;
            item->body().set_position(cell_center({row, col}));
            item->set_info({row, col});
            items_.emplace_back(item);
        }
    }
}

vec2 minimap_list::cell_center(row_col_data in_pos) const {
    // The grid is centred on the origin and row 0 is at the top. With 3 columns, 2 rows and a
    // pitch of 100, row 0, column 0 lies at (-100, 50) and row 1, column 2 at (100, -50).
    return vec2{in_pos.col - (size_.col - 1) * 0.5f, (size_.row - 1) * 0.5f - in_pos.row} * cell_pitch_;
}

void minimap_list::refresh() {
    const auto& run = ns_maze::maze_common_mgr::instance();
    if (!is_awake() || !run.maze_info()) return;

    const auto& abilities = ns_global_buff::global_buff_mgr::instance();
    const reveal_options reveal{.monsters = abilities.has_ability_bool(ability_index::MAZE_OBJ_SHOW_MONSTER),
                                .chests = abilities.has_ability_bool(ability_index::MAZE_OBJ_SHOW_CHEST),
                                .everything = reveals_all_};
    for (const auto& item : items_) item->refresh(reveal);
    if (obj_current_) obj_current_->place(cell_center(run.current_pos_maze()));
}

void minimap_list::onMazeMoveAni() {
    // The target is read from the maze manager, so the party's position must already be the new
    // cell when the event is raised.
    if (obj_current_)
        obj_current_->move_to(cell_center(ns_maze::maze_common_mgr::instance().current_pos_maze()));
}

}  // namespace ns_stage::minimap
