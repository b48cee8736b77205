/*
 * Decides which monsters wait in a stage's maze cell and keeps that choice with the cell. make
 * first tries the line-up saved there; if none of it can be queued, it draws a new one, queues it
 * and saves it. A draw collects targets from the tables that fit the cell, or from a general
 * fallback, and shape_target_list then settles their number and rows before they become records.
 * Elite draws also read and update the last elite's index in team_mgr.
 */
#include "game/battle/flow/teams/lineups/util_make_reserved_game.h"

#include "engine/base/numbers.h"
#include "game/battle/flow/teams/lineups/util_make_reserved.h"
#include "game/battle/flow/teams/team_mgr.h"
#include "game/core/numbers/random.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/modes/stage/stage_data.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/monsters/tables/monster_data.h"
#include "game/roster/monsters/tables/monster_data_pool.h"
#include "game/roster/monsters/tables/monster_data_stage_set.h"
#include "game/roster/soldiers/soldier_info_mgr.h"

namespace ns_team::util_make_reserved_game {

namespace {

using ns_stage::stage_enum;
using ns_unit::monster::monster_data;
using ns_unit::monster::monster_data_pool;
using ns_unit::monster::monster_enum;
using ns_unit::monster::monster_mgr;
using range_type = ns_unit::unit_enum::attack_range_type;
using type_ingame = monster_enum::type_ingame;
using target_list = std::vector<make_target>;
using line_up = std::vector<ns_maze::maze_battle_monster_info>;

constexpr int FRONT = monster_enum::ROW_1;
constexpr int BACK = monster_enum::ROW_2;

const ns_unit::monster::local_data& monster_table() { return ns_unit::monster::local_data::instance(); }

// The formation rules know only normal and not normal, so an elite is treated just like a boss.
bool is_normal(const make_target& in_target) { return in_target.type_ingame == type_ingame::NORMAL; }

template <class List>
int count_in_row(const List& in_list, int in_row) {
    // Drawn targets and saved records both have a row member, which lets the same rules check
    // either kind of list.
    return static_cast<int>(std::ranges::count(in_list, in_row, &List::value_type::row));
}

template <class List>
bool is_lonely_pair(const List& in_list) {
    // With two monsters, one in front means that the other stands behind it. Two in front or two
    // behind don't count.
    return in_list.size() == 2 && count_in_row(in_list, FRONT) == 1;
}

// ---- formation rules

// Elites and bosses are never trimmed, and the earliest normal monsters stay.
void trim_target_list(target_list& inout_targets) {
    // Walking from the back keeps the indexes still to be visited valid after an erase. The signed
    // size lets the loop end below zero and skip an empty list.
    for (auto i = std::ssize(inout_targets) - 1;
         i >= 0 && std::ssize(inout_targets) > stage_enum::MONSTER_COUNT_MAX; --i) {
        if (is_normal(inout_targets[i])) inout_targets.erase(inout_targets.begin() + i);
    }
}

void make_row_list(target_list& inout_targets) {
    int front_count = 0;
    for (auto& each : inout_targets) {
        // A row below FRONT means undecided; rows that a stage set or an earlier step chose are
        // kept. With two places in front, an undecided melee, ranged, melee, melee becomes front,
        // back, front, back.
        if (each.row < FRONT) {
            const bool is_ranged = each.data->attack_range_type() == range_type::RANGE;
            each.row = is_ranged || front_count >= ROW_1_COUNT_MAX ? BACK : FRONT;
        }
        // Rows given in advance use up a front place as well, so undecided monsters later in the
        // list find fewer left.
        if (each.row == FRONT) ++front_count;
    }
}

// Clears the row of the first elite or boss of normal monsters. If it stands in front, they all go
// to the back. If it stands in the back, they move forward while the front has room, and the rest
// are dropped: with two already in front, a normal monster beside the boss is removed.
void check_row_boss_alone(target_list& inout_targets) {
    const auto boss = std::ranges::find_if_not(inout_targets, is_normal);
    if (boss == inout_targets.end()) return;

    // Copied because an erase in the loop can invalidate the iterator or shift what it points to.
    const int boss_row = boss->row;
    for (auto i = std::ssize(inout_targets) - 1; i >= 0; --i) {
        auto& each = inout_targets[i];
        if (!is_normal(each) || each.row != boss_row) continue;
        if (boss_row == FRONT) {
            each.row = BACK;
        } else if (count_in_row(inout_targets, FRONT) < ROW_1_COUNT_MAX) {
            each.row = FRONT;
        } else {
            inout_targets.erase(inout_targets.begin() + i);
        }
    }
}

// A single monster in front would hide the one behind it, so it gets a neighbour.
void check_row_lonely(target_list& inout_targets, int in_stage) {
    if (!is_lonely_pair(inout_targets)) return;
    const make_target front = *std::ranges::find(inout_targets, FRONT, &make_target::row);
    // An elite or boss in front keeps its row to itself, so it gets no neighbour.
    if (!is_normal(front)) return;
    const auto* melee =
        monster_table().random_data_fallback(monster_enum::type::NORMAL, in_stage, range_type::MELEE);
    // The row is given here because rows were assigned earlier. If the table offers no melee
    // monster, the front one is doubled.
    inout_targets.push_back({.data = melee ? melee : front.data, .row = FRONT});
}

// ---- choosing monsters

// The range is what is wanted: MELEE only, RANGE if possible, or NONE for any.
const monster_data* find_data_normal_must(const monster_data_pool* in_pool, int in_stage,
                                          range_type in_range) {
    // MELEE passes false and false to the pool, RANGE passes true and true, and NONE passes true
    // and false. A missing pool gives -1, which leads straight to the fallback below.
    const auto draw_class = [&] {
        return in_pool
                   ? in_pool->random_class_id(in_range != range_type::MELEE, in_range == range_type::RANGE)
                   : -1;
    };
    if (const int first_class = draw_class(); first_class >= 0) {
        const auto* found = monster_table().random_data_using_class_id(first_class, in_stage);
        // A class can be in the pool and still have no monster for this stage, so others are tried
        // a limited number of times. Drawing the first class again skips the lookup but still uses
        // up a try.
        for (int retry = 0; !found && retry < RETRY_COUNT_MAX; ++retry) {
            const int other_class = draw_class();
            if (other_class != first_class)
                found = monster_table().random_data_using_class_id(other_class, in_stage);
        }
        if (found) return found;
    }
    // The last resort gives up the pool's classes but keeps the wanted range. It can still return
    // null, so callers check.
    return monster_table().random_data_fallback(monster_enum::type::NORMAL, in_stage, in_range);
}

target_list make_target_list_alone(const monster_data* in_monster, type_ingame in_type) {
    // An unknown monster gives an empty list, which make_new_line_up answers with the fallback.
    return in_monster ? target_list{{in_monster, in_type, FRONT}} : target_list{};
}

target_list make_target_list_using_set(int in_stage, int in_floor) {
    const auto& monsters = monster_mgr::instance();
    const auto* set = monsters.get_stage_set(in_stage, in_floor);
    if (!set) return {};

    target_list targets;
    for (const auto& item : set->item_list) {
        const auto* row = monsters.get_data(item.monster_index);
        // Entries without a valid monster are left out. If none remain, the list is empty, as it
        // is without a set.
        if (row && row->is_valid()) targets.push_back({.data = row, .row = item.row});
    }
    return targets;
}

target_list make_target_list_normal(int in_stage) {
    const auto* pool = monster_mgr::instance().get_data_pool(in_stage);
    if (!pool) return {};

    const int count = random_value(1, stage_enum::MONSTER_COUNT_MAX, true);
    // The chance is rolled only for a full group. When it succeeds, the first monster is asked for
    // as melee and all the others as ranged ones in the back.
    const bool is_row_2_double =
        count == stage_enum::MONSTER_COUNT_MAX && is_random_prob_ok(ROW_2_DOUBLE_PROB);
    target_list targets;
    for (int i = 0; i < count; ++i) {
        const bool is_back = is_row_2_double && i > 0;
        // Otherwise the first places ask for melee so that the front row can be filled, and later
        // ones take any range.
        const range_type range = is_back               ? range_type::RANGE
                                 : i < ROW_1_COUNT_MAX ? range_type::MELEE
                                                       : range_type::NONE;
        if (const auto* row = find_data_normal_must(pool, in_stage, range)) {
            targets.push_back({.data = row, .row = is_back ? BACK : -1});
        }
    }
    return targets;
}

// A commander always has two monsters in front of it.
void make_target_list_escort(target_list& inout_targets, int in_stage) {
    // A set that is too large keeps its first monsters; one that is too small is filled up below.
    if (std::ssize(inout_targets) > ROW_1_COUNT_MAX) inout_targets.resize(ROW_1_COUNT_MAX);
    const auto* pool = monster_mgr::instance().get_data_pool(in_stage);
    while (std::ssize(inout_targets) < ROW_1_COUNT_MAX) {
        const auto* row = find_data_normal_must(pool, in_stage, range_type::MELEE);
        // Without this exit the loop would never end when no monster can be found.
        if (!row) break;
        inout_targets.push_back({.data = row});
    }
    // Replaces even the rows that the set gave. The commander joins the list afterwards and so
    // isn't moved.
    for (auto& each : inout_targets) each.row = FRONT;
}

target_list make_target_list_floor_boss(int in_stage, int in_floor) {
    int& last = team_mgr::instance().elite_index_last_stage;
    const auto* elite = monster_mgr::instance().find_data_elite(in_stage, last);
    // The set isn't used without an elite; the caller then draws a fallback elite instead.
    if (!elite) return {};
    last = elite->index;

    auto targets = make_target_list_using_set(in_stage, in_floor);
    if (elite->class_id == monster_enum::CLASS_ID_ELITE_COMMANDER) make_target_list_escort(targets, in_stage);
    // The elite always takes the back row, so check_row_boss_alone later moves the set's monsters
    // out of that row or drops them.
    targets.push_back({elite, type_ingame::ELITE, BACK});
    return targets;
}

int find_index_chapter_boss(int in_chapter) {
    const int index = monster_mgr::find_index_chapter_boss(in_chapter);
    return index >= 0 ? index : monster_enum::INDEX_CHAPTER_BOSS_CHAPTER_5;
}

// The order of the checks settles cells that fit several: a mimic comes before any boss, a chapter
// boss before the stage's boss, and both before the exit. What is left is an ordinary cell, which
// uses its stage set if there is one and random monsters otherwise.
target_list make_target_list_of_cell(const ns_stage::stage_info_mgr& in_run) {
    const auto& monsters = monster_mgr::instance();
    const int stage = in_run.current_stage();
    const int floor = in_run.current_floor();
    if (stage < 1 || floor < 1 || in_run.current_chapter() < 1) return {};

    if (in_run.current_pos_maze_obj_type() == ns_maze::maze_enum::maze_obj_type::MIMIC) {
        return make_target_list_alone(monsters.get_data(monster_enum::INDEX_MIMIC), type_ingame::NORMAL);
    }
    if (in_run.is_current_pos_chapter_boss()) {
        return make_target_list_alone(monsters.get_data(find_index_chapter_boss(in_run.current_chapter())),
                                      type_ingame::BOSS);
    }
    if (in_run.is_current_pos_boss())
        return make_target_list_alone(monsters.find_data_boss_stage(stage), type_ingame::BOSS);
    if (in_run.is_current_pos_exit()) {
        // The exit of the tutorial's floor has one fixed elite; it neither reads nor changes the
        // last elite's index.
        if (!ns_stage::stage_mgr::instance().is_stage_1_tuto_ing_1f_current(stage, floor)) {
            return make_target_list_floor_boss(stage, floor);
        }
        return make_target_list_alone(monsters.get_data(monster_enum::INDEX_STAGE_1_TUTO_1F_ELITE),
                                      type_ingame::ELITE);
    }
    return monsters.get_stage_set(stage, floor) ? make_target_list_using_set(stage, floor)
                                                : make_target_list_normal(stage);
}

// Any monsters that suit the cell, for when the tables have nothing for it.
target_list make_target_list_fallback(type_ingame in_type, int in_stage) {
    const auto table_type = in_type == type_ingame::BOSS    ? monster_enum::type::BOSS
                            : in_type == type_ingame::ELITE ? monster_enum::type::ELITE
                                                            : monster_enum::type::NORMAL;
    // An elite or boss comes alone. For normal monsters this is only the number of tries, since a
    // try that finds nothing adds nobody.
    const int count =
        in_type == type_ingame::NORMAL ? random_value(1, stage_enum::MONSTER_COUNT_MAX, true) : 1;
    target_list targets;
    for (int i = 0; i < count; ++i) {
        const range_type range = i < ROW_1_COUNT_MAX ? range_type::MELEE : range_type::NONE;
        if (const auto* row = monster_table().random_data_fallback(table_type, in_stage, range)) {
            targets.push_back({row, in_type});
        }
    }
    return targets;
}

// ---- levels

type_ingame find_type_ingame_current(const ns_stage::stage_info_mgr& in_run) {
    if (in_run.is_current_pos_chapter_boss() || in_run.is_current_pos_boss()) return type_ingame::BOSS;
    return in_run.is_current_pos_exit() ? type_ingame::ELITE : type_ingame::NORMAL;
}

int calc_lv(const ns_stage::stage_data_maze* in_maze, type_ingame in_type) {
    if (!in_maze) return -1;
    // Elites share the level of normal monsters; only a boss has its own.
    return in_type == type_ingame::BOSS ? in_maze->boss_lv : in_maze->monster_1_lv;
}

// At least 1.
int calc_lv_soldier_average() {
    const auto* lineup = ns_party::party_info_mgr_my::instance().party_info_current();
    if (!lineup) return 1;

    const auto soldiers = ns_unit::soldier::soldier_info_mgr_my::instance().alive_list(*lineup);
    // Also keeps the division below from dividing by zero.
    if (soldiers.empty()) return 1;
    float sum = 0;
    for (const auto* soldier : soldiers) sum += soldier->lv();
    // Levels 10, 11 and 15 add up to 36 and give 12.
    return static_cast<int>(rounded_even(sum / soldiers.size()));
}

// ---- the line-up of a cell

line_up make_new_line_up(const ns_stage::stage_info_mgr& in_run) {
    const type_ingame cell_type = find_type_ingame_current(in_run);
    const int table_lv = calc_lv(in_run.current_maze_data(), cell_type);
    // Without a level above 0 in the table, the monsters match the player's soldiers. The cell's
    // own tables are then skipped as well, and the fallback picks the monsters.
    const int lv = table_lv > 0 ? table_lv : calc_lv_soldier_average();

    target_list targets = table_lv > 0 ? make_target_list_of_cell(in_run) : target_list{};
    if (targets.empty()) targets = make_target_list_fallback(cell_type, in_run.current_stage());
    shape_target_list(targets, in_run.current_stage());

    line_up made;
    for (const auto& each : targets) {
        // Built after shaping, so party_count includes an added neighbour and leaves out trimmed
        // monsters: a pair that gained a neighbour stores 3 in each record.
        made.push_back({.monster_index = each.data->index,
                        .lv = lv,
                        .row = each.row,
                        .type_ingame = static_cast<int>(each.type_ingame),
                        .party_count = static_cast<int>(targets.size())});
    }
    return made;
}

// The valid entries of a saved line-up; none when they break the formation rules.
line_up usable_saved_line_up(line_up in_saved) {
    // Works on a copy, so the cell's own list stays untouched until make replaces it. The type is
    // checked here because queue_line_up casts the stored number back to the enum.
    std::erase_if(in_saved, [](const auto& each) {
        return !each.is_valid() || each.row > BACK || each.type_ingame > static_cast<int>(type_ingame::BOSS);
    });
    const auto boss = std::ranges::find_if(
        in_saved, [](const auto& each) { return each.type_ingame != static_cast<int>(type_ingame::NORMAL); });
    const bool is_count_over = std::ssize(in_saved) > stage_enum::MONSTER_COUNT_MAX;
    // The count includes the boss itself, so anything above 1 means that another monster shares
    // its row.
    const bool is_row_boss_shared = boss != in_saved.end() && count_in_row(in_saved, boss->row) > 1;
    // A line-up that breaks a rule is given up whole, not repaired. The empty result queues
    // nothing, and make then draws a new one.
    return is_count_over || is_row_boss_shared || is_lonely_pair(in_saved) ? line_up{} : in_saved;
}

bool queue_line_up(team_abstract& inout_team, const line_up& in_line_up) {
    bool did_queue = false;
    for (const auto& each : in_line_up) {
        // The call stands on the right of |=, so every record is tried even after one has
        // succeeded.
        did_queue |=
            util_make_reserved_item::make_item(inout_team, each.monster_index, each.lv, each.row,
                                               static_cast<type_ingame>(each.type_ingame), each.party_count);
    }
    return did_queue;
}

}  // namespace

bool make(team_abstract& inout_team) {
    auto& run = ns_stage::stage_info_mgr::instance();
    auto* cell = run.current_pos_maze_obj();
    // One queued monster is enough to accept the saved line-up. Going on to a new draw means that
    // none was queued, so the two never mix.
    if (cell && queue_line_up(inout_team, usable_saved_line_up(cell->battle_monster_list))) return true;

    line_up made = make_new_line_up(run);
    // Returns before the cell is changed, so a draw that couldn't be queued isn't saved.
    if (!queue_line_up(inout_team, made)) return false;
    if (cell) {
        // Moved only after queueing, which still reads the list.
        cell->battle_monster_list = std::move(made);
        run.save(true);  // before a restart could draw others
    }
    return true;
}

// The order matters. Trimming comes first so that dropped monsters take no front places, and rows
// must be known before the boss's row can be cleared. Clearing it can move or drop monsters and
// leave a lonely pair, so that check comes last.
void shape_target_list(target_list& inout_targets, int in_stage) {
    trim_target_list(inout_targets);
    make_row_list(inout_targets);
    check_row_boss_alone(inout_targets);
    check_row_lonely(inout_targets, in_stage);
}

}  // namespace ns_team::util_make_reserved_game
