#pragma once
#include <cmath>
#include <vector>

#include "engine/base/alignment.h"
#include "engine/base/block_pool.h"
#include "engine/base/edges.h"
#include "engine/scene/measured.h"
#include "engine/ui/arranger.h"

class rectangle;

// Places the children of its node, in their order. Those that are hidden or marked `ignore_layout` don't
// count. While it is switched off they stay where they are, or go where somebody moves them.
class layout : public arranger, public measured {
  public:
    void bind(binder& b) override;
    void measure_changed() override;

    float preferred_width() const final;
    float preferred_height(float in_width) const final;

    const edges& padding() const { return padding_; }
    void set_padding(const edges& in_padding);
    vec2 spacing() const { return spacing_; }
    void set_spacing(vec2 in_spacing);
    alignment align() const { return align_; }
    void set_align(alignment in_align);

  protected:
    explicit layout(alignment in_align) : align_(in_align) {}

    virtual float measure_width() const = 0;
    virtual float measure_height(float in_width) const = 0;

    pooled_vector<rectangle*> counted() const;
    vec2 room() const;  // inside the padding
    // Measured from the upper left corner inside the padding, downwards.
    void place(rectangle& in_child, vec2 in_corner, vec2 in_size) const;

  private:
    edges padding_;
    vec2 spacing_;
    alignment align_;

    // What it answered last, as long as nothing inside changes: lists ask their rows again and again.
    mutable float width_ = NAN;
    mutable float height_ = 0, height_at_ = NAN;
};
