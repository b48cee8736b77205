/*
 * Exercises the item shop in each mode: what it offers, what a refresh costs, and how buying and
 * selling move coins and items. Opening a shop sets the progress that a mode's odds and prices
 * depend on, clears earlier shop use and gives the wallet 100 coins. Filling the shop then draws
 * offers, and a purchase takes one out, pays for it and either creates an item or adds slot
 * tokens. Selling runs through the item manager but pays into the same wallet, and in the arena it
 * can undo the latest purchase. The managers are shared, so a shop has to be opened before its
 * offers are set.
 */
#include <set>

#include "engine/base/rng.h"
#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/items/equipment_tables.h"
#include "game/backpack/model/shop/shop_equipment_tables.h"
#include "game/backpack/model/shop/util_make.h"
#include "game/backpack/model/shop/util_price.h"
#include "game/battle/abilities/ability_index.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "tests/game/backpack/model/backpack_test.h"

namespace {

using ns_shop_equipment::util_make;
using ns_shop_equipment::util_price;
using scene = scene_enum::index;

class shop_test : public backpack_test {
  protected:
    // Stands for a slot offer in the list of offered items. Item numbers start at 0, so it cannot
    // be mistaken for one.
    static constexpr int SLOTS = -1;

    // The position is the floor, the arena's round or the tower's shop level.
    void open_shop(scene in_scene, int in_position, int in_stage = 12) {
        // The scene comes first because the shop's wallet and counters belong to the current mode.
        // The position is then written to the progress of every mode at once.
        enter(in_scene);
        // Entering a floor takes a maze, and a single cell with an entrance is enough.
        auto maze = std::make_unique<ns_maze::maze_info>(row_col_data(1, 1));
        maze->add_item(ns_maze::maze_obj_info::make(ns_maze::maze_enum::maze_obj_type::ENTER, {0, 0}));
        run.set_current_stage(in_stage);
        run.enter_floor(in_position, std::move(maze));
        arena.set_round(in_position);
        arena.set_shop_show_count(in_position);
        // The tower's shop level is one more than this count, so position 1 means a count of 0.
        ns_dungeon_vell::dungeon_vell_info_mgr::instance().set_recover_count(in_position - 1);
        shop.store()->reset_use_shop(true);
        shop.store()->set_coin(100);
    }
    ns_inventory::offer_ptr offer(int in_place) const {
        // An invalid place throws instead of reading past the end, and offers move up when an
        // earlier one is bought.
        return shop.inven_shop_goods_list()->items().at(in_place);
    }
    std::vector<int> offered() const {
        std::vector<int> indices;
        for (const auto& each : shop.inven_shop_goods_list()->items()) {
            indices.push_back(each->goods_type == ns_inventory::inven_shop_goods_data::type::SLOT_ADD
                                  ? SLOTS
                                  : each->sub_index);
        }
        return indices;
    }
    // The new item's inventory index is read from the purchase animation that the hub has queued,
    // and reading it also removes it from the queue. A refused purchase gives -1.
    int buy(int in_place) { return shop.do_buy(offer(in_place)) ? hub.pop_buy_tween()->inventory_index : -1; }

    ns_stage::stage_info_mgr& run = ns_stage::stage_info_mgr::instance();
    ns_pvp::pvp_info_mgr& arena = ns_pvp::pvp_info_mgr::instance();
};

TEST_F(shop_test, a_fixed_seed_gives_each_modes_odds) {
    // Tier percentages leave runes and slot offers out of the total. They add up to 100 in each
    // case, and a zero means that the tier may not turn up at all.
    const struct {
        scene mode;
        int position, stage;
        std::array<float, 4> tier_percents;
        std::set<int> runes;
        bool has_slots;
    } cases[] = {
        {scene::GAME, 1, 20, {100, 0, 0, 0}, {}, false},
        {scene::GAME, 3, 2, {70, 30, 0, 0}, {}, true},
        {scene::GAME, 4, 8, {25, 50, 25, 0}, {FORCE, SPEED, RESONANCE}, true},
        {scene::GAME, 7, 50, {10, 45, 37, 8}, {FORCE, SPEED, RESONANCE, TWINS}, true},
        {scene::PVP, 1, 1, {100, 0, 0, 0}, {}, false},
        {scene::PVP, 5, 1, {45, 45, 10, 0}, {}, true},  // without a league there are no runes
        {scene::DUNGEON_MIMIC, 1, 1, {25, 50, 22, 3}, {FORCE, SPEED, RESONANCE, TWINS}, true},
        {scene::DUNGEON_VELL, 1, 1, {60, 40, 0, 0}, {FORCE, SPEED, RESONANCE, TWINS}, true},
        {scene::DUNGEON_VELL, 9, 1, {0, 65, 25, 10}, {FORCE, SPEED, RESONANCE, TWINS}, true},
    };
    constexpr int FILLS = 1000;
    rng::script({});
    for (const auto& each : cases) {
        SCOPED_TRACE(format_text("scene {0} at {1}", each.mode, each.position));
        open_shop(each.mode, each.position, each.stage);
        // Seeding after the shop is open starts each case from the same sequence, so the counts
        // below are repeatable and do not depend on the cases before.
        rng::seed(7);
        std::array<int, 4> by_tier{};
        std::set<int> runes;
        int slot_offers = 0, rune_offers = 0;
        for (int fill = 0; fill < FILLS; ++fill) {
            ASSERT_TRUE(shop.do_make({}));
            ASSERT_EQ(shop.inven_shop_goods_count(), 3);
            for (const int index : offered()) {
                if (index == SLOTS) {
                    ++slot_offers;
                } else if (equipment.get_data(index)->is_rune()) {
                    ++rune_offers;
                    runes.insert(index);
                } else {
                    ++by_tier[equipment.get_data(index)->tier];
                }
            }
        }
        const float draws = 3 * FILLS - slot_offers;
        for (int tier = 0; tier < 4; ++tier) {
            // With up to 3000 draws a tier may stray 3 percentage points from its odds, but a tier
            // with odds of 0 has no allowance.
            EXPECT_NEAR(100 * by_tier[tier] / (draws - rune_offers), each.tier_percents[tier],
                        each.tier_percents[tier] > 0 ? 3 : 0);
        }
        EXPECT_EQ(runes, each.runes);
        EXPECT_NEAR(rune_offers / draws, runes.empty() ? 0 : 0.06, 0.015);
        // About three fills in ten contain a slot offer, so 1000 fills give 300, give or take 45.
        EXPECT_NEAR(slot_offers, each.has_slots ? 0.3 * FILLS : 0, each.has_slots ? 45 : 0);
        EXPECT_EQ(shop.get_coin(), 100) << "a first fill is free";
    }
}

TEST_F(shop_test, the_shipped_pools_cover_every_floor_and_round) {
    for (int position = 1; position <= 12; ++position) {
        // The arena's pool goes by the round alone, while the pool below needs both the floor and
        // the stage.
        EXPECT_TRUE(ns_shop_equipment::local_data_pool_pvp::instance().get_data_using_round(position));
        for (int stage = 1; stage <= 50; ++stage) {
            EXPECT_TRUE(ns_shop_equipment::local_data_pool::instance().get_data_using_floor(position, stage));
        }
    }
}

TEST_F(shop_test, an_ability_that_raises_one_tier_scales_the_others_down) {
    open_shop(scene::GAME, 4);
    battle.grant(MY_TEAM, ability_index::SHOP_EQUIPMENT_PICK_PROB_MUL_TIER_3, 100);
    const auto tiers = util_make::make_rules(scene::GAME).tiers;
    // The tier's 3% doubles to 6%, and the others shrink together from 97% to 94%, so the total
    // stays 1. Tier 1 falls from 50% to about 48.5%.
    EXPECT_NEAR(tiers[3].prob, 0.06, 1e-5);
    EXPECT_NEAR(tiers[1].prob, 0.5 * 0.94 / 0.97, 1e-5);
}

TEST_F(shop_test, each_refresh_costs_the_modes_base_price_more) {
    const struct {
        scene mode;
        int position, base;
    } cases[] = {{scene::GAME, 3, 1}, {scene::GAME, 5, 2},          {scene::PVP, 7, 3},
                 {scene::PVP, 12, 4}, {scene::DUNGEON_MIMIC, 5, 1}, {scene::DUNGEON_VELL, 5, 5}};
    for (const auto& each : cases) {
        open_shop(each.mode, each.position);
        for (int i = 0; i < 3; ++i) ASSERT_TRUE(shop.do_make({.is_refresh = true, .is_notice = true}));
        // The price climbs by the base amount with each refresh: a base of 5 costs 5, 10 and 15,
        // which leaves 70 coins. Resetting the shop's use brings the price back to the base.
        EXPECT_EQ(shop.get_coin(), 100 - each.base * (1 + 2 + 3));
        shop.store()->reset_use_shop(false);
        EXPECT_EQ(util_price::calc_refresh_cost()->value(), each.base);
    }
}

TEST_F(shop_test, a_refresh_that_cannot_draw_anything_charges_and_drops_nothing) {
    const auto expect_refused = [&](scene in_mode, int in_stage) {
        // A position or stage of 1000 lies beyond the pool tables, so the draw must fail before
        // the coins, the refresh count or the old offers are touched.
        open_shop(in_mode, in_mode == scene::PVP ? 1000 : 2, in_stage);
        ASSERT_TRUE(given("offers sword axe"));
        EXPECT_FALSE(shop.do_make({.is_refresh = true, .is_notice = true}));
        EXPECT_EQ(shop.get_coin(), 100);
        EXPECT_EQ(shop.store()->shop_refresh_count(), 0);
        EXPECT_EQ(offered(), (std::vector{SWORD, AXE}));
    };
    expect_refused(scene::GAME, 1000);  // no pool row
    expect_refused(scene::PVP, 1);
    // No tier with odds has an item.
    std::string no_offerable_item = R"({"infos":[)";
    for (int i = 0; i <= AXE; ++i)
        no_offerable_item += format_text(R"({"i":{0},"t":{1},"gn":0,"tr":9,"ct":1,"en":1}{2})", i, i / 4,
                                         i < AXE ? "," : "]}");
    // This replaces the whole item table, so it comes after the checks that need the shipped
    // items.
    ASSERT_TRUE(local_data::instance().load_data(no_offerable_item));
    for (const scene mode : {scene::DUNGEON_MIMIC, scene::DUNGEON_VELL}) {
        open_shop(mode, 2);
        EXPECT_FALSE(shop.do_make({.is_refresh = true, .is_notice = true}));
        EXPECT_EQ(shop.get_coin(), 100);
    }
}

TEST_F(shop_test, locked_offers_stay_and_three_locks_make_a_refresh_free_and_useless) {
    open_shop(scene::GAME, 1);
    ASSERT_TRUE(given("offers rune_force rune_speed rune_twins"));
    ASSERT_TRUE(shop.set_lock(offer(1), true) && shop.set_lock(offer(2), true));
    ASSERT_TRUE(shop.do_make({.is_refresh = true, .is_notice = true}));
    // Locked offers move to the front and the new one follows. The third entry is compared with
    // itself, so this line checks the two locked offers and the total of three.
    EXPECT_EQ(offered(), (std::vector{SPEED, TWINS, offer(2)->sub_index}));
    EXPECT_NE(offer(2)->sub_index, FORCE);

    shop.set_lock(offer(2), true);
    shop.do_make({.is_refresh = true, .is_notice = true});
    // The first refresh cost 1 coin. With all three offers locked the second has nothing to
    // replace, so neither the coins nor the refresh count may change.
    EXPECT_EQ(shop.get_coin(), 99);
    EXPECT_EQ(run.shop_refresh_count(), 1);
    run.reset_use_shop(false);
    EXPECT_TRUE(shop.inven_shop_goods_list()->did_fill) << "a restart would redraw what is bought of them";
}

TEST_F(shop_test, a_free_refresh_is_used_before_coins_and_needs_none) {
    battle.grant(MY_TEAM, ability_index::SHOP_EQUIPMENT_REFRESH_FREE_ADD, 1);
    open_shop(scene::GAME, 2);
    run.set_coin(0);
    EXPECT_TRUE(shop.do_make({.is_refresh = true, .is_notice = true}));
    const auto before = offer(0);
    // The free refresh is used up and there are no coins, so this one is refused. Comparing the
    // pointers shows that the offers were not even drawn again.
    EXPECT_FALSE(shop.do_make({.is_refresh = true, .is_notice = true}));
    EXPECT_EQ(offer(0), before);
}

TEST_F(shop_test, a_first_entry_offer_comes_once_at_its_price_and_never_makes_a_fourth_offer) {
    battle.grant(MY_TEAM, ability_index::SHOP_EQUIPMENT_COST_SUB, 50);
    open_shop(scene::GAME, 4, 11);
    ASSERT_TRUE(given("offers axe bow"));
    ASSERT_TRUE(shop.set_lock(offer(0), true) && shop.set_lock(offer(1), true));
    battle.roll({0});  // would add a slot offer
    ASSERT_TRUE(shop.do_make({.is_notice = true}));
    // The fixed offer goes in front of the two locked ones and fills the third place, which leaves
    // no room for the slot offer.
    EXPECT_EQ(offered(), (std::vector{SWORD + ROYAL, AXE, BOW}));
    // The fixed price of 40 stays as it is although an ability takes 50% off prices.
    EXPECT_EQ(offer(0)->cost_data()->value(), 40);

    // The same floor of the same stage is opened again, and the fixed offer must not return.
    open_shop(scene::GAME, 4, 11);
    ASSERT_TRUE(shop.do_make({.is_notice = true}));
    EXPECT_FALSE(shop.inven_shop_goods_list()->is_fixed_exist());
}

TEST_F(shop_test, the_first_lessons_shop_offers_a_sword_and_a_shield_and_neither_refills_nor_buys) {
    // Stage 1, floor 1 is the lesson. Elsewhere the last purchase refills the shop, but here it
    // stays empty.
    open_shop(scene::GAME, 1, 1);
    ASSERT_TRUE(shop.do_make({.is_notice = true}));
    EXPECT_EQ(offered(), (std::vector{SWORD, SHIELD}));
    const int shield = buy(1);
    buy(0);
    EXPECT_EQ(shop.inven_shop_goods_count(), 0);
    // The shield is neither placed nor a weapon, so the refusal comes from the lesson and not from
    // the usual rules for a sale.
    EXPECT_FALSE(equipment.do_sell(scene::GAME, shield));
}

TEST_F(shop_test, buying_pays_once_and_the_last_offer_refills_the_shop) {
    open_shop(scene::DUNGEON_VELL, 1);
    ASSERT_TRUE(given("offers bow slots"));
    // The pointer is kept because the offer leaves the list when it is bought, and a late tap
    // still refers to it.
    const auto bow = offer(0);
    EXPECT_EQ(items.get_info(buy(0))->preset(), 5);
    EXPECT_FALSE(shop.do_buy(bow)) << "a second tap on the same card";
    EXPECT_EQ(shop.get_coin(), 80);

    // The slots have moved up to place 0. They cost 20 coins and bring two tokens, and since
    // nothing else is left, the shop fills itself with three new offers.
    ASSERT_TRUE(shop.do_buy(offer(0)));
    EXPECT_EQ(shop.get_coin(), 60);
    EXPECT_EQ(shop.get_inven_slot(), 2);
    EXPECT_EQ(shop.inven_shop_goods_count(), 3);
    EXPECT_EQ(items.count(), 1);
}

TEST_F(shop_test, a_failed_purchase_changes_nothing) {
    open_shop(scene::GAME, 2);
    // The bow costs 20, one coin more than there is.
    ASSERT_TRUE(given("offers bow") && given("coins 19"));
    EXPECT_FALSE(shop.do_buy(offer(0)));
    // The gold rune's row is disabled, so creating the item fails. The failure must come before
    // the payment and before the offer is removed.
    ASSERT_TRUE(given("coins 100") && shop.inven_shop_goods_list()->add_item_equipment(GOLD));
    EXPECT_FALSE(shop.do_buy(offer(1))) << "has a price, but cannot be made";
    EXPECT_EQ(shop.get_coin(), 100);
    EXPECT_EQ(offered(), (std::vector{BOW, GOLD}));
    EXPECT_EQ(items.count(), 0);
}

TEST_F(shop_test, a_price_that_rounds_to_nothing_is_free) {
    open_shop(scene::GAME, 2);
    battle.grant(MY_TEAM, ability_index::SHOP_EQUIPMENT_COST_SUB, 99);
    ASSERT_TRUE(given("offers potion slots axe") && given("coins 0"));
    // At 99% off, a potion of 8 coins costs 0.08, which becomes 0. A price of 0 must still count
    // as a price that an empty wallet can pay.
    ASSERT_EQ(offer(0)->cost_data()->value(), 0);
    EXPECT_TRUE(shop.do_buy(offer(0)));
    EXPECT_TRUE(shop.do_buy(offer(0)));
}

TEST_F(shop_test, selling_the_last_arena_purchase_takes_it_back) {
    open_shop(scene::PVP, 2);
    ASSERT_TRUE(given("offers axe bow potion"));
    EXPECT_TRUE(equipment.do_sell(scene::PVP, buy(0))) << "even the only weapon";
    // With a sword in hand, the later sale of the axe is not refused as the sale of the last
    // weapon.
    make(SWORD);
    // The axe is bought first and the bow last, so the bow is the purchase that can still be taken
    // back.
    const int axe = buy(0), bow = buy(0);
    ASSERT_TRUE(equipment.do_sell(scene::PVP, bow));
    EXPECT_EQ(shop.get_coin(), 100 - 15);
    // The bow returns to its old place in front of the potion, and its full price is refunded.
    // What stays spent is the 15 for the axe, which later brings just 7.
    EXPECT_EQ(offered(), (std::vector{BOW, POTION}));
    ASSERT_TRUE(equipment.do_sell(scene::PVP, axe));
    EXPECT_EQ(shop.get_coin(), 100 - 15 + 7) << "an earlier purchase sells normally";
}

TEST_F(shop_test, a_purchase_is_final_after_a_merge_a_refill_a_new_round_and_outside_the_arena) {
    constexpr int NOT_FINAL = 2;  // the first cases
    const struct {
        scene mode;
        std::function<void(int)> then;
        int sell_price;
    } cases[] = {
        {scene::PVP, [](int) {}, 8},
        {scene::PVP,
         [&](int) {
             // Without coins the refresh is refused, so nothing has changed and the purchase can
             // still be taken back.
             ASSERT_TRUE(given("coins 0"));
             EXPECT_FALSE(shop.do_make({.is_refresh = true, .is_notice = true}));
         },
         8},
        {scene::PVP, [&](int in_item) { equipment.do_compose(make(POTION), in_item); }, 2 * 4},
        {scene::PVP, [&](int) { shop.do_make({.is_refresh = true, .is_notice = true}); }, 4},
        {scene::PVP, [&](int) { shop.do_buy(offer(0)); }, 4},
        {scene::PVP, [&](int) { arena.set_round(3); }, 4},
        {scene::GAME, [](int) {}, 4},
    };
    for (const auto& each : cases) {
        open_shop(each.mode, 2);
        ASSERT_TRUE(given("offers potion slots"));
        const int potion = buy(0);
        each.then(potion);
        // Both the first cases and this comparison rely on the order of the table: a case added
        // before the second must also be counted in NOT_FINAL.
        EXPECT_EQ(shop.buy_cancel().is_cancelable(*items.get_info(potion)), &each < cases + NOT_FINAL);
        // A potion costs 8 and normally sells for half. The merged one counts as two, 2 * 4 = 8,
        // which happens to equal the full price although it can no longer be taken back.
        EXPECT_EQ(util_price::calc_sell_cost(*items.get_info(potion))->value(), each.sell_price);
    }
}

TEST_F(shop_test, only_the_arena_buys_a_rune_back_at_its_full_price) {
    for (const auto& [mode, price] : {std::pair(scene::PVP, 8), std::pair(scene::GAME, 4)}) {
        open_shop(mode, 4);
        // The rune is made, not bought, so the full price depends on the mode and not on a
        // purchase being undone.
        EXPECT_EQ(util_price::calc_sell_cost(*items.get_info(make(FORCE)))->value(), price);
    }
}

// With the discount relic and with Grimble, for whom items sell for 15% more. The arena buys runes back at
// their full price, so neither may count there.
TEST_F(shop_test, buying_merging_and_selling_never_makes_a_profit) {
    ASSERT_TRUE(given("soldier 302 lv 20 transcendence 9"));
    battle.w.frames(2);
    for (const scene mode : {scene::GAME, scene::PVP, scene::DUNGEON_MIMIC, scene::DUNGEON_VELL}) {
        open_shop(mode, 4);
        if (mode == scene::GAME) {
            const BBNumber full_price = util_price::calc_buy_cost(BOW, 0)->value();
            ASSERT_TRUE(given("relics 214"));
            battle.w.frames(2);
            // Confirms that the relic really lowers prices; otherwise the loop below would prove
            // nothing about the discount.
            ASSERT_LT(util_price::calc_buy_cost(BOW, 0)->value(), full_price);
        }
        // Item numbers have no gaps, so the first missing row is the end of the table.
        for (int index = 0; equipment.get_data(index); ++index) {
            if (index == GOLD) continue;  // retired
            const int level_max = equipment.get_data(index)->is_rune() ? 0 : equipment_enum::COMPOSE_LV_MAX;
            for (int level = 0; level <= level_max; ++level) {
                const int item = make(index, level);
                // A merged item can be had by buying 2 ^ level plain ones, so a bow of 20 coins
                // costs 80 at level 2. The cheaper of that and the direct price is what a player
                // could have paid.
                const BBNumber merged = util_price::calc_buy_cost(index, 0)->value() * (1 << level);
                const BBNumber paid = BBNumber::Min(merged, util_price::calc_buy_cost(index, level)->value());
                EXPECT_LE(util_price::calc_sell_cost(*items.get_info(item))->value(), paid)
                    << "item " << index << " at level " << level;
                items.remove(item);
            }
        }
    }
    for (const auto* relic : ns_maze_obj::adventure_item::local_data::instance().rows()) {
        const auto& relics = ns_maze_obj::adventure_item::adventure_item_mgr::instance();
        // Unlike items, which may sell for exactly what they cost, a relic must bring in less.
        EXPECT_LT(relics.calc_sell_cost(relic->id)->value(), relics.calc_buy_cost(relic->id)->value())
            << relic->id;
    }
}

TEST_F(shop_test, offers_locks_and_coins_survive_a_reload) {
    open_shop(scene::PVP, 2);
    ASSERT_TRUE(given("offers bow"));
    shop.set_lock(offer(0), true);
    const std::string saved = arena.save_to_str();
    EXPECT_EQ(
        saved,
        R"({"coin":100,"inven_slot":0,"shop_show_count":2,"shop_refresh_count":0,"inven_shop_goods_list":{"items_":[)"
        R"({"goods_type_":0,"sub_index_":12,"is_lock_":true,"is_free_":false,"is_fixed_":false,"first_entry_row_":-1,)"
        R"("cost_fixed_":-1}],"did_use_":false,"did_add_tuto_free_":false,"did_add_fixed_":false}})");
    const std::string bytes = arena.save_to_data();
    // A damaged text replaces the state in between, so the binary form has to restore it by
    // itself. A negative number of coins is raised to 0, and a null list of offers is accepted.
    ASSERT_TRUE(arena.load_from_str(R"({"coin":-5,"inven_shop_goods_list":null})"));
    EXPECT_EQ(arena.coin(), 0);
    ASSERT_TRUE(arena.load_from_data(bytes));
    EXPECT_EQ(arena.save_to_str(), saved);
}

TEST_F(shop_test, ad_coins_come_once_and_only_in_a_stage_run) {
    open_shop(scene::PVP, 2);
    EXPECT_FALSE(shop.take_ad_coin(30));
    open_shop(scene::GAME, 2);
    EXPECT_TRUE(shop.take_ad_coin(30));
    // The second claim in the same run is refused, so the 100 coins grow by 30 once.
    EXPECT_FALSE(shop.take_ad_coin(30));
    EXPECT_EQ(shop.get_coin(), 130);
}

}  // namespace
