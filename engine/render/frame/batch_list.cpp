#include "engine/render/frame/batch_list.h"

#include <algorithm>

namespace {
constexpr int DRAW_CALL_PIXELS = 6000;  // what a draw call costs, in pixels of the cheapest variant
constexpr size_t MOST_BATCHES_SEARCHED = 48;

using variant = rasterizer::variant;

// Of a pixel, relative to the cheapest. Indexed by variant.
constexpr int COSTS[rasterizer::VARIANTS] = {1, 1, 2, 3, 2, 3, 3, 5, 7};
int cost(variant in_variant) { return COSTS[static_cast<size_t>(in_variant)]; }

// The cheapest that draws both.
variant covering(variant a, variant b) {
    if (a > b) std::swap(a, b);
    const bool is_covered = a == b || b >= variant::MIXED || b <= variant::SHAPE ||
                            (a == variant::OPAQUE_PICTURE && b == variant::PICTURE);
    return is_covered ? b : variant::MIXED;
}

bool can_share_draw_call(const batch_list::textures& a, const batch_list::textures& b) {
    auto agree = [](uint32_t in_one, uint32_t in_other) {
        return !in_one || !in_other || in_one == in_other;
    };
    return agree(a.pictures, b.pictures) && agree(a.glyphs, b.glyphs);
}

// What the pixels of two batches cost more in a variant that draws both.
int cost_of_joining(const batch_list::batch& a, const batch_list::batch& b) {
    const int both = cost(covering(a.variant, b.variant));
    return (both - cost(a.variant)) * a.pixels + (both - cost(b.variant)) * b.pixels;
}
}  // namespace

void batch_list::clear() {
    batches_.clear();
    added_.clear();
    first_open_ = 0;
}

// Returns the end if a new draw call is cheaper. Of equals it takes the earliest, which blocks the fewest
// quads.
size_t batch_list::cheapest_for(const batch& in_alone) const {
    size_t best = batches_.size();
    int least = DRAW_CALL_PIXELS;
    for (size_t i = batches_.size(); i > first_open_ && batches_.size() - i < MOST_BATCHES_SEARCHED;) {
        const batch& each = batches_[--i];
        if (can_share_draw_call(each.sampled, in_alone.sampled)) {
            if (const int cost = cost_of_joining(each, in_alone); cost <= least) best = i, least = cost;
        }
        if (!each.bounds.common(in_alone.bounds).is_empty()) break;
    }
    return best;
}

void batch_list::add(const packed_quad& in_quad, const batch& in_alone) {
    const size_t index = cheapest_for(in_alone);
    added_.push_back({in_quad, index});
    if (index == batches_.size()) batches_.push_back({in_alone.variant, {}, in_alone.bounds});
    batch& joined = batches_[index];
    joined.variant = covering(joined.variant, in_alone.variant);
    if (in_alone.sampled.pictures) joined.sampled.pictures = in_alone.sampled.pictures;
    if (in_alone.sampled.glyphs) joined.sampled.glyphs = in_alone.sampled.glyphs;
    joined.bounds = joined.bounds.joined(in_alone.bounds);
    joined.pixels += in_alone.pixels;
    ++joined.count;
}

void batch_list::finish() {
    size_t first = 0;
    for (auto& each : batches_) {
        each.first = first;
        first += std::exchange(each.count, 0);
    }
    sorted_.resize(added_.size());
    for (auto& [quad, index] : added_) sorted_[batches_[index].first + batches_[index].count++] = quad;
}
