#pragma once
#include <string>

#include "game/core/manager.h"

namespace ns_skin {

// The hero's costumes.
// to be built with game/meta/collections
class skin_mgr : public manager<skin_mgr> {
  public:
    std::string get_filename(int /*in_skin_index*/) const { return {}; }  // empty: the hero's own model
};

}  // namespace ns_skin
