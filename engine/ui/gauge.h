#pragma once
#include <string>
#include <string_view>

#include "engine/scene/component.h"
#include "engine/ui/bar_fill.h"

class label;

// A progress bar.
//
//     value="0.4"  seconds="0.3"       how long it takes to glide to another value
//
// Parts: "fill" is what grows, see bar_fill; "text" is a label and optional.
class gauge : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    void became_inactive() override { show(value_); }
    std::string readable_text() const override;

    float value() const { return value_; }  // the target value, 0 to 1
    void set_value(float in_value);         // at once
    void set_value(float in_part, float in_whole) { set_value(in_whole > 0 ? in_part / in_whole : 0); }
    void glide_to(float in_value);
    void set_text(std::string_view in_text);

  private:
    routine glide();
    void show(float in_value);

    float value_ = 0, shown_ = 0;
    float seconds_ = 0.3f;
    routine_handle gliding_;
    bar_fill fill_;
    ref<label> text_;
};

// Null-safe setters, which return false without a gauge.
bool set_value(const ref<gauge>& in_gauge, float in_value);
bool set_text(const ref<gauge>& in_gauge, std::string_view in_text);
