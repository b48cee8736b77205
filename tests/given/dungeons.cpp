#include "engine/base/format_text.h"
#include "engine/base/rng.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/stage/maze/maze_generator.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "tests/given/given.h"

using ns_dungeon_mimic::dungeon_mimic_enum;
using ns_dungeon_mimic::dungeon_mimic_info_mgr;

// dungeon_player STAGE [lv N]: player_at, with twelve soldiers, five keys and a lineup for both dungeons
GIVEN(dungeon_player) {
    const int stage = in_words.integer(0);
    const int level = in_words.integer("lv", std::min(2 * stage - 1, stage + 26));
    if (!given(format_text("player_at {} lv {}", stage, level))) return false;
    for (const int soldier : {103, 104, 105, 106, 201, 203, 204, 205}) {
        if (!given(format_text("soldier {} lv {}", soldier, level))) return false;
    }
    return given("lineup 202 102 208 101 preset 2") && given("lineup 202 102 208 101 preset 3") &&
           given("goods KEY_DUNGEON_MIMIC 5");
}

// mimic_floor N: the mimic dungeon's floors below this one are done
GIVEN(mimic_floor) {
    dungeon_mimic_info_mgr::instance().set_stage(in_words.integer(0));
    return true;
}

// mimic_cells [mimic N] [at N]: the run starts anew in a corridor of chests, with a mimic and the party that
// many cells above the entrance
GIVEN(mimic_cells) {
    using enum ns_maze::maze_enum::maze_obj_type;
    constexpr int ROW_ENTER = dungeon_mimic_enum::TILE_COUNT - 1;
    const int mimic_row = ROW_ENTER - in_words.integer("mimic", -1);
    auto maze = std::make_unique<ns_maze::maze_info>(row_col_data{dungeon_mimic_enum::TILE_COUNT, 1});
    for (int row = 0; row <= ROW_ENTER; ++row) {
        const auto type = row == 0 ? EXIT : row == ROW_ENTER ? ENTER : row == mimic_row ? MIMIC : CHEST;
        maze->add_item(ns_maze::maze_obj_info::make(type, {row, 0}));
    }
    maze->get_item(EXIT)->set_did_clear(true);
    ns_maze::maze_generator::build_straight_cells(*maze);

    auto& run = dungeon_mimic_info_mgr::instance();
    const bool did_use_shop = run.did_use_shop();
    run.start_run(std::move(maze));
    run.set_did_use_shop(did_use_shop);
    ns_maze::maze_mgr::instance().event_maze_refresh.raise();
    return run.set_pos_maze({ROW_ENTER - in_words.integer("at", 0), 0});
}

// last_chest mimic|gold: what the top cell's chest turns out to be, if it is opened next
GIVEN(last_chest) {
    const bool is_mimic = in_words.is_first_of(0, "mimic", "gold");
    dungeon_mimic_info_mgr::instance().set_boss_mimic_pity_count(
        is_mimic ? dungeon_mimic_enum::BOSS_MIMIC_PITY - 1 : 0);
    const auto misses_mimic = [](uint64_t in_seed) {
        rng::seed(in_seed);
        return rng::fraction() > dungeon_mimic_enum::MIMIC_PROB;
    };
    uint64_t seed = 1;
    while (!misses_mimic(seed)) ++seed;
    rng::seed(seed);
    return true;
}

// tower_floor N: the tower's floor to play next, or its top floor for 0
GIVEN(tower_floor) {
    auto& progress = ns_dungeon_vell::dungeon_vell_info_mgr::instance();
    const int floor = in_words.integer(0);
    progress.set_floor(floor > 0 ? floor : progress.floor_max());
    progress.set_monster_hp(0);
    return true;
}
