#pragma once
#include "game/ui/popups/popup.h"

class label;

namespace ns_popup {

// The dark screen of the sleep mode. The game goes on behind it, but isn't drawn. Any touch or key ends it.
class sleep_mode_popup : public popup {
  public:
    void bind(binder& b) override;
    bool set_info(const args&) override { return true; }
    void update() override;
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override;
    void destroyed() override;

  protected:
    void show_complete() override;
    bool hide_internal() override;

  private:
    ref<label> txt_state_;
};

}  // namespace ns_popup
