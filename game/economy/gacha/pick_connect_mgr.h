#pragma once
#include "game/core/manager.h"

namespace lib_network {
class response;
}

namespace ns_pick {

// Asks the server for the draw odds and the pickup banners.
class pick_connect_mgr : public manager<pick_connect_mgr> {
  public:
    bool pick_prob_get();  // for pick_prob_mgr::request
    bool pickup_soldier_config_get(bool in_is_silent);
    bool pickup_soldier_config_get_after_delay();

    void onPickProbGetAns(const lib_network::response& in_response);
    void onPickupSoldierConfigGetAns(const lib_network::response& in_response);

  private:
    bool is_config_silent_ = true;  // a failure shows no notice
};

}  // namespace ns_pick
