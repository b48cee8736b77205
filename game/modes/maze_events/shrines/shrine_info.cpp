#include "game/modes/maze_events/shrines/shrine_info.h"

#include "engine/base/archive.h"
#include "game/battle/abilities/ability_stat_data.h"

namespace ns_maze_obj::shrine {

void shrine_info::fields(archive& a) { a("id_", id); }

std::optional<ns_ability::ability_stat_data> shrine_info::ability_stat_data() const { return std::nullopt; }

}  // namespace ns_maze_obj::shrine
