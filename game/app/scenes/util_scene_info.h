#pragma once
#include <span>
#include <string_view>

#include "game/app/scenes/scene_enum.h"

namespace ns_scene {

struct scene_info {
    scene_enum::index index;
    scene_enum::type type;
    std::string_view filename;  // in content/scenes/
    float transition_time;      // seconds of the cover's fade before the change
};

// The scene table. A scene that is not listed can't be entered.
class util_scene_info {
  public:
    static std::span<const scene_info> items();
    static const scene_info* get_item(scene_enum::index in_index);  // null for none
};

}  // namespace ns_scene
