/*
 * Stores a held blessing as a row id and an option index only, and looks the ability up in the
 * table on each request, giving none if either has no match.
 */
#include "game/modes/maze_events/blessings/blessing_info.h"

#include "engine/base/archive.h"
#include "game/modes/maze_events/blessings/blessing_data.h"

namespace ns_maze_obj::blessing {

void blessing_info::fields(archive& a) {
    a("id_", id);
    a("select_index_", select_index);
}

std::optional<ns_ability::ability_stat_data> blessing_info::ability_stat_data() const {
    const blessing_data* row = local_data::instance().get_data(id);
    const auto* option = row ? row->get_ability(select_index) : nullptr;
    return option ? std::optional(*option) : std::nullopt;
}

}  // namespace ns_maze_obj::blessing
