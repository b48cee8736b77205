/*
 * Stores a rolled destiny as card id and side, and rebuilds its ability from the table on demand,
 * so a coin ability follows the current floor.
 */
#include "game/modes/maze_events/destiny/destiny_info.h"

#include "engine/base/archive.h"
#include "game/modes/maze_events/destiny/destiny_data.h"

namespace ns_maze_obj::destiny {

void destiny_info::fields(archive& a) {
    a("id_", id);
    a("is_succ_", is_succ);
}

std::optional<ns_ability::ability_stat_data> destiny_info::ability_stat_data() const {
    const destiny_data* row = local_data::instance().get_data(id);
    return row ? row->get_ability(is_succ) : std::nullopt;
}

}  // namespace ns_maze_obj::destiny
