#pragma once
#include <string>
#include <string_view>

#include "engine/scene/component.h"

// What a template says that a widget does:  click="onBuyClick"
class named_action {
  public:
    void bind(binder& b, std::string_view in_attribute);
    // The sender is told along. A name that nobody here or above offers stands in the log.
    void call(node& in_sender, action_call in_call = {}) const;

  private:
    std::string name_;
};
