#include "game/liveops/quest/quest_info_mgr.h"

namespace ns_quest {

quest_enum::state quest_info_mgr::current_state() const { return quest_enum::state::NONE; }

bool quest_info_mgr::add_count(quest_enum::condition, int, int) { return false; }

bool quest_info_mgr::set_step(quest_enum::guide, quest_enum::step, int) { return false; }

}  // namespace ns_quest
