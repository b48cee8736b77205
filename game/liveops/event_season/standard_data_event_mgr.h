#pragma once
#include "game/core/manager.h"

namespace ns_event_routine {

// What a season gives for which place.
// to be built with game/liveops
class standard_data_event_mgr : public manager<standard_data_event_mgr> {
  public:
    void reset();
};

}  // namespace ns_event_routine
