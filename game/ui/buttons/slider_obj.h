#pragma once
#include "engine/scene/component.h"

class slider;

// A slider with a mute button. A subclass stores the value:
//
//     <row component="ns_option::slider_bgm">
//         <button click="onMuteClick" ...><picture part="on" .../><picture part="off" .../></button>
//         <slider part="slider"/>
//     </row>
class slider_obj : public component {
  public:
    static constexpr float VALUE_DEFAULT = 0.5f;  // the value after unmuting

    void bind(binder& b) override;
    void init() override { refresh(); }
    void listen() override;

    void refresh();  // shows the value
    bool is_using() const { return current_value() > 0; }

    virtual float current_value() const = 0;
    virtual void set_current_value(float in_value) = 0;

  private:
    void onMuteClick();
    void refresh_btn();

    ref<slider> slider_;
    ref<node> on_, off_;
};
