/*
 * Lets the player choose a whole number between two limits with a slider and shows it as text.
 * Slider moves enter through onValueChanged, and code enters through set_info or reset_slider.
 * These paths meet in set_value_current, which clamps the value, moves the slider and raises
 * event_value_changed only on a real change.
 */
#include "game/economy/rewards/screens/amount_slider.h"

#include <cmath>
#include <limits>

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/slider.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"

REGISTER_COMPONENT(ns_item::amount_slider);

namespace ns_item {

void amount_slider::bind(binder& b) {
    b.part("slider", slider_);
    b.part("txt_value", txt_value_);
    b.value("show_value", is_show_value_);
    b.action("onMinClick", &amount_slider::onMinClick);
    b.action("onMaxClick", &amount_slider::onMaxClick);
    b.action("onMinusClick", &amount_slider::onMinusClick);
    b.action("onPlusClick", &amount_slider::onPlusClick);
}

void amount_slider::listen() {
    if (slider_) on(slider_->event_change, &amount_slider::onValueChanged);
}

bool amount_slider::set_info(int in_value_min, int in_value_max) {
    if (in_value_min < 0 || !reset_slider(in_value_min, in_value_max)) return false;
    set_value_current(in_value_max);
    return true;
}

bool amount_slider::reset_slider(int in_value_min, int in_value_max) {
    if (in_value_max < in_value_min || !slider_) return false;
    value_min_ = in_value_min;
    value_max_ = in_value_max;
    // Setting the range can make the slider report a change; the flag makes onValueChanged ignore
    // it.
    is_setting_range_ = true;
    slider_->set_range(static_cast<float>(value_min_), static_cast<float>(value_max_));
    is_setting_range_ = false;
    // Pulls the old value into the new range: 8 becomes 5 when the range is 1 to 5.
    set_value_current(value_current_);
    return true;
}

void amount_slider::set_value_current(int64_t in_value) {
    const int value = static_cast<int>(std::clamp<int64_t>(in_value, value_min_, value_max_));
    if (slider_) slider_->show_value(static_cast<float>(value));
    // Stores the new value and compares the old one in a single step, so a repeated value raises
    // no event.
    if (std::exchange(value_current_, value) == value) return;
    set_text_value();
    event_value_changed.raise(value);
}

void amount_slider::onValueChanged(float in_value) {
    if (is_setting_range_) return;
    // A float cannot hold every large amount, so the slider's end stands for the exact maximum.
    set_value_current(in_value >= slider_->max() ? value_max_ : static_cast<int64_t>(std::floor(in_value)));
}

void amount_slider::set_value_show_offset(float in_factor) {
    value_show_offset_ = in_factor;
    set_text_value();
}

void amount_slider::set_text_value() {
    using limits = std::numeric_limits<int>;
    // A factor of 1.5 shows 200 as 300; 0 or less shows the value unscaled. Only the text is
    // scaled, not value_current_.
    const double shown =
        value_show_offset_ > 0 ? std::nearbyint(double{value_show_offset_} * value_current_) : value_current_;
    // Clamped while still a double, because converting an out-of-range double to int is undefined.
    set_text(txt_value_, str_num(static_cast<int>(std::clamp<double>(shown, limits::min(), limits::max()))));
    set_visible_obj(txt_value_, is_show_value_);
}

}  // namespace ns_item
