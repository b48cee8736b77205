#pragma once
#include "game/core/manager.h"
#include "game/liveops/event_season/event_routine_enum.h"
#include "game/net/http/response.h"

namespace ns_event_routine {

// The requests of the event seasons; each returns whether it was queued.
class event_routine_connect_mgr : public manager<event_routine_connect_mgr> {
  public:
    bool config_get(bool in_need_loading);
    void config_get_after_delay();
    bool reward_take();                                     // of one finished season
    bool reset_complete(event_routine_enum::type in_type);  // confirms that the client has seen a season end

    // Replaces all records by the response's next section.
    void routine_config_info_retrieve(const lib_network::response& in_response, int& inout_cursor);

  private:
    void onConfigGetAns(const lib_network::response& in_response);
    void onRewardTakeAns(const lib_network::response& in_response);
};

}  // namespace ns_event_routine
