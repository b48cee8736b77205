/*
 * Turns a tap on the node's button, or a call from code, into a new state, a sliding knob and a
 * notification. Both show_on and set_on go through show, which ends a running slide and puts the
 * parts and the knob in their final places; set_on then slides the knob there from where it was.
 */
#include "engine/ui/toggle.h"

#include "engine/base/clocks.h"
#include "engine/motion/ease.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/button.h"

REGISTER_COMPONENT(toggle);

namespace {
constexpr float KNOB_SECONDS = 0.15f;
}

void toggle::bind(binder& b) {
    b.value("on", is_on_);
    change_.bind(b, "change");
    b.part("on", on_);
    b.optional_part("off", off_);
    b.optional_part("knob", knob_);
}

void toggle::init() {
    // The template place is that of "on": a knob at x 20 rests at -20 when off, with the same y.
    if (knob_ && knob_->rect()) knob_place_ = knob_->rect()->anchored_position();
    show();
}

void toggle::listen() {
    if (auto* tapped = body().get<button>()) on(tapped->event_click, &toggle::turn);
}

void toggle::turn() {
    if (!is_on_ || !is_one_of_several_) set_on(!is_on_);
}

void toggle::set_on(bool in_is) {
    if (in_is == is_on_) return;
    // Read before show_on, which already moves the knob to its new end.
    vec2 from = knob_ && knob_->rect() ? knob_->rect()->anchored_position() : vec2{};
    show_on(in_is);
    sliding_ = start(slide(from));
    // A listener may destroy the toggle, so self is tested before the members are used again.
    ref<toggle> self = this;
    event_change.raise(in_is);
    action_call call;
    call.number = in_is ? 1 : 0;
    if (self) change_.call(body(), call);
}

void toggle::show_on(bool in_is) {
    is_on_ = in_is;
    show();
}

void toggle::show() {
    stop(sliding_);
    if (on_) on_->set_active(is_on_);
    if (off_) off_->set_active(!is_on_);
    place_knob(is_on_ ? knob_place_ : vec2{-knob_place_.x, knob_place_.y});
}

void toggle::place_knob(vec2 in_place) {
    if (knob_ && knob_->rect()) knob_->rect()->set_anchored_position(in_place);
}

routine toggle::slide(vec2 in_from) {
    vec2 to{is_on_ ? knob_place_.x : -knob_place_.x, knob_place_.y};
    for (float passed = 0; passed < KNOB_SECONDS; passed += clocks::real_frame_time()) {
        place_knob(in_from + (to - in_from) * eased(ease::OUT_CUBIC, passed / KNOB_SECONDS));
        co_await next_frame();
    }
    place_knob(to);
}

bool set_on(const ref<toggle>& in_toggle, bool in_is) {
    if (in_toggle) in_toggle->set_on(in_is);
    return bool(in_toggle);
}
