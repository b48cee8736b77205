#pragma once
#include <span>
#include <string>
#include <string_view>

#include "game/battle/scene_objects/backgrounds/bg_enum.h"

namespace ns_bg {

struct bg_data {
    bg_enum::index index;
    bg_enum::stage_type stage_type;
    std::string_view filename;  // inside the folder of its stage type
};

// The fixed table of background templates.
namespace bg_data_mgr {

std::span<const bg_data> items();
const bg_data* get_item(bg_enum::index in_index);  // null for NONE and unknown indices
std::string str_path(bg_enum::index in_index);     // under content/prefab/; empty without a row

}  // namespace bg_data_mgr
}  // namespace ns_bg
