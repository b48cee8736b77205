/*
 * Reads and writes the record of a run in its text and byte forms, then checks what the stage
 * manager derives from the progress in it. Loading either restores the whole run or, when the maze
 * does not hold together, gives up the run but keeps the long-term progress. The last stage is the
 * furthest one opened, not the last one beaten, and the chapter rules here count from that.
 */
#include "engine/base/texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/stage/steps/util_bg.h"
#include "tests/game/modes/stage/stage_fixture.h"

using namespace ns_maze;

namespace {

using run_record_test = stage_fixture;

// As an older server copy has it: null for lists that are absent, and members in any order.
constexpr std::string_view SAVED_RUN = R"({"last_stage":6,"current_stage":5,"current_floor":2,
"current_pos_maze":{"row_":0,"col_":0},"coin":31,"food":7,"items_shrine":null,"id_list_first_entry_slot_done":[2],
"items_trap":[{"id_":104,"turn_remain_":1},{"id_":105,"turn_remain_":3}],
"maze_info":{"size_":{"row_":2,"col_":1},"did_move_list_":[{"row_":1,"col_":0}],
"cells_":[[{"can_move_down":true}],[{"can_move_up":true}]],
"items_":[{"type_":4,"did_appear_":true,"adventure_item_select_id_list_":[12,7,30],"pos_":{"row_":0,"col_":0},"did_clear_":true},
{"pos_":{"col_":0,"row_":1},"type_":5,"obj_id_list_":null}]}})";

}  // namespace

TEST_F(run_record_test, a_server_copy_is_read_with_its_objects) {
    ASSERT_TRUE(run.load_from_str(SAVED_RUN));

    EXPECT_TRUE(run.has_stage_active());
    EXPECT_EQ(run.coin(), 31);
    // The cast shows that the object was created as the right class from its type number, which
    // stands first in this object but after the position in the other.
    const auto* mimic = dynamic_cast<maze_obj_info_mimic*>(run.current_pos_maze_obj());
    ASSERT_TRUE(mimic);
    EXPECT_EQ(mimic->adventure_item_select_id_list, (std::vector{12, 7, 30}));
    // The mimic is beaten, so the party may walk on, but its relics have not been taken, so there
    // is still something to do here.
    EXPECT_TRUE(mimic->is_move_enable() && mimic->is_action_enable());
    EXPECT_EQ(run.count_unexplored_maze_obj(), 2);  // the shrine, and the mimic's waiting relics
    EXPECT_TRUE(run.is_move_maze_enable(game_enum::dir::DOWN));
    EXPECT_FALSE(run.is_move_maze_enable(game_enum::dir::UP));
}

TEST_F(run_record_test, a_damaged_maze_drops_the_run_and_keeps_the_progress) {
    // Each pair swaps one piece of the saved text and leaves valid JSON, so only the checks on the
    // maze itself can catch it: type, size against cells, and positions outside the grid. The huge
    // column count, times two rows, makes 4,000,000,000, more than a 32-bit int holds.
    const std::pair<std::string_view, std::string_view> damages[] = {
        {R"("type_":4)", R"("type_":99)"},
        {R"("type_":4,)", ""},
        {R"("size_":{"row_":2,"col_":1})", R"("size_":{"row_":3,"col_":1})"},
        {R"("size_":{"row_":2,"col_":1})", R"("size_":{"row_":2,"col_":2000000000})"},
        {R"([{"can_move_up":true}])", "[]"},
        {R"("pos_":{"col_":0,"row_":1})", R"("pos_":{"col_":1,"row_":1})"},
        {R"("did_move_list_":[{"row_":1)", R"("did_move_list_":[{"row_":9)"},
        {R"("current_pos_maze":{"row_":0)", R"("current_pos_maze":{"row_":2)"},
        {R"("current_pos_maze":{"row_":0)", R"("current_pos_maze":{"row_":-1)"}};
    for (const auto& [sound, damaged] : damages) {
        SCOPED_TRACE(std::string(sound) + " -> " + std::string(damaged));
        // Loading still reports success, because the record was readable; only the run inside it
        // is lost.
        ASSERT_TRUE(run.load_from_str(replaced(SAVED_RUN, sound, damaged)));
        EXPECT_FALSE(run.has_stage_active());
        EXPECT_EQ(run.coin() + run.food(), 0);
        EXPECT_TRUE(run.items_trap().empty());
        // Last stage and first-entry slots do not belong to the run, so they must outlive it.
        EXPECT_EQ(run.last_stage(), 6);
        EXPECT_TRUE(run.did_first_entry_slot(2));
    }
}

TEST_F(run_record_test, offers_and_line_ups_survive_both_saved_forms) {
    set_up({"run 7", "corridor monster shrine merchant blessing:3 trap_poison:102", "room 1"});
    auto& maze = *run.maze_info();
    // These rooms get their contents by hand, so that the saved forms have a line-up, offers and a
    // changed relic to carry.
    maze.get_item(obj_type::MONSTER)->battle_monster_list = {{1101, 13, 1, 1, 2}};
    dynamic_cast<maze_obj_info_shrine&>(*maze.get_item(obj_type::SHRINE)).obj_id_list = {101, 102, 201};
    dynamic_cast<maze_obj_info_merchant&>(*maze.get_item(obj_type::MERCHANT)).adventure_item_id_2 = 205;
    const std::string text = run.save_to_str(), bytes = run.save_to_data();
    for (std::string_view member : {R"({"type_":2,)", R"("monster_index_":1101)", "[101,102,201]",
                                    R"("adventure_item_id_2_":205)", R"("obj_id_":102)"})
        EXPECT_NE(text.find(member), text.npos) << member;

    // The run is emptied before each load, or the old values would still be there and a load that
    // did nothing would pass.
    run.init();
    ASSERT_TRUE(run.load_from_data(bytes));
    EXPECT_EQ(run.save_to_str(), text);
    run.init();
    ASSERT_TRUE(run.load_from_str(text));
    EXPECT_EQ(run.save_to_str(), text);

    // The party stands in the monster room, the only one with a line-up. Once cleared, that
    // line-up is no longer written.
    run.current_pos_maze_obj()->set_did_clear(true);
    EXPECT_EQ(run.save_to_str().find("battle_monster_list_"), text.npos);
}

TEST_F(run_record_test, traps_run_out_after_their_moves) {
    ASSERT_TRUE(run.load_from_str(SAVED_RUN));
    // Trap 104 had one move left and goes; 105 drops from 3 to 2.
    run.sub_trap_turn();
    ASSERT_EQ(run.items_trap().size(), 1u);
    EXPECT_EQ(run.items_trap()[0].id, 105);
    EXPECT_EQ(run.items_trap()[0].turn_remain, 2);
}

TEST_F(run_record_test, the_last_stage_only_rises_and_play_stops_at_the_last_open_chapter) {
    int raises = 0;
    on(stages.event_stage_last_refresh, [&] { ++raises; });
    for (int stage : {10, 10, 4}) run.set_last_stage(stage);
    // Only the first call raises the stage. The repeated 10 and the lower 4 must not fire the
    // event.
    EXPECT_EQ(raises, 1);
    // A last stage of 10 means that stage 10 is open but not yet beaten, so the chapter of stages
    // 1 to 10 is unfinished.
    EXPECT_FALSE(stages.did_clear_chapter(1));

    run.set_last_stage(31);
    EXPECT_TRUE(stages.did_clear_chapter(2));
    // Beating stage 30 opens 31, but no chapter follows, so play is held at 30.
    EXPECT_EQ(stages.get_stage_last_playable(), 30);
}

TEST_F(run_record_test, a_chapter_boss_is_special_only_until_it_is_first_beaten) {
    set_up({"run 10 floor 6", "room 2"});
    EXPECT_TRUE(run.is_current_pos_chapter_boss());
    EXPECT_EQ(stages.find_tuto_index_stage_boss_clear(),
              ns_tutorial::tutorial_enum::index::STAGE_BOSS_KALLIOS_CLEAR);

    // The party stays at the same boss; only the progress changes, and that alone takes away the
    // special treatment.
    set_up({"cleared 10"});
    EXPECT_TRUE(run.is_current_pos_boss() && run.is_current_floor_chapter_boss());
    EXPECT_FALSE(run.is_current_pos_chapter_boss());
}

TEST_F(run_record_test, stages_are_named_and_painted_by_their_chapter) {
    lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
    // Chapters have ten stages, so 14 is the fourth of the second: 14 - 10 = 4. Stages and
    // chapters that do not exist give empty text.
    EXPECT_EQ(stages.str_chapter_stage(14, 3), "The Glimmer Caves-4 Floor 3");
    EXPECT_EQ(stages.str_chapter_stage_lobby(14), "The Glimmer Caves\n2-4");
    EXPECT_EQ(stages.str_chapter_stage(999), "");
    EXPECT_EQ(stages.str_chapter_title(6), "");

    EXPECT_EQ(ns_stage::util_bg::find_bg_index(), ns_bg::bg_enum::index::STAGE_CH_1);
    set_up({"run 14"});
    EXPECT_EQ(ns_stage::util_bg::find_bg_index(), ns_bg::bg_enum::index::STAGE_CH_2);
}
