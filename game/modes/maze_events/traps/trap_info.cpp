/*
 * Builds a debuff from its table row and archives only the id and the moves left; the ability is
 * looked up in the row again on each request.
 */
#include "game/modes/maze_events/traps/trap_info.h"

#include "engine/base/archive.h"
#include "game/modes/maze_events/traps/trap_data.h"

namespace ns_maze_obj::trap {

trap_info trap_info::make(int in_id) {
    const trap_data* row = local_data::instance().get_data(in_id);
    // An id without a row still gives a record, with -1 moves.
    return {.id = in_id, .turn_remain = row ? row->turn : -1};
}

void trap_info::fields(archive& a) {
    a("id_", id);
    a("turn_remain_", turn_remain);
}

std::optional<ns_ability::ability_stat_data> trap_info::ability_stat_data() const {
    const trap_data* row = local_data::instance().get_data(id);
    return row ? row->ability_stat_data : std::nullopt;
}

}  // namespace ns_maze_obj::trap
