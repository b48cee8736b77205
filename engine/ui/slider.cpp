/*
 * Turns clicks and drags into a value within a range, and places the handle and the fill to match.
 * A finger's world position becomes a fraction of the track, then a value that is rounded if need
 * be, clamped, stored and drawn. Only a value that differs from the last one is announced, to the
 * event first and then to the named action.
 */
#include "engine/ui/slider.h"

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"

REGISTER_COMPONENT(slider);

void slider::bind(binder& b) {
    b.value("min", min_);
    b.value("max", max_);
    b.value("value", value_);
    b.value("whole", is_whole_);
    change_.bind(b, "change");
    b.part("fill", fill_.part);
    b.part("handle", handle_);
}

void slider::init() {
    fill_.init();
    show_value(value_);
}

std::string slider::readable_text() const {
    return is_whole_ ? format_text("{}", std::llround(value_)) : format_text("{}", value_);
}

// ---- input

void slider::click(const pointer& in_finger) { set_ratio(ratio_at(in_finger.place)); }

bool slider::begin_drag(const pointer& in_finger) {
    vec2 moved = in_finger.position - in_finger.press;
    if (std::abs(moved.x) < std::abs(moved.y)) return false;
    const vec2 press = pointers::place_for(body(), in_finger.press);
    bool is_on_handle = handle_ && handle_->rect() && handle_->rect()->contains(press);
    // Keeps the handle from jumping when it is caught off its centre: with the value at 0.5 and
    // the press at 0.55, the grip is -0.05, which drag() adds to the finger's ratio.
    grip_ = is_on_handle ? ratio() - ratio_at(press) : 0;
    drag(in_finger);
    return true;
}

void slider::drag(const pointer& in_finger) { set_ratio(ratio_at(in_finger.place) + grip_); }

float slider::ratio_at(vec2 in_world) const {
    const node* track = handle_ ? handle_->parent() : &body();
    // A track without width gives the current ratio, which avoids a division by zero and leaves
    // the value alone.
    if (!track->rect() || track->rect()->size().x <= 0) return ratio();
    area around = track->rect()->local_area();
    return (track->to_local(in_world).x - around.x) / around.width;
}

// ---- the value

float slider::possible(float in_value) const {
    float value = is_whole_ ? std::round(in_value) : in_value;
    return std::max(min_, std::min(value, max_));
}

float slider::ratio() const { return max_ > min_ ? (value_ - min_) / (max_ - min_) : 0; }
void slider::set_ratio(float in_ratio) { set_value(min_ + in_ratio * (max_ - min_)); }

void slider::set_value(float in_value) {
    float before = value_;
    show_value(in_value);
    if (value_ == before) return;
    // A handler of the event may destroy the slider, so this is tested before its members are used
    // again.
    ref<slider> self = this;
    event_change.raise(value_);
    action_call call;
    call.number = value_;
    if (self) change_.call(body(), call);
}

void slider::show_value(float in_value) {
    value_ = possible(in_value);
    show();
}

void slider::set_range(float in_min, float in_max) {
    min_ = in_min;
    // A reversed range shrinks to its lower bound: 5 and 3 give 5 to 5, for which ratio() returns
    // 0.
    max_ = std::max(in_min, in_max);
    set_value(value_);
}

void slider::show() {
    fill_.show(ratio());
    rectangle* handle = handle_ ? handle_->rect() : nullptr;
    // Both anchors get the same x, so the handle follows one point of its parent's width; its
    // vertical anchors stay.
    if (handle) handle->set_anchors({ratio(), handle->anchor_min().y}, {ratio(), handle->anchor_max().y});
}

bool set_value(const ref<slider>& in_slider, float in_value) {
    if (in_slider) in_slider->set_value(in_value);
    return bool(in_slider);
}
