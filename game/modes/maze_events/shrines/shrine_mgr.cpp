/*
 * Makes a shrine's offers, gives the chosen gift to the run and supplies the texts and colours for
 * the cards. do_make picks a tier, gathers the gifts that fit it, draws from them and stores the
 * ids on the open cell. do_select adds the gift to the run and clears the cell. Both report by
 * event after the state has changed, so listeners can read the new state. The team's abilities are
 * collected from the gifts held by the run, not from the cell.
 */
#include "game/modes/maze_events/shrines/shrine_mgr.h"

#include "game/app/game_enum.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/battle/abilities/util_condition.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_maze_obj::shrine::shrine_mgr)

namespace ns_maze_obj::shrine {

namespace {

using ns_maze::maze_obj_info_shrine;
using ns_stage::stage_info_mgr;
using refresh_type = shrine_enum::refresh_type;

constexpr int OFFER_COUNT = ns_maze::maze_enum::SHRINE_SELECT_COUNT;

run_item_buffs::ability_list collect_shrine_abilities() {
    run_item_buffs::ability_list abilities;
    // Uses the granted list rather than the main ability, so a combined gift adds its parts. A
    // gift held twice adds its abilities twice, and an id without a row adds nothing.
    for (const shrine_info& held : stage_info_mgr::instance().items_shrine()) {
        if (const shrine_data* row = local_data::instance().get_data(held.id))
            std::ranges::copy(row->ability_stat_data_list, std::back_inserter(abilities));
    }
    return abilities;
}

bool is_refresh_enable(refresh_type in_type) {
    const auto& run = stage_info_mgr::instance();
    if (in_type == refresh_type::FREE) return run.is_use_enable_ability_refresh_free();
    if (in_type == refresh_type::AD) return run.is_use_enable_ability_refresh_ad();
    // A forced make has no limit, as it does not use up one of the run's replacements.
    return in_type == refresh_type::FORCE;
}

// Counts a use for the free and the ad replacement; a forced make changes neither count.
void count_refresh(refresh_type in_type) {
    auto& run = stage_info_mgr::instance();
    if (in_type == refresh_type::FREE)
        run.set_use_count_ability_refresh_free(run.use_count_ability_refresh_free() + 1);
    if (in_type == refresh_type::AD)
        run.set_use_count_ability_refresh_ad(run.use_count_ability_refresh_ad() + 1);
}

// The tier of the offers being replaced, else one drawn for the floor; -1 when the floor has no chances.
int choose_tier(const std::vector<int>& in_replaced) {
    for (const int id : in_replaced) {
        const shrine_data* row = local_data::instance().get_data(id);
        // The revival is passed over because it is added beside gifts of whatever tier was drawn.
        // For offers 1, 7 and 9 the tier is that of gift 7.
        if (row && id != shrine_enum::ID_REVIVAL) return row->tier;
    }
    // Reached when no stored id gives a tier, such as on the first make for a cell.
    const auto* chances = shrine_mgr::instance().get_data_prob(stage_info_mgr::instance().current_floor());
    return chances ? draw_tier(chances->prob_list) : -1;
}

std::vector<int> find_candidates(int in_tier) {
    const auto& held = stage_info_mgr::instance().items_shrine();
    std::vector<int> ids;
    for (const shrine_data* row : local_data::instance().rows()) {
        // The revival is not drawn like other gifts; make_offers adds it itself.
        if (row->tier != in_tier || row->id == shrine_enum::ID_REVIVAL) continue;
        // Needs the row's ability to be set, which holds for rows that pass is_valid.
        if (ns_ability::util_condition::is_healing_in_vain(*row->ability_stat_data)) continue;
        // A gift already held is offered again just when its row allows overlap.
        if (!row->is_overlap_enable && std::ranges::count(held, row->id, &shrine_info::id) > 0) continue;
        ids.push_back(row->id);
    }
    return ids;
}

// Falls to lower tiers until one has enough gifts; empty when none has.
std::vector<int> make_offers(int in_tier, bool in_offers_revival, const std::vector<int>& in_replaced) {
    // The revival takes one of the places, so one gift fewer has to be drawn.
    const int count = OFFER_COUNT - (in_offers_revival ? 1 : 0);
    // If tier 2 has two candidates and three are needed, tier 1 is tried next. A tier of -1 skips
    // the loop and gives no offers.
    for (int tier = in_tier; tier >= 0; --tier) {
        std::vector<int> candidates = find_candidates(tier);
        if (std::ssize(candidates) < count) continue;

        std::vector<int> offers = draw_ids(std::move(candidates), count, in_replaced);
        if (in_offers_revival) offers.insert(offers.begin(), shrine_enum::ID_REVIVAL);
        return offers;
    }
    return {};
}

}  // namespace

shrine_mgr::shrine_mgr()
    : buffs_("global_buff_refresh_shrine", run_item_buffs::source::MAZE_OBJ_SHRINE,
             run_item_buffs::part::MAZE_OBJ_SHRINE, collect_shrine_abilities) {}

const shrine_data_prob* shrine_mgr::get_data_prob(int in_floor) const {
    return local_data_prob::instance().get_data_using_floor(in_floor);
}

const sprite* shrine_mgr::get_pic(int in_id) const {
    return get_event_pic(ns_atlas::atlas_enum::type::SHRINE, in_id);
}

std::string_view shrine_mgr::get_color_str_tier(int in_tier) {
    constexpr std::string_view COLORS[] = {"#9E9E9E", "#2196F3", "#9C27B0", "#FFD700"};
    // Checked before the array, since 99 lies outside its indexes 0 to 3.
    if (in_tier == shrine_enum::TIER_SPECIAL) return "#4CAF50";
    return in_tier >= 0 && in_tier < std::ssize(COLORS) ? COLORS[in_tier] : "";
}

color shrine_mgr::get_color_tier(int in_tier) {
    // An unknown tier gives an empty string, and the default colour is passed along for that case.
    return convert_color_using_string(get_color_str_tier(in_tier), color{});
}

bool shrine_mgr::is_effect_enable_using_backpack(const shrine_data& in_row) const {
    // Any other ability counts as effective without a look at the backpack.
    return in_row.ability_stat_data->index != ability_index::HEAL_RATIO_ADD_SOLDIER ||
           ns_equipment::equipment_mgr::instance().is_exist_type(ns_team::team_enum::team_type::MY_TEAM,
                                                                 ns_equipment::equipment_enum::type::POTION);
}

std::string shrine_mgr::str_ability_with_condition_preview(const shrine_data& in_row) const {
    using namespace ns_ability;
    const auto& ability = *in_row.ability_stat_data;
    std::string text = util_condition::append_state_preview(util_str::str_ability(ability), ability);
    // The healing note is added just when both checks fail. A HEAL_RATIO_ADD_SOLDIER gift gets it
    // while there is no potion, unless is_target_preview holds for that index.
    if (util_condition_state::is_target_preview(ability.index) || is_effect_enable_using_backpack(in_row))
        return text;
    return text + " " + str_bracket(lang_mgr::instance().get_text("SHRINE_HEALING"));
}

bool shrine_mgr::show_select() {
    ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::SHRINE_SHOW);
    if (!find_open_cell<maze_obj_info_shrine>()) return false;
    if (!ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::STAGE_OBJ_SELECT_SHRINE))
        return false;
    // Set after the popup has opened, so a failed show does not leave the party busy.
    ns_maze::maze_mgr::instance().set_party(ns_maze::party_state::BUSY);
    return true;
}

bool shrine_mgr::do_make(refresh_type in_type) {
    auto* cell = find_open_cell<maze_obj_info_shrine>();
    if (!cell || !is_refresh_enable(in_type)) return ns_notice::refuse();

    // Just a forced make can offer the revival, and it needs a dead unit and a row for it. A free
    // or ad replacement draws all its offers from ordinary gifts, even if the revival was among
    // the old ones.
    const bool offers_revival = in_type == refresh_type::FORCE &&
                                ns_team::util_team_my::instance().get_dead_unit() &&
                                get_data(shrine_enum::ID_REVIVAL);
    // Refers to the cell's own list, so the cell must not be changed until the new offers are
    // complete.
    const std::vector<int>& replaced = cell->obj_id_list;
    std::vector<int> offers = make_offers(choose_tier(replaced), offers_revival, replaced);
    // Leaving here keeps the old offers and spends no replacement.
    if (offers.empty()) return ns_notice::refuse();

    cell->obj_id_list = std::move(offers);
    // Counted after the new offers are stored and before the save, so the save holds both
    // together.
    count_refresh(in_type);
    stage_info_mgr::instance().save();
    // Raised last, because the popup rebuilds its cards from the cell's list.
    event_make_succ.raise();
    return true;
}

bool shrine_mgr::do_select(const shrine_data& in_row) {
    auto* cell = find_open_cell<maze_obj_info_shrine>();
    if (!cell) return ns_notice::refuse();

    stage_info_mgr::instance().add_item_shrine(in_row.id);
    clear_cell(*cell);
    ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::SHRINE_DONE, in_row.id);
    // Passes on the address it was given. The popup compares it with the rows of its cards, so
    // in_row must be the table's row and not a copy.
    event_select_result.raise(&in_row);
    return true;
}

}  // namespace ns_maze_obj::shrine
