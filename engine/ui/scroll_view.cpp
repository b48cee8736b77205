#include "engine/ui/scroll_view.h"

#include <algorithm>
#include <cmath>

#include "engine/base/clocks.h"
#include "engine/render/canvas.h"
#include "engine/scene/binder.h"
#include "engine/ui/pointers.h"

REGISTER_COMPONENT(scroll_view);
REGISTER_ELEMENT("scroll", "rectangle mask scroll_view");

namespace {
constexpr float SCROLL_FRICTION = 2.5f;      // exponential decay of the speed per second
constexpr float SCROLL_WHEEL_STEP = 200;     // units a notch
constexpr float SCROLL_WHEEL_FRICTION = 18;  // a notch arrives within a fifth of a second
constexpr float SCROLL_SPRING = 16;          // overscroll springs back in a quarter of a second
constexpr float SCROLL_FLICK_SEC = 0.08f;    // it glides on at the finger's average speed in this last time
constexpr float SCROLL_SLOWEST = 8;          // units a second; below this it stops
constexpr float SCROLL_CAUGHT = 60;          // units left to glide; with more, a touch stops it and is no tap
}  // namespace

void scroll_view::bind(binder& b) {
    drawable::bind(b);
    b.value("horizontal", is_horizontal_);
    b.value("vertical", is_vertical_);
    b.value("max_height", max_height_);
    b.part("content", content_);
}

float scroll_view::preferred_height(float in_width) const {
    return content_ ? std::min(content_->preferred_height(in_width), max_height_) : 0;
}

rectangle* scroll_view::viewport() const {
    node* around = content_ ? content_->body().parent() : nullptr;
    return around ? around->rect() : nullptr;
}

// ---- content position

vec2 scroll_view::hidden() const {
    rectangle* view = viewport();
    if (!view) return {};
    auto rounded = [](float in_length) { return std::abs(in_length) < 0.001f ? 0 : in_length; };
    const vec2 room = content_->size() * content_->body().scale() - view->size();
    return {rounded(room.x), rounded(room.y)};
}

vec2 scroll_view::scrolled() const {
    rectangle* view = viewport();
    if (!view) return {};
    const node& moved = content_->body();
    area shown = view->local_area(), all = content_->local_area();
    vec2 corner = moved.position() + vec2{all.x, all.top()} * moved.scale();
    return {shown.x - corner.x, corner.y - shown.top()};
}

// The signed overscroll at that position. Content that fits has a single rest position, given by its pivot.
float scroll_view::beyond_end(axis in_axis, float in_scrolled) const {
    float room = hidden().*in_axis;
    vec2 pivot = content_->pivot();
    float first = room < 0 ? room * (in_axis == &vec2::x ? pivot.x : 1 - pivot.y) : 0;
    float last = room < 0 ? first : room;
    return in_scrolled < first ? in_scrolled - first : in_scrolled > last ? in_scrolled - last : 0;
}

bool scroll_view::scrolls(axis in_axis) const {
    return (in_axis == &vec2::x ? is_horizontal_ : is_vertical_) && hidden().*in_axis > 0;
}

void scroll_view::scroll_to(vec2 in_scrolled) {
    vec2 by = in_scrolled - scrolled();
    content_->body().set_position(content_->body().position() + vec2{-by.x, by.y});
}

vec2 scroll_view::position() const {
    vec2 room = hidden(), at = scrolled();
    return {room.x > 0 ? at.x / room.x : 0, room.y > 0 ? 1 - at.y / room.y : 1};
}

void scroll_view::set_position(vec2 in_position) {
    if (!viewport()) return;
    vec2 room = hidden(), at = scrolled();
    if (room.x > 0) at.x = in_position.x * room.x;
    if (room.y > 0) at.y = (1 - in_position.y) * room.y;
    scroll_to(at);
    notify_moved();
}

void scroll_view::notify_moved() {
    if (position() == reported_) return;
    reported_ = position();
    event_moved.raise(reported_);
    reported_ = position();
}

// ---- dragging

void scroll_view::potential_drag(const pointer& in_pointer) {
    if (velocity_.length() / friction_ > SCROLL_CAUGHT) pointers::drop_click(in_pointer.finger);
    stop();
}

bool scroll_view::begin_drag(const pointer& in_pointer) {
    if (is_dragged_ || !viewport()) return false;
    vec2 way = in_pointer.position - in_pointer.press;
    const float threshold = pointers::DRAG_BEGINS * canvas::pixels_per_unit();
    axis main = std::abs(way.x) > std::abs(way.y) ? &vec2::x : &vec2::y;
    axis other = main == &vec2::x ? &vec2::y : &vec2::x;
    if (!scrolls(main)) {
        // A tap that slips sideways is still one.
        if (!scrolls(other) || std::abs(way.*other) < threshold) return false;
        // A diagonal drag stays with this list, unless an enclosing one scrolls in that direction.
        for (node* each = body().parent(); each; each = each->parent()) {
            auto* around = each->get<scroll_view>();
            if (around && around->is_awake() && around->scrolls(main)) return false;
        }
    }
    is_dragged_ = true;
    friction_ = SCROLL_FRICTION;
    ++dragged_count_;
    steps_.clear();
    // The way beyond the tap threshold. When frames are long, it is most of a flick.
    pointer beyond = in_pointer;
    beyond.place_before += (in_pointer.place - in_pointer.place_before) * (threshold / way.length());
    drag(beyond);
    return true;
}

void scroll_view::drag(const pointer& in_pointer) {
    if (!is_dragged_ || !viewport()) return;
    const node& view = viewport()->body();
    vec2 by = view.to_local(in_pointer.place_before) - view.to_local(in_pointer.place);
    const vec2 before = scrolled();
    vec2 at = before;
    auto pull = [&](axis in_axis, float in_by) {
        if (!scrolls(in_axis)) return;
        // Overscroll resistance grows with the distance.
        float over = beyond_end(in_axis, at.*in_axis) / (viewport()->size().*in_axis);
        if (over * in_by > 0) in_by *= 0.5f * std::max(1 - 2 * std::abs(over), 0.0f);
        at.*in_axis += in_by;
    };
    pull(&vec2::x, by.x);
    pull(&vec2::y, -by.y);
    // A frame that stalled collected the way of a longer time.
    const float seconds = std::max(SCROLL_FLICK_SEC, clocks::real_frame_time());
    steps_.push_back({clocks::real_time(), (at - before) / seconds});
    scroll_to(at);
    notify_moved();
}

void scroll_view::end_drag(const pointer&) {
    if (!is_dragged_) return;
    --dragged_count_;
    is_dragged_ = false;
    velocity_ = {};
    for (const step& each : steps_) {
        if (clocks::real_time() - each.time < SCROLL_FLICK_SEC) velocity_ += each.speed;
    }
}

bool scroll_view::turn_wheel(float in_notches) {
    axis way = scrolls(&vec2::y) ? &vec2::y : &vec2::x;
    if (!viewport() || !scrolls(way)) return false;
    const float step = -in_notches * SCROLL_WHEEL_STEP;
    const float room = hidden().*way, at = scrolled().*way;
    if (step < 0 ? at <= 0 : at >= room) return false;
    // The speed that friction ends one step farther for each notch, or at the end of the list.
    const float target = std::clamp(at + velocity_.*way / friction_ + step, 0.0f, room);
    friction_ = SCROLL_WHEEL_FRICTION;
    velocity_.*way = (target - at) * friction_;
    return true;
}

void scroll_view::became_inactive() {
    end_drag({});
    stop();
}

// ---- inertia

void scroll_view::glide(axis in_axis, float in_seconds, float& inout_scrolled) {
    float& speed = velocity_.*in_axis;
    float over = beyond_end(in_axis, inout_scrolled);
    if (over != 0) {
        // A critically damped spring.
        float pull = speed + SCROLL_SPRING * over, fade = std::exp(-SCROLL_SPRING * in_seconds);
        float left = (over + pull * in_seconds) * fade;
        speed = (speed - SCROLL_SPRING * pull * in_seconds) * fade;
        if (std::abs(left) < 0.5f && std::abs(speed) < SCROLL_SLOWEST) left = speed = 0;
        inout_scrolled += left - over;
    } else if (speed != 0) {
        float fade = std::exp(-friction_ * in_seconds);
        inout_scrolled += speed * (1 - fade) / friction_;
        speed = std::abs(speed) < SCROLL_SLOWEST ? 0 : speed * fade;
    }
}

void scroll_view::late_update() {
    if (!viewport()) return;
    if (!is_dragged_) {
        const float seconds = clocks::real_frame_time();
        const vec2 at = scrolled();
        vec2 next = at;
        if (is_horizontal_) glide(&vec2::x, seconds, next.x);
        if (is_vertical_) glide(&vec2::y, seconds, next.y);
        if (next != at) scroll_to(next);
    }
    notify_moved();
}
