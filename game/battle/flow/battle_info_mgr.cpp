#include "game/battle/flow/battle_info_mgr.h"

namespace ns_battle {

bool battle_info_mgr::is_battle_ing() const { return battle_mode_ != battle_enum::battle_mode::NONE; }

bool battle_info_mgr::is_battle_skip_ing() const { return battle_mode_ == battle_enum::battle_mode::SKIP; }

}  // namespace ns_battle
