/*
 * Stores the constants in an array indexed by the enum value, with separate int, float and
 * BBNumber slots for each. A getter reads only its own slot, so a constant stored as an int reads
 * as -1 through get_value_float.
 */
#include "game/battle/abilities/formula/formula_mgr.h"

CREATE_MANAGER(ns_formula::formula_mgr)

namespace ns_formula {

formula_mgr::constant* formula_mgr::find(index in_index) {
    // As size_t a negative index becomes huge, so this one comparison refuses both ends of the
    // range.
    return static_cast<size_t>(in_index) < items_.size() ? &items_[static_cast<size_t>(in_index)] : nullptr;
}

formula_mgr::constant formula_mgr::get(index in_index) const {
    return static_cast<size_t>(in_index) < items_.size() ? items_[static_cast<size_t>(in_index)] : constant{};
}

bool formula_mgr::add_item_int(index in_index, int in_value) {
    // Written as >= 0 so that a float NaN is refused in the twin below as well.
    constant* item = in_value >= 0 ? find(in_index) : nullptr;
    if (item) item->as_int = in_value;
    return item;
}

bool formula_mgr::add_item_float(index in_index, float in_value) {
    constant* item = in_value >= 0 ? find(in_index) : nullptr;
    if (item) item->as_float = in_value;
    return item;
}

bool formula_mgr::add_item_infinity(index in_index, BBNumber in_value) {
    constant* item = in_value >= BBNumber::Zero ? find(in_index) : nullptr;
    if (item) item->as_infinity = in_value;
    return item;
}

int formula_mgr::get_value_int(index in_index) const { return get(in_index).as_int; }

float formula_mgr::get_value_float(index in_index) const { return get(in_index).as_float; }

BBNumber formula_mgr::get_value_infinity(index in_index) const { return get(in_index).as_infinity; }

std::optional<BBNumber> formula_mgr::get_obj(index in_index) const {
    const constant item = get(in_index);
    // The int slot wins over the float, and the float over the BBNumber. A stored 0 counts as
    // present.
    if (item.as_int >= 0) return BBNumber(item.as_int);
    if (item.as_float >= 0) return BBNumber(item.as_float);
    if (item.as_infinity >= BBNumber::Zero) return item.as_infinity;
    return std::nullopt;
}

}  // namespace ns_formula
