#pragma once
#include <string>

#include "game/app/scenes/scene_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_shop {
struct shop_data;
}

// The goods texts that depend on a scene, a shop row or a cost. The others are goods_mgr's.
namespace ns_goods::util_str {

std::string str_key(ns_scene::scene_enum::index in_scene);  // "Arena key"
std::string str_event_key(ns_scene::scene_enum::index in_scene);
std::string str_cost(const ns_shop::shop_data& in_row, bool in_is_add_name);

// "2.95K" and "3K". All digits if asked for, or where a shortage wouldn't show: "2996" and "3000".
struct owned_and_needed {
    std::string owned, needed;
};
owned_and_needed str_owned_and_needed(BBNumber in_owned, BBNumber in_needed, bool in_is_exact = false);

}  // namespace ns_goods::util_str
