#pragma once
#include "engine/base/vec.h"
#include "game/battle/units/unit_enum.h"

class node;

namespace ns_unit {

class unit_ui;

namespace util_unit_ui {

struct options {
    unit_enum::model_type model_type = unit_enum::model_type::NORMAL;
    bool is_touch_enable = true;
    int weapon_index = -1;
    int skin_index = -1;
    vec2 position;
    vec2 scale{1, 1};
    vec2 anchor_min{0.5f, 0.5f}, anchor_max{0.5f, 0.5f};
};

// Makes the screen figure of a soldier or the hero. Null for other units and for a missing row or template.
unit_ui* make_unit_ui(unit_enum::unit_type in_type, int in_index, node& in_parent,
                      const options& in_options = {});

}  // namespace util_unit_ui
}  // namespace ns_unit
