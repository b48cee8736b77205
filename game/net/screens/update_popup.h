#pragma once
#include "game/net/screens/session_popup.h"

namespace ns_network {

// Demands an update. Arguments: the server's version, and whether the player's data is newer than the game.
class update_popup : public session_popup {
  public:
    void bind(binder& b) override;
    bool set_info(const args& in_args) override;

  private:
    void onUpdateClick();
    void leave() override;
};

}  // namespace ns_network
