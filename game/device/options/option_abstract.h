#pragma once
#include "game/ui/popups/popup.h"

class label;

namespace ns_option {

// What both option screens offer: the version, and the ways to languages, news, help and other players.
class option_abstract : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void init() override;

  private:
    void onLangSelectClick();
    void onNoticeClick();
    void onInquiryClick();
    void onCommunityClick();

    ref<label> txt_version_;
};

}  // namespace ns_option
