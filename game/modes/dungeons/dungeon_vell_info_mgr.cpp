#include "game/modes/dungeons/dungeon_vell_info_mgr.h"

namespace ns_dungeon_vell {

void dungeon_vell_info_mgr::reset_daily() {}

void dungeon_vell_info_mgr::reset_season() {}

}  // namespace ns_dungeon_vell
