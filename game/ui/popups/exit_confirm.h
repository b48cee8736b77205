#pragma once
#include "game/ui/popups/dialog_abstract.h"

namespace ns_popup {

// The quit confirmation, which pauses the game. See popup_mgr::show_exit_popup.
class exit_confirm : public dialog_abstract {
  public:
    bool set_info(const args& in_args) override;
    void became_inactive() override;

  private:
    bool is_pausing_ = false;
};

}  // namespace ns_popup
