#pragma once
#include "game/battle/flow/team_enum.h"

namespace ns_skin {

// The costumes that a team owns, and the one that its hero wears.
// to be built with game/meta/collections
class skin_info_mgr {
  public:
    static int get_select_skin_index(ns_team::team_enum::team_type) { return -1; }
};

}  // namespace ns_skin
