/*
 * Checks the rules of picking talents and backpack cards: how copies turn into stars, what a pick
 * costs, how the odds shift when a tier is full, and when picks stop. Some tests feed the stores
 * directly or replace the talent table to reach a rare state. Others pick until nothing is left
 * and compare the totals with sums worked out by hand. A card pick has two steps, do_pick() to pay
 * and deal and do_pick_select() to take one, with the three dealt cards pending in the store
 * between them.
 */
#include <gtest/gtest.h>

#include <set>

#include "game/backpack/model/equipment_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/meta/collections/talents/talent_info_mgr.h"
#include "game/meta/collections/talents/talent_mgr.h"
#include "game/save/tables/table_registry.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

namespace {

using namespace ns_backpack_card;
using ns_talent::talent_info_mgr_my;
using ns_talent::talent_mgr;
using pick_goods = ns_goods::goods_enum::goods_type;

int64_t owned_amount(pick_goods in_goods) {
    return ns_goods::goods_mgr::instance().get_value(ns_reward::reward_enum::type::GOODS,
                                                     static_cast<int>(in_goods));
}

TEST(collection_stars, follow_the_copies) {
    struct row {
        int copies, talent_star, talent_filled, talent_slots, card_star, card_filled, card_needed;
    };
    // Talent star n takes n more copies than the one before, 1, 3, 6, 10 and 15 in all; card star
    // n takes n x n. So 14 copies are 4 talent stars with 4 of 5 towards the next, and 3 card
    // stars with 14 - 9 = 5 of 7. At the top star the gauge stays full instead of starting again.
    for (const row& each : {row{0, 0, 0, 1, 0, 0, 1},
                            {2, 1, 1, 2, 1, 1, 3},
                            {4, 2, 1, 3, 2, 0, 5},
                            {14, 4, 4, 5, 3, 5, 7},
                            {15, 5, 5, 5, 3, 6, 7},
                            {24, 5, 5, 5, 4, 8, 9},
                            {25, 5, 5, 5, 5, 9, 9}}) {
        const auto shown = [](const level_data& in_gauge) {
            return std::tuple<int, int64_t, int64_t>(in_gauge.lv, in_gauge.current_exp_from_current_lv(),
                                                     in_gauge.next_exp_from_current_lv());
        };
        EXPECT_EQ(shown(*ns_talent::util_star::make_star_data(each.copies, 5)),
                  std::tuple(each.talent_star, each.talent_filled, each.talent_slots));
        EXPECT_EQ(shown(util_star::make_star_data(each.copies)),
                  std::tuple(each.card_star, each.card_filled, each.card_needed));
    }
}

TEST(talents, many_copies_at_once_keep_the_ability_of_the_highest_star) {
    world w;
    local_json_data::table_registry::load_all();
    // This replaces the table loaded above and has to come after it. The first talent has three
    // ratios and so ends at star 3, and the second is switched off.
    ASSERT_TRUE(ns_talent::local_data::instance().load_data(
        R"({"infos":[{"id":1,"tr":0,"ab_i":0,"r_1":1,"r_2":2,"r_3":3,"en":1},{"id":2,"tr":0,"ab_i":0,"r_1":1,"en":0}]})"));
    auto& store = talent_info_mgr_my::instance();
    // Twenty copies pass the steps at 1, 3 and 6 in one call. The ability has to end at the ratio
    // of star 3, not at that of star 1.
    ASSERT_TRUE(store.add_count(1, 20));
    EXPECT_EQ(store.get_star(1), 3);
    EXPECT_EQ(store.get_item(1)->ability_stat_data().value().ratio_float(), 3);
    EXPECT_FALSE(store.add_count(1, 1));
    EXPECT_FALSE(store.add_count(2, 1));
    EXPECT_EQ(talent_mgr::instance().calc_talent_score(store.team()), 3);
}

TEST(talents, a_pick_that_is_refused_costs_nothing) {
    logged_in_player player({"goods TALENT_CRYSTAL 29"});
    // The first pick costs 30 and each later one a crystal more. With 29 the player is one short.
    EXPECT_EQ(talent_mgr::instance().calc_pick_cost(3)->value_int(), 30 + 31 + 32);
    EXPECT_FALSE(talent_mgr::instance().do_pick());
    EXPECT_TRUE(talent_info_mgr_my::instance().index_list().empty());

    // A tier without a weight can never be drawn.
    ASSERT_TRUE(given("goods TALENT_CRYSTAL 100"));
    ASSERT_TRUE(ns_talent::local_data::instance().load_data(
        R"({"infos":[{"id":1,"tr":4,"ab_i":0,"r_1":1,"en":1}]})"));
    EXPECT_FALSE(talent_mgr::instance().do_pick());
    // The 100 given replaced the 29 from before, so this amount shows that the failed draw took
    // nothing.
    EXPECT_EQ(owned_amount(pick_goods::TALENT_CRYSTAL), 100);
}

TEST(collection_draws, share_the_weight_of_a_full_tier) {
    constexpr int DRAWS = 3000;
    world w;
    local_json_data::table_registry::load_all();
    // Fills the lowest tier on both sides, 15 copies for a talent and 25 for a card of generation
    // 0. Its weight has to pass to the other tiers in proportion.
    for (const auto* row : ns_talent::local_data::instance().valid_rows()) {
        if (row->tier == ns_talent::talent_enum::tier::TIER_1)
            talent_info_mgr_my::instance().add_count(row->id, 15);
    }
    for (item_type type : proper_types()) backpack_card_info_mgr::instance().add_count({0, type, 0}, 25);

    double talents[4] = {}, cards[4] = {};
    for (int i = 0; i < DRAWS; ++i) {
        talents[static_cast<int>(talent_mgr::instance().make_pick_item()->tier)] += 1.0 / DRAWS;
        const std::vector<int> candidates = backpack_card_mgr::instance().make_pick_candidate_list();
        ASSERT_EQ(std::set(candidates.begin(), candidates.end()).size(), 3u);
        // Only the first candidate counts towards the odds. The three are distinct, so the later
        // ones depend on what was drawn before them.
        cards[util_converter::make_backpack_card_info(candidates[0])->tier] += 1.0 / DRAWS;
    }
    // The divisor is the sum of the weights that are left: 25 + 12 + 3 = 40 for talents and 15 + 7
    // + 3 = 25 for cards.
    const double talent_odds[] = {0, 25 / 40.0, 12 / 40.0, 3 / 40.0},
                 card_odds[] = {0, 15 / 25.0, 7 / 25.0, 3 / 25.0};
    for (int tier = 0; tier < 4; ++tier) {
        // A full tier may not turn up even once, hence no tolerance for it. For the others 0.025
        // is nearly three standard deviations at 3000 draws, so fewer draws need a wider margin.
        EXPECT_NEAR(talents[tier], talent_odds[tier], tier == 0 ? 0 : 0.025) << tier;
        EXPECT_NEAR(cards[tier], card_odds[tier], tier == 0 ? 0 : 0.025) << tier;
    }
}

TEST(talents, picks_fill_the_collection_and_then_stop) {
    logged_in_player player({"goods TALENT_CRYSTAL 60000"});
    int picks = 0;
    while (picks < 400 && talent_mgr::instance().do_pick()) ++picks;
    // Twenty talents take 15 copies each. The 300 picks cost 30 to 329 crystals, 53850 together,
    // and the 6150 left would pay for more, so it is the full collection that stops the loop, not
    // the price.
    EXPECT_EQ(picks, 20 * 15);
    EXPECT_EQ(talent_info_mgr_my::instance().get_star_total(), 100);
    EXPECT_EQ(owned_amount(pick_goods::TALENT_CRYSTAL), 60000 - (30 + 329) * 300 / 2);
}

TEST(backpack_cards, picks_graduate_both_generations_and_then_stop) {
    logged_in_player player({"goods PICK_KEY_BACKPACK_CARD 200000"});
    auto& cards = backpack_card_mgr::instance();
    int picks = 0;
    for (; picks < 2000 && cards.do_pick(); ++picks) {
        const auto card = cards.do_pick_select(picks % 3);
        ASSERT_TRUE(card);
        // Generation 0 has to be full before generation 1 is dealt. Its 36 cards take 25 copies
        // each, so pick 899 still gives generation 0 and pick 900 the first card of generation 1.
        ASSERT_EQ(card->generation, picks / (36 * 25));
        // Releases the lock that do_pick() sets. Without this the next pick would be refused and
        // the loop would end early.
        cards.reset_pick_ing();
    }
    EXPECT_EQ(picks, 72 * 25);
    EXPECT_EQ(cards.calc_card_score(), 270);
    EXPECT_FALSE(backpack_card_info_mgr::instance().has_pick_pending());
    // 10 keys each, and one more for every ten picks: 10 x (1 + ... + 179) + 180.
    EXPECT_EQ(owned_amount(pick_goods::PICK_KEY_BACKPACK_CARD), 200000 - 18000 - 161280);
}

TEST(backpack_cards, a_paid_pick_of_full_cards_is_drawn_again_for_free_or_dropped) {
    logged_in_player player({"goods PICK_KEY_BACKPACK_CARD 30"});
    auto& cards = backpack_card_mgr::instance();
    auto& store = backpack_card_info_mgr::instance();
    ASSERT_TRUE(cards.do_pick());
    EXPECT_FALSE(cards.do_pick()) << "the lock";
    const std::vector<int> paid(store.pick_pending().begin(), store.pick_pending().end());

    // With one of the three cards full, that card can't be chosen, and position 3 is past the end.
    // The other two still can, so the same choice is shown again.
    store.add_count_using_reward_index(paid[0], 25);
    EXPECT_FALSE(cards.do_pick_select(0));
    EXPECT_FALSE(cards.do_pick_select(3));
    ASSERT_TRUE(cards.show_pick_select());
    EXPECT_TRUE(std::ranges::equal(store.pick_pending(), paid));

    for (int index : paid) store.add_count_using_reward_index(index, 25);
    ASSERT_TRUE(cards.show_pick_select());
    EXPECT_EQ(std::ranges::find_first_of(store.pick_pending(), paid), store.pick_pending().end());
    // 30 keys less the 10 of the first pick: the new draw was not charged.
    EXPECT_EQ(owned_amount(pick_goods::PICK_KEY_BACKPACK_CARD), 20);

    ASSERT_TRUE(given("cards 0") && given("cards 1"));
    EXPECT_FALSE(cards.show_pick_select());
    EXPECT_FALSE(store.has_pick_pending());
}

TEST(backpack_cards, reward_indices_name_only_real_cards) {
    world w;
    local_json_data::table_registry::load_all();
    auto& store = backpack_card_info_mgr::instance();
    EXPECT_EQ(util_converter::make_reward_index({1, item_type::AXE, 3}), 1 | 2 << 10 | 3 << 20);
    // Each index breaks one bound: a negative number, generation 2, type 9 and tier 4. The parts
    // lie at bits 0, 10 and 20, as the line above spells out.
    for (int index : {-1, 2, 9 << 10, 4 << 20})
        EXPECT_FALSE(store.add_count_using_reward_index(index, 1)) << index;
    ASSERT_TRUE(store.add_count_using_reward_index(2 << 20, 9));
    EXPECT_FLOAT_EQ(backpack_card_mgr::instance().calc_card_score(), 2.4f);
}

}  // namespace
