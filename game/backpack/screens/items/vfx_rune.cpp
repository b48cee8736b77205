/*
 * Shows a glow and stretches one beam to each target position. Each refresh replaces the whole
 * state, and pooled beams without a target are switched off.
 */
#include "game/backpack/screens/items/vfx_rune.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "game/core/node_helpers.h"
#include "game/core/numbers/util_math.h"

REGISTER_COMPONENT(ns_inventory::vfx_rune);

namespace ns_inventory {

void vfx_rune::bind(binder& b) {
    b.part("img_glow", img_glow_);
    b.rows("beam", template_beam_);
}

void vfx_rune::set_sprite(const sprite* in_sprite) {
    if (img_glow_) img_glow_->set_sprite(in_sprite);
}

void vfx_rune::refresh(std::span<const vec2> in_targets_world) {
    set_visible_obj(img_glow_, !in_targets_world.empty());
    while (beam_list_.size() < in_targets_world.size()) beam_list_.emplace_back(template_beam_.make());
    for (size_t i = 0; i < beam_list_.size(); ++i) {
        node* beam = beam_list_[i].get();
        if (!beam) continue;
        // The zero vector stands for "no target", so a target right at the parent's origin hides
        // its beam too. One at (3, 4) gives a beam 5 long, turned that way.
        const vec2 way = i < in_targets_world.size() ? beam->parent()->to_local(in_targets_world[i]) : vec2{};
        beam->set_active(way.length() > 0);
        beam->set_angle(util_math::calc_angle({}, way, true));
        beam->rect()->set_width(way.length());
    }
}

}  // namespace ns_inventory
