#pragma once
#include <string>

#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "engine/ui/drag_target.h"
#include "engine/ui/press_target.h"

// A number set with the finger, from the left end of its rectangle to the right one.
//
//     min="1"  max="20"  value="5"  whole="true"  change="onAmountChange"      the action's number is the
//     value
//
// Parts, all optional: "fill" grows from the left edge of its parent, "handle" stands where the value is.
class slider : public component, public press_target, public drag_target {
  public:
    event<float> event_change;

    void bind(binder& b) override;
    void init() override;
    void became_inactive() override { is_held_ = false; }
    std::string says() const override;

    void click(const pointer& in_finger) override;
    bool begin_drag(const pointer& in_finger) override;  // upright moves are for the list around it
    void drag(const pointer& in_finger) override;
    void end_drag(const pointer&) override { is_held_ = false; }

    float value() const { return value_; }
    float ratio() const;  // 0 to 1
    float min() const { return min_; }
    float max() const { return max_; }
    bool is_held() const { return is_held_; }
    void set_value(float in_value);
    void show_value(float in_value);             // tells nobody
    void set_range(float in_min, float in_max);  // a value outside goes to the nearer end, and tells it

  private:
    bool take(float in_value);  // true when that changed something
    void tell();
    void show();
    float value_at(vec2 in_world) const;

    float min_ = 0, max_ = 1, value_ = 0;
    bool is_whole_ = false;
    bool is_held_ = false;
    float grip_ = 0;  // from the finger to the value, in values
    std::string change_;
    ref<node> fill_, handle_;
};

// Does nothing where a template lacks it; then it is false.
bool set_value(const ref<slider>& in_slider, float in_value);
