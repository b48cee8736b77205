#pragma once
#include "game/core/manager.h"
#include "game/net/http/response.h"

namespace ns_shop {

// Asks the server which show type each shop presents now.
class shop_connect_mgr : public manager<shop_connect_mgr> {
  public:
    bool config_get();
    bool config_get_after_delay();

  private:
    void onConfigGetAns(const lib_network::response& in_response);
};

}  // namespace ns_shop
