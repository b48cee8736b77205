#pragma once
#include "engine/scene/component.h"
#include "engine/ui/named_action.h"

// Binds a key to a template action: <with component="input_key_board" key="a" when="released" act="onNext"/>
class input_key_board : public component {
  public:
    enum class press_type : int { HELD, PRESSED, RELEASED };

    void bind(binder& b) override;
    void update() override;

  private:
    std::string key_;
    press_type when_ = press_type::PRESSED;
    named_action act_;
};
