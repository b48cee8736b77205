/*
 * Reads a unit's world rectangle and hurt position once, at construction; without a scene object
 * both keep their defaults.
 */
#include "game/battle/units/hits/unit_target_data.h"

#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/units/unit.h"

namespace ns_unit {

unit_target_data::unit_target_data(ns_unit::unit& in_unit) : unit(&in_unit) {
    if (const auto* obj = in_unit.unit_obj()) {
        hit_rect = obj->rect_world();
        hurt_pos = obj->hurt_pos();
    }
}

}  // namespace ns_unit
