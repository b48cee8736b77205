/*
 * Reads the table rows of the relics and of their chances per floor, and derives from them what is
 * not stored: prices, the ability record and the event that makes a relic grow. fields() fills a
 * row, after which the table base drops relics whose is_valid() fails. Derived values report a
 * missing answer as -1, NONE or null, and the drawing and pricing code treats that as "not on
 * offer".
 */
#include "game/modes/maze_events/relics/adventure_item_data.h"

#include "engine/base/archive.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/table_flag.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/save/tables/table_registry.h"

REGISTER_TABLE(ns_maze_obj::adventure_item::local_data);
REGISTER_TABLE(ns_maze_obj::adventure_item::local_data_prob);

namespace ns_maze_obj::adventure_item {

void adventure_item_data::fields(archive& a) {
    auto index = ability_index::NONE;
    float ratio = -1, ratio_sub = -1;
    std::string desc_lang;
    a("id", id);
    a("n", name_lang);
    a("t", tier);
    a("ovl", overlap_count);
    a("ab_i", index);
    a("ab_r1", ratio);
    a("ab_r2", ratio_sub);
    a("ch", appear_chapter);
    table_flag(a, "en", is_enable);
    a("d", desc_lang);

    // The ability columns are read into locals because the record is built from all of them
    // together. If no valid record results, the member stays empty, is_valid() fails and the row
    // is dropped.
    ability_stat_data = make_team_ability(index, ratio, ratio_sub);
    // The description key is not part of make_team_ability(), so it is added afterwards, and only
    // if there is a record to hold it.
    if (ability_stat_data) ability_stat_data->desc_lang = desc_lang;
}

adventure_item_enum::stack_trigger adventure_item_data::stack_trigger() const {
    using enum ability_index;
    using trigger = adventure_item_enum::stack_trigger;
    // The trigger follows from the kind of ability and has no column of its own. A new ability
    // that should grow needs a case here, or its relic is treated as one without stacks.
    switch (ability_stat_data ? ability_stat_data->index : NONE) {
        case DAMAGE_ADD_ALL_PER_MIMIC_KILL: return trigger::MIMIC_KILL;
        case HP_MAX_ADD_ALL_PER_FLOOR_CLEAR: return trigger::FLOOR_CLEAR;
        case CRITICAL_PROB_ADD_ALL_PER_CHEST_OPEN:
        case ATK_SPEED_ADD_ALL_PER_CHEST_OPEN: return trigger::CHEST_OPEN;
        default: return trigger::NONE;
    }
}

// The tier is checked against the price list because is_valid() sets no upper limit to it. Tier 1
// sells for 20, while a tier of 3 has no price.
int adventure_item_data::sell_cost() const {
    return tier >= 0 && tier < adventure_item_enum::TIER_COUNT ? adventure_item_enum::SELL_COSTS[tier] : -1;
}

// Tier 1 costs 20 * 2 = 40 coins. The -1 is passed on as it is, so that multiplying does not turn
// it into -2.
int adventure_item_data::buy_cost() const {
    return sell_cost() < 0 ? -1 : sell_cost() * adventure_item_enum::BUY_COST_MULTIPLIER;
}

const std::string& adventure_item_data::name() const { return lang_mgr::instance().get_text(name_lang); }

void adventure_item_data_prob::fields(archive& a) {
    a("fl", floor);
    // Each source of relics has its own column prefix and its own list, so a chest and a merchant
    // on the same floor can favor different tiers.
    tier_prob_columns(a, "ct_p_", adventure_item_enum::TIER_COUNT, chest);
    tier_prob_columns(a, "mm_p_", adventure_item_enum::TIER_COUNT, mimic);
    tier_prob_columns(a, "mc_p_", adventure_item_enum::TIER_COUNT, merchant);
}

const std::vector<tier_prob_data>* adventure_item_data_prob::get_prob_list(
    adventure_item_enum::take_source in_source) const {
    using enum adventure_item_enum::take_source;
    switch (in_source) {
        case CHEST_ELITE: return &chest;
        case MIMIC: return &mimic;
        case MERCHANT: return &merchant;
        // A source without chances gives null, and make_select_id_list() then offers nothing.
        default: return nullptr;
    }
}

}  // namespace ns_maze_obj::adventure_item
