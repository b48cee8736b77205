#pragma once
#include "game/core/manager.h"
#include "game/modes/maze_events/relics/adventure_item_enum.h"

namespace ns_maze_obj::adventure_item {

// Draws relics, offers them, and grows their stacks.
// to be built with game/modes/maze_events
class adventure_item_mgr : public manager<adventure_item_mgr> {
  public:
    std::vector<int> make_select_id_list(adventure_item_enum::take_source, int /*in_chapter*/,
                                         int /*in_floor*/, int /*in_count*/,
                                         const std::vector<int>& /*in_except_ids*/ = {}) {
        return {};
    }
    bool add_stack(adventure_item_enum::stack_trigger) { return false; }
    bool is_select_pending() const { return false; }
    bool show_select_popup() { return false; }
    bool refresh_global_buff(bool /*in_is_direct*/ = false) { return false; }
};

}  // namespace ns_maze_obj::adventure_item
