#pragma once

namespace ns_scene_lobby::part {

// The pages of the lobby's menu.
struct part_enum {
    enum class type : int { NONE, WORKSHOP, SOLDIER, COLLECTION, SHOP };
};

}  // namespace ns_scene_lobby::part
