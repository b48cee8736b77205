/*
 * Sets up the single enemy of a dungeon battle: each maker reads the player's progress, takes a
 * level, decides between boss and lesser monster, and hands one front-row monster to make_item.
 * The mimic dungeon has two fixed monsters, while the tower draws one and stores it in its
 * progress, so later calls for the floor find it again. The tower's elite draw also shares the
 * last elite's index through team_mgr.
 */
#include "game/battle/flow/teams/lineups/util_make_reserved_dungeon.h"

#include "game/battle/flow/teams/lineups/util_make_reserved.h"
#include "game/battle/flow/teams/team_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/stage/stage_data.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/monsters/monster_mgr.h"

namespace ns_team {

namespace {

using ns_unit::monster::monster_enum;
using ns_unit::monster::monster_mgr;

int find_tower_boss(int in_floor) {
    const auto& tower = ns_dungeon_vell::dungeon_vell_mgr::instance();
    const auto& monsters = monster_mgr::instance();
    const int stage = tower.get_reference_stage(in_floor);

    const auto* stage_row = ns_stage::stage_mgr::instance().get_data(stage);
    if (stage_row && tower.is_chapter_boss_floor(in_floor)) {
        const auto* chapter_boss =
            monsters.get_data(monster_mgr::find_index_chapter_boss(stage_row->chapter));
        // A disabled chapter boss counts as missing, and the floor falls back to the stage's boss,
        // then to INDEX_BOSS_1. A boss floor therefore gets an index in every case.
        if (chapter_boss && chapter_boss->is_enable) return chapter_boss->index;
    }
    const auto* stage_boss = monsters.find_data_boss_stage(stage);
    return stage_boss ? stage_boss->index : monster_enum::INDEX_BOSS_1;
}

int find_tower_elite(int in_floor) {
    const int stage = ns_dungeon_vell::dungeon_vell_mgr::instance().get_reference_stage(in_floor);
    // A reference, so the assignment below updates team_mgr and the next draw is told which elite
    // came last. When no elite is found, the remembered index stays as it was.
    int& last = team_mgr::instance().elite_index_last_tower;
    const auto* elite = monster_mgr::instance().find_data_elite(stage, last);
    if (!elite) return -1;
    last = elite->index;
    return last;
}

// in_is_boss matters only for a new draw; a stored monster that the table knows is returned before
// it is looked at.
int decide_monster_index(int in_floor, bool in_is_boss) {
    auto& progress = ns_dungeon_vell::dungeon_vell_info_mgr::instance();
    // A saved monster that the table no longer has is drawn anew.
    if (monster_mgr::instance().get_data(progress.monster_index())) return progress.monster_index();
    const int index = in_is_boss ? find_tower_boss(in_floor) : find_tower_elite(in_floor);
    progress.set_monster_index(index);
    return index;
}

}  // namespace

bool util_make_reserved_dungeon_mimic::make(team_abstract& inout_team) {
    const auto& progress = ns_dungeon_mimic::dungeon_mimic_info_mgr::instance();
    const auto* maze = ns_dungeon_mimic::dungeon_mimic_mgr::instance().get_maze_data(progress.stage());
    if (!maze || maze->monster_1_lv <= 0) return false;

    // This one flag picks both the monster and its type, so the two can't disagree. The level is
    // the same for either.
    const bool is_boss = progress.is_current_pos_boss();
    return util_make_reserved_item::make_item(
        inout_team, is_boss ? monster_enum::INDEX_MIMIC_BOSS : monster_enum::INDEX_MIMIC, maze->monster_1_lv,
        monster_enum::ROW_1, is_boss ? monster_enum::type_ingame::BOSS : monster_enum::type_ingame::NORMAL,
        1);
}

bool util_make_reserved_dungeon_vell::make(team_abstract& inout_team) {
    const auto& tower = ns_dungeon_vell::dungeon_vell_mgr::instance();
    const int floor = ns_dungeon_vell::dungeon_vell_info_mgr::instance().floor();
    const int lv = calc_lv(floor);
    // Checked before a monster is chosen, so a floor without a level doesn't draw one and store it
    // in the progress.
    if (lv <= 0) return false;

    const bool is_boss = tower.is_boss_floor(floor) || tower.is_chapter_boss_floor(floor);
    return util_make_reserved_item::make_item(
        inout_team, decide_monster_index(floor, is_boss), lv, monster_enum::ROW_1,
        is_boss ? monster_enum::type_ingame::BOSS : monster_enum::type_ingame::ELITE, 1);
}

int util_make_reserved_dungeon_vell::calc_lv(int in_floor) {
    const int stage = ns_dungeon_vell::dungeon_vell_mgr::instance().get_reference_stage(in_floor);
    // Reference stage 1 gives level 3 and stage 10 gives level 21. A stage below 1 gives -1, which
    // make takes as no line-up.
    return stage >= 1 ? 2 * stage + 1 : -1;
}

}  // namespace ns_team
