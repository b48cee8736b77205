#pragma once
#include "engine/scene/component.h"

// A background behind open panels that reports taps outside them. Panels request and release it through
// event_click_bg_visible; it is shown while any request is open.
//
//     <box component="touch_area button click_bg" anchor="fill" click="onClick"/>
class click_bg : public component {
  public:
    click_bg() { listen_while_inactive(); }
    void bind(binder& b) override;
    void init() override { reset(); }
    void listen() override;

  private:
    void onClick();
    void set_visible(bool in_is);
    void reset();

    int show_count_ = 0;
};
