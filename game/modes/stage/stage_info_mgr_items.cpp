// The lists of stage_info_mgr: run items, event floors and the ids already offered.
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/util_use.h"
#include "game/modes/maze_events/blessings/blessing_mgr.h"
#include "game/modes/maze_events/destiny/destiny_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/maze_events/shrines/shrine_mgr.h"
#include "game/modes/maze_events/traps/trap_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"

namespace ns_stage {

namespace {

using ns_maze_obj::adventure_item::adventure_item_enum;
using ns_maze_obj::adventure_item::adventure_item_mgr;
using ns_maze_obj::trap::trap_info;
using ns_maze_obj::trap::trap_mgr;

// Uses the item's ability at once if it is of that kind. Otherwise stores the item and has its manager
// rebuild the team-wide abilities.
template <class Manager, class Item>
bool add_run_item(std::vector<Item>& inout_list, const Item& in_item, bool in_has_room = true) {
    // An item whose id has no ability data is refused before anything changes.
    const auto ability = in_item.ability_stat_data();
    if (!ability) return false;
    // True here means the ability is spent, so the item never enters the list and nothing is saved
    // by this function.
    if (ns_ability::util_use::do_use(*ability)) return true;
    // A direct ability with nothing to act on (a coin trap and an empty purse) is spent all the same.
    if (ns_ability::ability_mgr::instance().is_effect_direct(*ability)) return true;
    // Checked only after the direct abilities, so an item that is used at once works even when
    // there is no room to store one.
    if (!in_has_room) return false;

    // The item is in the list and saved before the manager rebuilds, so the rebuild can take it
    // into account.
    inout_list.push_back(in_item);
    stage_info_mgr::instance().save();
    Manager::instance().refresh_global_buff();
    return true;
}

bool is_listed(const std::vector<int>& in_list, int in_value) {
    return std::ranges::find(in_list, in_value) != in_list.end();
}

// False for a negative value or a duplicate, and then nothing is saved. With 4 and 7 listed,
// adding 7 changes nothing, while adding 2 gives 4, 7, 2.
bool add_to_list_once(std::vector<int>& inout_list, int in_value) {
    if (in_value < 0 || is_listed(inout_list, in_value)) return false;
    inout_list.push_back(in_value);
    stage_info_mgr::instance().save();
    return true;
}

}  // namespace

bool stage_info_mgr::add_item_shrine(int in_id) {
    // The template argument names the manager whose team-wide abilities are rebuilt, so it has to
    // match the kind of item in the list.
    return add_run_item<ns_maze_obj::shrine::shrine_mgr>(data_.items.shrine, {.id = in_id});
}

bool stage_info_mgr::add_item_blessing(int in_id, int in_select_index) {
    return add_run_item<ns_maze_obj::blessing::blessing_mgr>(data_.items.blessing,
                                                             {.id = in_id, .select_index = in_select_index});
}

bool stage_info_mgr::add_item_destiny(int in_id, bool in_is_succ) {
    return add_run_item<ns_maze_obj::destiny::destiny_mgr>(data_.items.destiny,
                                                           {.id = in_id, .is_succ = in_is_succ});
}

bool stage_info_mgr::add_item_trap(int in_id) {
    // add_run_item() returns true both for a trap used at once and for a stored one. Only a longer
    // list shows that it was stored, and only then is the event raised.
    const size_t count_before = items_trap().size();
    if (!add_run_item<trap_mgr>(data_.items.trap, trap_info::make(in_id))) return false;
    if (items_trap().size() > count_before) trap_mgr::instance().event_refresh.raise();
    return true;
}

void stage_info_mgr::sub_trap_turn() {
    auto& traps = data_.items.trap;
    if (traps.empty()) return;

    // All turns go down before any trap is removed, so a trap with 3 turns lasts through two calls
    // and goes in the third. With 1 and 3 turns left, one call gives 0 and 2: the first trap is
    // erased, the second stays.
    for (trap_info& trap : traps) --trap.turn_remain;
    const bool did_expire =
        std::erase_if(traps, [](const trap_info& trap) { return trap.turn_remain <= 0; }) > 0;
    save();
    // The rebuild is needed only when a trap left the list. The event below is raised regardless,
    // since the remaining turns of the others changed too.
    if (did_expire) trap_mgr::instance().refresh_global_buff();
    trap_mgr::instance().event_refresh.raise();
}

bool stage_info_mgr::add_item_adventure_item(int in_id) {
    // A full set of slots blocks storing only; a relic with a direct ability is still used.
    return add_run_item<adventure_item_mgr>(data_.items.adventure_item, {.id = in_id},
                                            !is_adventure_item_slot_full());
}

bool stage_info_mgr::replace_item_adventure_item(int in_slot, int in_new_id) {
    // Tested before the removal, otherwise an id without ability data would cost the player the
    // held relic and give nothing back.
    if (!adventure_item_info{.id = in_new_id}.ability_stat_data()) return false;
    // Removing first frees the slot that the add needs when all are taken, and a bad slot stops
    // before the add. With relics 5, 8, 9, putting 6 into slot 0 gives 8, 9, 6. A new relic that
    // is used at once leaves the list one shorter.
    return remove_item_adventure_item(in_slot) && add_item_adventure_item(in_new_id);
}

bool stage_info_mgr::remove_item_adventure_item(int in_slot) {
    if (in_slot < 0 || in_slot >= count_adventure_item()) return false;
    auto& relics = data_.items.adventure_item;
    // Later relics move down by one, so slot numbers taken before this call no longer fit.
    relics.erase(relics.begin() + in_slot);
    save();
    adventure_item_mgr::instance().refresh_global_buff();
    return true;
}

const stage_info_mgr::adventure_item_info* stage_info_mgr::get_item_adventure_item(int in_id) const {
    const auto& relics = data_.items.adventure_item;
    auto found = std::ranges::find(relics, in_id, &adventure_item_info::id);
    // Gives the first match when an id is held twice. The pointer leads into the vector, so it
    // must not be kept across an add or a removal.
    return found == relics.end() ? nullptr : &*found;
}

int stage_info_mgr::calc_count_adventure_item(int in_id) const {
    // Counts slots with this id, not the size of a stack within one.
    return std::ranges::count(data_.items.adventure_item, in_id, &adventure_item_info::id);
}

bool stage_info_mgr::is_adventure_item_slot_full() const {
    // Also true for a list longer than the limit, so nothing more is added to it.
    return count_adventure_item() >= adventure_item_enum::SLOT_MAX;
}

void stage_info_mgr::set_floor_lists(floor_list_set in_lists) {
    // Replaces the whole set, including the ids of destiny and blessing cards already offered. A
    // caller that changes only the floors in mid-run has to pass those ids along.
    data_.floor_lists = std::move(in_lists);
    save();
}

bool stage_info_mgr::is_exist_floor_blessing(int in_floor) const {
    // The lower bound keeps the floor of -1, which stands for no run, from ever matching.
    return in_floor >= 1 && is_listed(floor_lists().list_blessing, in_floor);
}

bool stage_info_mgr::is_exist_floor_destiny(int in_floor) const {
    return in_floor >= 1 && is_listed(floor_lists().list_destiny, in_floor);
}

bool stage_info_mgr::is_exist_floor_merchant(int in_floor) const {
    return in_floor >= 1 && is_listed(floor_lists().list_merchant, in_floor);
}

bool stage_info_mgr::add_id_used_destiny(int in_id) {
    return add_to_list_once(data_.floor_lists.id_list_used_destiny, in_id);
}

bool stage_info_mgr::add_id_used_blessing(int in_id) {
    return add_to_list_once(data_.floor_lists.id_list_used_blessing, in_id);
}

bool stage_info_mgr::is_used_destiny(int in_id) const {
    return is_listed(floor_lists().id_list_used_destiny, in_id);
}

bool stage_info_mgr::is_used_blessing(int in_id) const {
    return is_listed(floor_lists().id_list_used_blessing, in_id);
}

bool stage_info_mgr::did_first_entry_slot(int in_row) const {
    // This list lives outside floor_lists, which do_exit() clears, and so it carries over into the
    // next run.
    return in_row >= 0 && is_listed(data_.id_list_first_entry_slot_done, in_row);
}

bool stage_info_mgr::add_first_entry_slot_done(int in_row) {
    return add_to_list_once(data_.id_list_first_entry_slot_done, in_row);
}

bool stage_info_mgr::reset_first_entry_slot_done() {
    // An empty list needs no save, and false tells the caller that nothing was reset.
    if (data_.id_list_first_entry_slot_done.empty()) return false;
    data_.id_list_first_entry_slot_done.clear();
    save();
    return true;
}

}  // namespace ns_stage
