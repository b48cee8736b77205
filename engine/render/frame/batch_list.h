#pragma once
#include <cstdint>
#include <vector>

#include "engine/render/frame/pixel_box.h"
#include "engine/render/packed_quad.h"
#include "engine/render/rasterizer.h"

// Groups the quads of a frame into few draw calls. A quad may join an earlier batch if it overlaps nothing
// that is drawn after that one, so the like parts of cards that stand side by side are drawn together.
class batch_list {
  public:
    struct textures {  // 0 where no quad has an image
        uint32_t pictures = 0, glyphs = 0;
    };
    struct batch {  // one draw call
        rasterizer::variant variant;
        textures sampled;
        pixel_box bounds;
        int pixels = 0;
        size_t first = 0, count = 0;  // of quads()
    };

    void clear();
    void begin_region() { first_open_ = batches_.size(); }  // later quads join no batch before it
    // In drawing order. `in_alone` is the batch that the quad would be by itself.
    void add(const packed_quad& in_quad, const batch& in_alone);
    void finish();  // sorts the quads by batch

    const std::vector<batch>& batches() const { return batches_; }
    const std::vector<packed_quad>& quads() const { return sorted_; }

  private:
    struct added {
        packed_quad quad;
        size_t batch;
    };

    size_t cheapest_for(const batch& in_alone) const;

    std::vector<batch> batches_;
    std::vector<added> added_;
    std::vector<packed_quad> sorted_;
    size_t first_open_ = 0;
};
