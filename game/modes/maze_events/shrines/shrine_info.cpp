/*
 * Archives a held gift by its id alone and looks up its ability in the shrine table on each call,
 * so nothing else of the gift is stored.
 */
#include "game/modes/maze_events/shrines/shrine_info.h"

#include "engine/base/archive.h"
#include "game/modes/maze_events/shrines/shrine_data.h"

namespace ns_maze_obj::shrine {

void shrine_info::fields(archive& a) { a("id_", id); }

std::optional<ns_ability::ability_stat_data> shrine_info::ability_stat_data() const {
    const shrine_data* row = local_data::instance().get_data(id);
    return row ? row->ability_stat_data : std::nullopt;
}

}  // namespace ns_maze_obj::shrine
