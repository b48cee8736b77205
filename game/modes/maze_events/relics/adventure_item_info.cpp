#include "game/modes/maze_events/relics/adventure_item_info.h"

#include "engine/base/archive.h"
#include "game/battle/abilities/ability_stat_data.h"

namespace ns_maze_obj::adventure_item {

void adventure_item_info::fields(archive& a) {
    a("id_", id);
    a("stack_count_", stack_count);
}

std::optional<ns_ability::ability_stat_data> adventure_item_info::ability_stat_data() const {
    return std::nullopt;
}

}  // namespace ns_maze_obj::adventure_item
