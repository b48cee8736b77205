/*
 * Fills a mode's shop with offers. make_goods is the way in: it finds the mode's store, checks
 * that a refresh can be paid, builds the rules for the scene and makes sure that something can be
 * drawn. Only then does it charge, replace the offers that are not kept, save and notify the
 * displays. The drawing code takes tiers, generation and runes from the rules and does not ask
 * which mode is running; only the scripted offers are tied to the stage run.
 */
#include "game/backpack/model/shop/util_make.h"

#include "game/app/game_etc_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/slot_add_choice.h"
#include "game/backpack/model/guides/util_compose_guide.h"
#include "game/backpack/model/items/equipment_tables.h"
#include "game/backpack/model/shop/shop_equipment_enum.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/backpack/model/shop/shop_equipment_tables.h"
#include "game/backpack/model/shop/util_payment.h"
#include "game/backpack/model/shop/util_price.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/util_operation.h"
#include "game/core/numbers/random.h"
#include "game/device/ab_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_enum.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/tutorial/tutorial_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_shop_equipment {

namespace {

using ns_equipment::equipment_data;
using ns_equipment::equipment_mgr;
using ns_inventory::inven_shop_goods_list;
using ns_stage::stage_info_mgr;
using rune_type = equipment_enum::rune_type;
using tier_weights = std::vector<tier_prob_data>;

// ---- tier odds

tier_weights normalized(tier_weights in_weights) {
    // Tiers without a chance are removed, not kept at 0, so can_draw does not count a tier that
    // has rows but can never come up.
    std::erase_if(in_weights, [](const tier_prob_data& entry) { return entry.prob <= 0; });
    game_etc_mgr::normalize_prob_list(in_weights);
    return in_weights;
}

// The position in the row is the tier number: percents of 70 and 30 become tier 0 at 0.7 and tier
// 1 at 0.3.
tier_weights weights_from_percents(const tier_percents& in_percents) {
    tier_weights weights;
    for (int tier = 0; tier < std::ssize(in_percents); ++tier)
        weights.push_back({.tier = tier, .prob = in_percents[tier] * 0.01f});
    return normalized(std::move(weights));
}

// Abilities raise the odds of single tiers. The other tiers share what is left, in their old proportions.
tier_weights apply_pick_prob_abilities(tier_weights in_weights) {
    // These point into in_weights, so the vector must not grow or lose entries until the scaling
    // below is done.
    std::vector<tier_prob_data*> unchanged;
    float changed_old = 0, changed_new = 0;
    for (tier_prob_data& entry : in_weights) {
        BBNumber prob = static_cast<double>(entry.prob);
        const ability_index ability = converter_ability_equipment_tier::get_ability_index(entry.tier);
        // A tier whose ability leaves the value as it was counts as unchanged and takes part in
        // the scaling.
        if (!ns_ability::util_operation::calc_operation_real(ability, prob) ||
            static_cast<float>(prob) == entry.prob) {
            unchanged.push_back(&entry);
            continue;
        }
        changed_old += entry.prob;
        entry.prob = std::clamp(static_cast<float>(prob), 0.0f, 1.0f);
        changed_new += entry.prob;
    }
    // With odds 0.7, 0.2 and 0.1 and the last raised to 0.25, the scale is 0.75 / 0.9, about
    // 0.833, and the others become about 0.583 and 0.167. If the raised tiers reach 1 or more
    // together, the others drop to 0 and the final normalizing removes them. The test on
    // changed_old avoids dividing by 0 when abilities changed every tier.
    const float scale = changed_old < 1 ? std::max(1 - changed_new, 0.0f) / (1 - changed_old) : 0;
    for (tier_prob_data* entry : unchanged) entry->prob *= scale;
    return normalized(std::move(in_weights));
}

// A missing table row gives an empty list, which makes can_draw fail, so make_goods stops before
// it charges or drops anything.
tier_weights weights_from_pool(const shop_equipment_pool_data* in_pool) {
    return in_pool ? apply_pick_prob_abilities(weights_from_percents(in_pool->percents)) : tier_weights();
}

// ---- the modes

struct offered_runes {
    bool force_and_speed, resonance, twins;
};

std::vector<rune_type> rune_pool(offered_runes in_offered) {
    std::vector<rune_type> runes;
    // This assignment replaces the whole vector, so it must stay ahead of the lines that append.
    // With all three flags set the pool holds four types; with none it is empty and draw_item
    // skips the rune roll.
    if (in_offered.force_and_speed) runes = {rune_type::FORCE, rune_type::SPEED};
    if (in_offered.resonance) runes.push_back(rune_type::RESONANCE);
    if (in_offered.twins) runes.push_back(rune_type::TWINS);
    return runes;
}

offer_rules stage_rules() {
    using content = ns_contents_unlock::contents_unlock_enum::index;
    const int stage = stage_info_mgr::instance().current_stage();
    const int floor = stage_info_mgr::instance().current_floor();
    const auto is_offered = [&](content in_runes) {
        // Floor 1 offers no runes, whatever is unlocked.
        return floor > 1 &&
               ns_contents_unlock::contents_unlock_mgr::instance().check_use_enable(in_runes, false, stage);
    };
    return {.tiers = weights_from_pool(local_data_pool::instance().get_data_using_floor(floor, stage)),
            .generation = equipment_mgr::instance().generation_current(),
            .runes = rune_pool({.force_and_speed = is_offered(content::RUNE_FORCE_SPEED),
                                .resonance = is_offered(content::RUNE_RESONANCE),
                                .twins = is_offered(content::RUNE_TWINS)}),
            .is_slot_add_enable = floor >= shop_equipment_enum::SLOT_ADD_FLOOR_START_STAGE};
}

offer_rules arena_rules() {
    using league_type = ns_pvp::pvp_enum::league_type;
    const auto& arena = ns_pvp::pvp_info_mgr::instance();
    const league_type league = ns_pvp::pvp_mgr::get_league_type(ns_pvp::pvp_mgr::instance().my_league());
    // The comparison relies on league_type rising from lower to higher leagues: GOLD then passes
    // all three checks and SILVER the first two. Round 1 offers no runes in any league.
    const auto is_offered = [&](league_type in_from) { return arena.round() > 1 && league >= in_from; };
    return {.tiers = weights_from_pool(local_data_pool_pvp::instance().get_data_using_round(arena.round())),
            .generation = equipment_mgr::generation_pvp,
            .runes = rune_pool({.force_and_speed = is_offered(league_type::BRONZE),
                                .resonance = is_offered(league_type::SILVER),
                                .twins = is_offered(league_type::GOLD)}),
            .is_slot_add_enable =
                arena.shop_show_count() >= shop_equipment_enum::SLOT_ADD_SHOP_SHOW_COUNT_START_PVP};
}

offer_rules dungeon_rules(tier_weights in_tiers) {
    return {.tiers = std::move(in_tiers),
            .generation = equipment_mgr::instance().generation_current(),
            .runes = rune_pool({.force_and_speed = true, .resonance = true, .twins = true}),
            .is_slot_add_enable = true};
}

// ---- drawing

std::vector<const equipment_data*> only_valid(std::vector<const equipment_data*> in_rows) {
    std::erase_if(in_rows, [](const equipment_data* row) { return !row->is_valid(); });
    return in_rows;
}

// can_draw and draw_item both go through this list, so they agree on which tiers have something to
// offer.
std::vector<const equipment_data*> make_equipment_pick_list(int in_generation, int in_tier) {
    return only_valid(ns_equipment::local_data::instance().get_data_list_using_tier(in_generation, in_tier));
}

// One tier with a valid row is enough. Runes and slot tokens are not considered, so without a
// usable tier there is no fill even if runes could be offered.
bool can_draw(const offer_rules& in_rules) {
    return std::ranges::any_of(in_rules.tiers, [&](const tier_prob_data& entry) {
        return !make_equipment_pick_list(in_rules.generation, entry.tier).empty();
    });
}

const equipment_data* draw_item(const offer_rules& in_rules) {
    // The rune roll comes before the tier odds and does not depend on them. The pool must be
    // tested for emptiness first, because a type is picked from it below.
    if (!in_rules.runes.empty() && is_random_prob_ok(shop_equipment_enum::PROB_RUNE_ITEM)) {
        const auto runes =
            ns_equipment::local_data::instance().get_data_list_using_rune(random_element(in_rules.runes));
        // A rune type without a valid row does not waste the draw; it goes on to the tiers.
        if (const equipment_data* rune = random_element(only_valid(runes))) return rune;
    }
    // The tier drawn may have no valid rows, since can_draw asks for just one tier that has some.
    // Callers must therefore expect null.
    const tier_prob_data* drawn = game_etc_mgr::find_random_data(in_rules.tiers);
    return drawn ? random_element(make_equipment_pick_list(in_rules.generation, drawn->tier)) : nullptr;
}

// A draw that yields nothing leaves its place empty.
void draw_offers(const offer_rules& in_rules, inven_shop_goods_list& inout_offers) {
    // A list holds at most one slot token, and one kept from the last fill counts. The token is
    // added before the items, so it takes up one of the places. The roll comes last and is made
    // only when a token is allowed.
    if (in_rules.is_slot_add_enable && !inout_offers.has_slot_add() &&
        !ns_inventory::slot_add_choice::is_count_slot_add_full() &&
        is_random_prob_ok(shop_equipment_enum::PROB_SLOT_ADD_ITEM)) {
        inout_offers.add_item_slot_add();
    }
    // Counting starts after the offers already present: with two kept or scripted ones, two fewer
    // items are drawn. The loop counts attempts, so it ends even when draws yield nothing.
    for (int place = inout_offers.item_count(); place < ns_inventory::inventory_enum::SHOP_COUNT_MAX;
         ++place) {
        if (const equipment_data* row = draw_item(in_rules)) inout_offers.add_item_equipment(row->index);
    }
}

// ---- the stage run's scripted offers

void add_first_floor_tutorial_offers(inven_shop_goods_list& inout_offers) {
    for (const auto type : {equipment_enum::type::SWORD, equipment_enum::type::SHIELD}) {
        if (const equipment_data* row = equipment_mgr::instance().get_data(type, 0, 0))
            inout_offers.add_item_equipment(row->index);
    }
}

void add_first_entry_offer(int in_generation, inven_shop_goods_list& inout_offers) {
    // The flag blocks a second scripted offer even after the first has left the list, and a fixed
    // offer that is still there blocks it as well.
    if (inout_offers.did_add_fixed || inout_offers.is_fixed_exist()) return;
    stage_info_mgr& run = stage_info_mgr::instance();
    const first_entry_slot_data* entry =
        local_data_first_entry::instance().find(run.current_stage(), run.current_floor());
    // An entry that does not repeat appears once, which the run remembers by the entry's index. A
    // repeating one skips that record.
    if (!entry || (!entry->is_repeat && run.did_first_entry_slot(entry->index))) return;

    const equipment_data* row = equipment_mgr::instance().get_data(entry->type, in_generation, entry->tier);
    // The table counts slots from 1 and the list from 0, and the place must not lie past the end:
    // slot 3 with one offer present gives min(2, 1) = 1.
    const int place = std::min(entry->slot - 1, inout_offers.item_count());
    if (!row ||
        !inout_offers.insert_item_equipment_fixed(place, row->index, entry->index, entry->price_sheet))
        return;

    // Reached only after the offer is in the list. A failed insert therefore marks nothing as
    // done, and a later fill can try again.
    inout_offers.did_add_fixed = true;
    if (!entry->is_repeat) run.add_first_entry_slot_done(entry->index);
    ns_log::ftue_log_mgr::instance().fixed_slot_show(entry->index);
}

void add_merge_tutorial_offer(inven_shop_goods_list& inout_offers) {
    if (inout_offers.did_add_tuto_free || !ns_stage::stage_mgr::instance().is_stage_1_3f_current()) return;
    if (!ns_ab::ab_mgr::is_tuto_rotation_compose_enable()) return;
    if (ns_tutorial::tutorial_info_mgr::instance().is_exist(
            ns_tutorial::tutorial_enum::index::EQUIPMENT_COMPOSE))
        return;
    const int material = ns_inventory::arrange_shop::util_compose_guide::find_compose_material_index();
    // The flag takes the result of the add, so it stays false if the offer was not added.
    inout_offers.did_add_tuto_free = inout_offers.add_item_equipment(material, true);
}

void fill_offers(scene_enum::index in_scene, const offer_rules& in_rules, bool in_is_refresh,
                 inven_shop_goods_list& inout_offers) {
    inout_offers.reset_items(false);
    inout_offers.did_fill = true;
    // Scripted offers belong to the ordinary fill of a stage run. A refresh skips them and goes
    // straight to drawing.
    if (in_scene == scene_enum::index::GAME && !in_is_refresh) {
        // The early return leaves the tutorial shop with its scripted items alone; the remaining
        // places are not filled by chance.
        if (ns_stage::stage_mgr::instance().is_stage_1_tuto_ing_1f_current())
            return add_first_floor_tutorial_offers(inout_offers);
        // Scripted offers must go in before draw_offers, which fills the places that are left.
        add_first_entry_offer(in_rules.generation, inout_offers);
        add_merge_tutorial_offer(inout_offers);
    }
    draw_offers(in_rules, inout_offers);
}

// ---- paying

bool can_pay_refresh(const shop_run_store& in_store) {
    // Checks in the same order as pay_refresh, but changes nothing: a free refresh is enough,
    // otherwise there must be a price and the coins for it.
    if (in_store.shop_refresh_count_free() > 0) return true;
    const util_price::price price = util_price::calc_refresh_cost();
    return price && util_payment::can_pay(*price);
}

bool pay_refresh(shop_run_store& inout_store) {
    int paid = 0;
    if (inout_store.shop_refresh_count_free() > 0) {
        // Free refreshes go first and leave shop_refresh_count alone, so they do not make the next
        // paid one dearer.
        inout_store.set_shop_refresh_count_free(inout_store.shop_refresh_count_free() - 1);
    } else {
        const util_price::price price = util_price::calc_refresh_cost();
        if (!price || !util_payment::pay(*price, "shop_refresh")) return false;
        // Raised only after the payment succeeded. calc_refresh_cost reads this count, so the
        // price has to be taken before it: with a base of 2 and one paid refresh this one costs 4
        // and the next 6.
        inout_store.set_shop_refresh_count(inout_store.shop_refresh_count() + 1);
        paid = price->value_int();
    }
    ns_log::ftue_log_mgr::instance().shop_refresh(paid);
    return true;
}

}  // namespace

offer_rules util_make::make_rules(scene_enum::index in_scene) {
    switch (in_scene) {
        case scene_enum::index::GAME: return stage_rules();
        case scene_enum::index::PVP: return arena_rules();
        case scene_enum::index::DUNGEON_MIMIC:
            return dungeon_rules(weights_from_pool(local_data_pool::instance().get_data_using_floor_band_last(
                shop_equipment_enum::DUNGEON_MIMIC_FLOOR_REF)));
        case scene_enum::index::DUNGEON_VELL: {
            using tower = ns_dungeon_vell::dungeon_vell_enum;
            // The table's first row belongs to SHOP_LEVEL_MIN, so that level reads index 0 and a
            // lower one would read before the table.
            const int level = ns_dungeon_vell::dungeon_vell_info_mgr::instance().shop_level();
            // The percentages are used as they stand; the tier abilities apply only to the modes
            // that go through weights_from_pool.
            return dungeon_rules(
                weights_from_percents(tower::SHOP_LEVEL_TIER_PROB[level - tower::SHOP_LEVEL_MIN]));
        }
        // Empty tiers make can_draw fail, so these rules never lead to a fill.
        default: return {};
    }
}

bool util_make::make_goods(scene_enum::index in_scene, bool in_is_refresh, bool in_is_notice) {
    shop_equipment_mgr& shop = shop_equipment_mgr::instance();
    shop_run_store* store = shop_equipment_mgr::get_store(in_scene);
    // An early check that takes no coins; the charge itself waits until the rules have proved
    // usable.
    if (!store || (in_is_refresh && !can_pay_refresh(*store))) return false;

    inven_shop_goods_list& offers = store->inven_shop_goods_list();
    // Kept offers hold every place, so there is nothing to draw. The call counts as a success and
    // costs nothing, and the displays are still told.
    if (offers.count_kept() >= ns_inventory::inventory_enum::SHOP_COUNT_MAX) {
        shop.event_refresh.raise(in_is_refresh);
        if (in_is_notice) ns_notice::notice_mgr::instance().show_error_notice("SHOP_REFRESH_FAIL_LOCK");
        return true;
    }
    const offer_rules rules = make_rules(in_scene);
    // Has to come before pay_refresh, because nothing below gives the coins back.
    if (!can_draw(rules)) {
        if (in_is_notice) ns_notice::notice_mgr::instance().show_error_notice();
        return false;
    }
    // The last step that can refuse. After it the old offers are dropped and the fill runs to its
    // end.
    if (in_is_refresh && !pay_refresh(*store)) return false;

    fill_offers(in_scene, rules, in_is_refresh, offers);
    // fill_offers edits the store's list through a reference, which saves nothing by itself.
    store->save_shop();
    shop.event_refresh.raise(in_is_refresh);
    return true;
}

}  // namespace ns_shop_equipment
