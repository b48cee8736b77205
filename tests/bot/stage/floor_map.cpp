/*
 * Turns the minimap nodes on screen into a grid of rooms and searches it breadth first for the
 * nearest room that meets a goal. read() takes a snapshot, and the route functions work on that
 * without looking at the scene again. Rooms are indices counted row by row, and directions run
 * from 0 to 3 in the order of is_open.
 */
#include "tests/bot/stage/floor_map.h"

#include "engine/host/live_path.h"
#include "engine/scene/node.h"

namespace bot {

namespace {
// Same order as is_open and the step tables in neighbour().
constexpr std::string_view ARROWS[] = {"move_left", "move_right", "move_up", "move_down"};
}

std::optional<floor_map> floor_map::read() {
    const std::vector<node*> cells = live_path::all("minimap/cell");
    const node* marker = live_path::first("minimap/current");
    if (cells.empty() || !marker) return {};

    floor_map map;
    const auto distance = [&](int in_cell) {
        return (cells[in_cell]->world_position() - marker->world_position()).length();
    };
    for (int i = 0; i < std::ssize(cells); ++i) {
        // Cells level with the first one make up the top row, so their count is the width: 15
        // cells, 3 of them at that height, give 3 columns.
        map.columns_ += cells[i]->position().y == cells.front()->position().y;
        if (distance(i) < distance(map.position_)) map.position_ = i;

        room& each = map.rooms_.emplace_back();
        each.is_visited = cells[i]->child("normal/bg")->is_active();
        int direction = 0;
        // The halls carry no direction of their own, so their order among the children decides it.
        for (const node* part : cells[i]->child("normal")->children()) {
            if (part->name() == "hall") each.is_open[direction++] = part->is_active();
        }
    }
    return map;
}

int floor_map::neighbour(int in_room, int in_direction) const {
    constexpr int COLUMN_STEPS[] = {-1, 1, 0, 0}, ROW_STEPS[] = {0, 0, -1, 1};
    const int column = in_room % columns_ + COLUMN_STEPS[in_direction],
              row = in_room / columns_ + ROW_STEPS[in_direction];
    // The column is checked by itself, because with 3 columns a step right from room 2 would
    // otherwise land in room 3, at the start of the next row.
    const bool is_inside =
        column >= 0 && column < columns_ && row >= 0 && row * columns_ < std::ssize(rooms_);
    return is_inside ? row * columns_ + column : -1;
}

// The exit is the one room with a passage that leaves the map.
bool floor_map::has_stairs(int in_room) const {
    for (int direction = 0; direction < 4; ++direction) {
        if (rooms_[in_room].is_open[direction] && neighbour(in_room, direction) < 0) return true;
    }
    return false;
}

template <class Goal>
std::optional<floor_map::route> floor_map::route_to(Goal in_is_goal) const {
    std::vector<std::pair<int, route>> queue{{position_, {}}};
    std::vector<bool> is_queued(rooms_.size());
    is_queued[position_] = true;
    for (size_t i = 0; i < queue.size(); ++i) {
        // A copy, because push_back below may move the queue's elements.
        const auto [here, way] = queue[i];
        // The starting room never counts as a goal.
        if (i > 0 && in_is_goal(here)) return way;
        for (int direction = 0; direction < 4; ++direction) {
            const int next = neighbour(here, direction);
            if (next < 0 || !rooms_[here].is_open[direction] || is_queued[next]) continue;
            is_queued[next] = true;
            // The first arrow is passed on unchanged, since the caller takes one step and then
            // plans anew.
            queue.push_back({next, {i == 0 ? ARROWS[direction] : way.first_arrow, way.steps + 1}});
        }
    }
    return {};
}

std::optional<floor_map::route> floor_map::route_to_unvisited() const {
    return route_to([this](int in_room) { return !rooms_[in_room].is_visited; });
}

std::optional<floor_map::route> floor_map::route_to_stairs() const {
    return route_to([this](int in_room) { return has_stairs(in_room); });
}

}  // namespace bot
