/*
 * Decides which relics are offered, settles the player's choice on the current cell, and makes
 * held relics grow. An offer starts with a tier drawn from the floor's chances and is then filled
 * with relics that may appear in this run. The ids on offer live on the cell, and selecting,
 * replacing and skipping all end in resolve_choice(), which marks the cell, saves and raises the
 * event. The merchant shares the drawing, the prices and the replace popup but keeps its offers on
 * its own cell. Changes to stacks are followed by a refresh of the buffs, which are built from the
 * held relics.
 */
#include "game/modes/maze_events/relics/adventure_item_mgr.h"

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/battle/abilities/util_condition.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_maze_obj::adventure_item::adventure_item_mgr)

namespace ns_maze_obj::adventure_item {

namespace {

using ns_contents_unlock::contents_unlock_mgr;
using content = contents_unlock_mgr::index;
namespace util_condition = ns_ability::util_condition;
using ns_ability::util_str::str_ability;
using ns_popup::popup_enum;
using ns_popup::popup_mgr;
using ns_stage::stage_info_mgr;

struct tier_look {
    uint32_t rgb;
    std::string_view slot_sprite;
};
// Indexed by tier, so the order matters and each tier needs an entry.
constexpr tier_look TIER_LOOKS[adventure_item_enum::TIER_COUNT] = {
    {0x9E9E9E, "bag_slot_slot_max_1"}, {0x2196F3, "bag_slot_slot_max_3"}, {0x9C27B0, "bag_slot_slot_max_4"}};

// An unknown tier gets white and no sprite name, for which get_common_pic() returns null.
tier_look get_tier_look(int in_tier) {
    return in_tier >= 0 && in_tier < std::ssize(TIER_LOOKS) ? TIER_LOOKS[in_tier] : tier_look{0xFFFFFF, {}};
}

// Given to buffs_ in the constructor as its source of abilities. It reads the run's list when
// called, so it reflects the relics held at that moment.
run_item_buffs::ability_list collect_relic_abilities() {
    return run_item_buffs::abilities_of(stage_info_mgr::instance().items_adventure_item());
}

// What must be part of the stage before the relic can do anything there.
content find_needed_content(const adventure_item_data& in_row) {
    // This relic is recognized by its id, before its ability is looked at; the others depend on
    // what their ability acts on.
    if (in_row.id == adventure_item_enum::ID_BEST_LUCK) return content::RELIC_BEST_LUCK;
    switch (in_row.ability_stat_data->index) {
        case ability_index::MAZE_OBJ_TRAP_REMOVE: return content::GIMMICK_TRAP;
        case ability_index::RUNE_RATIO_ADD_IF_RUNE_EXIST: return content::RUNE_FORCE_SPEED;
        default: return content::NONE;
    }
}

// Filters out relics that would be useless or not allowed now: those of another chapter, those
// held as often as permitted, healing that would have no effect, and those whose content is not
// available. With an overlap_count of 2, a relic is offered while the run holds none or one of it.
// The row must be a valid one, as its ability is read without a test.
bool may_offer(const adventure_item_data& in_row, int in_chapter) {
    const auto& run = stage_info_mgr::instance();
    if (in_row.appear_chapter > 0 && in_row.appear_chapter != in_chapter) return false;
    if (in_row.overlap_count >= 1 && run.calc_count_adventure_item(in_row.id) >= in_row.overlap_count)
        return false;
    if (util_condition::is_healing_in_vain(*in_row.ability_stat_data)) return false;
    const content needed = find_needed_content(in_row);
    // Relics that need no particular content pass without asking the unlock manager; the rest are
    // checked against the stage of the current run.
    return needed == content::NONE ||
           contents_unlock_mgr::instance().check_use_enable(needed, false, run.current_stage());
}

// The entry point for all steps of a choice. It gives null if the party stands on another kind of
// cell or the cell has no choice waiting, so callers need no further test.
ns_maze::maze_obj_info_relic_source* find_pending_cell() {
    auto* cell =
        dynamic_cast<ns_maze::maze_obj_info_relic_source*>(stage_info_mgr::instance().current_pos_maze_obj());
    return cell && cell->is_adventure_item_select_pending() ? cell : nullptr;
}

}  // namespace

adventure_item_mgr::adventure_item_mgr()
    : buffs_("global_buff_refresh_adventure_item", run_item_buffs::source::MAZE_OBJ_ADVENTURE_ITEM,
             run_item_buffs::part::MAZE_OBJ_ADVENTURE_ITEM, collect_relic_abilities) {}

// ---- rows, prices and looks

const adventure_item_data_prob* adventure_item_mgr::get_data_prob(int in_floor) const {
    return local_data_prob::instance().get_data_using_floor(in_floor);
}

// Empty both for an unknown id and for a tier without a price, so callers need not tell the two
// apart.
std::optional<ns_reward::reward_data> adventure_item_mgr::calc_buy_cost(int in_id) const {
    const adventure_item_data* row = get_data(in_id);
    return row ? make_coins(row->buy_cost()) : std::nullopt;
}

std::optional<ns_reward::reward_data> adventure_item_mgr::calc_sell_cost(int in_id) const {
    const adventure_item_data* row = get_data(in_id);
    return row ? make_coins(row->sell_cost()) : std::nullopt;
}

const sprite* adventure_item_mgr::get_pic(int in_id) const {
    return get_event_pic(ns_atlas::atlas_enum::type::ADVENTURE_ITEM, in_id);
}

color adventure_item_mgr::get_color_tier(int in_tier) { return convert_to_color(get_tier_look(in_tier).rgb); }

const sprite* adventure_item_mgr::get_pic_slot_tier(int in_tier) {
    return get_common_pic(get_tier_look(in_tier).slot_sprite);
}

// ---- ability texts

std::string adventure_item_mgr::str_ability_with_condition(const ns_ability::ability_stat_data& in_ability) {
    return util_condition::append_state(str_ability(in_ability), in_ability);
}

std::string adventure_item_mgr::str_ability_with_condition(const adventure_item_info& in_relic) {
    const adventure_item_data* row = in_relic.data();
    if (!row) return {};
    // Built from the ability of a single stack. The number of stacks is added as its own text and
    // not multiplied into the value shown.
    const std::string text = str_ability_with_condition(*row->ability_stat_data);
    if (!in_relic.is_stack_type()) return text;
    const std::string& stacks = lang_mgr::instance().get_text("ADVENTURE_ITEM_STACK_COUNT");
    // The total includes the relic itself, so a newly taken one shows 1.
    return text + " " + str_bracket(format_text(stacks, in_relic.stack_count_total()));
}

std::string adventure_item_mgr::str_ability_with_condition_preview(
    const ns_ability::ability_stat_data& in_ability) {
    return util_condition::append_state_preview(str_ability(in_ability), in_ability);
}

// ---- drawing

std::vector<int> adventure_item_mgr::make_select_id_list(take_source in_source, int in_chapter, int in_floor,
                                                         int in_count,
                                                         const std::vector<int>& in_except_ids) const {
    const adventure_item_data_prob* floor_row = get_data_prob(in_floor);
    const auto* chances = floor_row ? floor_row->get_prob_list(in_source) : nullptr;
    // A floor without a row, or a source without a list, yields no offer instead of falling back
    // to other chances.
    if (!chances || in_chapter < 0 || in_floor < 1 || in_count < 1) return {};

    // If the drawn tier has too few relics, the next lower one is tried, never a higher one. With
    // tier 2 drawn, a count of 3 and only two fitting relics, tier 1 is searched from scratch.
    // Tiers are not mixed, so the relics of one offer share theirs. An empty chance list gives -1
    // and skips the loop.
    for (int tier = draw_tier(*chances); tier >= 0; --tier) {
        std::vector<int> candidates;
        for (const adventure_item_data* row : local_data::instance().rows()) {
            if (row->tier == tier && std::ranges::count(in_except_ids, row->id) == 0 &&
                may_offer(*row, in_chapter))
                candidates.push_back(row->id);
        }
        // Tier 0 is the last resort and is used even when it is short, so the result can hold
        // fewer ids than asked for, or none.
        if (std::ssize(candidates) >= in_count || tier == 0) return draw_ids(std::move(candidates), in_count);
    }
    return {};
}

// One draw for the run's present chapter and floor; -1 means that no relic fits, and callers must
// expect it.
int adventure_item_mgr::make_random_id(take_source in_source, const std::vector<int>& in_except_ids) const {
    const auto& run = stage_info_mgr::instance();
    const auto ids =
        make_select_id_list(in_source, run.current_chapter(), run.current_floor(), 1, in_except_ids);
    return ids.empty() ? -1 : ids.front();
}

// ---- the choice on the current cell

bool adventure_item_mgr::is_select_pending() const { return find_pending_cell() != nullptr; }

std::vector<int> adventure_item_mgr::pending_select_id_list() const {
    const auto* cell = find_pending_cell();
    return cell ? cell->adventure_item_select_id_list : std::vector<int>{};
}

// The payment for declining is the price of the first offered relic that has one. The relics of
// one draw share a tier, so each would give the same amount. Ids that the table no longer knows
// have no price and are passed over.
std::optional<ns_reward::reward_data> adventure_item_mgr::calc_skip_reward() const {
    for (const int id : pending_select_id_list()) {
        if (auto price = calc_sell_cost(id)) return price;
    }
    return std::nullopt;
}

// Both tests are needed: the id must be part of the waiting choice, and it must still have a table
// row.
bool adventure_item_mgr::is_offered(int in_id) const {
    return get_data(in_id) && std::ranges::count(pending_select_id_list(), in_id) > 0;
}

bool adventure_item_mgr::do_select(int in_id) {
    auto& run = stage_info_mgr::instance();
    if (!is_offered(in_id)) return ns_notice::refuse();
    // Full slots are no refusal, so no refuse() here. The choice stays open and can be completed
    // with do_select_replace().
    if (run.is_adventure_item_slot_full()) return false;
    // The choice is resolved only after the relic was added; if adding fails, the offer remains.
    return run.add_item_adventure_item(in_id) ? resolve_choice(in_id) : ns_notice::refuse();
}

bool adventure_item_mgr::do_select_replace(int in_id, int in_slot) {
    // The offer is checked first, so an id that is not on offer cannot cost the player the relic
    // in that slot.
    if (!is_offered(in_id) || !stage_info_mgr::instance().replace_item_adventure_item(in_slot, in_id))
        return ns_notice::refuse();
    return resolve_choice(in_id);
}

bool adventure_item_mgr::do_skip() {
    const auto coins = calc_skip_reward();
    // Without a price or a successful grant the choice stays open. The -1 tells resolve_choice()
    // that no relic was taken.
    return coins && grant_coins(*coins, "adventure_item_skip") ? resolve_choice(-1) : ns_notice::refuse();
}

// The common end of a choice; in_id is the relic taken, or -1 for none. The relic or the coins
// must have been handed out before, because this does not check them.
bool adventure_item_mgr::resolve_choice(int in_id) {
    auto* cell = find_pending_cell();
    if (!cell) return false;
    cell->did_take_adventure_item = true;
    // An exit cell keeps a second flag for its chest, which has to be set together with the
    // general one.
    if (auto* exit = dynamic_cast<ns_maze::maze_obj_info_exit*>(cell)) exit->did_take_chest = true;
    // Saved before the event, so listeners react to a choice that is already settled and stored.
    stage_info_mgr::instance().save();
    event_select_result.raise(in_id);
    // The log gets 0 instead of -1 when no relic was taken.
    ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::RELIC_DONE, std::max(in_id, 0));
    return true;
}

// ---- held relics

bool adventure_item_mgr::add_stack(adventure_item_enum::stack_trigger in_trigger) {
    auto& run = stage_info_mgr::instance();
    bool did_grow = false;
    // Taken by reference, since the stacks of the held relics themselves are raised. Each matching
    // relic grows by one, so two relics that count opened chests both gain from the same chest.
    for (adventure_item_info& relic : run.items_adventure_item()) {
        // The type test has to come first: it is what guarantees that data() is not null in the
        // second one.
        if (!relic.is_stack_type() || relic.data()->stack_trigger() != in_trigger) continue;
        ++relic.stack_count;
        did_grow = true;
    }
    // Without growth there is nothing to store. Otherwise one save and one refresh after the loop
    // cover all relics that grew; without the refresh the buffs would keep the old ratios.
    if (!did_grow) return false;
    run.save();
    refresh_global_buff();
    return true;
}

// ---- popups

bool adventure_item_mgr::show_select_popup() {
    if (!is_select_pending()) return false;
    // Offers from a save may name relics that the table no longer has; such a choice could never be answered.
    if (std::ranges::none_of(pending_select_id_list(), [this](int id) { return is_offered(id); })) {
        // Closed with -1 and without coins. Skipping would not work here, as relics without a row
        // have no price to pay out.
        resolve_choice(-1);
        return false;
    }
    ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::RELIC_SHOW);
    ns_sound::sound_helper::instance().play_effect_select_relic();
    return popup_mgr::instance().show(popup_enum::index::ADVENTURE_ITEM_SELECT);
}

bool adventure_item_mgr::show_take_popup(const adventure_item_info& in_relic) {
    return in_relic.data() && popup_mgr::instance().show(popup_enum::index::ADVENTURE_ITEM_TAKE, {in_relic});
}

bool adventure_item_mgr::show_inventory() {
    return popup_mgr::instance().show(popup_enum::index::ADVENTURE_ITEM_INVENTORY);
}

bool adventure_item_mgr::show_replace_popup(int in_new_id, slot_callback in_on_answer) {
    // The question makes sense only while the slots are full. A false result means that the popup
    // did not open, so the caller has to handle the purchase or choice itself.
    if (!get_data(in_new_id) || !in_on_answer || !stage_info_mgr::instance().is_adventure_item_slot_full())
        return false;
    return popup_mgr::instance().show(popup_enum::index::ADVENTURE_ITEM_REPLACE, {in_new_id, in_on_answer});
}

bool adventure_item_mgr::show_compare_popup(int in_new_id, int in_slot, slot_callback in_on_confirm) {
    // Here the slot to give up is already known, so a negative one is rejected; the popup sets the
    // new relic against the one held there.
    if (!get_data(in_new_id) || in_slot < 0 || !in_on_confirm) return false;
    return popup_mgr::instance().show(popup_enum::index::ADVENTURE_ITEM_COMPARE,
                                      {in_new_id, in_slot, in_on_confirm});
}

}  // namespace ns_maze_obj::adventure_item
