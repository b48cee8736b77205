/*
 * Keeps the target value apart from the shown one, so value() and readable_text() give the target
 * while a glide still moves the bar. Setting a value stops a running glide.
 */
#include "engine/ui/gauge.h"

#include "engine/base/clocks.h"
#include "engine/motion/ease.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"

REGISTER_COMPONENT(gauge);

void gauge::bind(binder& b) {
    b.value("value", value_);
    b.value("seconds", seconds_);
    b.part("fill", fill_.part);
    b.optional_part("text", text_);
}

void gauge::init() {
    fill_.init();
    set_value(value_);
}

std::string gauge::readable_text() const { return format_text("{}%", std::lround(value_ * 100)); }

void gauge::set_value(float in_value) {
    stop(gliding_);
    value_ = in_value > 0 ? std::min(in_value, 1.0f) : 0;  // NaN counts as 0
    show(value_);
}

void gauge::glide_to(float in_value) {
    // set_value overwrites shown_, so the start is saved here and shown again before the glide.
    float from = shown_;
    set_value(in_value);
    if (from == value_ || !is_awake()) return;
    show(from);
    gliding_ = start(glide());
}

routine gauge::glide() {
    float from = shown_;
    for (float passed = 0; passed < seconds_; passed += clocks::real_frame_time()) {
        // From 0.2 to 0.8, OUT_CUBIC gives 0.875 at half time, which shows 0.725.
        show(from + (value_ - from) * eased(ease::OUT_CUBIC, passed / seconds_));
        co_await next_frame();
    }
    // Lands exactly on the target, and at once if seconds_ is 0.
    show(value_);
}

void gauge::show(float in_value) {
    shown_ = in_value;
    fill_.show(in_value);
}

void gauge::set_text(std::string_view in_text) { ::set_text(text_, in_text); }

bool set_value(const ref<gauge>& in_gauge, float in_value) {
    if (in_gauge) in_gauge->set_value(in_value);
    return bool(in_gauge);
}

bool set_text(const ref<gauge>& in_gauge, std::string_view in_text) {
    if (in_gauge) in_gauge->set_text(in_text);
    return bool(in_gauge);
}
