#pragma once
#include "engine/base/owner.h"

namespace lib_network {
class response;
}

namespace ns_network {

class session;

// Checks whether the player has accepted the current terms of service.
class util_service_terms : public owner {
  public:
    explicit util_service_terms(session& in_session) : session_(in_session) {}

    bool version_get();  // a new player is asked at once
    bool version_set();

  private:
    void onGetAns(const lib_network::response& in_response);

    session& session_;
};

}  // namespace ns_network
