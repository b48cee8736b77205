// ability_texts_test shows that the record of each shipped row does what its text says once the team has it.
// These tests show the rest in the real stage scene: that taking a row gives the team that record for exactly
// one run, and what the rows do whose effect lies outside a single battle.
#include <gtest/gtest.h>

#include <map>
#include <set>

#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/shop/util_price.h"
#include "game/backpack/screens/detail/item_description.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/units/hits/util_hurt.h"
#include "game/battle/units/unit.h"
#include "game/modes/maze_events/blessings/blessing_mgr.h"
#include "game/modes/maze_events/destiny/destiny_mgr.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/maze_events/shrines/shrine_mgr.h"
#include "game/modes/maze_events/traps/trap_data.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/steps/util_next_floor.h"
#include "game/modes/stage/steps/util_result.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "tests/given/given.h"
#include "tests/support/stage_scene.h"

namespace run_item_effects {

using namespace ns_maze_obj;
using ns_ability::ability_mgr;
using record = ns_ability::ability_stat_data;
using amounts = std::map<ability_index, float>;
using state = stage_scene::state_type;

// RUN is also given again in the middle of a test to end one run and begin the next.
constexpr std::string_view PARTY = "lineup 202 102 208 lv 60", RUN = "run 7 floor 2 shopped";

ns_stage::stage_info_mgr& run() { return ns_stage::stage_info_mgr::instance(); }
auto soldiers() { return ns_team::util_team_my::instance().get_soldier_all(); }

// What the team holds of a kind, as the tables write it. A flag has no amount and counts as 1.
float team_amount(ability_index in_kind) {
    constexpr auto TEAM = ns_team::team_enum::team_type::MY_TEAM;
    const auto& store = ns_global_buff::global_buff_mgr::instance();
    // The order matters: a flag answers before amounts are looked at, then come the two kinds of
    // whole records, and the plain sum is what remains for a kind that has neither.
    if (store.has_ability_bool(in_kind)) return 1;
    if (const record* whole = store.get_multi_data(in_kind, TEAM)) return whole->ratio_float();
    if (const record* whole = store.get_ability_stat_data(in_kind, TEAM)) return whole->ratio_float();
    return static_cast<float>(store.get_team_buff_ratio_sum_raw(in_kind, TEAM));
}

// Takes rows as their rooms do, and adds up what the team should hold afterwards.
struct collector {
    // Records of the same kind are summed, since several rows may give one ability. A record that
    // is not team-wide has to be taken too but adds nothing here; those given to single soldiers
    // are counted separately.
    void expect(bool in_did_take, const record& in_record) {
        EXPECT_TRUE(in_did_take) << in_record.row()->desc_lang;
        if (in_record.is_global_buff()) expected[in_record.index] += in_record.ratio_float();
    }

    // Compares the gain since in_before, not the total. A flag counts as 1 however many rows gave
    // it, so its gain is 1 even when the expected sum is higher. in_before needs an entry for the
    // kind, because at() throws without one.
    void check(const amounts& in_before) const {
        for (const auto& [kind, amount] : expected) {
            const bool is_flag = ns_global_buff::global_buff_mgr::instance().has_ability_bool(kind);
            EXPECT_NEAR(team_amount(kind) - in_before.at(kind), is_flag ? 1 : amount, 0.01)
                << record(kind, 1.0f, record::target::TEAM_MY).row()->desc_lang;
        }
    }

    amounts expected;
};

// Holds an entry for each ability, zeros included. Comparing two of these maps therefore also
// finds an amount left behind in a kind that no one expected.
amounts all_team_amounts() {
    amounts all;
    for (int i = 0; i < ns_ability::ABILITY_COUNT; ++i)
        all[static_cast<ability_index>(i)] = team_amount(static_cast<ability_index>(i));
    return all;
}

// Such records go to single soldiers rather than to the team's store, so tests count them with
// count_personal_gifts.
bool is_personal(const record& in_record) {
    return ability_mgr::is_target_random(in_record.index) || ability_mgr::is_target_rule(in_record.index);
}

// Leaves out records that act directly on being taken, unless they are personal, because there
// would be nothing to find in the team afterwards.
bool is_lasting(const record& in_record) {
    return is_personal(in_record) || !ability_mgr::instance().is_effect_direct(in_record);
}

size_t count_personal_gifts() {
    size_t count = 0;
    for (const auto* each : soldiers())
        count += ns_unit::soldier::soldier_mgr::get_soldier_info(*each)->ability_list_backup().size();
    return count;
}

// Leaves the scene in a running battle, which the speed button shows. A failed ASSERT ends just
// this helper, not the test that called it.
void walk_into_a_fight(stage_scene& inout_scene) {
    for (std::string_view path : {"move_up", "btn_action"}) {
        ASSERT_TRUE(inout_scene.wait_for(path)) << path;
        inout_scene.w.seconds(1);
        inout_scene.w.tap(path);
        inout_scene.w.seconds(0.5f);
    }
    ASSERT_TRUE(inout_scene.wait_for("btn_speed"));
}

// Setting the HP is not the end of the battle: the scene has to run on until the room counts as
// cleared, and what a win brings is settled by then.
void win_the_fight(stage_scene& inout_scene) {
    ASSERT_TRUE(given("hp 0 enemy"));
    ASSERT_TRUE(inout_scene.wait_until([] { return run().current_pos_maze_obj()->did_clear(); }, 30));
}

TEST(run_item_effects, every_relic_reaches_the_team_and_leaves_with_its_slot) {
    stage_scene s({PARTY, RUN});
    const amounts before = all_team_amounts();
    for (const auto* row : adventure_item::local_data::instance().rows()) {
        SCOPED_TRACE(row->name());
        collector held;
        held.expect(run().add_item_adventure_item(row->id), *row->ability_stat_data);
        // The amounts are read two frames after a change, both here and after the removal.
        s.w.frames(2);
        // The collector ignores a record that is not team-wide, so without this line such a relic
        // would pass with nothing checked.
        EXPECT_EQ(held.expected.size(), 1u);
        held.check(before);

        // One relic is held at a time, so it sits in slot 0. The test stops if it stays, as it
        // would falsify the rows that follow.
        ASSERT_TRUE(run().remove_item_adventure_item(0));
        s.w.frames(2);
        EXPECT_EQ(all_team_amounts(), before);
    }
}

TEST(run_item_effects, all_other_lasting_rows_add_up_survive_a_resume_and_end_with_the_run) {
    stage_scene s({PARTY, RUN});
    const amounts before = all_team_amounts();
    // Kept as a number, and the soldiers are asked for again after each reload instead of holding
    // on to a unit.
    const BBNumber hp_before = soldiers()[0]->hp_max();

    collector held;
    size_t personal_count = 0;
    // The flag adds 0 or 1, so the count rises by one for each personal record that was taken.
    const auto expect = [&](bool in_did_take, const record& in_record) {
        held.expect(in_did_take, in_record);
        personal_count += is_personal(in_record);
    };
    for (const auto* row : shrine::local_data::instance().rows()) {
        if (!is_lasting(*row->ability_stat_data)) continue;
        // The row is added once, outside the loop, because a combined row yields several parts;
        // adding it for each part would multiply its effect.
        const bool did_take = run().add_item_shrine(row->id);
        for (const record& part : row->ability_stat_data_list) expect(did_take, part);
    }
    for (const auto* row : blessing::local_data::instance().rows()) {
        // Both options of a blessing are taken, as are both outcomes of a destiny card below, so
        // that no lasting record is left out.
        for (int option : {0, 1}) {
            if (is_lasting(*row->get_ability(option)))
                expect(run().add_item_blessing(row->id, option), *row->get_ability(option));
        }
    }
    for (const auto* row : destiny::local_data::instance().rows()) {
        for (bool is_succ : {true, false}) {
            if (is_lasting(*row->get_ability(is_succ)))
                expect(run().add_item_destiny(row->id, is_succ), *row->get_ability(is_succ));
        }
    }
    for (const auto* row : trap::local_data::instance().rows()) {
        if (is_lasting(*row->ability_stat_data))
            expect(run().add_item_trap(row->id), *row->ability_stat_data);
    }
    s.w.frames(2);
    held.check(before);
    // Without this, the comparison that follows could pass as 0 against 0.
    EXPECT_GT(personal_count, 0u);
    EXPECT_EQ(count_personal_gifts(), personal_count);

    // The same run is resumed here. The gifts must be neither lost nor granted a second time.
    s.reload();
    held.check(before);
    EXPECT_EQ(count_personal_gifts(), personal_count);

    // A new run followed by a reload has to bring back the starting amounts, with no personal gift
    // and no change of HP left.
    ASSERT_TRUE(given(RUN));
    s.reload();
    EXPECT_EQ(all_team_amounts(), before);
    EXPECT_EQ(count_personal_gifts(), 0u);
    EXPECT_EQ(soldiers()[0]->hp_max(), hp_before);
}

TEST(run_item_effects, relics_change_prices_loot_and_healing_and_grow_with_mimics_and_floors) {
    stage_scene s({PARTY, RUN, "corridor mimic", "coins 0", "food 20"});
    const auto price = [] { return ns_shop_equipment::util_price::calc_buy_cost(12)->value_int(); };
    // The plain values are measured before the first relic is given, as the relics would change
    // them.
    const int plain_price = price(), plain_food = ns_stage::util_next_floor::calc_food_add();
    const int plain_loot = ns_stage::util_result::calc_coin_monster_kill(2, 1);

    ASSERT_TRUE(given("relics 214"));  // prices -15%
    s.w.frames(2);
    // The tolerance of 0.5 allows for rounding to a whole price.
    EXPECT_NEAR(price(), plain_price * 0.85, 0.5);

    // Food +6 a floor, coins +60%, 4% healing after a win, and the two that grow.
    ASSERT_TRUE(given("relics 109 110 112 211 212"));
    walk_into_a_fight(s);
    // Set when the battle is already on, so that the 4% after the win lifts 50% to the 54% checked
    // below.
    ASSERT_TRUE(given("hp 50"));
    win_the_fight(s);
    // The run began with 0 coins, so the purse holds just this one reward.
    EXPECT_NEAR(run().coin(), plain_loot * 1.6, 0.5);
    EXPECT_NEAR(soldiers()[2]->hp_ratio(), 0.54, 0.005);  // in the back row, so the mimic never hits her
    s.w.frames(2);
    // One mimic has been beaten, so this is the amount after a single step of growth.
    EXPECT_EQ(team_amount(ability_index::DAMAGE_ADD_ALL_PER_MIMIC_KILL), 14);

    // Skipping the offer at the exit opens the stairs, which the next floor needs.
    ASSERT_TRUE(given("room 2 cleared") && given("relic_offers 101"));
    ASSERT_TRUE(adventure_item::adventure_item_mgr::instance().do_skip());
    // Read after the skip and right before the move, so the difference is what the new floor adds.
    const int food = run().food();
    ASSERT_TRUE(ns_stage::util_next_floor::do_next_floor());
    // Waiting for NONE first makes sure that a MOVE_SELECT from the old floor does not end the
    // wait too early.
    ASSERT_TRUE(s.wait_for(state::NONE) && s.wait_for(state::MOVE_SELECT));
    EXPECT_EQ(run().food(), food + plain_food + 6);
    EXPECT_EQ(team_amount(ability_index::HP_MAX_ADD_ALL_PER_FLOOR_CLEAR), 10);
}

TEST(run_item_effects, the_phoenix_egg_and_other_once_a_battle_effects_are_ready_in_each_battle_of_a_floor) {
    stage_scene s({PARTY, RUN, "corridor monster monster", "relics 306"});
    for (int battle = 0; battle < 2; ++battle) {
        walk_into_a_fight(s);
        // A different soldier falls in each battle, and the egg has to work both times.
        ns_unit::unit& soldier = *soldiers()[battle];
        soldier.sub_hp(soldier.hp(), false);
        EXPECT_TRUE(ns_unit::util_hurt::use_revival_once(soldier)) << battle;
        EXPECT_NEAR(soldier.hp_ratio(), 0.4, 0.01);

        auto& counters = soldiers()[2]->data();
        // Each exchange checks the fresh value and then marks the effect as used. The second
        // battle thus fails unless the counters were reset in between.
        EXPECT_EQ(std::exchange(counters.skill_use_count, 5), 0);
        EXPECT_FALSE(std::exchange(counters.shield_add_if_hp_low_used, true));
        // Unset in the first battle, and set in the second because the end of the loop sets it;
        // unlike the two counters above, this one has to survive the change of battle.
        EXPECT_EQ(counters.dodge_next_hit_pending.is_set(), battle == 1);
        soldiers()[2]->add_shield(1000);
        win_the_fight(s);
        EXPECT_FALSE(soldiers()[2]->is_shield_exist()) << "a trap would hit it first";
        counters.dodge_next_hit_pending.set();  // what the last blow earned is kept
    }
}

TEST(run_item_effects, the_compass_marks_the_monsters_as_soon_as_it_is_chosen) {
    stage_scene s({PARTY, RUN, "corridor mimic empty monster", "room 1", "relic_offers 111"});
    ASSERT_TRUE(s.wait_for("choice_0"));
    // Counted while the choice is still open, so the one new icon is the monster in the third
    // room.
    const int icons = s.w.count("minimap/icon");
    s.w.tap("choice_0");
    ASSERT_TRUE(s.wait_for("move_up"));
    EXPECT_EQ(s.w.count("minimap/icon"), icons + 1);
}

TEST(run_item_effects, a_party_that_cannot_be_healed_is_offered_no_healing) {
    constexpr int DRAWS = 200;
    // The unblocked pass is the control: it shows that 200 draws do bring up the healing rows, so
    // their absence in the blocked pass means something.
    for (bool is_blocked : {false, true}) {
        stage_scene s({PARTY, RUN, "corridor shrine"});
        if (is_blocked) ASSERT_TRUE(given("shrine_gifts 402"));
        ASSERT_TRUE(given("room 1"));
        s.w.frames(2);
        // Kept apart by table, since ids repeat between tables.
        std::set<int> gifts, blessings, fates, relics;
        auto& cell = *find_open_cell<ns_maze::maze_obj_info_shrine>();
        for (int i = 0; i < DRAWS; ++i) {
            // Emptied so that the last offers do not influence the next draw. FORCE is used
            // because it may be repeated, while a free replacement works once.
            cell.obj_id_list = {};
            ASSERT_TRUE(shrine::shrine_mgr::instance().do_make(shrine::shrine_enum::refresh_type::FORCE));
            gifts.insert(cell.obj_id_list.begin(), cell.obj_id_list.end());
            blessings.insert(blessing::blessing_mgr::instance().make_random_id());
            fates.insert(destiny::destiny_mgr::instance().make_random_id());
            relics.insert(adventure_item::adventure_item_mgr::instance().make_random_id());
        }
        // These are ids from the shipped tables, and they have to follow if a row is renumbered
        // there. A row with a 5% chance per draw would be missed in 200 draws about 0.0035% of the
        // time.
        constexpr int WARM_BATH = 106, SWEET_WATER = 107, CLEAR_SPRING = 5, HUMMING_HIVE = 7, TEAPOT = 112;
        EXPECT_EQ(gifts.contains(WARM_BATH), !is_blocked);
        EXPECT_EQ(gifts.contains(SWEET_WATER), !is_blocked);
        EXPECT_EQ(blessings.contains(CLEAR_SPRING), !is_blocked);
        EXPECT_EQ(fates.contains(HUMMING_HIVE), !is_blocked);
        EXPECT_EQ(relics.contains(TEAPOT), !is_blocked);

        const adventure_item::adventure_item_info held{.id = TEAPOT};  // since before the gift
        const std::string tooltip = adventure_item::adventure_item_mgr::str_ability_with_condition(held);
        // The text has a no-break space between the two words, so a search with a plain space
        // would find nothing.
        EXPECT_EQ(tooltip.find("not\u00a0active") != tooltip.npos, is_blocked);

        const auto* potion = ns_equipment::equipment_mgr::instance().get_data(
            ns_equipment::equipment_enum::type::POTION, 0, 0);
        const ns_equipment::detail::item_description page(*potion, nullptr, 0);
        EXPECT_EQ(page.growth.find("cannot be healed") != page.growth.npos, is_blocked);
    }
}

TEST(run_item_effects, a_saved_choice_of_unknown_relics_is_dropped) {
    stage_scene s({PARTY, RUN, "corridor mimic", "room 1", "relic_offers 998 999"});
    // An open choice would keep the party from moving, so the button shows that the run goes on.
    EXPECT_TRUE(s.wait_for("move_up"));
    EXPECT_FALSE(adventure_item::adventure_item_mgr::instance().is_select_pending());
}

}  // namespace run_item_effects
