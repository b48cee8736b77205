#pragma once
#include "engine/base/event.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/liveops/event_season/event_routine_info_mgr.h"

namespace ns_event_routine {

// The outcome of a finished season. The server has mailed its rewards.
struct event_routine_result_data {
    event_routine_enum::type type = event_routine_enum::type::NONE;
    int value = -1, rank = -1;
    ns_reward::reward_data_list reward_list;
};

// Event seasons: server-timed periods of a game mode. They are dormant, because nothing sends the first
// configuration request.
class event_routine_mgr : public manager<event_routine_mgr> {
  public:
    using type = event_routine_enum::type;

    event<type> event_refresh;  // NONE: the whole configuration
    // Once a second, with the remaining seconds.
    event<type, int> event_cooltime_refresh_start, event_cooltime_refresh_end, event_cooltime_refresh_shop;

    void init() override;
    void reset_all() { event_routine_info_mgr::instance().reset(); }
    void do_season_end(type) {}  // no routine keeps progress on the device
    bool show_season_result(const event_routine_result_data& in_result);

    // Empty where no countdown runs, or a routine has no title.
    std::string str_cooltime_season(type in_type, bool in_is_shop) const;
    std::string str_cooltime_shop(type in_type) const;
    std::string str_cooltime_pick(type in_type) const;
    std::string str_title(type in_type) const;
};

}  // namespace ns_event_routine
