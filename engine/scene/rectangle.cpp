/*
 * Derives a node's rectangle from its parent's. The size is the stretch between the anchors plus
 * size_delta_, and the position is the anchor point plus anchored_position_. Setters change these
 * inputs and call follow_parent(), which places the node and passes a changed size on to its
 * components and child rectangles; some also tell the parent node, for its layout. The explicit
 * size is kept apart in own_size_, so what a layout sets through lay() or fit() doesn't alter the
 * preferred size.
 */
#include "engine/scene/rectangle.h"

#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/scene/measured.h"
#include "engine/scene/node.h"

REGISTER_COMPONENT(rectangle);
REGISTER_ELEMENT("box", "rectangle");

namespace {
struct named_anchor {
    std::string_view name;
    vec2 min, max, pivot;
};
// Anchors are fractions of the parent's rectangle. An axis with equal min and max is anchored to a
// point; one with different values is stretched.
constexpr named_anchor NAMED_ANCHORS[] = {
    {"center", {.5f, .5f}, {.5f, .5f}, {.5f, .5f}}, {"fill", {0, 0}, {1, 1}, {.5f, .5f}},
    {"top", {.5f, 1}, {.5f, 1}, {.5f, 1}},          {"bottom", {.5f, 0}, {.5f, 0}, {.5f, 0}},
    {"left", {0, .5f}, {0, .5f}, {0, .5f}},         {"right", {1, .5f}, {1, .5f}, {1, .5f}},
    {"top_left", {0, 1}, {0, 1}, {0, 1}},           {"top_right", {1, 1}, {1, 1}, {1, 1}},
    {"bottom_left", {0, 0}, {0, 0}, {0, 0}},        {"bottom_right", {1, 0}, {1, 0}, {1, 0}},
    {"top_edge", {0, 1}, {1, 1}, {.5f, 1}},         {"bottom_edge", {0, 0}, {1, 0}, {.5f, 0}},
    {"left_edge", {0, 0}, {0, 1}, {0, .5f}},        {"right_edge", {1, 0}, {1, 1}, {1, .5f}},
};
}  // namespace

void rectangle::bind(binder& b) {
    std::string anchor;
    if (b.value("anchor", anchor)) {
        const auto* found = std::ranges::find(NAMED_ANCHORS, anchor, &named_anchor::name);
        if (found != std::end(NAMED_ANCHORS))
            anchor_min_ = found->min, anchor_max_ = found->max, pivot_ = found->pivot;
        else
            b.unreadable("anchor", "is not an anchor");
    }
    // Read after the named anchor, so that a template can override parts of it, such as the pivot.
    b.value("anchor_min", anchor_min_);
    b.value("anchor_max", anchor_max_);
    b.value("pivot", pivot_);
    b.value("at", anchored_position_);
    // A stretched axis takes the parent's length, less any margin.
    vec2 stretched{anchor_min_.x != anchor_max_.x ? 1.0f : 0.0f,
                   anchor_min_.y != anchor_max_.y ? 1.0f : 0.0f};
    // Drops the default length of 100 on a stretched axis, so that "fill" alone matches the parent
    // exactly.
    size_delta_ = size_delta_ * (vec2{1, 1} - stretched);
    vec2 size = size_delta_;
    bool has_size = b.value("size", size);
    // A size is ignored on a stretched axis: with "top_edge", size="620 50" gives a delta of {0,
    // 50}. A width or height read below goes into the delta as it is.
    if (has_size) size_delta_ = size * (vec2{1, 1} - stretched);
    bool has_width = b.value("width", size_delta_.x) || has_size;
    bool has_height = b.value("height", size_delta_.y) || has_size;
    if (has_width && stretched.x == 0) own_size_.x = size_delta_.x;
    if (has_height && stretched.y == 0) own_size_.y = size_delta_.y;
    b.value("share", share_);
    b.value("ignore_layout", ignores_layout_);
    edges margin;
    if (b.value("margin", margin)) {
        // With "fill", a parent 400 wide and margins of 10 left and 30 right, size_delta_.x
        // becomes -40, so the width is 360. With the pivot at 0.5 the position is 10 * 0.5 - 30 *
        // 0.5 = -10.
        vec2 low{margin.left, margin.bottom}, high{-margin.right, -margin.top};
        size_delta_ += (high - low) * stretched;
        anchored_position_ += (low * (vec2{1, 1} - pivot_) + high * pivot_) * stretched;
    }
    // No resized() for the initial size: the other components aren't initialised yet.
    size_ = stretch() + size_delta_;
    body().place_by_rect(anchor_point() + anchored_position_);
}

// The pivot is the origin: a size of {100, 40} with the pivot in the middle gives {-50, -20, 100,
// 40}.
area rectangle::local_area() const { return {-pivot_.x * size_.x, -pivot_.y * size_.y, size_.x, size_.y}; }

std::array<vec2, 4> rectangle::world_corners() const {
    area own = local_area();
    const transform& world = body().world();
    return {world(own.low()), world({own.x, own.top()}), world(own.high()), world({own.right(), own.y})};
}

vec2 rectangle::world_center() const { return body().to_world(local_area().center()); }

bool rectangle::contains(vec2 in_world) const {
    // A world transform with determinant 0, as from a zero scale, can't be inverted, so such a
    // rectangle contains nothing.
    return body().world().determinant() != 0 && local_area().contains(body().to_local(in_world));
}

void rectangle::set_anchors(vec2 in_min, vec2 in_max) {
    anchor_min_ = in_min;
    anchor_max_ = in_max;
    follow_parent();
    notify_parent();
}

void rectangle::set_pivot(vec2 in_pivot) {
    if (in_pivot == pivot_) return;
    pivot_ = in_pivot;
    body().mark_moved();
    follow_parent();
    // Children are anchored to local_area(), which shifts with the pivot. follow_parent() returns
    // early when the size is unchanged and wouldn't reach them.
    for (node* each : body().children()) {
        if (each->rect()) each->rect()->follow_parent();
    }
}

void rectangle::set_anchored_position(vec2 in_position) {
    if (in_position == anchored_position_) return;
    anchored_position_ = in_position;
    follow_parent();
}

void rectangle::change_size(vec2 in_delta, vec2 in_own_size) {
    if (in_delta == size_delta_ && in_own_size == own_size_) return;
    size_delta_ = in_delta;
    own_size_ = in_own_size;
    follow_parent();
    notify_parent();
}

// In a parent 400 wide with anchors from 0 to 1, a width of 300 is stored as a delta of -100.
void rectangle::set_size(vec2 in_size) { change_size(in_size - stretch(), in_size); }

void rectangle::set_width(float in_width) {
    change_size({in_width - stretch().x, size_delta_.y}, {in_width, own_size_.y});
}

void rectangle::set_height(float in_height) {
    change_size({size_delta_.x, in_height - stretch().y}, {own_size_.x, in_height});
}

void rectangle::set_offsets(vec2 in_min, vec2 in_max) {
    // The inverse of offset_min() and offset_max(). Offsets of 10 and -10 with the pivot at 0.5
    // give a delta of -20 and a position of 10 - 20 * 0.5 = 0.
    size_delta_ = in_max - in_min;
    anchored_position_ = in_min + size_delta_ * pivot_;
    follow_parent();
    notify_parent();
}

// ---- in layouts

float rectangle::preferred_width() const {
    if (has_own_width()) return own_size_.x;
    float widest = 0;
    for (component* each : body().components()) {
        // The largest component counts, not the sum.
        if (auto* shows = dynamic_cast<measured*>(each)) widest = std::max(widest, shows->preferred_width());
    }
    return widest;
}

float rectangle::preferred_height(float in_width) const {
    if (has_own_height()) return own_size_.y;
    float highest = 0;
    for (component* each : body().components()) {
        if (auto* shows = dynamic_cast<measured*>(each))
            highest = std::max(highest, shows->preferred_height(in_width));
    }
    return highest;
}

void rectangle::set_ignore_layout(bool in_does) {
    ignores_layout_ = in_does;
    notify_parent();
}

void rectangle::lay(vec2 in_corner, vec2 in_size) {
    anchor_min_ = anchor_max_ = {0, 1};
    size_delta_ = in_size;
    // For the corner {10, -20}, the size {100, 40} and a central pivot this is {60, -40}. The
    // parent isn't notified, so a layout placing its children doesn't hear of its own changes.
    anchored_position_ = in_corner + in_size * (pivot_ - vec2{0, 1});
    follow_parent();
}

void rectangle::fit(vec2 in_size) { change_size(in_size - stretch(), own_size_); }

void rectangle::notify_parent() const {
    if (body().parent()) body().parent()->notify_measure_changed();
}

vec2 rectangle::stretch() const {
    const node* parent = body().parent();
    // Without a parent rectangle there is no stretch, and size_delta_ alone is the size.
    return parent && parent->rect() ? parent->rect()->size() * (anchor_max_ - anchor_min_) : vec2{};
}

vec2 rectangle::anchor_point() const {
    const node* parent = body().parent();
    if (!parent || !parent->rect()) return {};
    area around = parent->rect()->local_area();
    // Lies between the anchors at the pivot's fraction, so on a stretched axis it moves with the
    // pivot.
    return around.low() + around.size() * (anchor_min_ + (anchor_max_ - anchor_min_) * pivot_);
}

void rectangle::follow_parent() {
    vec2 size = stretch() + size_delta_;
    body().place_by_rect(anchor_point() + anchored_position_);
    // Children are placed relative to this node, so a mere move needs no work on them.
    if (size == size_) return;
    size_ = size;
    body().mark_moved();
    // size_ is already updated, so a nested call with the same result ends early. Indexes are used
    // because resized() may change the lists.
    for (size_t i = 0; i < body().components().size(); ++i) body().components()[i]->resized();
    for (size_t i = 0; i < body().children().size(); ++i) {
        if (auto* below = body().children()[i]->rect()) below->follow_parent();
    }
}

// The reverse of the placement in follow_parent(), so that the next call there keeps the position
// set directly.
void rectangle::follow_node() { anchored_position_ = body().position() - anchor_point(); }
