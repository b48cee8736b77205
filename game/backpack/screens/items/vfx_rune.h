#pragma once
#include <span>
#include "engine/scene/rows.h"

class picture;
struct sprite;

namespace ns_inventory {

// The glow of a rune or of an item that a rune strengthens, with a beam towards each linked item.
// Part: "img_glow". Rows: "beam", a rectangle whose pivot is on its left edge.
class vfx_rune : public component {
  public:
    void bind(binder& b) override;
    void init() override { refresh({}); }

    void set_sprite(const sprite* in_sprite);
    void refresh(std::span<const vec2> in_targets_world);  // hidden without targets

  private:
    ref<picture> img_glow_;
    row_maker template_beam_;
    std::vector<ref<node>> beam_list_;  // only grows
};

}  // namespace ns_inventory
