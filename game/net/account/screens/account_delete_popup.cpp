/*
 * Supplies the word DELETE and its help text to the shared confirmation, and passes on the
 * session's result, so that the popup stays open on false.
 */
#include "engine/scene/component_kind.h"
#include "game/net/account/screens/account_confirm_popup.h"
#include "game/net/session/session.h"

namespace ns_account {

// Confirms deleting the account.
class account_delete_popup : public account_confirm_popup {
  public:
    account_delete_popup() : account_confirm_popup("DELETE", "ACCOUNT_DELETE_HELP") {}

  private:
    bool run() override { return ns_network::session::instance().account_delete(); }
};

REGISTER_COMPONENT(ns_account::account_delete_popup);

}  // namespace ns_account
