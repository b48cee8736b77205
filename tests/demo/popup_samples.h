#pragma once
#include "engine/scene/component.h"

namespace ns_popup {

// Opens the shared popups over a mock scene, for tests/play/ui/popups.play and for visual work. It uses long
// texts, so that what fits here fits in any language.
class popup_samples : public component {
  public:
    void bind(binder& b) override;
    void init() override;

  private:
    void onMessageClick();
    void onQuestionClick();
    void onConfirmClick();
    void onExitClick();
    void onSleepClick();
    void onLayersClick();
    void onHastyClick();
    void onNoticeClick();
    void onErrorClick();
    void onRewardClick();
    void onPrizeClick();
    void onToastClick();
    void onTooltipClick(const action_call& in_call);
    void onLoadingClick();

    routine change_mind();
};

}  // namespace ns_popup
