#pragma once
#include "engine/base/event.h"
#include "game/core/manager.h"

namespace ns_mission::daily {

struct mission_daily_data;

// Pays daily missions and the steps of their total gauge, and leads to where a mission is done.
class mission_daily_mgr : public manager<mission_daily_mgr> {
  public:
    folded_event<std::string> event_refresh;  // a mission's id; empty after the daily reset
    folded_event<> event_refresh_total;       // a step was taken

    // These don't ask whether the daily tab is open: see mission_mgr::check_unlock.
    bool is_take_enable(const mission_daily_data& in_mission) const;
    bool is_take_enable_total(int in_step) const;
    bool is_take_enable_any() const;  // any mission or step

    // Each shows the result, or why there is none. A failed grant leaves the reward untaken.
    bool take_reward(const mission_daily_data& in_mission);
    bool take_reward_total(int in_step);
    bool take_reward_all();  // missions first, so that they count for the steps

    bool has_move_route(const mission_daily_data& in_mission) const;
    bool move(const mission_daily_data& in_mission);  // closes the mission popup
};

}  // namespace ns_mission::daily
