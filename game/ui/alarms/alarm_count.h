#pragma once

#include "engine/scene/component.h"

class label;

namespace ns_alarm {

// The number on a badge, in its part `count`.
class alarm_count : public component {
  public:
    void bind(binder& b) override;
    bool set_count(int in_count);  // a negative count shows as 0

  private:
    ref<label> txt_count_;
};

}  // namespace ns_alarm
