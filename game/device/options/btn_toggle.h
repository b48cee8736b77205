#pragma once
#include "engine/scene/component.h"

class toggle;

namespace ns_option {

// The base of option switches. They follow the setting wherever it is changed.
//
//     <switch text="@OPTION_EFFECT" component="ns_option::btn_effect"/>
class btn_toggle : public component {
  public:
    void init() override { refresh(); }
    void listen() override;
    void became_active() override { refresh(); }

  protected:
    virtual bool is_on() const = 0;
    virtual void do_toggle() = 0;
    virtual event<>& event_refresh() const = 0;

    void refresh();
};

}  // namespace ns_option
