#pragma once
#include "game/battle/flow/team_enum.h"
#include "game/core/manager.h"

namespace ns_skin {

// The costumes that a team owns, and the one that its hero wears.
// to be built with game/meta/collections
class skin_info_mgr {
  public:
    static int get_select_skin_index(ns_team::team_enum::team_type) { return -1; }
};

class skin_info_mgr_my : public manager<skin_info_mgr_my>, public skin_info_mgr {
  public:
    bool add_item(int /*in_index*/, bool /*in_is_init*/) { return false; }
    bool is_exist(int /*in_index*/) const { return false; }
};

}  // namespace ns_skin
