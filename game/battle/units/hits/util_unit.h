#pragma once
#include <optional>
#include <span>

#include "engine/base/area.h"
#include "game/battle/units/unit_enum.h"

namespace ns_unit {
class unit;
namespace soldier {
struct soldier_data;
}
}  // namespace ns_unit

// Queries about units that targeting and the formulas share.
namespace ns_unit::util_unit {

// The target is another unit, stands in range, is no exception and can be hurt.
bool is_target_enable(const unit& in_unit, const unit& in_target, unit_enum::target_range in_range,
                      std::span<unit* const> in_exceptions = {});
bool is_target_range_proper(const unit& in_unit, unit_enum::target_range in_range);
std::optional<area> make_hit_rect(const unit& in_unit);  // world coordinates; none without a scene object
unit* get_target_unit_using_target_id(const unit& in_unit, int in_target_id);  // in the opposing team
const soldier::soldier_data* get_soldier_data(const unit& in_unit);            // null for other kinds

}  // namespace ns_unit::util_unit
