#pragma once
#include "engine/base/event.h"
#include "game/core/manager.h"

namespace ns_quest {

// Completes the current guide quest, pays its reward and leads to its screen.
class quest_mgr : public manager<quest_mgr> {
  public:
    folded_event<> event_refresh;  // the current quest or its progress changed

    // Completes a goal whose target the player has already reached, or that asks for something of which
    // nothing is left; true if it did.
    bool check_complete_already();
    bool take_reward();  // shows the result; a failed grant leaves the quest complete
    bool move_to_current();
};

}  // namespace ns_quest
