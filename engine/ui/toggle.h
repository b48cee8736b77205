#pragma once
#include <string>

#include "engine/base/event.h"
#include "engine/ui/named_action.h"

class button;

// An on/off control: a check box, switch or tab. It needs a `button` on the same node.
//
//     on="true"  change="onEffectsChange"     the action's number is 1 or 0
//
// Parts: "on", and optionally "off", are shown in turn. An optional "knob" slides from its template position
// (on) to the mirrored one (off).
class toggle : public component {
  public:
    event<bool> event_change;

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_inactive() override { show(); }
    std::string readable_text() const override { return is_on_ ? "on" : "off"; }

    bool is_on() const { return is_on_; }
    void set_on(bool in_is);
    void show_on(bool in_is);  // calls no action
    // Radio-button mode: a tap turns it on, never off.
    void set_one_of_several(bool in_is) { is_one_of_several_ = in_is; }

  private:
    void turn();
    void show();
    void place_knob(vec2 in_place);
    routine slide(vec2 in_from);

    bool is_on_ = false;
    bool is_one_of_several_ = false;
    named_action change_;
    ref<node> on_, off_, knob_;
    vec2 knob_place_;
    routine_handle sliding_;
};

// Null-safe; returns false without a toggle.
bool set_on(const ref<toggle>& in_toggle, bool in_is);
