// Tables and random draws, on small tables written here.
#include <gtest/gtest.h>

#include <set>

#include "engine/base/rng.h"
#include "game/app/game_loop.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/modes/maze_events/blessings/blessing_mgr.h"
#include "game/modes/maze_events/destiny/destiny_mgr.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/modes/maze_events/merchant/merchant_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/maze_events/shrines/shrine_mgr.h"
#include "game/modes/maze_events/traps/trap_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "tests/given/given.h"
#include "tests/world.h"

namespace {

using namespace ns_maze_obj;
using adventure_item::adventure_item_mgr;
using id_set = std::set<int>;
using refresh_type = shrine::shrine_enum::refresh_type;
using take_source = adventure_item_mgr::take_source;

// ASSERT_TRUE needs a function that returns void, and on failure it leaves only this helper, so
// the calling test goes on with whatever the table holds.
template <class Table>
void load_rows(const std::string& in_rows) {
    ASSERT_TRUE(Table::instance().load_data(R"({"infos":[)" + in_rows + "]}"));
}

// Rows that differ only in id and tier; in_more is added to each.
std::string tier_rows(std::initializer_list<std::pair<int, int>> in_ids_and_tiers,
                      const std::string& in_more = "") {
    // in_more has to start with its own comma, because it is put right after the tier. With {2, 0}
    // and an ovl of 2 the row ends in "t":0,"ovl":2}. Commas between two calls are up to the
    // caller.
    std::string rows;
    for (const auto& [id, tier] : in_ids_and_tiers)
        rows += std::string(rows.empty() ? "" : ",") + R"({"ab_i":0,"ab_r1":5,"en":1,"id":)" +
                std::to_string(id) + R"(,"t":)" + std::to_string(tier) + in_more + "}";
    return rows;
}

// Makes comparisons ignore the order of a draw. It also swallows duplicates, so a test that cares
// about them has to look at the size.
id_set set_of(const std::vector<int>& in_ids) { return {in_ids.begin(), in_ids.end()}; }

// The constructor loads the game and starts a run before a test body begins, so the small tables
// have to be loaded in the body, where they replace what is there.
class event_draws : public testing::Test {
  protected:
    event_draws() {
        game_loop::load_without_login();
        EXPECT_TRUE(given("run 7"));
    }

    // Returns the live cell of the run, not a copy: tests write offers into it and see what a
    // manager changes. The room named has to hold a cell of type Cell, since the pointer found is
    // used unchecked.
    template <class Cell>
    Cell& stand_in(const std::string& in_room) {
        EXPECT_TRUE(given("corridor " + in_room) && given("room 1"));
        return *find_open_cell<Cell>();
    }

    // Draws as a mimic does, so the mm_p_ columns of the chance table decide the tier. The fixed 1
    // is the floor, which has to match a row's fl.
    static id_set relic_offers(int in_count, int in_chapter = 1) {
        return set_of(
            adventure_item_mgr::instance().make_select_id_list(take_source::MIMIC, in_chapter, 1, in_count));
    }

    world w;
    ns_stage::stage_info_mgr& run = ns_stage::stage_info_mgr::instance();
};

TEST_F(event_draws, traps_are_drawn_by_weight_among_the_valid_rows_of_the_floor) {
    // Rows 1 and 5 are the valid ones. Row 2 has a tn beside ability 62, row 3 a tn of 0 beside
    // 64, and row 4 an en of 2. Their weight of 9 would upset the draws below if they were
    // counted.
    load_rows<trap::local_data>(R"({"id":1,"ab_i":62,"ab_r":4,"p_of":1,"ap":1,"en":1},
        {"id":2,"ab_i":62,"ab_r":4,"tn":1,"p_of":9,"ap":1,"en":1},
        {"id":3,"ab_i":64,"ab_r":4,"tn":0,"p_of":9,"ap":1,"en":1},
        {"id":4,"ab_i":64,"ab_r":4,"tn":3,"p_of":9,"ap":1,"en":2},
        {"id":5,"ab_i":64,"ab_r":4,"tn":3,"p_of":3,"ap":2,"en":1})");
    const auto& traps = trap::trap_mgr::instance();
    for (const int invalid : {2, 3, 4}) EXPECT_EQ(traps.get_data(invalid), nullptr) << invalid;

    // On floor 2 the weights are 1 and 3, in total 4. A draw of 0.24 lands at 0.96, inside row 1,
    // and 0.26 lands at 1.04, inside row 5. A draw of 1.0 must still give the last row and not run
    // past it. Floor 0 has no row to draw, hence -1, and on floor 1 row 5 does not take part yet.
    for (const auto& [floor, draw, id] :
         {std::tuple{0, 0.0, -1}, {1, 1.0, 1}, {2, 0.24, 1}, {2, 0.26, 5}, {2, 1.0, 5}}) {
        rng::script([value = draw] { return value; });
        EXPECT_EQ(traps.do_make_id(floor), id) << floor << " " << draw;
    }
    EXPECT_FALSE(traps.is_type_poison(1));
    EXPECT_TRUE(traps.is_type_poison(5));
}

TEST_F(event_draws, a_relic_draw_falls_to_lower_tiers_and_never_mixes_them) {
    // Tier 3 is certain to be drawn but has no rows, so the search starts downwards from there.
    load_rows<adventure_item::local_data_prob>(R"({"fl":1,"mm_p_3":100})");
    load_rows<adventure_item::local_data>(tier_rows({{1, 0}, {11, 1}, {12, 1}, {13, 1}, {21, 2}, {22, 2}}));
    EXPECT_EQ(relic_offers(2), (id_set{21, 22}));
    // Tier 2 has two relics, too few for three offers, so it is passed over whole instead of being
    // topped up from tier 1.
    EXPECT_EQ(relic_offers(3), (id_set{11, 12, 13}));
    // No tier can fill four places. The lowest one is used even so, with its single relic.
    EXPECT_EQ(relic_offers(4), (id_set{1}));

    const auto& relics = adventure_item_mgr::instance();
    EXPECT_TRUE(relics.make_select_id_list(take_source::MERCHANT, 1, 1, 1).empty());  // no chances
    EXPECT_TRUE(relics.make_select_id_list(take_source::MIMIC, 1, 2, 1).empty());     // no row
}

TEST_F(event_draws, relics_are_limited_by_copies_held_by_chapter_and_by_what_the_stage_has) {
    // Tier 1 is drawn and empty, so the draws end in tier 0, where the rows are. Asking for 9,
    // more than there are, makes the answer the whole pool of relics allowed at that moment.
    load_rows<adventure_item::local_data_prob>(R"({"fl":1,"mm_p_1":100})");
    load_rows<adventure_item::local_data>(tier_rows({{1, 0}, {215, 0}}) + "," +
                                          tier_rows({{2, 0}}, R"(,"ovl":2)") + "," +
                                          tier_rows({{3, 0}}, R"(,"ch":2)") +
                                          R"(,{"id":4,"t":0,"ab_i":107,"ab_r1":15,"en":1},
                                             {"id":5,"t":0,"ab_i":340,"ab_r1":10,"en":1})");
    ASSERT_TRUE(given("run 2"));  // neither traps nor runes yet
    // Relic 3 waits for chapter 2. Relic 215 has the same columns as relic 1, so its absence until
    // run 15 hangs on the id alone.
    EXPECT_EQ(relic_offers(9), (id_set{1, 2}));
    ASSERT_TRUE(given("run 7") && given("relics 1 1 2"));
    // Relic 1 has no ovl and is still offered with two copies held; relic 2 is at one of its two.
    EXPECT_EQ(relic_offers(9), (id_set{1, 2, 4, 5}));
    ASSERT_TRUE(given("relics 1 1 2 2"));
    // The second copy takes relic 2 out of the pool, while chapter 2 lets relic 3 in.
    EXPECT_EQ(relic_offers(9, 2), (id_set{1, 3, 4, 5}));
    ASSERT_TRUE(given("run 15"));
    // Relic 2 is back because the new run holds no copies, and relic 3 is gone because the chapter
    // asked for is 1 again.
    EXPECT_EQ(relic_offers(9), (id_set{1, 2, 4, 5, 215}));
}

TEST_F(event_draws, skipping_pays_for_the_first_offer_and_resolves_the_exit_once) {
    ASSERT_TRUE(given("corridor empty") && given("room 2") && given("relic_offers 101 301 201") &&
                given("coins 0"));
    auto& relics = adventure_item_mgr::instance();
    EXPECT_FALSE(relics.do_select(102));  // not offered
    EXPECT_TRUE(relics.do_skip());
    EXPECT_FALSE(relics.do_skip());
    // 101 was among the offers, but the skip has closed the choice.
    EXPECT_FALSE(relics.do_select(101));
    EXPECT_EQ(run.coin(), 15);
    // The corridor has one room, so room 2 is the exit. The cast does not check this, so a longer
    // corridor would need another room number.
    EXPECT_TRUE(static_cast<ns_maze::maze_obj_info_exit*>(run.current_pos_maze_obj())->is_stairs_open());
}

TEST_F(event_draws, a_shrine_replacement_keeps_the_tier_and_each_kind_works_once) {
    load_rows<shrine::local_data_prob>(R"({"fl":1,"p_1":100})");
    load_rows<shrine::local_data>(tier_rows({{11, 1}, {12, 1}, {13, 1}, {14, 1}, {15, 1}, {16, 1}}));
    auto& cell = stand_in<ns_maze::maze_obj_info_shrine>("shrine");
    auto& shrines = shrine::shrine_mgr::instance();
    // The replacement takes its tier from these offers and avoids them, which leaves 14, 15 and 16
    // as the one possible answer.
    cell.obj_id_list = {11, 12, 13};

    EXPECT_TRUE(shrines.do_make(refresh_type::FREE));
    EXPECT_EQ(set_of(cell.obj_id_list), (id_set{14, 15, 16}));
    EXPECT_FALSE(shrines.do_make(refresh_type::FREE));

    // With three gifts taken, only the replaced ones are left.
    ASSERT_TRUE(given("shrine_gifts 11 12 13"));
    // The free replacement is spent, but the one for an ad is counted apart from it.
    EXPECT_TRUE(shrines.do_make(refresh_type::AD));
    EXPECT_EQ(set_of(cell.obj_id_list), (id_set{14, 15, 16}));
    EXPECT_FALSE(shrines.do_make(refresh_type::AD));
}

TEST_F(event_draws, a_shrine_replacement_repeats_gifts_only_when_new_ones_run_out) {
    load_rows<shrine::local_data>(tier_rows({{11, 1}, {12, 1}, {13, 1}, {14, 1}}));
    auto& offers = stand_in<ns_maze::maze_obj_info_shrine>("shrine").obj_id_list;
    offers = {11, 12, 13};
    rng::script([] { return 0.0; });  // each draw takes the first
    EXPECT_TRUE(shrine::shrine_mgr::instance().do_make(refresh_type::FREE));
    // 14 is the one gift not on offer, so it has to be taken before an old one may return. The
    // other two places are filled from 11, 12 and 13 without a double.
    EXPECT_EQ(offers.front(), 14);
    EXPECT_EQ(set_of(offers).size(), 3u);
}

TEST_F(event_draws, a_shrine_falls_to_a_lower_tier_and_a_failed_replacement_is_not_spent) {
    load_rows<shrine::local_data_prob>(R"({"fl":1,"p_2":100})");
    // Tier 2 is drawn but empty and tier 1 has two gifts for three places, so the shrine ends up
    // in tier 0.
    load_rows<shrine::local_data>(tier_rows({{2, 0}, {3, 0}, {4, 0}, {11, 1}, {12, 1}}));
    auto& cell = stand_in<ns_maze::maze_obj_info_shrine>("shrine");
    auto& shrines = shrine::shrine_mgr::instance();
    EXPECT_TRUE(shrines.do_make(refresh_type::FORCE));
    EXPECT_EQ(set_of(cell.obj_id_list), (id_set{2, 3, 4}));

    ASSERT_TRUE(given("shrine_gifts 2"));
    // With gift 2 taken, tier 0 has two gifts left and there is no tier below it. The replacement
    // fails before it touches the cell or the free use.
    EXPECT_FALSE(shrines.do_make(refresh_type::FREE));
    EXPECT_EQ(set_of(cell.obj_id_list), (id_set{2, 3, 4}));
    EXPECT_TRUE(run.is_use_enable_ability_refresh_free());
}

TEST_F(event_draws, combined_shrine_abilities_are_granted_as_their_parts) {
    using enum ability_index;
    using grants = std::vector<std::pair<ability_index, int>>;
    // Each text continues the row after "ab_i":, so it starts with the ability's number and may
    // add an ab_r2; ab_r1 is 25 throughout. A second ratio of 0 leaves its part out, as the case
    // of 148 shows.
    const std::pair<const char*, grants> CASES[] = {
        {R"(147,"ab_r2":8)", {{ATK_ADD_SOLDIER, 25}, {HP_MAX_SUB_SOLDIER, 8}}},
        {R"(148,"ab_r2":0)", {{HP_MAX_ADD_SOLDIER, 25}}},
        {"268", {{ATK_ADD_SOLDIER, 25}, {HEAL_BLOCK_SOLDIER, 100}}},
        {"270",
         {{ATK_ADD_SOLDIER, 25},
          {HP_MAX_ADD_SOLDIER, 25},
          {CRITICAL_PROB_ADD_SOLDIER, 25},
          {DODGE_RATIO_ADD_SOLDIER, 25}}},
        {R"(130,"ab_r2":60)", {{COOLTIME_SUB_WHEN_SKILL_USE_SOLDIER, 60}}}};
    for (const auto& [columns, expected] : CASES) {
        load_rows<shrine::local_data>(std::string(R"({"id":5,"t":0,"en":1,"ab_r1":25,"ab_i":)") + columns +
                                      "}");
        grants granted;
        for (const auto& each : shrine::local_data::instance().get_data(5)->ability_stat_data_list)
            granted.emplace_back(each.index, each.ratio_int());
        EXPECT_EQ(granted, expected) << columns;
    }
    // The table still holds the row of the last case, 130, whose ab_r1 of 25 is read as a chance
    // of 0.25. A case added after it would break this line.
    EXPECT_FLOAT_EQ(shrine::local_data::instance().get_data(5)->ability_stat_data->probability, 0.25f);
}

TEST_F(event_draws, a_destiny_card_repeats_only_when_its_chapter_has_no_other) {
    // The text closes its row with a brace, so the pieces joined below supply just the opening
    // one.
    const std::string sides = R"("s_ab_i":108,"s_ab_r":5,"f_ab_i":62,"f_ab_r_1":1,"en":1})";
    load_rows<destiny::local_data>(R"({"id":1,)" + sides + R"(,{"id":2,)" + sides + R"(,{"id":3,"ch":3,)" +
                                   sides);
    const auto draw_many = [] {
        id_set drawn;
        // If both cards are equally likely, 40 draws miss one of them about twice in 2^40 tries.
        for (int i = 0; i < 40; ++i) drawn.insert(destiny::destiny_mgr::instance().make_random_id());
        return drawn;
    };
    run.add_id_used_destiny(1);
    EXPECT_EQ(draw_many(), (id_set{2}));
    run.add_id_used_destiny(2);
    // With both cards used they come back, but card 3 of chapter 3 stays out.
    EXPECT_EQ(draw_many(), (id_set{1, 2}));

    ASSERT_TRUE(given("run 10 floor 6"));
    // The product is 7.5, and the whole number shown is rounded up.
    EXPECT_EQ(destiny::local_data::instance().get_data(1)->get_ability(true)->ratio_int(), 8);  // 5 x 1.5
}

TEST_F(event_draws, a_merchant_with_one_relic_to_sell_offers_it_twice) {
    load_rows<adventure_item::local_data>(tier_rows({{7, 0}}));
    // This has to be a reference, because do_make fills in the cell after this line.
    const auto& cell = stand_in<ns_maze::maze_obj_info_merchant>("merchant");
    EXPECT_TRUE(merchant::merchant_mgr::instance().do_make());
    EXPECT_EQ(std::pair(cell.adventure_item_id, cell.adventure_item_id_2), std::pair(7, 7));
    EXPECT_EQ(cell.special_item_index, merchant::merchant_enum::SPECIAL_ID_FOOD);
}

// A row that is invalid is dropped silently, and an ability that is neither direct nor team-wide does
// nothing.
TEST_F(event_draws, every_shipped_row_is_valid_and_has_its_picture_its_texts_and_an_effect) {
    using enum ns_atlas::atlas_enum::type;
    // The pictures are looked up in these atlases, so they are loaded before the first check.
    for (const auto atlas : {COMMON, ADVENTURE_ITEM, SHRINE, TRAP})
        ns_atlas::atlas_mgr::instance().load(atlas);
    const auto check = [](const auto& in_row, const sprite* in_pic,
                          const ns_ability::ability_stat_data& in_ability) {
        SCOPED_TRACE(in_row.name_lang);
        const std::string text = ns_ability::util_str::str_ability(in_ability);
        EXPECT_NE(in_pic, nullptr);
        EXPECT_FALSE(in_row.name().empty());
        // A brace left in the text means a placeholder that was not filled in.
        EXPECT_TRUE(!text.empty() && text.find('{') == text.npos) << text;
        EXPECT_TRUE(in_ability.is_global_buff() ||
                    ns_ability::ability_mgr::instance().is_effect_direct(in_ability));
    };
    const auto valid_rows = [](const auto& in_table) {
        // The loops below see just the rows that loading kept. Matching the last id keeps a table
        // that lost its end from passing unnoticed.
        EXPECT_EQ(in_table.index_list().back(), in_table.index_last()) << in_table.filename_addr();
        return in_table.rows();
    };
    for (const auto* row : valid_rows(adventure_item::local_data::instance())) {
        check(*row, adventure_item_mgr::instance().get_pic(row->id), *row->ability_stat_data);
        // The team keeps a record with a second ratio even after its source is gone.
        EXPECT_TRUE(row->ability_stat_data->ratio_sub.IsZeroOrBelow()) << row->id;
    }
    for (const auto* row : valid_rows(shrine::local_data::instance()))
        check(*row, shrine::shrine_mgr::instance().get_pic(row->id), *row->ability_stat_data);
    for (const auto* row : valid_rows(trap::local_data::instance()))
        check(*row, trap::trap_mgr::instance().get_pic(row->id), *row->ability_stat_data);
    for (const auto* row : valid_rows(blessing::local_data::instance())) {
        for (const auto& option : row->ability_list)
            check(*row, blessing::blessing_mgr::instance().get_pic(*row), option);
        EXPECT_FALSE(row->desc().empty());
    }
    for (const auto* row : valid_rows(destiny::local_data::instance())) {
        for (const bool is_succ : {true, false})
            check(*row, destiny::destiny_mgr::instance().get_pic_situation(*row, is_succ),
                  *row->get_ability(is_succ));
        EXPECT_FALSE(row->desc().empty());
    }

    const auto& stages = ns_stage::stage_mgr::instance();
    // A floor without a row in a chance table draws nothing at all, so the check runs up to the
    // boss floor of the last stage.
    for (int floor = 1; floor <= stages.find_floor_boss(stages.get_stage_max()); ++floor) {
        EXPECT_NE(shrine::shrine_mgr::instance().get_data_prob(floor), nullptr) << floor;
        EXPECT_NE(adventure_item_mgr::instance().get_data_prob(floor), nullptr) << floor;
    }
}

}  // namespace
