/*
 * Packs a frame's nested masks into the shader's format and answers which world areas they cut.
 * begin_frame() restarts the numbering but leaves the old entries in place, so that add() can
 * compare each mask with the one that last had its number and tell whether it changed. Each entry
 * links outwards through around, which ends at -1, and interior() and leaves_whole() follow that
 * chain.
 */
#include "engine/render/frame/mask_list.h"

#include <algorithm>

#include "engine/render/mask.h"
#include "engine/render/packed_quad.h"
#include "engine/scene/node.h"

void mask_list::begin_frame() {
    count_ = 0;
    has_changed_ = false;
}

int mask_list::add(const mask& in_mask, int in_around) {
    const transform& place = in_mask.body().world();
    area own = in_mask.opening();
    rasterizer::packed_mask made{
        .into = transform{{1, 0}, {0, 1}, -own.center()} * place.inverse(),
        .half = own.size() / 2,
        .radius = std::clamp(in_mask.radius() - in_mask.inset(), 0.0f, std::min(own.width, own.height) / 2),
        .around = static_cast<float>(in_around),
        .scale = 1 / std::max(place.scale().y, 1e-9f),
    };
    area opening = place.bounds_of(own);
    if (in_around >= 0) {
        // A copy, since the nested add() may grow known_ and move its elements. In either case the
        // chain stays at most two masks long, as the box that replaces an outer chain has no mask
        // around it.
        const area around = at(in_around).opening;
        // The shader tests two masks. If there are more, one box stands for all around this one, without
        // their rounded corners and rotation.
        if (masks_[static_cast<size_t>(in_around)].around >= 0) {
            made.around = static_cast<float>(add({.into = {{1, 0}, {0, 1}, -around.center()},
                                                  .half = around.size() / 2,
                                                  .around = -1,
                                                  .scale = 1},
                                                 around));
        }
        opening = opening.common(around);
    }
    return add(made, opening);
}

int mask_list::add(const rasterizer::packed_mask& in_packed, const area& in_opening) {
    auto number = static_cast<size_t>(count_++);
    if (number == masks_.size()) masks_.emplace_back(), known_.emplace_back();
    bool is_new = !(masks_[number] == in_packed) || !(known_[number].opening == in_opening);
    masks_[number] = in_packed;
    known_[number] = {in_opening, is_new};
    has_changed_ |= is_new;
    return static_cast<int>(number);
}

area mask_list::interior(int in_index) const {
    area inside = opening(in_index);
    for (; in_index >= 0; in_index = static_cast<int>(masks_[in_index].around)) {
        const auto& mask = masks_[in_index];
        // With a rotation, bounds_of() would enclose more than the mask leaves visible.
        if (mask.into.x_axis.y != 0 || mask.into.y_axis.x != 0) return {};
        const area own =
            area::from_corners(-mask.half, mask.half).grown(-packed_quad::CORNER_BULGE * mask.radius);
        inside = inside.common(mask.into.inverse().bounds_of(own));
    }
    return inside;
}

bool mask_list::leaves_whole(int in_index, const area& in_world) const {
    for (; in_index >= 0; in_index = static_cast<int>(masks_[in_index].around)) {
        const auto& mask = masks_[in_index];
        const area bounds = mask.into.bounds_of(in_world);
        const vec2 reach{std::max(-bounds.x, bounds.right()), std::max(-bounds.y, bounds.top())};
        const vec2 margin = mask.half - reach;
        // The rounding matters only where both margins are below the radius. With half = 50 x 20
        // and a radius of 8, an area that reaches 48 x 10 has margins of 2 and 10, and stays
        // whole.
        if (std::min(margin.x, margin.y) < 0 || std::max(margin.x, margin.y) < mask.radius) return false;
    }
    return true;
}
