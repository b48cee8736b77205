/*
 * Arranges children along one axis, which a member pointer to x or y selects, so that rows and
 * columns share their code. Widths are settled first, and then each child is asked for its height
 * at that width. measure_height() and arrange() both begin with slots_at(), so they start from the
 * same child sizes.
 */
#include "engine/ui/line_layout.h"

#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"

REGISTER_COMPONENT(row_layout);
REGISTER_COMPONENT(column_layout);
REGISTER_ELEMENT("row", "rectangle fitter row_layout");
REGISTER_ELEMENT("column", "rectangle fitter column_layout");

void line_layout::bind(binder& b) {
    layout::bind(b);
    b.value("stretch", stretch_);
}

void line_layout::set_stretch(stretching in_stretch) {
    stretch_ = in_stretch;
    body().notify_measure_changed();
}

float line_layout::gaps(size_t in_children) const {
    return in_children > 1 ? static_cast<float>(in_children - 1) * spacing().*along_ : 0;
}

pooled_vector<line_layout::slot> line_layout::slots() const {
    pooled_vector<slot> made;
    for (rectangle* each : counted()) {
        // An explicit share wins. Otherwise stretching along the main axis counts as a share of 1,
        // which divides the room equally.
        float share = each->share() > 0 ? each->share() : stretches(along_) ? 1 : 0;
        made.push_back({each, {each->preferred_width(), 0}, share});
    }
    return made;
}

// The length at which every child gets its preferred size while the shares keep their ratio.
float line_layout::length_for(const pooled_vector<slot>& in_slots) const {
    float length = gaps(in_slots.size()), shares = 0, longest_share = 0;
    for (auto& each : in_slots) {
        if (each.share > 0)
            longest_share = std::max(longest_share, each.size.*along_ / each.share);
        else
            length += each.size.*along_;
        shares += each.share;
    }
    // Shares 1 and 2 with preferred lengths 30 and 40 need max(30 / 1, 40 / 2) = 30 per share, so
    // 90 in all.
    return length + longest_share * shares;
}

void line_layout::share_out(pooled_vector<slot>& inout_slots, float in_room) const {
    float left = in_room - gaps(inout_slots.size()), shares = 0;
    for (auto& each : inout_slots) {
        if (each.share <= 0) left -= each.size.*along_;
        shares += each.share;
    }
    for (auto& each : inout_slots) {
        // With 100 left, shares 1 and 3 get 25 and 75. If the others already overflow, they get 0
        // instead of a negative length.
        if (each.share > 0) each.size.*along_ = std::max(left, 0.0f) * each.share / shares;
    }
}

// The children's sizes for this inner width.
pooled_vector<line_layout::slot> line_layout::slots_at(float in_width) const {
    auto made = slots();
    if (is_row()) {
        float over = gaps(made.size()) - in_width, yielding = 0;
        for (auto& each : made) {
            if (each.share > 0) continue;
            over += each.size.x;
            if (!each.which->has_own_width()) yielding += each.size.x;
        }
        for (auto& each : made) {
            // Two children of 60 and 40 that are 20 over shrink by the same fifth, to 48 and 32.
            // Shares are scaled too, but share_out() overwrites them.
            if (over > 0 && !each.which->has_own_width()) each.size.x *= std::max(1 - over / yielding, 0.0f);
        }
        share_out(made, in_width);
    } else {
        for (auto& each : made) {
            if (stretches(&vec2::x))
                each.size.x = in_width;
            else if (!each.which->has_own_width())
                each.size.x = std::min(each.size.x, in_width);
        }
    }
    for (auto& each : made) each.size.y = each.which->preferred_height(each.size.x);
    return made;
}

float line_layout::measure_width() const {
    auto made = slots();
    float width = is_row() ? length_for(made) : 0;
    for (auto& each : made) width = std::max(width, each.size.x);
    return width + padding().horizontal();
}

float line_layout::measure_height(float in_width) const {
    auto made = slots_at(in_width - padding().horizontal());
    float height = is_row() ? 0 : length_for(made);
    for (auto& each : made) height = std::max(height, each.size.y);
    return height + padding().vertical();
}

void line_layout::arrange() {
    vec2 inside = room();
    auto made = slots_at(inside.x);
    // A column's heights can be shared out only here, where its real height is known; slots_at()
    // has already done so for a row's widths.
    if (!is_row()) share_out(made, inside.y);
    float used = gaps(made.size());
    for (auto& each : made) {
        if (is_row() && stretches(&vec2::y)) each.size.y = inside.y;
        used += each.size.*along_;
    }

    vec2 before = space_before(align());
    // With 200 inside, 120 used and a factor of 0.5, the line begins at 40.
    float at = (inside.*along_ - used) * before.*along_;
    for (auto& each : made) {
        vec2 corner = (inside - each.size) * before;
        corner.*along_ = at;
        at += each.size.*along_ + spacing().*along_;
        place(*each.which, corner, each.size);
    }
}
