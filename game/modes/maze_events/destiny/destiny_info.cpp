#include "game/modes/maze_events/destiny/destiny_info.h"

#include "engine/base/archive.h"
#include "game/battle/abilities/ability_stat_data.h"

namespace ns_maze_obj::destiny {

void destiny_info::fields(archive& a) {
    a("id_", id);
    a("is_succ_", is_succ);
}

std::optional<ns_ability::ability_stat_data> destiny_info::ability_stat_data() const { return std::nullopt; }

}  // namespace ns_maze_obj::destiny
