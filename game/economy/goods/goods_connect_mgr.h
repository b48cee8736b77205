#pragma once
#include "game/core/manager.h"

namespace lib_network {
class response;
}

namespace ns_goods {

// Asks the server for the DIA that it holds for the player.
class goods_connect_mgr : public manager<goods_connect_mgr> {
  public:
    bool goods_dia_get();

  private:
    void onGoodsDiaGetAns(const lib_network::response& in_response);
};

}  // namespace ns_goods
