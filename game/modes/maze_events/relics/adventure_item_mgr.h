#pragma once
#include "game/core/manager.h"
#include "game/modes/maze_events/relics/adventure_item_enum.h"
#include "game/modes/maze_events/relics/adventure_item_info.h"

namespace lib_util_buff {
class util_buff_abstract;
}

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
    int make_random_id() { return -1; }  // drawn as for an elite chest on the current floor
    bool show_take_popup(const adventure_item_info&) { return false; }
    lib_util_buff::util_buff_abstract* util_global_buff() { return nullptr; }
    bool refresh_global_buff(bool /*in_is_direct*/ = false) { return false; }
};

}  // namespace ns_maze_obj::adventure_item
