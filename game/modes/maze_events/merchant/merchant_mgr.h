#pragma once
#include "game/core/manager.h"

namespace ns_maze_obj::merchant {

// Makes the merchant's offers and sells them.
// to be built with game/modes/maze_events
class merchant_mgr : public manager<merchant_mgr> {
  public:
    bool show_select() { return false; }
};

}  // namespace ns_maze_obj::merchant
