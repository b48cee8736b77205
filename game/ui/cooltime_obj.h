#pragma once

#include "engine/scene/component.h"

class label;

// A remaining time in its part `text`. Its owner keeps the countdown and calls set_info once a second.
class cooltime_obj : public component {
  public:
    void bind(binder& b) override;
    bool set_info(int in_remain_sec);  // empty below one second
    bool set_text(std::string_view in_text);

  private:
    ref<label> txt_;
};
