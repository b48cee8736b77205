/*
 * Builds mazes and event-floor lists from many seeds and counts what came out, instead of
 * comparing with fixed layouts. The helpers walk a finished maze from its entrance and tally its
 * openings and objects. Floor lists have to be stored in the run before a floor's maze is made,
 * because the maker takes its event rooms from there. Tests that need an unusual floor load a
 * small table of their own in place of the shipped one.
 */
#include <set>

#include "game/modes/stage/maze/maze_generator.h"
#include "game/modes/stage/stage_local_data.h"
#include "game/modes/stage/steps/util_floor_list_make.h"
#include "game/modes/stage/steps/util_maze_make.h"
#include "tests/game/modes/stage/stage_fixture.h"

using namespace ns_maze;

namespace {

using maze_test = stage_fixture;
using enum maze_enum::maze_obj_type;

// A breadth-first walk in which the list of found cells is also the queue. The loop goes by index
// because push_back may move the elements, which would break iterators. Cells already found are
// not added again, so the walk ends and the result counts distinct cells.
int count_reachable(const maze_info& in_maze) {
    std::vector<row_col_data> found{in_maze.pos_enter()};
    for (size_t i = 0; i < found.size(); ++i) {
        for (int direction = 0; direction < 4; ++direction) {
            const auto dir = static_cast<game_enum::dir>(direction);
            const row_col_data next = step_towards(found[i], dir);
            if (in_maze.is_move_enable(found[i], dir) && !std::ranges::count(found, next))
                found.push_back(next);
        }
    }
    return found.size();
}

// A passage is open on both of its sides and so counts twice: a maze with 48 passages gives 96.
int count_openings(const maze_info& in_maze) {
    int openings = 0;
    for (int row = 0; row < in_maze.size().row; ++row) {
        for (int col = 0; col < in_maze.size().col; ++col)
            openings += in_maze.get_cell({row, col})->direction_count();
    }
    return openings;
}

int count_objects(const maze_info& in_maze, maze_enum::maze_obj_type in_type) {
    return std::ranges::count(in_maze.items(), in_type, &maze_obj_info::type);
}

}  // namespace

TEST_F(maze_test, every_size_and_seed_gives_a_perfect_maze_with_a_dead_end_exit) {
    // Sizes are rows by columns and include the narrowest that are accepted, a single column of
    // three and a block of two by two.
    for (row_col_data size : {row_col_data{3, 1}, {10, 1}, {2, 2}, {2, 5}, {3, 3}, {3, 4}, {6, 2}, {7, 7}}) {
        for (int seed = 0; seed < 200; ++seed) {
            SCOPED_TRACE(format_text("{}x{} seed {}", size.row, size.col, seed));
            // Seeding right before the build makes each maze repeatable from the seed named in the
            // trace.
            rng::seed(seed);
            maze_info maze(size);
            const int cells = size.row * size.col;
            ASSERT_EQ(std::ssize(maze_generator::generate_maze_paths(maze)), cells - 1);

            const row_col_data entrance = maze.pos_enter(), exit = maze.get_item(EXIT)->pos();
            ASSERT_EQ(count_reachable(maze), cells);
            // All cells reachable through exactly one passage fewer than there are cells means no
            // loops, hence a single route between any two cells. For 7 by 7 that is 49 cells, 48
            // passages and 96 openings.
            ASSERT_EQ(count_openings(maze), 2 * (cells - 1));
            ASSERT_TRUE(maze.get_cell(exit)->is_dead_end());
            // The exit must be at least two steps from the entrance, counted in rows plus columns.
            // In a 2 by 2 maze only the diagonally opposite cell qualifies.
            ASSERT_GT(std::abs(entrance.row - exit.row) + std::abs(entrance.col - exit.col), 1);
        }
    }
}

TEST_F(maze_test, sizes_without_room_for_an_exit_are_refused) {
    // The first four have no cell two steps from another. A single row is refused even at a length
    // of six, although a single column of three is accepted above. An empty list of paths is how
    // the generator says no.
    for (row_col_data size : {row_col_data{0, 3}, {1, 1}, {2, 1}, {1, 2}, {1, 6}}) {
        maze_info maze(size);
        EXPECT_TRUE(maze_generator::generate_maze_paths(maze).empty()) << size.row << "x" << size.col;
    }
}

TEST_F(maze_test, dead_ends_are_handed_out_first_and_no_cell_twice) {
    maze_info maze({4, 1});
    maze_generator::build_straight_cells(maze);
    // In this column of four, only row 0 of the listed cells is a dead end; rows 1 and 2 open both
    // ways. It must be picked first although it is listed second.
    std::vector<row_col_data> cells{{1, 0}, {0, 0}, {2, 0}};

    EXPECT_EQ(maze_generator::random_pos(cells, maze), (row_col_data{0, 0}));
    // The order of the last two is left to chance, but each pick removes its cell from the list,
    // so they must differ. The next call finds the list empty and returns nothing.
    EXPECT_NE(maze_generator::random_pos(cells, maze), maze_generator::random_pos(cells, maze));
    EXPECT_FALSE(maze_generator::random_pos(cells, maze));
}

TEST_F(maze_test, every_shipped_floor_has_all_its_monsters_and_its_event_rooms) {
    // Without this stage 1 would still get its fixed first floor instead of the one in the table.
    set_up({"cleared 1"});
    for (int stage = 1; stage <= stages.get_stage_max(); ++stage) {
        for (int seed = 0; seed < 10; ++seed) {
            rng::seed(seed);
            run.set_floor_lists(ns_stage::util_floor_list_make::do_make(stage));
            for (int floor = 1; floor <= stages.find_floor_boss(stage); ++floor) {
                SCOPED_TRACE(format_text("stage {} floor {} seed {}", stage, floor, seed));
                const auto maze = ns_stage::util_maze_make::do_make(stage, floor);
                ASSERT_TRUE(maze && maze->is_valid());

                std::set<std::pair<int, int>> taken;
                for (const auto& obj : maze->items())
                    ASSERT_TRUE(taken.emplace(obj->pos().row, obj->pos().col).second);
                ASSERT_EQ(count_objects(*maze, MONSTER), stages.get_maze_data(stage, floor)->monster_1_count);
                // The flag compares as 0 or 1, so this also demands that a floor never holds a
                // second merchant; the same goes for the next two rooms.
                ASSERT_EQ(count_objects(*maze, MERCHANT), run.is_exist_floor_merchant(floor));
                ASSERT_EQ(count_objects(*maze, BLESSING), run.is_exist_floor_blessing(floor));
                ASSERT_EQ(count_objects(*maze, DESTINY), run.is_exist_floor_destiny(floor));
                if (stage < 5 || floor == 1) ASSERT_EQ(count_objects(*maze, MIMIC), 0);
                if (stage < 3)
                    ASSERT_EQ(count_objects(*maze, TRAP_THORN) + count_objects(*maze, TRAP_POISON), 0);
                if (floor == stages.find_floor_boss(stage)) ASSERT_EQ(count_objects(*maze, SHRINE), 1);
            }
        }
    }
}

TEST_F(maze_test, a_crowded_floor_leaves_out_monsters_first) {
    // Four cells less entrance and exit leave two. The merchant and the one chest fill them, so
    // none of the three monsters finds a place.
    ns_stage::local_data_maze::instance().load_data(
        R"({"infos":[{"id":9,"fl":1,"sz_x":2,"sz_y":2,"mt_1_ct":3,"mt_2_ct":0,"ct_mn":1,"ct_mx":1}]})");
    run.set_floor_lists({.list_merchant = {1}});

    const auto maze = ns_stage::util_maze_make::do_make(9, 1);
    EXPECT_EQ(count_objects(*maze, MERCHANT), 1);
    EXPECT_EQ(count_objects(*maze, CHEST), 1);
    EXPECT_EQ(count_objects(*maze, MONSTER), 0);
}

TEST_F(maze_test, the_first_floor_is_fixed_only_until_stage_one_is_cleared) {
    EXPECT_EQ(ns_stage::util_maze_make::do_make(1, 1)->size(), (row_col_data{3, 1}));
    set_up({"cleared 1"});
    EXPECT_EQ(ns_stage::util_maze_make::do_make(1, 1)->size(), (row_col_data{3, 2}));
}

TEST_F(maze_test, event_floors_are_distinct_unlocked_and_below_the_boss) {
    struct expected {
        int stage;
        size_t merchants, blessings, destinies;
    };
    // Stage 20 is the tightest case: its 2 + 1 + 2 rooms need five different floors between the
    // first and the boss.
    for (auto each : {expected{3, 0, 0, 0}, {4, 1, 0, 0}, {6, 1, 1, 0}, {7, 1, 1, 1}, {20, 2, 1, 2}}) {
        SCOPED_TRACE(each.stage);
        const auto lists = ns_stage::util_floor_list_make::do_make(each.stage);
        EXPECT_EQ(lists.list_merchant.size(), each.merchants);
        EXPECT_EQ(lists.list_blessing.size(), each.blessings);
        EXPECT_EQ(lists.list_destiny.size(), each.destinies);

        // One set serves all three lists, so a floor named by two of them fails as well as one
        // repeated within a list.
        std::set<int> floors;
        for (const auto& list : {lists.list_merchant, lists.list_blessing, lists.list_destiny}) {
            for (int floor : list)
                EXPECT_TRUE(floors.insert(floor).second && floor > 1 &&
                            floor < stages.find_floor_boss(each.stage));
        }
    }
}

TEST_F(maze_test, a_stage_length_without_bands_gets_only_a_merchant) {
    // The only band is for a length of 0 floors, which no six-floor stage matches. Its blessing
    // must therefore not turn up, while the merchant still gets one of the two floors just below
    // the boss.
    ns_stage::local_data_event_room::instance().load_data(
        R"({"infos":[{"fl":0,"bd":1,"fl_mn":2,"fl_mx":4,"bl_ct":1}]})");
    const auto lists = ns_stage::util_floor_list_make::do_make(10);  // six floors

    ASSERT_EQ(lists.list_merchant.size(), 1u);
    EXPECT_TRUE(lists.list_merchant[0] == 4 || lists.list_merchant[0] == 5);
    EXPECT_TRUE(lists.list_blessing.empty() && lists.list_destiny.empty());
}
