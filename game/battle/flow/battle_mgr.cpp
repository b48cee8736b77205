#include "game/battle/flow/battle_mgr.h"

#include "game/battle/flow/teams/team_abstract.h"

namespace ns_battle {

battle_mgr::battle_mgr() = default;
battle_mgr::~battle_mgr() = default;

void battle_mgr::battle_end() {}

bool battle_mgr::go_lobby() { return false; }

bool battle_mgr::is_sleep_ing() const { return false; }

void battle_mgr::refresh_transform() {}

void battle_mgr::reset() {}

}  // namespace ns_battle
