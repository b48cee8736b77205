/*
 * Lays out the one-column maze of a run and makes the random choices between chest and mimic.
 * do_make settles the middle cells at once, while the top cell is left to roll_boss_mimic. Both
 * rolls keep their state in a counter owned by the caller.
 */
#include "game/modes/dungeons/mimic/util_maze_make.h"

#include "game/core/numbers/random.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_enum.h"
#include "game/modes/stage/maze/maze_generator.h"

namespace ns_dungeon_mimic::util_maze_make {

std::unique_ptr<ns_maze::maze_info> do_make() {
    using enum ns_maze::maze_enum::maze_obj_type;
    using ns_maze::maze_obj_info;
    constexpr int ROW_TOP = dungeon_mimic_enum::TILE_INDEX_BOSS,
                  ROW_ENTER = dungeon_mimic_enum::TILE_COUNT - 1;

    auto maze = std::make_unique<ns_maze::maze_info>(row_col_data{dungeon_mimic_enum::TILE_COUNT, 1});
    auto exit = maze_obj_info::make(EXIT, {ROW_TOP, 0});
    exit->set_did_clear(true);  // no battle until its roll brings the boss mimic
    maze->add_item(std::move(exit));
    maze->add_item(maze_obj_info::make(ENTER, {ROW_ENTER, 0}));
    int mimic_count = 0;
    // Runs from the entrance upwards, so once the limit of mimics is reached, all cells further up
    // become chests.
    for (int row = ROW_ENTER - 1; row > ROW_TOP; --row)
        maze->add_item(maze_obj_info::make(roll_normal_mimic(mimic_count) ? MIMIC : CHEST, {row, 0}));
    ns_maze::maze_generator::build_straight_cells(*maze);
    return maze;
}

bool roll_normal_mimic(int& inout_mimic_count) {
    // At the limit the answer is no without a random draw.
    if (inout_mimic_count >= dungeon_mimic_enum::MIMIC_MAX ||
        !is_random_prob_ok(dungeon_mimic_enum::MIMIC_PROB))
        return false;
    ++inout_mimic_count;
    return true;
}

bool roll_boss_mimic(int& inout_misses) {
    // With a pity of 10, nine misses in a row make the tenth roll sure. Any boss mimic, sure or
    // lucky, sets the count back to 0.
    const bool is_boss_mimic = inout_misses >= dungeon_mimic_enum::BOSS_MIMIC_PITY - 1 ||
                               is_random_prob_ok(dungeon_mimic_enum::MIMIC_PROB);
    inout_misses = is_boss_mimic ? 0 : inout_misses + 1;
    return is_boss_mimic;
}

}  // namespace ns_dungeon_mimic::util_maze_make
