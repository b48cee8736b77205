#pragma once
#include "game/core/manager.h"

namespace ns_unit::soldier {

// The player's soldiers.
// to be built with game/roster
class soldier_info_mgr_my : public manager<soldier_info_mgr_my> {
  public:
    void check_exception();          // mends what older versions saved
    void check_exception_default();  // nobody stands there without a soldier
};

}  // namespace ns_unit::soldier
