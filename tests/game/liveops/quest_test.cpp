/*
 * Checks the quest chain, in which a single quest is current and only events matching its
 * condition count. The info manager holds the position, the count and the state. The quest manager
 * pays the reward, moves the chain on, and completes quests whose goal is already met or can't be
 * pursued any further. Some tests load a four-row chain to control each step, and others jump to
 * shipped quests by id. The last one walks the whole shipped chain in order.
 */
#include <set>

#include "game/economy/goods/goods_type.h"
#include "game/liveops/quest/quest_data.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/liveops/quest/quest_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "tests/game/liveops/liveops_fixture.h"

namespace {

struct quest_test : liveops_fixture {
    using condition = ns_quest::quest_enum::condition;
    using state = ns_quest::quest_enum::state;

    static ns_quest::quest_info_mgr& progress() { return ns_quest::quest_info_mgr::instance(); }
    static ns_quest::quest_mgr& quests() { return ns_quest::quest_mgr::instance(); }

    // "B" has no reward, and "X" is rejected.
    static void load_chain() {
        // The condition of A is written with spaces and capitals and must still be recognised. X
        // has a bare number there. With X gone the loaded rows are A, B and C at positions 0, 1
        // and 2, which the saved records further down rely on.
        ASSERT_TRUE(ns_quest::local_data::instance().load_data(R"({"infos":[
{"quest_id":"A","phase":1,"order":1,"condition_type":" Talent_Gacha_Cumulative ","condition_value":5,"reward_type":"ruby","reward_value":"7"},
{"quest_id":"B","phase":1,"order":2,"condition_type":"idle_claim","condition_value":1,"reward_type":"ruby","reward_value":"0"},
{"quest_id":"X","phase":1,"order":3,"condition_type":"3","condition_value":1,"reward_type":"ruby","reward_value":"1"},
{"quest_id":"C","phase":1,"order":4,"condition_type":"stage_clear","condition_value":12,"reward_type":"summon_ticket","reward_value":"2"}]})"));
    }
};

}  // namespace

TEST_F(quest_test, only_the_current_quest_counts_and_its_reward_is_paid_once) {
    load_chain();
    // The stage would satisfy C, but A is current, so the event is lost.
    EXPECT_FALSE(progress().add_count(condition::STAGE_CLEAR, 12, 1));
    // The cumulative condition is a kind of goal and not an event. Such a quest advances through
    // TALENT_GACHA.
    EXPECT_FALSE(progress().add_count(condition::TALENT_GACHA_CUMULATIVE, 1));
    EXPECT_FALSE(progress().add_count(condition::TALENT_GACHA, 0));
    EXPECT_TRUE(progress().add_count(condition::TALENT_GACHA, 4));
    EXPECT_FALSE(quests().take_reward());
    EXPECT_TRUE(progress().add_count(condition::TALENT_GACHA, 3));
    // The count is not cut at the target: 4 + 3 gives 7 for a goal of 5.
    EXPECT_EQ(progress().current_count(), 7);

    const int rubies = owned(goods::RUBY);
    // A refused grant must leave the quest current, so that the next call can still pay it.
    EXPECT_FALSE(with_failing_grants([] { return quests().take_reward(); }));
    EXPECT_TRUE(quests().take_reward());
    // The chain has moved on by now, and the new quest is not complete.
    EXPECT_FALSE(quests().take_reward());
    EXPECT_EQ(owned(goods::RUBY), rubies + 7);

    // B is passed over because it has nothing to pay.
    EXPECT_EQ(progress().current_data()->id, "C");
    // Here the second argument is the stage and the third the count. Stage 11 falls short of 12,
    // while 13 satisfies it although 12 itself was not reported.
    EXPECT_FALSE(progress().add_count(condition::STAGE_CLEAR, 11, 1));
    EXPECT_TRUE(progress().add_count(condition::STAGE_CLEAR, 13, 1));
    EXPECT_TRUE(quests().take_reward());
    // After the last quest there is no current one, so the state is NONE and events are refused.
    EXPECT_EQ(progress().current_state(), state::NONE);
    EXPECT_FALSE(progress().add_count(condition::STAGE_CLEAR, 14, 1));
}

TEST_F(quest_test, a_counted_step_is_on_disk_in_the_same_frame) {
    load_chain();
    // Lets earlier writes finish, so that the two file snapshots differ only through the counted
    // step.
    game.w.seconds(1);
    const std::string before = game.kill().files["save_data_quest.dat"];
    ASSERT_TRUE(progress().add_count(condition::TALENT_GACHA, 1));
    // No game time passes between counting and the snapshot, so the write must happen inside the
    // call and not on a later frame.
    EXPECT_NE(game.kill().files["save_data_quest.dat"], before);
}

TEST_F(quest_test, a_target_that_was_reached_earlier_completes_the_quest_at_once) {
    ASSERT_TRUE(given("cleared 3") && given("soldier 202 lv 10 transcendence 1") &&
                given("goods GOLD 1000") && given("goods SOLDIER_EXP 1000") &&
                given("jewel A1 weapon 1 socketed"));
    const std::pair<const char*, bool> CASES[] = {{"Q06", true},  {"Q09", false}, {"Q14", true},
                                                  {"Q23", false}, {"Q25", true},  {"Q40", false},
                                                  {"Q29", false}, {"Q02", false}, {"Q20", true}};
    // The player's state is set up once, and each round only switches the current quest. The check
    // then looks at that state without any new event.
    for (const auto& [id, is_met] : CASES) {
        ASSERT_TRUE(given(std::string("quest ") + id));
        EXPECT_EQ(quests().check_complete_already(), is_met) << id;
    }
}

TEST_F(quest_test, a_goal_whose_action_is_used_up_completes_by_itself) {
    const int last_floor = ns_dungeon_mimic::dungeon_mimic_info_mgr::stage_max();
    // Each case has a state in which one more action is possible and one in which none is. The
    // second sets SOLDIER_EXP to 0 and no later one sets it again, so a new case that levels a
    // hero belongs before it.
    const struct {
        std::string quest, almost_used_up, used_up;
    } CASES[] = {{"Q02", "soldier 202 lv 2", "soldier 202 lv 9999"},
                 {"Q02", "soldier 202 lv 2", "goods SOLDIER_EXP 0"},
                 {"Q05", "soldier 102", "lineup 202 102"},
                 {"Q35", "gear weapon 9999", "gear all 9999"},
                 {"Q31", "talent 3 9999", "talent all 9999"},
                 {"Q33", "cards 0", "cards 1"},
                 {"Q28", "mimic_floor " + std::to_string(last_floor),
                  "mimic_floor " + std::to_string(last_floor + 1)}};
    ASSERT_TRUE(given("goods GOLD 1000") && given("goods SOLDIER_EXP 1000"));
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.quest);
        ASSERT_TRUE(given("quest " + each.quest) && given(each.almost_used_up));
        // Must be false first, which shows that the completion below comes from the used-up state.
        EXPECT_FALSE(quests().check_complete_already());
        ASSERT_TRUE(given(each.used_up));
        EXPECT_TRUE(quests().check_complete_already());
        // A quest that completes this way is paid like any other.
        EXPECT_TRUE(quests().take_reward());
    }
}

TEST_F(quest_test, a_step_that_uses_up_what_the_next_one_costs_is_the_last) {
    ASSERT_TRUE(given("quest Q02") && given("goods SOLDIER_EXP 0"));
    // With SOLDIER_EXP at 0 no further level can be bought after this one, so counting it
    // completes the quest instead of leaving the player stuck.
    EXPECT_TRUE(progress().add_count(condition::HERO_LEVELUP, 202, 1));
    EXPECT_EQ(progress().current_state(), state::COMPLETE);
}

TEST_F(quest_test, a_saved_record_resumes_by_id_and_skips_rows_without_a_reward) {
    load_chain();
    // A known id wins over the index: index 2 with id A resumes at 0 and keeps its count of 3. An
    // unknown id falls back to the index. Without an id the count is dropped, index 1 moves past B
    // to C, -4 becomes 0, and 9, past the end, stays there with an empty id.
    const std::pair<const char*, const char*> CASES[] = {
        {R"({"current_index":2,"current_count":3,"current_id":"A"})",
         R"({"current_index":0,"current_count":3,"current_id":"A"})"},
        {R"({"current_index":0,"current_count":3,"current_id":"gone"})",
         R"({"current_index":0,"current_count":3,"current_id":"A"})"},
        {R"({"current_index":1,"current_count":3})",
         R"({"current_index":2,"current_count":0,"current_id":"C"})"},
        {R"({"current_index":-4,"current_count":3})",
         R"({"current_index":0,"current_count":0,"current_id":"A"})"},
        {R"({"current_index":9,"current_count":3})",
         R"({"current_index":9,"current_count":0,"current_id":""})"}};
    for (const auto& [saved, resumed] : CASES) {
        ASSERT_TRUE(progress().load_from_str(saved));
        EXPECT_EQ(progress().save_to_str(), resumed);
    }
}

TEST_F(quest_test, the_shipped_chain_never_asks_for_something_that_is_still_locked) {
    using screen = ns_quest::quest_enum::target_screen;
    using content = ns_contents_unlock::contents_unlock_enum::index;
    // The content that must be open before a quest may send the player to that screen. Screens
    // without an entry are not checked.
    const std::map<screen, content> GATES = {{screen::HERO_MENU, content::MENU_SOLDIER},
                                             {screen::IDLE_REWARD, content::OFFLINE_MODE},
                                             {screen::HERO_SUMMON, content::PICK_SOLDIER},
                                             {screen::WORKSHOP, content::MENU_WORKSHOP},
                                             {screen::GEM_SUMMON, content::PICK_JEWEL},
                                             {screen::MIMIC_FOREST, content::DUNGEON_MIMIC},
                                             {screen::COLLECTION_TALENT, content::COLLECTION_TALENT},
                                             {screen::COLLECTION_BACKPACK, content::COLLECTION_BACKPACK_CARD},
                                             {screen::ROULETTE, content::ROULETTE},
                                             {screen::BLOOD_ARENA, content::PVP},
                                             {screen::HONOR_SHOP, content::HONOR_SHOP}};
    std::set<condition> conditions;
    // Walks the chain without playing or paying it, until no current quest is left.
    for (; const ns_quest::quest_data* quest = progress().current_data(); progress().next_quest()) {
        conditions.insert(quest->condition);
        EXPECT_NE(quest->target_screen, screen::NONE) << quest->id;
        // A brace left in the name means that a placeholder was not filled in.
        EXPECT_FALSE(quest->name().empty() || quest->name().find('{') != std::string::npos) << quest->id;
        if (const auto gate = GATES.find(quest->target_screen); gate != GATES.end())
            EXPECT_TRUE(
                ns_contents_unlock::contents_unlock_mgr::instance().check_use_enable(gate->second, false))
                << quest->id;
        // Clears the stage only after the gate check, so a quest can rely on stages asked for by
        // earlier quests but not on its own.
        if (quest->condition == condition::STAGE_CLEAR)
            given("cleared " + std::to_string(quest->condition_value));
    }
    EXPECT_EQ(progress().current_index(), ns_quest::local_data::instance().item_count());
    // The number of different conditions met must equal END, so a new condition needs at least one
    // shipped quest that uses it.
    EXPECT_EQ(std::ssize(conditions), static_cast<int>(condition::END));
}
