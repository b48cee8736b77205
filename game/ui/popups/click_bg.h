#pragma once
#include "engine/scene/component.h"

// Lies behind open panels and tells everybody that somebody tapped beside them. They ask for it by
// event_click_bg_visible, each once to come and once to go; it is there while anybody wants it.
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
