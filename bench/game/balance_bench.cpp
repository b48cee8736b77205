// Not a timing: plays headless battles of the last chapter, and prints what each backpack build, item,
// soldier and relic is worth in them (docs/pacing.md).    bench_balance [builds|items|soldiers|relics]
// [FIGHTS]
#include <cstdio>
#include <cstdlib>
#include <random>

#include "engine/base/format_text.h"
#include "engine/base/rng.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/flow/teams/team_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/unit.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/soldiers/tables/soldier_data.h"
#include "tests/given/given.h"
#include "tests/support/drawn_backpack.h"
#include "tests/support/headless_battle.h"

namespace {

using namespace item_index;
using cell = ns_maze::maze_enum::maze_obj_type;

// The same for all fights, so that results differ only by what is being compared.
constexpr int LEVEL = 50, TRANSCENDENCE = 4, GEAR_LEVEL = 24, RELIC_STACKS = 3;

struct encounter {
    const char* name;
    int stage, floor;
    cell type;
    // Added to the index of each weapon, armour or potion in cost(), so the last encounter is
    // fought with better items than the others.
    int item_tier;
};
constexpr encounter ENCOUNTERS[] = {{"normal", 25, 6, cell::MONSTER, 1},
                                    {"elite", 25, 6, cell::EXIT, 1},
                                    {"stage boss", 25, 7, cell::EXIT, 1},
                                    {"Mudgrum", 30, 7, cell::EXIT, 2}};

using costs = std::array<double, std::size(ENCOUNTERS)>;

// Each fills 20 or 21 cells. Items are placed column by column, so a rune lies between its neighbours here.
struct build {
    const char* name;
    std::vector<int> items;
};
const build BUILDS[] = {
    {"flurry",
     {SWORD_SHORT, SWORD_SHORT, POTION, TWINS, SWORD_SHORT, SWORD_SHORT, TWINS, POTION, SWORD_SHORT,
      SWORD_SHORT, ARMOR}},
    {"bulwark", {SWORD, POTION, SWORD, POTION, SWORD, SHIELD, ARMOR, FORCE}},
    {"marksman", {BOW, FORCE, BOW, FORCE, BOW, ARMOR, POTION, POTION}},
    {"storm", {STAFF, POTION, WAND, SPEED, SPEED, STAFF, POTION, WAND, WAND, ARMOR}},
    {"arsenal", {SWORD, POTION, WAND, RESONANCE, POTION, STAFF, SWORD_SHORT, BOW, ARMOR}},
};

// The defaults are the usual party without a relic, so a caller names only what it varies. A relic
// of -1 means none.
struct line_up {
    std::vector<int> soldiers{202, 102, 208, 101};
    std::vector<int> items;
    int relic = -1;
};

// Plays all fights in one world and one battle. What a fight leaves behind has to be reset at the
// start of cost(), or it would reach into the next one.
class test_bench {
  public:
    explicit test_bench(int in_fights) : fights_(in_fights) { given(format_text("gear all {}", GEAR_LEVEL)); }

    // The party's health that a fight takes, in percent. A defeat counts 100, plus what the foes have left.
    double cost(const line_up& in_party, const encounter& in_encounter, int in_seed) {
        // The same seed is used with and without the item, soldier or relic in question, which
        // keeps chance from favouring one side of the comparison.
        rng::seed(in_seed);
        battle_.clear_stores();
        // The team manager is shared by all fights, so the elite remembered from the last one is
        // forgotten here.
        ns_team::team_mgr::instance().elite_index_last_stage = -1;
        for (const int soldier : in_party.soldiers)
            battle_.add_soldier(soldier, LEVEL, headless_battle::team_type::MY_TEAM, TRANSCENDENCE);
        for (const int item : in_party.items) {
            // Only indices below FORCE have tiers to add. From FORCE on they are runes, and adding
            // a tier would turn one rune into another index.
            if (!battle_.add_item(item < FORCE ? item + in_encounter.item_tier : item))
                std::printf("item %d does not fit\n", item);
        }
        battle_.enter_cell(in_encounter.stage, in_encounter.floor, in_encounter.type);
        // Set for each fight, even with no relic, because the relics are kept outside the battle
        // and one from an earlier fight could otherwise stay.
        hold_relic(in_party.relic);

        battle_.start();
        const bool is_won = battle_.run() == headless_battle::outcome::CLEAR;
        // A win with 65% of the party's health left costs 35; a defeat by foes with 40% left costs
        // 140. So a close defeat still ranks ahead of a clear one.
        return 100 * (is_won ? 1 - health(battle_.my_team()) : 1 + health(battle_.enemy_team()));
    }

    // Averages each encounter on its own, over seeds 1 to fights_. With the default of 20 fights,
    // one call plays 80.
    costs mean_costs(const line_up& in_party) {
        costs mean{};
        for (size_t i = 0; i < mean.size(); ++i) {
            for (int seed = 1; seed <= fights_; ++seed)
                mean[i] += cost(in_party, ENCOUNTERS[i], seed) / fights_;
        }
        return mean;
    }

    int fights() const { return fights_; }

  private:
    // Sums the health before dividing, so a unit counts by its size. Heroes are skipped, and a
    // fallen unit adds nothing to what is left but still counts in the maximum.
    static double health(const ns_team::team_abstract& in_team) {
        double left = 0, most = 0;
        for (const auto& each : in_team.units()) {
            if (each->unit_type() == ns_unit::unit_enum::unit_type::HERO) continue;
            left += std::max(0.0, static_cast<double>(each->hp()));
            most += static_cast<double>(each->hp_max());
        }
        return left / most;
    }

    static void hold_relic(int in_relic) {
        using trigger = ns_maze_obj::adventure_item::adventure_item_enum::stack_trigger;
        given(in_relic < 0 ? "relics" : format_text("relics {}", in_relic));
        // Some relics may grow with such events, and a single fight would not bring them about.
        // Each event is therefore raised three times in advance.
        for (int stack = 0; stack < RELIC_STACKS; ++stack) {
            for (const trigger each : {trigger::MIMIC_KILL, trigger::FLOOR_CLEAR, trigger::CHEST_OPEN})
                ns_maze_obj::adventure_item::adventure_item_mgr::instance().add_stack(each);
        }
    }

    int fights_;
    world world_;
    headless_battle battle_{world_};
};

// Each kind of encounter counts the same, however much it costs.
double percent_saved(const costs& in_without, const costs& in_with) {
    double sum = 0;
    for (size_t i = 0; i < in_with.size(); ++i) sum += 100 * (1 - in_with[i] / in_without[i]);
    return sum / std::ssize(in_with);
}

void print_builds(test_bench& inout_bench) {
    std::puts("health lost in one fight, in percent");
    for (const build& each : BUILDS) {
        std::printf("%-9s", each.name);
        // Only the items are named, so each build is carried by the default four soldiers.
        const costs lost = inout_bench.mean_costs({.items = each.items});
        for (size_t i = 0; i < lost.size(); ++i) std::printf("  %s %5.1f", ENCOUNTERS[i].name, lost[i]);
        std::puts("");
    }
}

void print_items(test_bench& inout_bench) {
    std::puts(
        "health saved by one more item, in percent of what is lost without it, and for each of its cells");
    // A rune goes where it touches three weapons: three kinds for resonance, otherwise two short swords and a
    // staff.
    const auto cost_of = [&](int in_item, bool in_is_packed) {
        // The fourth item depends on the rune being judged, but not on whether it is packed. Both
        // sides of a comparison therefore start from the same backpack.
        line_up party{.items = {SWORD_SHORT, SWORD_SHORT, POTION, in_item == RESONANCE ? WAND : SWORD_SHORT,
                                STAFF, BOW, ARMOR}};
        // Items are placed in order, so a rune has to be inserted between the potion and the
        // fourth item to lie among the weapons. Other items simply go last, into the room that is
        // left.
        if (in_is_packed)
            party.items.insert(in_item >= FORCE ? party.items.begin() + 3 : party.items.end(), in_item);
        return inout_bench.mean_costs(party);
    };
    for (const int item :
         {SWORD_SHORT, SWORD, AXE, BOW, WAND, STAFF, SHIELD, ARMOR, POTION, FORCE, SPEED, RESONANCE, TWINS}) {
        const auto& row = *ns_equipment::equipment_mgr::instance().get_data(item);
        const double saved = percent_saved(cost_of(item, false), cost_of(item, true));
        // The second number makes items of different size comparable: one that saves 12 percent
        // with three cells is worth 4 for each cell.
        std::printf("%-20s %5.1f %5.1f\n", row.name().c_str(), saved, saved / row.capacity());
    }
}

// Each soldier joins the same random trios and builds, in the row that their role belongs in.
void print_soldiers(test_bench& inout_bench) {
    std::puts("health saved by a fourth soldier, in percent of what the other three lose alone");
    const auto soldiers = ns_unit::soldier::local_data::instance().get_enable_data_list();
    // Sorts by role and then by index, so that a party has the same order however it was drawn.
    const auto role_of = [](const auto* in_soldier) {
        return std::pair(in_soldier->role, in_soldier->index);
    };
    for (const auto* joiner : soldiers) {
        costs with{}, without{};
        // Twice the usual fights, because the trio and the build change with the seed too. The
        // costs are only summed: both sides have equally many fights, so the ratio comes out the
        // same as with averages.
        for (int seed = 1; seed <= 2 * inout_bench.fights(); ++seed) {
            auto party = soldiers;
            // Shuffling before the joiner is removed gives all joiners the same order for a seed.
            // The trio is its first three others, so it changes only if the joiner was among them.
            // At least four soldiers must be enabled, or resize would fill up with null pointers.
            std::shuffle(party.begin(), party.end(), std::mt19937(seed));
            std::erase(party, joiner);
            party.resize(3);
            // The order matters: the trio fights alone first, then the joiner is added at the end
            // of that pass and the four fight. What the second pass adds is never used, as the
            // next seed starts from a fresh list.
            for (costs* sum : {&without, &with}) {
                // Sorted again in each pass, because the joiner was appended at the end and
                // belongs among their own role.
                std::ranges::sort(party, {}, role_of);
                // The seed also picks the build in turn: 1 takes the second build, 4 the last and
                // 5 the first again.
                line_up line{.soldiers = {}, .items = BUILDS[seed % std::size(BUILDS)].items};
                for (const auto* each : party) line.soldiers.push_back(each->index);
                for (size_t i = 0; i < sum->size(); ++i)
                    (*sum)[i] += inout_bench.cost(line, ENCOUNTERS[i], seed);
                party.push_back(joiner);
            }
        }
        std::printf("%d %5.1f\n", joiner->index, percent_saved(without, with));
    }
}

void print_relics(test_bench& inout_bench) {
    std::puts("health saved by a relic, in percent, with each build");
    std::vector<costs> without;
    // The costs without a relic do not depend on the relic, so they are measured once for each
    // build instead of again in every row.
    for (const build& each : BUILDS) without.push_back(inout_bench.mean_costs({.items = each.items}));
    for (const auto* relic : ns_maze_obj::adventure_item::local_data::instance().rows()) {
        std::printf("%d %-20s", relic->id, relic->name().c_str());
        for (size_t i = 0; i < without.size(); ++i) {
            const costs with = inout_bench.mean_costs({.items = BUILDS[i].items, .relic = relic->id});
            std::printf("  %s %5.1f", BUILDS[i].name, percent_saved(without[i], with));
        }
        std::puts("");
    }
}

}  // namespace

int main(int in_count, char** in_arguments) {
    constexpr int FIGHTS_DEFAULT = 20;
    // Without a first argument all four tables are printed. The number of fights comes second, so
    // giving it means naming a table too, or passing an empty one for all.
    const std::string_view only = in_count > 1 ? in_arguments[1] : "";
    test_bench bench(in_count > 2 ? std::atoi(in_arguments[2]) : FIGHTS_DEFAULT);
    // The first pair is spelled out because it sets the type of the list, to which the braces
    // after it are converted.
    for (const auto& [name, print] : {std::pair{"builds", &print_builds},
                                      {"items", print_items},
                                      {"soldiers", print_soldiers},
                                      {"relics", print_relics}}) {
        if (only.empty() || only == name) print(bench);
    }
}
