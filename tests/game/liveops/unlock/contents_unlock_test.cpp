/*
 * Checks the gate that decides whether a content is open, using the shipped table or a few rows
 * loaded in its place. Tests move the player's last stage and ask the gate, which weighs the
 * content's own rule, its parent and the global error and review flags. The same stage changes
 * also queue announcement popups and update the lock widgets, which the later tests observe. No
 * server or login is involved, only a bare world.
 */
#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/liveops/unlock/contents_unlock_data.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/save/tables/table_registry.h"
#include "game/ui/popups/popup_reserve_mgr.h"
#include "tests/world.h"

using namespace ns_contents_unlock;

namespace {

struct contents_unlock_test : testing::Test {
    using content = contents_unlock_enum::index;

    // Members are built before this body runs, so the world exists when the tables are loaded.
    // Loading all of them also puts back shipped rows that an earlier test in the same process
    // replaced through load().
    contents_unlock_test() {
        local_json_data::table_registry::load_all();
        lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
    }

    static void load(const std::string& in_rows) {
        ASSERT_TRUE(local_data::instance().load_data(R"({"infos":[)" + in_rows + "]}"));
    }
    static void reach(int in_stage) { ns_stage::stage_info_mgr::instance().set_last_stage(in_stage); }
    // With -1 the gate goes by the player's own progress. Another value is judged in its place.
    bool is_open(content in_index, int in_value = -1) {
        return gate.check_use_enable(in_index, false, in_value);
    }

    bool is_announced(content in_index) {
        // A reserved popup is identified by the row's position in the table's list and not by the
        // content, so the position has to be looked up first.
        for (int position : local_data::instance().index_list()) {
            if (gate.get_data_using_list_index(position)->index == in_index)
                return ns_popup::popup_reserve_mgr::instance().is_exist_data(
                    ns_popup::reserve_data_contents_unlock(position));
        }
        return false;
    }

    world w;
    contents_unlock_mgr& gate = contents_unlock_mgr::instance();
};

}  // namespace

TEST_F(contents_unlock_test, the_shipped_table_has_a_valid_row_for_every_content_and_a_look_for_each_popup) {
    for (int i = 0; i < static_cast<int>(content::END); ++i) {
        const auto index = static_cast<content>(i);
        ASSERT_TRUE(gate.get_data(index) && gate.get_data(index)->is_valid()) << i;
        // Names are required up to HERO_JOY only, so the order of the enum decides which contents
        // this covers.
        if (index <= content::HERO_JOY) EXPECT_NE(gate.str_contents_name(index), "") << i;
    }
}

TEST_F(contents_unlock_test, a_cleared_stage_opens_one_stage_later_than_a_reached_one) {
    // The number is the stage the player stands at, so stage 3 is reached but counts as cleared
    // only from 4 on.
    reach(3);
    EXPECT_TRUE(is_open(content::GIMMICK_TRAP));   // reach 3
    EXPECT_FALSE(is_open(content::OFFLINE_MODE));  // clear 3
    reach(4);
    EXPECT_TRUE(is_open(content::OFFLINE_MODE));

    // The passed 2 replaces the player's 4, so a trap that needs stage 3 is closed in that run.
    EXPECT_FALSE(is_open(content::GIMMICK_TRAP, 2));  // a run asks for its own stage
    EXPECT_TRUE(is_open(content::GIMMICK_FATE, 7));
}

TEST_F(contents_unlock_test, a_store_review_opens_everything_and_an_error_closes_everything) {
    EXPECT_TRUE(is_open(content::ACHIEVEMENT));
    EXPECT_FALSE(is_open(content::MENU_SHOP) || is_open(content::EVENT_DUNGEON) || is_open(content::NONE));
    game_info_mgr::instance().set_is_error(true);
    EXPECT_FALSE(is_open(content::ACHIEVEMENT));
    // The error flag is still set here, so the review flag has to take precedence over it.
    game_info_mgr::instance().set_is_judge_version(true);
    EXPECT_TRUE(is_open(content::MENU_SHOP));
}

TEST_F(contents_unlock_test, the_soft_launch_column_overrides_the_value) {
    // An empty or unreadable text such as "2b" keeps the normal value of 5, and " 2 " is trimmed
    // and replaces it. An x in either case closes the content for good, written here as -1.
    const std::pair<std::string, int> first_open_stages[] = {
        {"", 5}, {" 2 ", 2}, {"2b", 5}, {"x", -1}, {" X", -1}};
    for (const auto& [text, first_open] : first_open_stages) {
        load(
            R"({"content_id":"talent","unlock_type":"stage_reach","unlock_value":5,"unlock_value_softlaunch":")" +
            text + R"("})");
        // Stages 1 to 6 lie on both sides of 2 and of 5, so each boundary is tested from below and
        // from above.
        for (int stage = 1; stage <= 6; ++stage)
            EXPECT_EQ(is_open(content::COLLECTION_TALENT, stage), first_open > 0 && stage >= first_open)
                << text << " at " << stage;
    }
}

TEST_F(contents_unlock_test, a_closed_parent_closes_its_child_and_a_parent_cycle_ends) {
    // Ranking and blood_arena name each other as parent, so a check that followed parents without
    // end would hang here.
    load(R"({"content_id":"ranking","unlock_type":"none","parent_content":"blood_arena"},
            {"content_id":"blood_arena","unlock_type":"stage_clear","unlock_value":8,"parent_content":"ranking"},
            {"content_id":"talent","unlock_type":"none","parent_content":"roulette"})");
    // Ranking has no condition of its own and is closed only because its parent needs stage 8
    // cleared. Standing at 9 opens both.
    EXPECT_FALSE(is_open(content::RANKING));
    EXPECT_TRUE(is_open(content::COLLECTION_TALENT));  // its parent has no row
    reach(9);
    EXPECT_TRUE(is_open(content::RANKING));
}

TEST_F(contents_unlock_test, only_what_just_opened_is_announced_and_children_and_gimmicks_are_not) {
    reach(2);
    // Drops what reaching stage 2 announced, so only the step from 2 to 3 fills the queue.
    ns_popup::popup_reserve_mgr::instance().reset();
    reach(3);

    EXPECT_TRUE(is_announced(content::PICK_SOLDIER) && is_announced(content::RUNE_FORCE_SPEED));
    // GIMMICK_TRAP does open at stage 3 but gets no popup, while OFFLINE_MODE is still closed
    // until stage 4.
    for (content each : {content::MENU_SOLDIER, content::MILEAGE_SHOP, content::HERO_JOY,
                         content::GIMMICK_TRAP, content::OFFLINE_MODE})
        EXPECT_FALSE(is_announced(each)) << static_cast<int>(each);
}

TEST_F(contents_unlock_test, a_locked_content_says_what_it_needs) {
    w.show("ui/popup_layers");
    // Passing true makes the refused check show its notice, which needs the popup layers from the
    // line above.
    EXPECT_FALSE(gate.check_use_enable(content::RANKING, true));
    w.seconds(0.3f);
    EXPECT_EQ(w.readable_text("title"), "Arena");  // the parent's notice
    EXPECT_EQ(w.readable_text("message"), "Clear stage 1-10 to open this.\nYou are at 1-1.");
}

TEST_F(contents_unlock_test, lock_widgets_follow_the_gate) {
    // Both widgets follow the same content but act in opposite ways: one shows its target while
    // the content is open, the other while it is locked.
    w.show_text(R"(<box>
        <box component="ns_contents_unlock::obj_hide_when_lock" content="workshop"><box part="target" name="door"/></box>
        <box component="ns_contents_unlock::obj_lock_when_lock" content="workshop"><box part="target" name="padlock"/></box>
    </box>)");
    EXPECT_TRUE(w.count("door") == 0 && w.count("padlock") == 1);
    // The screen is not built again and no time passes, so the widgets must react to the stage
    // change itself.
    reach(5);
    EXPECT_TRUE(w.count("door") == 1 && w.count("padlock") == 0);
}
