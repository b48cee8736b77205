#pragma once
#include "engine/scene/component.h"
#include "game/ui/alarm_enum.h"

namespace ns_alarm {

// The red dot on a button: something waits behind it. A subject derives its own and says what the dot shows,
// or writes a checker for alarm_using_checker. However often it is asked to refresh, it looks once, a tenth
// of a second later.
//
//     <alarm component="ns_ad::alarm_ad"/>      parts "normal" and "reward": what is shown for each
class alarm : public component {
  public:
    static constexpr float REFRESH_TIME_MAX = 0.1f;

    void bind(binder& b) override;
    void init() override { set_icon(alarm_enum::type::NONE); }
    void became_active() override { refresh(true); }

    // Forced, it waits anew. False while it sleeps, or looks soon anyway.
    bool refresh(bool in_is_force = false);
    void refresh_internal();  // at once

    virtual alarm_enum::type alarm_type() const = 0;

  private:
    routine look_soon();
    void set_icon(alarm_enum::type in_type);

    ref<node> normal_, reward_;
    running looking_;
};

}  // namespace ns_alarm
