#include "game/modes/maze_events/blessings/blessing_info.h"

#include "engine/base/archive.h"
#include "game/battle/abilities/ability_stat_data.h"

namespace ns_maze_obj::blessing {

void blessing_info::fields(archive& a) {
    a("id_", id);
    a("select_index_", select_index);
}

std::optional<ns_ability::ability_stat_data> blessing_info::ability_stat_data() const { return std::nullopt; }

}  // namespace ns_maze_obj::blessing
