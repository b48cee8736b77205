#include <gtest/gtest.h>

#include "engine/host/window.h"
#include "engine/render/renderer.h"
#include "engine/render/sprite.h"
#include "engine/scene/node.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/battle/scene_objects/backgrounds/bg_base.h"
#include "game/battle/scene_objects/backgrounds/bg_data_mgr.h"
#include "game/battle/scene_objects/backgrounds/bg_item.h"
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/core/tag_enum.h"
#include "game/modes/stage/maze/maze_info.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/maze/maze_obj_info.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/util_bg.h"
#include "tests/support/screen_battle.h"
#include "tests/world.h"

using ns_bg::bg_mgr;

TEST(background, every_row_has_a_template_that_fits_the_camera) {
    world w;
    screen_battle battle(w);
    for (const auto& row : ns_bg::bg_data_mgr::items()) {
        SCOPED_TRACE(row.filename);
        battle.show({}, row.index);
        // A story shows these single items beside the scene's background, which must stay the current one.
        const bool is_story_item = row.index == ns_bg::bg_enum::index::STAGE_CH_1_BOSS_OVERVIEW ||
                                   row.index == ns_bg::bg_enum::index::STAGE_CH_2_STORY;
        EXPECT_EQ(bg_mgr::instance().bg_current() == nullptr, is_story_item);
        if (is_story_item) scenes::root().find_below<ns_bg::bg_item>()->set_to_battle_info();
        EXPECT_FLOAT_EQ(ns_camera::camera_mgr::instance().orthographic_size_base(), 6.4f);
    }
}

TEST(background, every_chapter_begins_and_ends_in_four_moods_of_its_own) {
    world w;
    screen_battle battle(w);
    std::set<const sprite*> seen;
    for (const int chapter : {1, 2, 3, 4}) {
        const int last = ns_stage::stage_mgr::instance().find_data_stage_last_in_chapter(chapter)->stage;
        const int first = last + 1 - ns_stage::stage_mgr::instance().get_data(last)->stage_in_chapter;
        for (const int stage : {last, last - 1, first + 1, first}) {
            ns_stage::stage_info_mgr::instance().set_current_stage(stage);
            bg_mgr::instance().load_bg(battle, ns_stage::util_bg::find_bg_index(),
                                       [](const prefab& in_found) { in_found.make(scenes::root()); });
            w.frames(3);
            seen.insert(bg_mgr::instance().get_sprite_current());
        }
    }
    EXPECT_EQ(seen.size(), 16u);
}

TEST(background, a_shaken_camera_sees_no_edge) {
    constexpr float STRONGEST_SHAKE = 2;
    ASSERT_TRUE(window::open({.is_headless = true}));
    {
        world w;
        screen_battle battle(w);
        auto expect_no_edge = [&battle](ns_bg::bg_item& in_room) {
            in_room.body().set_active(true);
            in_room.body().move_last();
            battle.seconds(0.3f);  // it fades in
            for (const vec2 side : {vec2{0, 0}, vec2{1, 1}}) {
                scenes::find_by_tag(tag_enum::CAMERA_PARENT_SHAKE)
                    ->set_position((side * 2 - vec2{1, 1}) * STRONGEST_SHAKE);
                const color corner = renderer::pixel(side * (renderer::screen() - vec2{1, 1}));
                EXPECT_GT(corner.r + corner.g + corner.b, 0) << "corner " << side.x;
            }
        };
        for (const vec2 screen : {vec2{480, 640}, vec2{360, 800}}) {  // the widest one, and a tall phone
            renderer::set_screen(screen);
            for (const auto& row : ns_bg::bg_data_mgr::items()) {
                SCOPED_TRACE(format_text("{} on {}", row.filename, screen.x));
                battle.show({}, row.index);
                const auto rooms = scenes::root().all_below<ns_bg::bg_item>();
                expect_no_edge(*rooms.front());
                expect_no_edge(*rooms.back());  // a chapter's boss room
            }
        }
    }
    window::close();
}

TEST(background, neighbouring_rooms_have_different_paintings) {
    using maze_obj_type = ns_maze::maze_enum::maze_obj_type;
    constexpr int ROWS = 4, COLUMNS = 3;
    world w;
    screen_battle battle(w);
    auto maze = std::make_unique<ns_maze::maze_info>(row_col_data(ROWS, COLUMNS));
    maze->add_item(ns_maze::maze_obj_info::make(maze_obj_type::ENTER, {3, 0}));
    maze->add_item(ns_maze::maze_obj_info::make(maze_obj_type::EXIT, {0, 0}));
    maze->add_item(ns_maze::maze_obj_info::make(maze_obj_type::CHEST, {1, 0}));
    maze->add_item(ns_maze::maze_obj_info::make(maze_obj_type::BLESSING, {1, 1}));
    for (const int column : {0, 2}) maze->open_passage({2, column}, game_enum::dir::UP);
    auto& run = ns_stage::stage_info_mgr::instance();
    run.set_current_stage(2);
    run.enter_floor(1, std::move(maze));
    battle.show();

    auto painting = [&](int in_row, int in_column) {
        run.set_pos_maze({in_row, in_column});
        ns_maze::maze_mgr::instance().event_mimic_show.raise();  // shows this room at once
        return bg_mgr::instance().get_sprite_current();
    };
    for (int row = 0; row < ROWS; ++row) {
        for (int column = 0; column < COLUMNS; ++column) {
            SCOPED_TRACE(format_text("{} {}", row, column));
            const sprite* here = painting(row, column);
            if (row + 1 < ROWS) EXPECT_NE(painting(row + 1, column), here);
            if (column + 1 < COLUMNS) EXPECT_NE(painting(row, column + 1), here);
            EXPECT_EQ(painting(row, column), here);
        }
    }
}

TEST(background, a_treasure_room_is_closed_where_no_way_leads_ahead) {
    using maze_obj_type = ns_maze::maze_enum::maze_obj_type;
    const row_col_data entrance(2, 0), treasure(1, 0);
    world w;
    screen_battle battle(w);
    for (const bool is_open : {false, true}) {
        auto maze = std::make_unique<ns_maze::maze_info>(row_col_data(3, 1));
        maze->add_item(ns_maze::maze_obj_info::make(maze_obj_type::ENTER, entrance));
        maze->add_item(ns_maze::maze_obj_info::make(maze_obj_type::CHEST, treasure));
        if (is_open) maze->open_passage(treasure, game_enum::dir::UP);
        auto& run = ns_stage::stage_info_mgr::instance();
        run.set_current_stage(2);
        run.enter_floor(1, std::move(maze));
        EXPECT_TRUE(run.set_pos_maze(treasure));
        battle.show();
        EXPECT_EQ(w.count("item_chest/shut"), is_open ? 0 : 1);
    }
}

TEST(background, a_step_changes_the_room_once_with_any_clip) {
    const std::pair<std::string, std::string> cases[] = {
        {"keyed", "clip moveD 0.4\n  at 0.2 onMapChange\n  at 0.4 onMoveEnd\n"},
        {"keyless", "clip moveD 0.4\n"},
        {"missing", ""},
    };
    for (const auto& [name, move_clip] : cases) {
        SCOPED_TRACE(name);
        world w;
        screen_battle battle(w);
        battle.put("motion/room_" + name + ".clips", "clip idle\n" + move_clip);
        const std::string room =
            R"( component="animator ns_bg::bg_item" area="7.2 16" clips="room_)" + name + R"("/>)";
        battle.put("prefab/background/stage/ch_1/bg.xml",
                   R"(<node component="ns_bg::bg_total"><node part="item_chest")" + room +
                       R"(<node part="item_block")" + room + R"(<node part="item_open" name="even")" + room +
                       R"(<node part="item_open" name="odd")" + room + "</node>");
        battle.enter_cell(2, 1, ns_maze::maze_enum::maze_obj_type::CHEST);
        battle.show();
        auto room_name = [] { return bg_mgr::instance().bg_current()->item_current()->body().name(); };
        EXPECT_EQ(room_name(), "item_chest");

        int arrivals = 0;
        auto& maze = ns_maze::maze_mgr::instance();
        battle.on(maze.event_maze_move_succ, [&] { ++arrivals; });
        ns_stage::stage_info_mgr::instance().set_pos_maze({1, 0});  // open ahead, and row + column is odd
        maze.event_maze_move_ani.raise(game_enum::dir::DOWN);
        w.seconds(1);
        EXPECT_EQ(arrivals, 1);
        EXPECT_EQ(room_name(), "odd");
        EXPECT_EQ(w.count("item_chest"), 0);
    }
}
