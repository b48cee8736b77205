// Not a timing: which backpack each kind of monster asks for (docs/pacing.md). Nine backpacks meet it in its
// usual company, at the level that costs them 45% of their health on average. With "tower" they meet the
// elites and bosses alone in Vell Tower, at the level that leaves a fifth of them standing.
//     bench_answers [FIGHTS] [tower]
#include <cstdio>
#include <cstdlib>
#include <numeric>

#include "engine/base/rng.h"
#include "game/battle/flow/teams/team_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/unit.h"
#include "game/roster/monsters/monster_mgr.h"
#include "tests/given/given.h"
#include "tests/support/drawn_backpack.h"
#include "tests/support/headless_battle.h"

namespace {

using namespace item_index;
using cell = ns_maze::maze_enum::maze_obj_type;
using type = headless_battle::monster_type;

constexpr int PARTY_LEVEL = 48, TRANSCENDENCE = 2, GEAR_LEVEL = 24, ITEM_TIER = 2;
// Both are averages over the backpacks on the scale of cost(). 120 means a defeat, which counts
// 100, with 20% of the monsters' health left.
constexpr double COST_WANTED = 45, COST_WANTED_TOWER = 120;
constexpr int TOWER_FLOOR = 20;

// Each fills 21 to 23 cells: weapons of one kind, or swords with more of one defence.
struct backpack {
    const char* name;
    // Indices without a tier; cost() adds ITEM_TIER to each before it is placed.
    std::vector<int> items;
};
const backpack BACKPACKS[] = {
    {"short sword",
     {SWORD_SHORT, SWORD_SHORT, SWORD_SHORT, SWORD_SHORT, SWORD_SHORT, SWORD_SHORT, SWORD_SHORT, SWORD_SHORT,
      ARMOR, POTION, POTION}},
    {"sword", {SWORD, SWORD, SWORD, SWORD, SWORD, SWORD_SHORT, ARMOR, POTION, POTION}},
    {"axe", {AXE, AXE, AXE, AXE, AXE, SWORD_SHORT, ARMOR, POTION, POTION}},
    {"bow", {BOW, BOW, BOW, BOW, ARMOR, POTION, POTION}},
    {"wand", {WAND, WAND, WAND, WAND, WAND, WAND, WAND, WAND, ARMOR, POTION, POTION}},
    {"staff", {STAFF, STAFF, STAFF, STAFF, STAFF, SWORD_SHORT, ARMOR, POTION, POTION}},
    {"shield", {SWORD, SWORD, SWORD, SWORD, SWORD_SHORT, SHIELD, ARMOR, POTION}},
    {"armour", {SWORD, SWORD, SWORD, SWORD, ARMOR, ARMOR, POTION, POTION}},
    {"potion",
     {SWORD, SWORD, SWORD, SWORD, SWORD_SHORT, SWORD_SHORT, POTION, POTION, POTION, POTION, POTION}},
};

// Up to two stand in front, the third behind; 0 leaves a place empty.
struct encounter {
    // The monster that the row is about. It decides the kind of cell and the printed name, while
    // the group decides who actually fights. The row for 1104, for example, puts one 1101 in front
    // and 1104 behind.
    int monster;
    std::array<int, 3> group;
    // Where the fight takes place unless a row says otherwise, as the one for 101 does with stage
    // 20, floor 7.
    int stage = 21, floor = 4;
};
const encounter ENCOUNTERS[] = {
    {1101, {1101, 1101, 0}},    {1102, {1102, 1102, 1105}}, {1103, {1103, 1103, 1104}},
    {1104, {1101, 0, 1104}},    {1105, {1101, 1101, 1105}}, {1106, {1101, 1101, 1106}},
    {1107, {1107, 1107, 0}},    {1108, {1101, 1101, 1108}}, {1109, {1101, 1101, 1109}},
    {1110, {1110, 1110, 0}},    {1201, {1201, 1201, 1201}}, {1202, {1202, 0, 0}},
    {1203, {1203, 1203, 1204}}, {1204, {1203, 1201, 1204}}, {1205, {1201, 1201, 1205}},
    {1206, {1201, 1201, 1206}}, {1207, {1207, 1207, 0}},    {1208, {1201, 1201, 1208}},
    {1209, {1203, 1201, 1209}}, {1210, {1210, 0, 0}},       {2101, {0, 0, 2101}},
    {2102, {1101, 1102, 2102}}, {2103, {0, 0, 2103}},       {2104, {0, 0, 2104}},
    {2201, {0, 0, 2201}},       {2202, {1201, 1202, 2202}}, {2203, {0, 0, 2203}},
    {2204, {0, 0, 2204}},       {101, {101, 0, 0}, 20, 7},  {102, {102, 0, 0}, 25, 7},
    {103, {103, 0, 0}, 22, 7},  {104, {104, 0, 0}, 23, 7},  {1, {1, 0, 0}, 10, 6},
    {2, {2, 0, 0}, 30, 7},      {3, {3, 0, 0}, 30, 7},      {4, {4, 0, 0}, 30, 7},
    {1001, {1001, 0, 0}},       {1002, {1002, 0, 0}},
};

using costs = std::array<double, std::size(BACKPACKS)>;

double mean(const costs& in_costs) {
    return std::accumulate(in_costs.begin(), in_costs.end(), 0.0) / std::ssize(in_costs);
}

// Keeps one world and one battle for the whole run. Each fight clears the battle's stores and sets
// up its party again, while the gear given in the constructor stays for all of them.
class test_bench {
  public:
    explicit test_bench(bool in_is_tower) : is_tower_(in_is_tower) {
        given(format_text("gear all {}", GEAR_LEVEL));
        if (is_tower_) given(format_text("tower_floor {}", TOWER_FLOOR));
    }

    // The health that a fight takes from each backpack's party, in percent. A defeat counts 100, plus what
    // the monsters have left.
    costs measure(const encounter& in_encounter, int in_lv, int in_fights) {
        costs lost{};
        for (size_t i = 0; i < lost.size(); ++i) {
            // Each backpack meets the same seeds, 1 to in_fights, so the backpacks are compared on
            // equal terms. Each fight adds its share of the average, which makes the sum a mean
            // already.
            for (int seed = 1; seed <= in_fights; ++seed)
                lost[i] += cost(BACKPACKS[i], in_encounter, in_lv, seed) / in_fights;
        }
        return lost;
    }

    // Halves the range of levels until two neighbours remain, on the assumption that a higher
    // level costs more. The first try is level 75: if it costs too little, the search goes on
    // between 75 and 140, otherwise between 10 and 75. The two ends are not measured beforehand,
    // so a monster that is too strong at 10 or too weak at 140 ends up beside that limit.
    int find_level(const encounter& in_encounter) {
        // Fewer fights than the default of the final measurement, because each step of the search
        // already plays 20 for each of the nine backpacks.
        constexpr int FIGHTS = 20;
        const double wanted = is_tower_ ? COST_WANTED_TOWER : COST_WANTED;
        int low = 10, high = 140;
        while (high - low > 1) {
            const int middle = (low + high) / 2;
            (mean(measure(in_encounter, middle, FIGHTS)) < wanted ? low : high) = middle;
        }
        // The wanted cost lies somewhere between the two levels, so the one whose cost is closer
        // wins. On a tie it is the lower.
        return std::abs(mean(measure(in_encounter, high, FIGHTS)) - wanted) <
                       std::abs(mean(measure(in_encounter, low, FIGHTS)) - wanted)
                   ? high
                   : low;
    }

  private:
    double cost(const backpack& in_backpack, const encounter& in_encounter, int in_lv, int in_seed) {
        // Seeding comes first, so that whatever the set-up and the fight draw from this generator
        // repeats for the same seed.
        rng::seed(in_seed);
        battle_.clear_stores();
        for (const int soldier : {202, 102, 208, 101})
            battle_.add_soldier(soldier, PARTY_LEVEL, headless_battle::team_type::MY_TEAM, TRANSCENDENCE);
        for (const int item : in_backpack.items) {
            // An item without room is reported and left out, and the fight goes on. Its backpack's
            // result then stands for fewer items than listed.
            if (!battle_.add_item(item + ITEM_TIER))
                std::printf("%s: an item does not fit\n", in_backpack.name);
        }
        const auto& monsters = ns_unit::monster::monster_mgr::instance();
        std::vector<headless_battle::monster> group;
        // The first two places become row 1 and the third becomes row 2. A place with 0 adds
        // nobody.
        for (int place = 0; place < 3; ++place) {
            const int index = in_encounter.group[place];
            if (index > 0)
                group.push_back({index, in_lv, place < 2 ? 1 : 2,
                                 monsters.convert_type_ingame(monsters.get_type(index))});
        }
        // The cell follows the monster in question and not its company: a normal one is met in a
        // MONSTER cell, all other types at the EXIT.
        battle_.enter_cell(
            in_encounter.stage, in_encounter.floor,
            monsters.get_type(in_encounter.monster) == ns_unit::monster::monster_enum::type::NORMAL
                ? cell::MONSTER
                : cell::EXIT);
        battle_.start(group);
        const bool is_won = battle_.run() == headless_battle::outcome::CLEAR;
        // A win with 70% of the party's health left costs 30. A defeat by monsters that still have
        // 20% costs 120. Any outcome but CLEAR is counted as a defeat.
        return 100 * (is_won ? 1 - health(battle_.my_team()) : 1 + health(battle_.enemy_team()));
    }

    // The share of health left in the whole team, from 0 to 1. Health is summed before dividing,
    // so big units weigh more: 50 of 100 and 0 of 300 make 0.125, not 0.25. Heroes are left out.
    // The team needs at least one other unit, or the division has nothing to divide by.
    static double health(const ns_team::team_abstract& in_team) {
        double left = 0, most = 0;
        for (const auto& each : in_team.units()) {
            if (each->is_hero()) continue;
            // Health below zero counts as zero, so that a heavy last blow does not eat into what
            // the others have left.
            left += std::max(0.0, static_cast<double>(each->hp()));
            most += static_cast<double>(each->hp_max());
        }
        return left / most;
    }

    // Must stay declared before battle_, whose initializer reads it to choose the scene. Members
    // are initialized in the order of their declaration.
    bool is_tower_;
    world world_;
    headless_battle battle_{
        world_, is_tower_ ? headless_battle::scene_index::DUNGEON_VELL : headless_battle::scene_index::GAME};
};

}  // namespace

int main(int in_count, char** in_arguments) {
    constexpr int FIGHTS_DEFAULT = 100;
    const int fights = in_count > 1 ? std::atoi(in_arguments[1]) : FIGHTS_DEFAULT;
    // The presence of a second argument is enough; its text is not compared.
    const bool is_tower = in_count > 2;
    test_bench bench(is_tower);
    const auto& monsters = ns_unit::monster::monster_mgr::instance();
    std::puts("health lost with each backpack, in points more than the average; the best backpack first");
    // A copy, because the tower replaces the group below and the table is constant.
    for (encounter each : ENCOUNTERS) {
        if (is_tower) {
            if (monsters.get_type(each.monster) == ns_unit::monster::monster_enum::type::NORMAL) continue;
            each.group = {each.monster, 0, 0};
        }
        // The level is found first and then measured anew with the full number of fights, so the
        // printed differences do not rest on the short search.
        const costs lost = bench.measure(each, bench.find_level(each), fights);
        // The difference stands first in the pair, because sorting compares it first. With an
        // average of 45, a backpack that loses 38 gets -7 and comes before one that loses 50, at
        // +5.
        std::vector<std::pair<double, const char*>> answers;
        for (size_t i = 0; i < lost.size(); ++i)
            answers.emplace_back(lost[i] - mean(lost), BACKPACKS[i].name);
        std::ranges::sort(answers);
        std::printf("%-18s", monsters.str_name(each.monster).c_str());
        for (const auto& [difference, name] : answers) std::printf(" %s %+.0f ", name, difference);
        std::puts("");
        // Shows each row as soon as it is done, even when the output goes to a file or a pipe,
        // since the next row takes many fights.
        std::fflush(stdout);
    }
}
