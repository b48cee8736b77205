#pragma once
#include "engine/scene/component.h"

namespace ns_popup {

// Opens what all screens share over a scene that looks like the game, for tests/play/popups.play and whoever
// works on its looks. Its words are long ones: what holds them holds those of any language.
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
