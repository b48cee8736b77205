#pragma once
#include "game/ui/popups/dialog_abstract.h"

namespace ns_popup {

// A message with one button, which calls back however it is closed, or, with a callback for no, a yes/no
// question. See popup_mgr::show_common_popup.
class common_popup : public dialog_abstract {
  public:
    void bind(binder& b) override;
    bool set_info(const args& in_args) override;

  private:
    ref<node> btn_close_;
};

}  // namespace ns_popup
