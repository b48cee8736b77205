#pragma once
#include "game/net/session/session.h"
#include "game/ui/popups/popup.h"

namespace ns_network {

// A popup that sends requests and can be closed meanwhile. It takes the loading notice with it, which would
// otherwise stay until there is a connection.
class waiting_popup : public ns_popup::popup {
  protected:
    bool hide_internal() override {
        session::instance().hide_loading();
        return popup::hide_internal();
    }
};

}  // namespace ns_network
