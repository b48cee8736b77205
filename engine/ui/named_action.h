#pragma once
#include <string>
#include <string_view>

#include "engine/scene/component.h"

// The action that a template assigns to a widget: click="onBuyClick"
class named_action {
  public:
    void bind(binder& b, std::string_view in_attribute);
    // Calls it with the sender. An action that no component binds is logged as an error.
    void call(node& in_sender, action_call in_call = {}) const;

  private:
    std::string name_;
};
