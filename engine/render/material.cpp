/*
 * Gives the numeric fields of a material a name each, so that clips and templates can read and
 * write them as text. Both set and get go through one lookup, which yields a pointer to the field
 * or null.
 */
#include "engine/render/material.h"

#include <algorithm>
#include <iterator>

const material material::NORMAL{};
const material material::GRAY{.gray = 1};

namespace {
// The order must match the fields array in material_field, because a name's index here selects the
// pointer there. "tint_a" is at index 8, as is &m.tint.a.
constexpr std::string_view MATERIAL_NAMES[] = {"gray",   "whiten", "glow",   "fade",   "shine",
                                               "tint_r", "tint_g", "tint_b", "tint_a", "rim_r",
                                               "rim_g",  "rim_b",  "rim_a"};

// The field of that name, in a const or mutable material.
auto* material_field(auto& in_material, std::string_view in_name) {
    auto& m = in_material;
    decltype(&m.gray) fields[] = {&m.gray,   &m.whiten, &m.glow,  &m.fade,  &m.shine, &m.tint.r, &m.tint.g,
                                  &m.tint.b, &m.tint.a, &m.rim.r, &m.rim.g, &m.rim.b, &m.rim.a};
    // For an unknown name, find returns the end, so the index equals the number of names and the
    // result is null. The test must come before fields is indexed.
    auto found = std::ranges::find(MATERIAL_NAMES, in_name) - std::begin(MATERIAL_NAMES);
    return found < std::ssize(MATERIAL_NAMES) ? fields[found] : nullptr;
}
}  // namespace

std::span<const std::string_view> material::names() { return MATERIAL_NAMES; }

bool material::set(std::string_view in_name, float in_value) {
    float* field = material_field(*this, in_name);
    // An unknown name leaves the material as it was.
    if (field) *field = in_value;
    return field;
}

bool material::get(std::string_view in_name, float& out) const {
    const float* field = material_field(*this, in_name);
    if (field) out = *field;
    return field;
}
