#pragma once
#include "game/core/manager.h"
#include "game/liveops/parade_enum.h"

namespace ns_parade {

// The stage reward track.
// to be built with game/liveops
class parade_mgr : public manager<parade_mgr> {
  public:
    bool do_buy(parade_enum::type, int /*in_index*/) { return false; }
};

}  // namespace ns_parade
