#pragma once
#include "game/core/manager.h"
#include "game/economy/pick_enum.h"

namespace ns_pick {

// Where the screens ask for draws, and who knows how far one is.
// to be built with game/economy
class pick_mgr : public manager<pick_mgr> {
  public:
    pick_enum::pick_state pick_state() const;
    bool set_current_pick_state(pick_enum::pick_state in_state);  // true when it changed
    bool is_pick_process_ing() const;
    bool is_pick_enable_state() const;  // nothing is being drawn or revealed
};

}  // namespace ns_pick
