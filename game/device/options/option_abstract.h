#pragma once
#include "game/ui/popups/popup.h"

class label;

namespace ns_option {

// What both option popups share: the version, and the links to languages, notices, support and community.
class option_abstract : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;

  private:
    void show_version();
    void onLangSelectClick();
    void onNoticeClick();
    void onInquiryClick();
    void onCommunityClick();

    ref<label> txt_version_;
};

}  // namespace ns_option
