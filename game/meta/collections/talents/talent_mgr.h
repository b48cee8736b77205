#pragma once
#include "engine/base/event.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/manager.h"

namespace lib_util_buff {
class util_buff_abstract;
}

namespace ns_talent {

// Draws talent cards, which grant team-wide abilities.
// to be built with game/meta/collections
class talent_mgr : public manager<talent_mgr> {
  public:
    event<> event_refresh;
    int calc_talent_score(ns_team::team_enum::team_type) const { return 0; }
    lib_util_buff::util_buff_abstract* util_global_buff() { return nullptr; }
};

// The player's talents.
// to be built with game/meta/collections
class talent_info_mgr_my : public manager<talent_info_mgr_my> {
  public:
    bool add_count(int /*in_id*/, int /*in_count*/, std::string_view /*in_reason*/) { return false; }
};

}  // namespace ns_talent
