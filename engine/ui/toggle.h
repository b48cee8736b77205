#pragma once
#include <string>

#include "engine/base/event.h"
#include "engine/scene/component.h"

// On or off: a check box, a switch, a tab. It stands on one node with a `button`, whose clicks turn it.
//
//     on="true"  change="onEffectsChange"     the action's number is 1 or 0
//
// Parts, all optional: "on" and "off" are shown in turn; "knob" slides between its place, which is that of
// "on", and the same place on the other side.
class toggle : public component {
  public:
    event<bool> event_change;

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void update() override;
    std::string says() const override { return is_on_ ? "on" : "off"; }

    bool is_on() const { return is_on_; }
    void set_on(bool in_is);
    void show_on(bool in_is);  // tells nobody

  private:
    friend class tabs;
    void turn();
    void place_knob(float in_way);

    bool is_on_ = false;
    bool turns_off_ = true;  // a tap on one of several tabs never does
    std::string change_;
    ref<node> on_, off_, knob_;
    vec2 knob_place_;
    float knob_way_ = 0;  // 0 off, 1 on
};

// Does nothing where a template lacks it; then it is false.
bool set_on(const ref<toggle>& in_toggle, bool in_is);
