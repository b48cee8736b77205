#pragma once
#include <string>

#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "game/core/numbers/BBNumber.h"

class label;

namespace ns_hero_ui {

// The player's team power, which counts up or down whenever it changes:  <use template="soldier/power"/>
// With is_ing_party_lineup="true" it follows the lineup being edited, and adds the difference to the saved
// one.
class obj_power_all : public component {
  public:
    static constexpr float DURATION_VALUE_TWEEN = 0.25f;  // real seconds

    void bind(binder& b) override;
    void listen() override;
    void became_active() override { refresh(); }
    void became_inactive() override { tween_value_.stop(); }

    void refresh();
    void set_value_tween(BBNumber in_power, std::string in_diff_text);  // held at the ends of an int

  private:
    void show_value(int in_value);
    void onClick();

    ref<label> txt_power_;
    bool is_ing_party_lineup_ = false;
    tween tween_value_;
    std::optional<int> value_current_display_;
    std::string diff_text_;
};

}  // namespace ns_hero_ui
