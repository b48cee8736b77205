#pragma once
#include "game/net/screens/session_popup.h"

namespace ns_network {

// Shown when the session has ended. Arguments: the reason, and whether to display it.
class disconnect_popup : public session_popup {
  public:
    void bind(binder& b) override;
    bool set_info(const args& in_args) override;

  private:
    ref<node> game_obj_btn_relogin_, game_obj_btn_exit_;
};

}  // namespace ns_network
