#pragma once
#include <string>

#include "game/core/manager.h"

struct sprite;

namespace ns_skin {

// The hero's costumes.
// to be built with game/meta/collections
class skin_mgr : public manager<skin_mgr> {
  public:
    std::string str_name(int /*in_skin_index*/) const { return {}; }
    const sprite* get_pic_icon(int /*in_skin_index*/) const { return nullptr; }
    bool show_overview(int /*in_skin_index*/) { return false; }
    std::string get_filename(int /*in_skin_index*/) const { return {}; }  // empty: the hero's own model
};

}  // namespace ns_skin
