#pragma once
#include "game/core/manager.h"

namespace ns_offline_mode {

// The requests of the idle rewards. Each returns whether it was queued.
class offline_mode_connect_mgr : public manager<offline_mode_connect_mgr> {
  public:
    // Requests the seconds since the last claim, and with in_need_take_reward claims them on the response.
    bool time_get(bool in_need_take_reward);
    bool is_claiming() const;  // such a claim waits for its response
    bool time_set();           // after a claim: the server restarts its count

  private:
    bool is_claim_ = false;  // what the request under way is for
};

}  // namespace ns_offline_mode
