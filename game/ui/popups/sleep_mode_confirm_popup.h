#pragma once
#include "game/ui/popups/popup.h"

class label;

namespace ns_popup {

// Offers the screen saver for automatic play: now, or after a period without input.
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
