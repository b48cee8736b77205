#pragma once
#include <string>

#include "game/app/scenes/scene_enum.h"

namespace ns_shop {
struct shop_data;
}

// The goods texts that depend on a scene or a shop row. The others are goods_mgr's.
namespace ns_goods::util_str {

std::string str_key(ns_scene::scene_enum::index in_scene);  // "Arena key"
std::string str_event_key(ns_scene::scene_enum::index in_scene);
std::string str_cost(const ns_shop::shop_data& in_row, bool in_is_add_name);

}  // namespace ns_goods::util_str
