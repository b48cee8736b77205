#pragma once
#include "game/ui/popups/dialog_abstract.h"

namespace ns_popup {

// A confirmation with one labelled button; the cross and the back key cancel. Extra arguments: the button's
// text, and whether the back key closes it. See popup_mgr::show_common_confirm_popup.
class common_confirm_popup : public dialog_abstract {
  public:
    bool set_info(const args& in_args) override;
};

}  // namespace ns_popup
