#pragma once
#include "engine/base/event.h"
#include "engine/scene/component.h"

class label;
class slider;

namespace ns_item {

// Lets the player choose a whole amount with a slider and four buttons:  <use
// template="reward/amount_slider"/> The amount is kept as an integer; the slider's float only shows it.
class amount_slider : public component {
  public:
    event<int> event_value_changed;

    void bind(binder& b) override;
    void init() override { set_text_value(); }
    void listen() override;

    // These choose the maximum. False for an empty or negative range.
    bool set_info(int in_value_max) { return set_info(1, in_value_max); }
    bool set_info(int in_value_min, int in_value_max);
    bool reset_slider(int in_value_min, int in_value_max);  // keeps the amount, within the new range

    int value_current() const { return value_current_; }
    void set_value_current(int64_t in_value);  // clamped
    int value_min() const { return value_min_; }
    int value_max() const { return value_max_; }

    // The text shows the amount times this; 0: the amount itself.
    void set_value_show_offset(float in_factor);

  private:
    void onValueChanged(float in_value);
    void onMinClick() { set_value_current(value_min_); }
    void onMaxClick() { set_value_current(value_max_); }
    void onMinusClick() { set_value_current(int64_t{value_current_} - 1); }
    void onPlusClick() { set_value_current(int64_t{value_current_} + 1); }
    void set_text_value();

    ref<slider> slider_;
    ref<label> txt_value_;
    int value_current_ = 0, value_min_ = 0, value_max_ = 0;
    float value_show_offset_ = 0;
    bool is_show_value_ = true;
    bool is_setting_range_ = false;
};

}  // namespace ns_item
