#pragma once
#include <cmath>
#include <vector>

#include "engine/base/alignment.h"
#include "engine/base/block_pool.h"
#include "engine/base/edges.h"
#include "engine/scene/measured.h"
#include "engine/ui/arranger.h"

class rectangle;

// The base of layouts, which position their node's children in order. Inactive children and those with
// `ignore_layout` are skipped. A disabled layout leaves its children alone.
class layout : public arranger, public measured {
  public:
    void bind(binder& b) override;
    void measure_changed() override;

    float preferred_width() const final;
    float preferred_height(float in_width) const final;

    const edges& padding() const { return padding_; }
    vec2 spacing() const { return spacing_; }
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

    // Cached measurements, valid until the contents change; lists measure their rows repeatedly.
    mutable float width_ = NAN;
    mutable float height_ = 0, height_at_ = NAN;
};
