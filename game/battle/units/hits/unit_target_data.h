#pragma once
#include <optional>

#include "engine/base/area.h"
#include "engine/base/ref.h"

namespace ns_unit {

class unit;

// A target and where it stood when it was aimed at, so that a bullet can finish its flight whatever happens
// to the unit meanwhile.
struct unit_target_data {
    unit_target_data() = default;
    explicit unit_target_data(ns_unit::unit& in_unit);

    ref<ns_unit::unit> unit;
    std::optional<area> hit_rect;  // world coordinates; none for a unit without a scene object
    vec2 hurt_pos;                 // where hits land

    bool is_valid() const { return static_cast<bool>(unit); }
    area rect() const { return hit_rect.value_or(area{}); }
    vec2 center() const { return rect().center(); }
};

}  // namespace ns_unit
