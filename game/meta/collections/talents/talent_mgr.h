#pragma once
#include "game/core/manager.h"

namespace lib_util_buff {
class util_buff_abstract;
}

namespace ns_talent {

// Draws talent cards, which grant team-wide abilities.
// to be built with game/meta/collections
class talent_mgr : public manager<talent_mgr> {
  public:
    lib_util_buff::util_buff_abstract* util_global_buff() { return nullptr; }
};

}  // namespace ns_talent
