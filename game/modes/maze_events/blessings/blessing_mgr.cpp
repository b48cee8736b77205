/*
 * Runs a blessing room from the draw to the choice. make_random_id picks what to offer,
 * show_select readies the open cell and opens the popup, and do_select books the option. The
 * chosen option goes into the run's items in stage_info_mgr, which is also where the buffs collect
 * their abilities from.
 */
#include "game/modes/maze_events/blessings/blessing_mgr.h"

#include "game/battle/abilities/util_condition.h"
#include "game/device/assets/sprite_name_common.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_maze_obj::blessing::blessing_mgr)

namespace ns_maze_obj::blessing {

namespace {

using ns_maze::maze_obj_info_blessing;
using ns_stage::stage_info_mgr;

run_item_buffs::ability_list collect_blessing_abilities() {
    return run_item_buffs::abilities_of(stage_info_mgr::instance().items_blessing());
}

}  // namespace

blessing_mgr::blessing_mgr()
    : buffs_("global_buff_refresh_blessing", run_item_buffs::source::MAZE_OBJ_BLESSING,
             run_item_buffs::part::MAZE_OBJ_BLESSING, collect_blessing_abilities) {}

const blessing_data* blessing_mgr::current_data() const {
    const auto* cell = find_open_cell<maze_obj_info_blessing>();
    return cell ? get_data(cell->obj_id) : nullptr;
}

const sprite* blessing_mgr::get_pic(int in_id) const {
    // The id is only tested for being negative; it is not looked up in the table.
    return in_id < 0 ? nullptr : get_common_pic(ns_atlas::sprite_name_common::MAZE_OBJ_BLESSING_DEFAULT);
}

const sprite* blessing_mgr::get_pic(const blessing_data& in_row) const {
    return get_common_pic(in_row.img_key);
}

int blessing_mgr::make_random_id() const {
    std::vector<int> ids;
    for (const blessing_data* row : local_data::instance().rows()) {
        // A row is dropped only if all its options would heal in vain, so one useful option keeps
        // it. A row without abilities is dropped too, as all_of is true for an empty list.
        if (!std::ranges::all_of(row->ability_list, ns_ability::util_condition::is_healing_in_vain))
            ids.push_back(row->id);
    }
    return draw_unused_id(ids, stage_info_mgr::instance().floor_lists().id_list_used_blessing);
}

bool blessing_mgr::show_select() {
    auto* cell = find_open_cell<maze_obj_info_blessing>();
    // The popup opens only after prepare_card has accepted the cell.
    return cell && prepare_card(*cell, [](int id) { return instance().get_data(id) != nullptr; }) &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::STAGE_EVENT_BLESSING);
}

bool blessing_mgr::do_select(int in_select_index) {
    const blessing_data* row = current_data();
    if (!row || !row->get_ability(in_select_index)) return false;

    stage_info_mgr::instance().add_item_blessing(row->id, in_select_index);
    // A row from current_data proves that the open cell exists, so the result can be dereferenced.
    // The event comes last, when the item is added and the cell is cleared.
    clear_cell(*find_open_cell<maze_obj_info_blessing>());
    event_select_result.raise(in_select_index);
    return true;
}

}  // namespace ns_maze_obj::blessing
