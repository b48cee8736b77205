#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/base/vec.h"

namespace bot {

// What the minimap shows: the visited rooms with their passages, and where the party stands.
class floor_map {
  public:
    static std::optional<floor_map> read();  // none while the minimap is hidden

    int position() const { return position_; }  // row by row from the top left
    bool is_corridor() const { return columns_ == 1; }
    bool is_below_top() const { return position_ / columns_ == 1; }

    struct route {
        std::string_view first_arrow;  // a node name
        int steps = 0;
    };
    std::optional<route> route_to_unvisited() const;  // the nearest
    std::optional<route> route_to_stairs() const;     // none before they are found, or when standing there

  private:
    struct room {
        bool is_visited = false;
        bool is_open[4] = {};  // left, right, up, down
    };

    int neighbour(int in_room, int in_direction) const;  // -1 outside the map
    bool has_stairs(int in_room) const;
    template <class Goal>
    std::optional<route> route_to(Goal in_is_goal) const;

    std::vector<room> rooms_;
    int columns_ = 0;
    int position_ = 0;
};

}  // namespace bot
