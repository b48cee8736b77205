#pragma once
#include "game/ui/popups/question_abstract.h"

namespace ns_popup {

// A question with one button that says what it does, and a cross that says no, as does the back key. It also
// takes the button's text and whether the back key closes it. See popup_mgr::show_common_confirm_popup.
class common_confirm_popup : public question_abstract {
  public:
    bool set_info(const args& in_args) override;
};

}  // namespace ns_popup
