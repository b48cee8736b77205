/*
 * Connects a relic held by the run with its table row. Only the id and the gained stacks are
 * saved; name, trigger and ability come from the table on each call, so a changed table also
 * affects relics in existing saves.
 */
#include "game/modes/maze_events/relics/adventure_item_info.h"

#include "engine/base/archive.h"
#include "game/modes/maze_events/relics/adventure_item_data.h"

namespace ns_maze_obj::adventure_item {

void adventure_item_info::fields(archive& a) {
    a("id_", id);
    a("stack_count_", stack_count);
}

const adventure_item_data* adventure_item_info::data() const { return local_data::instance().get_data(id); }

// A relic whose row is missing counts as one without stacks. A true result therefore also
// guarantees that data() is not null.
bool adventure_item_info::is_stack_type() const {
    const adventure_item_data* row = data();
    return row && row->stack_trigger() != adventure_item_enum::stack_trigger::NONE;
}

std::optional<ns_ability::ability_stat_data> adventure_item_info::ability_stat_data() const {
    const adventure_item_data* row = data();
    if (!row) return std::nullopt;
    // This is a copy, so the scaling below leaves the table row as it was.
    auto ability = row->ability_stat_data;
    // The relic itself counts as the first stack: a ratio of 2 with 3 gained stacks becomes 2 * 4
    // = 8. Only ratio grows; ratio_sub keeps its table value.
    if (stack_count > 0 && is_stack_type()) ability->ratio = ability->ratio * stack_count_total();
    return ability;
}

}  // namespace ns_maze_obj::adventure_item
