/*
 * Turns rows of the content table into opponents, and reads back what a snapshot holds. of_npc
 * picks a row, promote_soldiers raises a copy of its lineup to the opponent's count of grade S,
 * and make_snapshot writes the result as four packed JSON saves. In the other direction,
 * is_acceptable and rank read saves through unpack_save, which caps their size. Both directions
 * rely on the same keys and the same lineup preset.
 */
#include "server/arena/snapshots.h"

#include <algorithm>

#include "engine/base/packing.h"
#include "server/content_table.h"
#include "server/save_formats.h"

namespace server::arena {
namespace {

constexpr int ARENA_BACKPACK_PRESET = 3, ARENA_LINEUP_PRESET = 1;
constexpr int TRANSCENDENCE_MAX = 15;

struct item_save {
    // preset stays last, since make_snapshot lists only the first three values in braces and
    // relies on its default.
    int inventory_index, equipment_index, compose_lv, preset = ARENA_BACKPACK_PRESET;
    void fields(archive& a) {
        a("inventory_index_e_", inventory_index);
        a("equipment_index_e_", equipment_index);
        a("preset_", preset);
        a("compose_lv_", compose_lv);
    }
};

struct item_group_save {
    save_map<item_save> items;
    void fields(archive& a) { a("items_", items); }
};

struct placement_save {
    int inventory_index, equipment_index, slot, rotation;
    void fields(archive& a) {
        a("inventory_index_", inventory_index);
        a("equipment_index_", equipment_index);
        a("base_slot_index_", slot);
        a("rot_index_", rotation);
    }
};

struct grid_save {
    save_map<placement_save> items;
    std::vector<int> open_cells;
    void fields(archive& a) {
        a("items_", items);
        a("slot_list_", open_cells);
    }
};

// Levels do not count in the arena.
struct soldier_save {
    // rank() leaves out soldiers with lv below 1, so this default lets those that make_snapshot
    // writes count.
    int lv = 1, transcendence = 0;
    void fields(archive& a) {
        a("lv_", lv);
        a("transcendence_", transcendence);
    }
};

struct npc_team_row {
    struct item {
        int equipment = -1, lv = 0, slot = -1, rot = 0;
        void fields(archive& a) {
            a.required("equipment", equipment);
            a.required("lv", lv);
            a.required("slot", slot);
            a.required("rot", rot);
        }
    };

    // The table must be sorted by round, as of_npc finds a round's rows by binary search.
    int round = 0;
    std::vector<int> soldiers, cells;
    std::vector<item> items;

    void fields(archive& a) {
        a.required("round", round);
        a.required("soldiers", soldiers);
        a.required("cells", cells);
        a.required("items", items);
    }
};

bool is_grade_s(int in_soldier) {
    constexpr int FIRST = 301, LAST = 399;
    return in_soldier >= FIRST && in_soldier <= LAST;
}

// Two steps behind at first, and level with the highest.
int transcendence_against(int in_opponents) {
    // Multiplying before dividing loses less to rounding: 8 becomes 6 * 15 / 13 = 6, 14 becomes 12
    // * 15 / 13 = 13, 15 stays 15, and 2 or less becomes 0.
    constexpr int FREE_STEPS = 2;
    return std::max(in_opponents - FREE_STEPS, 0) * TRANSCENDENCE_MAX / (TRANSCENDENCE_MAX - FREE_STEPS);
}

// Which two of each row's three stand in front and at the back differs by round and team.
void promote_soldiers(std::vector<int>& inout_soldiers, int in_grade_s_count, int in_round, int in_team) {
    constexpr int ROW_SLOTS = 2, PER_ROW = 3;
    constexpr int FRONT[PER_ROW] = {302, 301, 306}, BACK[PER_ROW] = {303, 304, 305};
    // Zero or negative if the team already has enough, and then it stays as it is.
    auto missing = in_grade_s_count - std::ranges::count_if(inout_soldiers, is_grade_s);
    for (int slot = 0; slot < std::ssize(inout_soldiers) && missing > 0; ++slot) {
        if (is_grade_s(inout_soldiers[slot])) continue;
        const bool is_front = slot < ROW_SLOTS;
        for (int i = 0; i < PER_ROW; ++i) {
            // Neighbouring slots start at different candidates and move on past those already in
            // the lineup. In round 4, slot 0 starts at 4 % 3 = 1, which is 301, and slot 1 at 306.
            // If all three are taken, the slot keeps its soldier.
            const int next = (slot + (is_front ? in_round : in_team) + i) % PER_ROW;
            const int promoted = is_front ? FRONT[next] : BACK[next];
            if (std::ranges::count(inout_soldiers, promoted)) continue;
            inout_soldiers[slot] = promoted;
            --missing;
            break;
        }
    }
}

snapshot make_snapshot(const npc_team_row& in_team, const team_rank& in_opponent) {
    store_save<item_group_save> equipment;
    store_save<grid_save> placement;
    grid_save& grid = placement.items[ARENA_BACKPACK_PRESET];
    grid.open_cells = in_team.cells;
    item_group_save& all = equipment.items[0];  // the client files them by their main types
    // The running index is the key in both saves and ties an item to its place on the grid.
    for (int index = 0; const auto& each : in_team.items) {
        all.items[index] = {index, each.equipment, each.lv};
        grid.items[index] = {index, each.equipment, each.slot, each.rot};
        ++index;
    }

    store_save<soldier_save> soldiers;
    // This has to come before the lineup, whose entries overwrite shared ones: a soldier that
    // fights follows the opponent's mean, even if the opponent has the same soldier at another
    // transcendence.
    for (const auto& [soldier, transcendence] : in_opponent.transcendences)
        soldiers.items[soldier] = {.transcendence = transcendence_against(transcendence)};
    store_save<lineup_save> lineups;
    lineup_save& lineup = lineups.items[ARENA_LINEUP_PRESET];
    lineup.preset = ARENA_LINEUP_PRESET;
    for (int slot = 0; const int soldier : in_team.soldiers) {
        soldiers.items[soldier] = {.transcendence = transcendence_against(in_opponent.mean_transcendence)};
        lineup.soldiers[slot++] = soldier;
    }
    return {pack_text(write_json(equipment)), pack_text(write_json(placement)),
            pack_text(write_json(soldiers)), pack_text(write_json(lineups))};
}

// Empty if it is damaged or too large.
std::string unpack_save(const std::string& in_packed) {
    constexpr size_t SAVE_BYTES_MAX = 256 * 1024;  // many times a real one
    return in_packed.size() > SAVE_BYTES_MAX ? "" : unpack_text(in_packed, SAVE_BYTES_MAX).value_or("");
}

}  // namespace

std::optional<snapshot> snapshot::of_npc(int in_round, int in_number, const team_rank& in_opponent) {
    static const auto teams = read_table<npc_team_row>("pvp_npc_team", read_mode::STRICT);
    const auto of_round = std::ranges::equal_range(teams, in_round, {}, &npc_team_row::round);
    if (of_round.empty()) return {};
    // Wraps around: with 4 teams, number 10 picks index 2. in_number must not be negative, as the
    // remainder would be too.
    const int number = in_number % static_cast<int>(std::ssize(of_round));
    // A copy, since the promotion changes the soldiers while the table is kept for later calls.
    npc_team_row team = of_round[number];
    promote_soldiers(team.soldiers, in_opponent.grade_s_count, in_round, number);
    return make_snapshot(team, in_opponent);
}

bool snapshot::is_acceptable() const {
    store_save<lineup_save> saved;
    if (unpack_save(equipment).empty() || unpack_save(placement).empty() || unpack_save(soldiers).empty() ||
        !read_json(unpack_save(lineups), saved))
        return false;
    return std::ranges::any_of(saved.items[ARENA_LINEUP_PRESET].soldiers,
                               [](const auto& in_slot) { return in_slot.second > 0; });
}

team_rank snapshot::rank() const {
    store_save<lineup_save> saved_lineups;
    store_save<soldier_save> saved_soldiers;
    // If either save can't be read, the result is the default rank, for which of_npc promotes
    // nobody.
    if (!read_json(unpack_save(lineups), saved_lineups) || !read_json(unpack_save(soldiers), saved_soldiers))
        return {};
    team_rank team;
    int sum = 0, count = 0;
    for (const auto& [slot, soldier] : saved_lineups.items[ARENA_LINEUP_PRESET].soldiers) {
        if (soldier < 1) continue;
        sum += std::clamp(saved_soldiers.items[soldier].transcendence, 0, TRANSCENDENCE_MAX);
        ++count;
        team.grade_s_count += is_grade_s(soldier);
    }
    // Rounds down: 5, 6 and 6 give 17 / 3 = 5. Without the check, a lineup of empty slots would
    // divide by zero.
    if (count > 0) team.mean_transcendence = sum / count;
    for (const auto& [soldier, saved] : saved_soldiers.items) {
        if (saved.lv > 0)
            team.transcendences[soldier] = std::clamp(saved.transcendence, 0, TRANSCENDENCE_MAX);
    }
    return team;
}

}  // namespace server::arena
