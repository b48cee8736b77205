#pragma once
#include "game/battle/abilities/cooltime/cooltime_item.h"
#include "game/commerce/ad_enum.h"
#include "game/core/containers/data_struct.h"
#include "game/core/manager.h"

namespace ns_ad {

// Counts each placement's cooltime down, so that its buttons and badges refresh when it ends. A scene change
// stops all countdowns, and the lobby restarts them from the saved end times.
class ad_cooltime_mgr : public manager<ad_cooltime_mgr> {
  public:
    bool start_timer(ad_enum::index in_index, int in_seconds);  // false for a placement without a countdown
    void reset();
    void refresh_all();

  private:
    data_struct<ad_enum::index, std::unique_ptr<ns_cooltime::cooltime_item>> items_;
};

}  // namespace ns_ad
