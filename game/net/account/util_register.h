#pragma once
#include "engine/base/owner.h"

namespace lib_network {
class response;
}

namespace ns_network {

class session;

// Registers a newly created account with the game.
class util_register : public owner {
  public:
    explicit util_register(session& in_session) : session_(in_session) {}

    bool register_account();

  private:
    void onRegisterAns(const lib_network::response& in_response);

    session& session_;
};

}  // namespace ns_network
