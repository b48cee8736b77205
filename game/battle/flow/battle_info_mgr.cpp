#include "game/battle/flow/battle_info_mgr.h"

#include "game/battle/flow/battle_event_mgr.h"

namespace ns_battle {

void battle_info_mgr::set_battle_mode(mode in_mode) {
    battle_mode_ = in_mode;
    battle_event_mgr::instance().event_battle_mode_refresh.raise();
}

}  // namespace ns_battle
