#pragma once
#include <string>

#include "engine/base/event.h"
#include "engine/ui/bar_fill.h"
#include "engine/ui/drag_target.h"
#include "engine/ui/named_action.h"
#include "engine/ui/press_target.h"

// A horizontal slider.
//
//     min="1"  max="20"  value="5"  whole="true"  change="onAmountChange"    the action's number is the value
//
// Parts, all optional: "handle" is placed at the value, between the left and the right edge of its parent.
// "fill" is the bar up to there: see bar_fill.
class slider : public component, public press_target, public drag_target {
  public:
    event<float> event_change;

    void bind(binder& b) override;
    void init() override;
    std::string readable_text() const override;

    void click(const pointer& in_finger) override;
    bool begin_drag(const pointer& in_finger) override;  // vertical drags go to the enclosing list
    void drag(const pointer& in_finger) override;

    float value() const { return value_; }
    float min() const { return min_; }
    float max() const { return max_; }
    float ratio() const;  // 0 to 1
    void set_value(float in_value);
    void show_value(float in_value);             // calls no action
    void set_range(float in_min, float in_max);  // clamps the value, and raises the change

  private:
    float possible(float in_value) const;
    float ratio_at(vec2 in_world) const;
    void set_ratio(float in_ratio);
    void show();

    float min_ = 0, max_ = 1, value_ = 0;
    bool is_whole_ = false;
    float grip_ = 0;  // offset from the finger to the handle's centre, as a fraction of the range
    named_action change_;
    bar_fill fill_;
    ref<node> handle_;
};

// Null-safe; returns false without a slider.
bool set_value(const ref<slider>& in_slider, float in_value);
