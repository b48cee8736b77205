#pragma once
#include "game/device/options/option_abstract.h"

namespace ns_option {

// The options popup: settings, the account and links.
class option : public option_abstract {
  public:
    void bind(binder& b) override;
    bool set_info(const args& in_args) override;
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override;

  private:
    void onSaveClick();
    void onRestoreClick();
    void onAttendanceDailyClick();
    void onAdStampClick();
    void onPushClick();
    void onCouponClick();
    void onSnsClick() {}  // plays the click sound; there is no page yet
    void onIntroClick();

    ref<node> btn_intro_;
};

}  // namespace ns_option
