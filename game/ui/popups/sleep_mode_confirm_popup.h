#pragma once
#include "game/ui/popups/popup.h"

class label;

namespace ns_popup {

// Offers to dim the screen while the game plays by itself: from now on, or from the next time nobody touches
// it.
class sleep_mode_confirm_popup : public popup {
  public:
    void bind(binder& b) override;
    bool set_info(const args& in_args) override;

  private:
    void onStartNowClick();
    void onConfirmClick();

    ref<label> txt_desc_;
};

}  // namespace ns_popup
