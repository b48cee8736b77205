/*
 * Exercises daily missions and achievements through the same cycle: an event raises progress,
 * reaching a target makes a reward takeable, and taking it pays goods and updates the record.
 * Progress lives in the info managers, while the mission and achievement managers check it and
 * pay. Refused grants, repeated takes and old save formats are covered for both. The last test
 * shows the progress widgets on their own, without any mission behind them.
 */
#include "game/economy/goods/goods_type.h"
#include "game/liveops/achievement/achievement_data.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/achievement/achievement_mgr.h"
#include "game/liveops/mission/mission_daily_data.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/mission/mission_daily_mgr.h"
#include "game/liveops/mission/screens/mission_widgets.h"
#include "game/liveops/unlock/contents_unlock_data.h"
#include "tests/game/liveops/liveops_fixture.h"

namespace {

struct mission_test : liveops_fixture {
    using condition = ns_mission::daily::mission_daily_enum::condition;
    static auto& progress() { return ns_mission::daily::mission_daily_info_mgr::instance(); }
    static auto& missions() { return ns_mission::daily::mission_daily_mgr::instance(); }
    // The row is dereferenced unchecked, so the id must exist in the loaded table.
    static auto& mission(std::string_view in_id) {
        return *ns_mission::daily::local_data::instance().get_data(in_id);
    }
};

struct achievement_test : liveops_fixture {
    using condition = ns_achievement::achievement_enum::condition;
    static auto& progress() { return ns_achievement::achievement_info_mgr::instance(); }
    static auto& achievements() { return ns_achievement::achievement_mgr::instance(); }
};

}  // namespace

TEST_F(mission_test, progress_stops_at_the_target_and_starts_anew_each_day) {
    EXPECT_TRUE(progress().add_value(condition::MAIN_MONSTER_KILL, 14));
    // At 14 of 24 the reward is still refused.
    EXPECT_FALSE(missions().take_reward(mission("D_S1")));
    EXPECT_TRUE(progress().add_value(condition::MAIN_MONSTER_KILL, 10));
    // At the target a further event changes nothing and returns false, and the value stays at 24
    // rather than 25.
    EXPECT_FALSE(progress().add_value(condition::MAIN_MONSTER_KILL, 1));
    EXPECT_EQ(progress().get_item("D_S1").progress_value, 24);

    const int rubies = owned(goods::RUBY);
    EXPECT_TRUE(missions().take_reward(mission("D_S1")));
    EXPECT_FALSE(missions().take_reward(mission("D_S1")));
    EXPECT_EQ(owned(goods::RUBY), rubies + 50);

    // The reset empties the day's missions and steps but keeps record_take_count, which runs on
    // across days.
    progress().reset_items();
    EXPECT_EQ(progress().save_to_str(),
              R"({"items":null,"items_v2":null,"total_info":{"take_id_list_":[]},"record_take_count":1})");
}

TEST_F(mission_test, nothing_counts_while_missions_and_achievements_are_locked) {
    // The table now holds a single gate: daily missions open once stage 3 is cleared. The same
    // event is refused before that and counted after it.
    ns_contents_unlock::local_data::instance().load_data(
        R"({"infos":[{"content_id":"daily_mission","category":"content","unlock_type":"stage_clear","unlock_value":3}]})");
    EXPECT_FALSE(progress().add_value(condition::AD_WATCH, 1));
    given("cleared 3");
    EXPECT_TRUE(progress().add_value(condition::AD_WATCH, 1));
}

TEST_F(mission_test, take_all_takes_missions_first_and_then_the_steps_that_they_reach) {
    ASSERT_TRUE(given("mission_done D_S1 D_S2 D_S3"));
    const int rubies = owned(goods::RUBY);
    EXPECT_TRUE(missions().take_reward_all());
    EXPECT_FALSE(missions().take_reward_all());
    // The three missions pay 50 each. Taking them also reaches two steps of 100, which the same
    // call must collect, so the second call finds nothing.
    EXPECT_EQ(owned(goods::RUBY), rubies + 3 * 50 + 2 * 100);
    EXPECT_EQ(progress().reward_receive_count(), 3);
    // The record counts steps too, 3 missions + 2 steps, while the receive count above covers
    // missions alone.
    EXPECT_EQ(progress().record_take_count(), 5);
}

TEST_F(mission_test, a_failed_grant_leaves_the_step_takeable) {
    ASSERT_TRUE(given("mission_done D_S1 D_S2"));
    // Two taken missions are enough to reach the first step, index 0.
    ASSERT_TRUE(missions().take_reward(mission("D_S1")) && missions().take_reward(mission("D_S2")));
    // If the step were marked before its grant succeeded, the retry on the next line would be
    // refused.
    EXPECT_FALSE(with_failing_grants([] { return missions().take_reward_total(0); }));
    EXPECT_TRUE(missions().take_reward_total(0));
    EXPECT_FALSE(missions().take_reward_total(0));
}

TEST_F(mission_test, records_keyed_by_number_are_migrated) {
    // The number is the row's position, so "1" becomes D_S2. Its progress of -3 is raised to 0 and
    // its taken flag is kept. The entry under "0", with progress but no reward taken, does not
    // appear in the result.
    ASSERT_TRUE(progress().load_from_str(
        R"({"items":{"1":{"progress_value_e_":-3,"is_receive_reward_e_":true},"0":{"progress_value_e_":9}}})"));
    EXPECT_EQ(
        progress().save_to_str(),
        R"({"items":null,"items_v2":{"D_S2":{"id_":"D_S2","progress_value_e_":0,"is_receive_reward_e_":true}},)"
        R"("total_info":{"take_id_list_":[]},"record_take_count":0})");
}

TEST_F(achievement_test, one_take_pays_every_reached_level_and_keeps_the_measure) {
    // The call reports whether the measure rose. The same 12 again, or a lower 3, returns false
    // and leaves it alone.
    EXPECT_TRUE(
        progress().set_value(condition::TALENT_STAR_TOTAL, 12, true));  // levels at 5, 10, 20 and so on
    EXPECT_FALSE(progress().set_value(condition::TALENT_STAR_TOTAL, 12, true));
    EXPECT_FALSE(progress().set_value(condition::TALENT_STAR_TOTAL, 3, true));
    EXPECT_FALSE(progress().add_value(condition::ARENA_WIN_COUNT, -1));

    const int rubies = owned(goods::RUBY);
    // A measure of 12 covers the levels at 5 and 10, so one take pays 50 + 100 and moves from
    // level 1 to level 3. The next level needs 20, which is why taking all then finds nothing.
    EXPECT_TRUE(achievements().take_reward("A03"));
    EXPECT_FALSE(achievements().take_reward_all());
    EXPECT_EQ(owned(goods::RUBY), rubies + 50 + 100);
    EXPECT_EQ(progress().get_item("A03").level, 3);

    // High enough for all remaining levels, so a single call has to run through to completion.
    progress().set_value(condition::TALENT_STAR_TOTAL, 9999, false);
    EXPECT_TRUE(achievements().take_reward_all());
    EXPECT_TRUE(progress().get_item("A03").did_complete());
    EXPECT_EQ(progress().take_enable_count(), 0);
}

TEST_F(achievement_test, a_failed_grant_keeps_the_level_and_says_so) {
    ASSERT_TRUE(game.reach_lobby());
    // These events add up, unlike the star total above, which is set as a whole.
    for (int wins : {2, 3}) progress().add_value(condition::ARENA_WIN_COUNT, wins);
    EXPECT_FALSE(with_failing_grants([] { return achievements().take_reward("A07"); }));
    // Gives the notice time to appear before the screen is read.
    game.w.seconds(0.3f);
    EXPECT_EQ(game.w.count("\"The reward couldn’t be handed over. Please try again.\""), 1);
    // The level reached before the failure can still be taken.
    EXPECT_TRUE(achievements().take_reward("A07"));
}

TEST_F(achievement_test, records_keyed_by_number_are_migrated) {
    // The number is a position here as well: "2" becomes A03 and "3" becomes A04. Levels start at
    // 1, so the stored 0 is raised, and missing progress reads 0. The entry under "0" does not
    // appear in the result.
    ASSERT_TRUE(progress().load_from_str(
        R"({"items":{"0":{"level_e_":2},"2":{"level_e_":0,"progress_value_e_":4},"3":{"level_e_":5}}})"));
    EXPECT_EQ(progress().save_to_str(),
              R"({"items":null,"items_v2":{"A03":{"id_":"A03","level_e_":1,"progress_value_e_":4},)"
              R"("A04":{"id_":"A04","level_e_":5,"progress_value_e_":0}}})");
}

TEST_F(mission_test, the_progress_widgets_show_their_numbers) {
    node* screen = game.w.show_text(R"(<column>
        <text name="count" component="ns_mission::mission_progress"/>
        <gauge name="bar" component="ns_mission::progress_gauge"/></column>)");
    auto* count = screen->find_below<ns_mission::mission_progress>();
    count->set_info(3, 1200);
    EXPECT_EQ(game.w.readable_text("count"), "3 / 1200");
    count->set_receive();
    EXPECT_EQ(game.w.readable_text("count"), "Received!");
    // The gauge cuts the shown value to the target, so 14 of 5 reads 5/5.
    screen->find_below<ns_mission::progress_gauge>()->set_info(14, 5);
    EXPECT_EQ(game.w.readable_text("bar/text"), "5/5");
}
