#pragma once
#include "game/ui/popups/popup.h"

namespace ns_popup {

// A popup that a tap anywhere closes, but only after a delay, so that a tap meant for the screen below does
// not dismiss it unseen. Its part "close_msg", if it has one, appears when the delay is over.
class timed_close_popup : public popup {
  public:
    void bind(binder& b) override;
    void became_active() override { start(close_enable_after_delay()); }

  protected:
    explicit timed_close_popup(float in_delay_sec) : delay_sec_(in_delay_sec) {}

  private:
    routine close_enable_after_delay();
    void set_closable(bool in_is);

    float delay_sec_;
    ref<node> game_obj_close_msg_;
};

}  // namespace ns_popup
