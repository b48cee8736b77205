#pragma once
#include "game/core/manager.h"

namespace lib_util_buff {
class util_buff_abstract;
}

namespace ns_jewel {

// The jewels that are socketed into the hero's equipment.
// to be built with game/meta/hero_gear
class jewel_mgr : public manager<jewel_mgr> {
  public:
    lib_util_buff::util_buff_abstract* util_global_buff() { return nullptr; }
};

}  // namespace ns_jewel
