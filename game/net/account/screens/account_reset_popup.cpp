/*
 * Supplies the word RESET and its help text to the shared confirmation, which hides the popup only
 * if the session's account_reset returns true.
 */
#include "engine/scene/component_kind.h"
#include "game/net/account/screens/account_confirm_popup.h"
#include "game/net/session/session.h"

namespace ns_account {

// Confirms resetting the account.
class account_reset_popup : public account_confirm_popup {
  public:
    account_reset_popup() : account_confirm_popup("RESET", "ACCOUNT_RESET_HELP") {}

  private:
    bool run() override { return ns_network::session::instance().account_reset(false); }
};

REGISTER_COMPONENT(ns_account::account_reset_popup);

}  // namespace ns_account
