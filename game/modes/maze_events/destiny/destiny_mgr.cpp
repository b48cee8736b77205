/*
 * Rolls the destiny card of the cell the party stands on and carries out the result. do_select
 * either adds the outcome to the run or parks a relic in the cell's pending_relic_id. A parked
 * relic keeps the cell open and blocks another roll until try_show_pending_adventure_item_replace
 * has it added, swapped in or given up for coins. Outcomes kept by the run feed buffs_, which
 * collects their abilities from there.
 */
#include "game/modes/maze_events/destiny/destiny_mgr.h"

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/util_condition.h"
#include "game/core/numbers/random.h"
#include "game/device/assets/sprite_name_common.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_maze_obj::destiny::destiny_mgr)

namespace ns_maze_obj::destiny {

namespace {

using adventure_item::adventure_item_enum;
using adventure_item::adventure_item_mgr;
using ns_maze::maze_obj_info_destiny;
using ns_stage::stage_info_mgr;

run_item_buffs::ability_list collect_destiny_abilities() {
    return run_item_buffs::abilities_of(stage_info_mgr::instance().items_destiny());
}

// Clears the cell and returns the relic that waited on it; -1 for none.
int take_pending_relic() {
    auto* cell = find_open_cell<maze_obj_info_destiny>();
    if (!cell || cell->pending_relic_id < 0) return -1;
    // The id is taken off the cell before the cell is cleared, so a second call finds -1 and the
    // relic cannot be handed out twice.
    const int id = std::exchange(cell->pending_relic_id, -1);
    clear_cell(*cell);
    return id;
}

// in_slot is the held relic that the player gives up, or -1 to take coins instead of the new one.
void resolve_pending_relic(int in_slot) {
    const int id = take_pending_relic();
    if (id < 0) return;
    if (in_slot >= 0) {
        stage_info_mgr::instance().replace_item_adventure_item(in_slot, id);
        return;
    }
    const auto coins = adventure_item_mgr::instance().calc_sell_cost(id);
    if (!coins || !grant_coins(*coins, "destiny_adventure_item_skip")) return;
    ns_notice::notice_mgr::instance().show_notice(
        format_text(lang_mgr::instance().get_text("DESTINY_ADVENTURE_ITEM_SKIP"), coins->value_int()));
}

}  // namespace

destiny_mgr::destiny_mgr()
    : buffs_("global_buff_refresh_destiny", run_item_buffs::source::MAZE_OBJ_DESTINY,
             run_item_buffs::part::MAZE_OBJ_DESTINY, collect_destiny_abilities) {}

const destiny_data* destiny_mgr::current_data() const {
    const auto* cell = find_open_cell<maze_obj_info_destiny>();
    return cell ? get_data(cell->obj_id) : nullptr;
}

const sprite* destiny_mgr::get_pic(int in_id) const {
    return in_id < 0 ? nullptr : get_common_pic(ns_atlas::sprite_name_common::MAZE_OBJ_DESTINY_DEFAULT);
}

const sprite* destiny_mgr::get_pic_situation(const destiny_data& in_row, bool in_is_succ) const {
    // A row with img_key E012 shows E012_Buff for a success and E012_Debuff for a failure.
    return get_common_pic(
        format_text("{0}_{1}", in_row.img_key, in_is_succ ? SPRITE_SUFFIX_SUCC : SPRITE_SUFFIX_FAIL));
}

int destiny_mgr::make_random_id() const {
    const auto& run = stage_info_mgr::instance();
    const int chapter = run.current_chapter();
    std::vector<int> ids;
    for (const destiny_data* row : local_data::instance().rows()) {
        const auto success = row->get_ability(true);
        if (success && ns_ability::util_condition::is_healing_in_vain(*success)) continue;
        // In chapter 2 a card with chapter_min 2 can come and one with 3 cannot; a chapter of 0 or
        // less lifts the limit.
        if (chapter <= 0 || chapter >= row->chapter_min) ids.push_back(row->id);
    }
    return draw_unused_id(ids, run.floor_lists().id_list_used_destiny);
}

bool destiny_mgr::show_select() {
    auto* cell = find_open_cell<maze_obj_info_destiny>();
    // prepare_card comes first, so the popup is not opened for a cell without a usable card.
    return cell && prepare_card(*cell, [](int id) { return instance().get_data(id) != nullptr; }) &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::STAGE_EVENT_DESTINY);
}

bool destiny_mgr::do_select() {
    const destiny_data* row = current_data();
    if (!row || is_adventure_item_pending()) return false;
    const bool is_succ = is_random_prob_ok(row->prob);
    const auto ability = row->get_ability(is_succ);
    if (!ability) return false;

    auto& run = stage_info_mgr::instance();
    auto& cell = *find_open_cell<maze_obj_info_destiny>();
    // With a free slot a won relic goes through add_item_destiny like the other outcomes. With
    // none it is drawn now and its id kept on the cell, so that a restart offers the same relic.
    if (ability->index == ability_index::ADVENTURE_ITEM_ADD_DIRECT && run.is_adventure_item_slot_full())
        cell.pending_relic_id =
            adventure_item_mgr::instance().make_random_id(adventure_item_enum::take_source::MIMIC);
    else
        run.add_item_destiny(row->id, is_succ);
    // Stays uncleared while a relic waits. This has to be set before the save, or a restart would
    // find the cell in its old state; the listeners are told last, when the result is stored.
    cell.set_did_clear(cell.pending_relic_id < 0);
    run.save();
    event_select_result.raise(is_succ);
    return true;
}

bool destiny_mgr::do_passby() {
    auto* cell = find_open_cell<maze_obj_info_destiny>();
    if (cell) clear_cell(*cell);
    return cell != nullptr;
}

bool destiny_mgr::is_adventure_item_pending() const {
    const auto* cell = find_open_cell<maze_obj_info_destiny>();
    return cell && cell->pending_relic_id >= 0;
}

bool destiny_mgr::try_show_pending_adventure_item_replace() {
    if (!is_adventure_item_pending()) return false;
    auto& run = stage_info_mgr::instance();
    // A slot may have come free since the roll; then no swap is needed.
    if (!run.is_adventure_item_slot_full()) return run.add_item_adventure_item(take_pending_relic());

    const int id = find_open_cell<maze_obj_info_destiny>()->pending_relic_id;
    // The player's answer reaches resolve_pending_relic as a slot or -1. If the popup cannot open,
    // the relic is dropped, so that the cell does not stay open.
    if (adventure_item_mgr::instance().show_replace_popup(id, resolve_pending_relic)) return true;
    take_pending_relic();
    return false;
}

}  // namespace ns_maze_obj::destiny
