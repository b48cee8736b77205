/*
 * Checks the arithmetic behind a soldier's attack, HP, skill levels and scores. Most tests
 * describe a state in text lines, let computed refresh a record, and compare the result with a
 * product written out factor by factor. The base numbers come from the fixture's tables, such as
 * 100 attack and 1000 HP for soldier 202. Team bonuses come either from the described soldiers or
 * straight from grant, which puts them into the global buff manager.
 */
#include "game/app/scenes/scene_index.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/util_battle_ratio_pvp.h"
#include "game/roster/hero/util_gear_stat.h"
#include "game/roster/soldiers/battle/util_growth_mul.h"
#include "game/roster/soldiers/util_skill.h"
#include "game/roster/soldiers/util_str.h"
#include "tests/game/roster/roster_fixture.h"

using namespace ns_unit::soldier;

namespace {

class soldier_stats : public roster_test {
  protected:
    struct attack_and_hp {
        double attack, hp;
    };

    // The record's stats without the factors of the hero's gear, which has tests of its own.
    static attack_and_hp computed(soldier_info& inout_info, bool in_is_arena = false) {
        // Refreshes first, so that the values read below include the state a test has just set.
        inout_info.refresh_stat(true);
        attack_and_hp values{static_cast<double>(inout_info.attack()), static_cast<double>(inout_info.hp())};
        const auto gear = in_is_arena ? ns_unit::hero::gear_stat_for_arena()
                                      : ns_unit::hero::gear_stat_of_team(inout_info.team());
        if (gear && inout_info.is_alive()) {
            // Dividing undoes the gear's factor. The floor of 1 leaves the value alone for a
            // factor of 0, which would otherwise divide by zero.
            values.attack /= std::max(static_cast<double>(gear->attack_factor), 1.0);
            values.hp /= std::max(static_cast<double>(gear->hp_factor), 1.0);
        }
        return values;
    }

    // Takes the ratio in percent, so 50 means x 1.5. Grants of the same ability add up: 25 and
    // then 75 count as 100.
    static void grant(ability_index in_ability, float in_ratio) {
        ASSERT_TRUE(ns_global_buff::global_buff_mgr::instance().add(
            scene_index::GAME, ns_global_buff::global_buff_enum::part::BUFF,
            {in_ability, in_ratio, ns_skill::skill_enum::target_type::TEAM_MY}, team_type::MY_TEAM));
    }

    // The round's multiplier is applied to the base and rounded up first. Other factors such as
    // passives are multiplied on afterwards, so callers must keep them outside.
    static double arena_hp(int in_base) {
        using ratios = ns_pvp::util_battle_ratio_pvp;
        return static_cast<double>(
            BBNumber::RoundUp(in_base * BBNumber(ratios::hp_mul(ratios::current_round()))));
    }
};

}  // namespace

TEST_F(soldier_stats, whole_cases_match_the_numbers_worked_out_by_hand) {
    // The products show where rounding happens: 162.5 becomes 163 before the abilities multiply
    // it. Level 6 gives x 1.25 and level 11 gives x 1.5, with a further x 1.05 on top. A benched
    // soldier loses its passives but keeps "have": 163 x 1.05 instead of 163 x 1.2 x 1.05. Pieces
    // alone leave a soldier at its base values.
    const struct {
        const char* what;
        std::vector<const char*> state;
        int index;
        double attack, hp;
        int capstone_percent;
    } cases[] = {
        // 100 x 1.5 x 1.05 = 157.5, rounded up; passive 1 at level 1
        {"level", {"soldier 202 lv 11", "lineup 202"}, 202, 158 * 1.1, 1575, 0},
        // 100 x 1.25 x 1.3 = 162.5, rounded up; passive 1 at level 2, "have" at level 1
        {"transcended", {"soldier 202 lv 6 transcendence 3", "lineup 202"}, 202, 163 * 1.2 * 1.05, 1625, 0},
        {"benched", {"soldier 202 lv 6 transcendence 3", "lineup 102"}, 202, 163 * 1.05, 1625, 0},
        {"unowned", {"soldier 301 transcendence 15", "lineup 301", "pieces 202 5"}, 202, 100, 1000, 0},
        // 17 ranks give x 2.7; every ability at its top level; two awakenings give the team 10% HP
        {"capstone",
         {"soldier 301 transcendence 15 awakening 2", "lineup 301"},
         301,
         540 * 1.3 * 1.2,
         1350 * 1.3 * 1.1,
         10},
        {"capstone benched", {"soldier 301 transcendence 15", "lineup 102"}, 301, 500 * 1.2, 1250, 0},
        {"no capstone below S",
         {"soldier 202 transcendence 15", "lineup 202"},
         202,
         250 * 1.3 * 1.2,
         2500 * 1.3,
         0},
    };
    for (auto& each : cases) {
        SCOPED_TRACE(each.what);
        // Empties the stores, so that soldiers and lineups of one case do not add bonuses to the
        // next.
        battle.clear_stores();
        // set_up takes an initializer list, which cannot be made from a vector, so the lines go in
        // one at a time.
        for (auto line : each.state) set_up({line});
        const auto values = computed(record(each.index));
        EXPECT_AMOUNT(values.attack, each.attack);
        EXPECT_AMOUNT(values.hp, each.hp);
        EXPECT_EQ(record(each.index).attack_speed(), 5);
        // The capstone's team effect is read from the ability container, as it does not show in
        // attack or HP.
        EXPECT_EQ(record(each.index)
                      .ability_container()
                      .get_ratio(ability_index::DAMAGE_HURT_REDUCE_ADD_P5_COMMON_MYSELF),
                  each.capstone_percent);
    }
}

TEST_F(soldier_stats, the_arena_ignores_growth_and_keeps_the_two_teams_apart) {
    enter(scene_index::PVP);
    set_up({"soldier 301 lv 50 transcendence 15 awakening 2", "lineup 301 preset 1",
            "lineup 202 preset 1 enemy"});
    // The opponent's record is loaded as saved text. Transcendence 0 gives it passive 1 at level
    // 1, the x 1.1 expected below, and its level 30 must have no effect.
    ASSERT_TRUE(soldier_info_mgr_enemy::instance().load_from_str(
        R"({"items":{"202":{"soldier_index_":202,"team_":0,"lv_":30,"transcendence_":0}}})"));
    ns_pvp::pvp_mgr::instance().set_npc_weak_ratio(0.5f);
    // Gathers the team bonuses anew, so it has to follow the lineups, the opponent's record and
    // the weakening.
    ns_global_buff::global_buff_mgr::instance().refresh_all_force(scene_index::PVP);

    const auto mine = computed(record(301), true);
    // Level 50 and the ranks count for nothing, so the base stays at 200. The abilities they
    // unlocked still count: x 1.3 from passive 1 and x 1.2 from "have" 2.
    EXPECT_AMOUNT(mine.attack, 200 * 1.3 * 1.2);
    EXPECT_AMOUNT(mine.hp, arena_hp(500) * 1.3);

    // Its own first passive and the weakening, but none of the player's bonuses.
    const auto theirs = computed(*soldier_info_mgr_enemy::instance().get_item(202), true);
    EXPECT_AMOUNT(theirs.attack, 50 * 1.1);
    // Soldier 202 is of the Order too, so the player's +30% Order HP would show here if the two
    // teams' bonuses were mixed.
    EXPECT_AMOUNT(theirs.hp, arena_hp(1000) * 0.5);
}

TEST_F(soldier_stats, team_bonuses_apply_only_where_their_condition_holds) {
    // A sub-tanker and a dealer, each with 10 attack and 400 HP; no Order yet.
    set_up({"lineup 102 208 101"});
    // Each of these grants has a condition. The melee one reaches 102 and the ranged one 208,
    // while the faction and armor ones wait for the second lineup. The HP loss applies to both
    // soldiers at once.
    grant(ability_index::HP_MAX_ADD_SOLDIER_MELEE, 50);
    grant(ability_index::ATK_ADD_SOLDIER_RANGED, 100);
    grant(ability_index::ATK_AND_HP_MAX_ADD_SOLDIER_IF_SOLDIER_USING_FACTION_ALL, 10);
    grant(ability_index::HP_MAX_ADD_ALL_WHEN_ARMOR_EXIST_IN_BACKPACK, 100);
    grant(ability_index::HP_MAX_SUB_SOLDIER, 25);
    EXPECT_AMOUNT(computed(record(102)).attack, 10);
    EXPECT_AMOUNT(computed(record(102)).hp, 400 * 1.5 * 0.75);
    EXPECT_AMOUNT(computed(record(208)).attack, 20);
    EXPECT_AMOUNT(computed(record(208)).hp, 400 * 0.75);

    constexpr int PLAIN_ARMOR = 28;
    // Soldier 202 adds the missing Order, which turns the faction grant on, and the armor turns on
    // the one for the backpack.
    set_up({"lineup 102 208 101 202"});
    ASSERT_TRUE(battle.add_item(PLAIN_ARMOR));
    grant(ability_index::HP_MAX_SUB_SOLDIER, 75);  // 100% in all, which does nothing
    grant(ability_index::HP_MAX_VALUE_ADD_SOLDIER, 100);
    EXPECT_AMOUNT(computed(record(208)).attack, 20 * 1.1);
    // The fixed 100 HP is added before the factors: (400 + 100) x 1.1 x 2 = 1100. Added last, it
    // would give 980.
    EXPECT_AMOUNT(computed(record(208)).hp, 500 * 1.1 * 2);
}

TEST_F(soldier_stats, transcendence_unlocks_and_raises_the_skill_and_abilities) {
    const soldier_data& row = *soldier_mgr::instance().get_data(301);
    // An empty optional stands for a soldier the player does not own, which differs from owning it
    // at transcendence 0.
    auto levels =
        [&](std::optional<int> in_transcendence) {  // skill, passives 1, 3 and 5, "have" 2; 0 is locked
            const auto skill = util_skill::make_data_skill(row, in_transcendence);
            std::vector<int> found{skill->is_lock ? 0 : skill->lv};
            for (auto& list : {util_ability_passive::make_ability_list(row, in_transcendence),
                               util_ability_have::make_ability_list(row, in_transcendence)}) {
                for (auto& entry : list) found.push_back(entry.is_lock ? 0 : entry.lv);
            }
            return found;
        };
    EXPECT_EQ(levels({}), (std::vector{0, 0, 0, 0, 0}));
    // Owning the soldier is enough for the skill and passive 1. The others open later: passive 3
    // at transcendence 7, and passive 5 somewhere from 10 to 15.
    EXPECT_EQ(levels(0), (std::vector{1, 1, 0, 0, 0}));
    EXPECT_EQ(levels(2), (std::vector{1, 2, 0, 0, 0}));
    EXPECT_EQ(levels(9), (std::vector{3, 3, 1, 0, 2}));
    EXPECT_EQ(levels(15), (std::vector{5, 3, 3, 1, 3}));
    EXPECT_EQ(util_ability_passive::make_ability_list(row, 0)[1].transcendence_need, 7);
    // Level 2 reads 150 from v_2, which makes 1.5. At a level without a value the ratio falls back
    // to 1.
    EXPECT_FLOAT_EQ(util_skill::make_data_skill(row, 3)->skill_stat_data.ratio, 1.5f);
    EXPECT_FLOAT_EQ(util_skill::make_data_skill(row, 7)->skill_stat_data.ratio, 1);  // no value for level 3
}

TEST_F(soldier_stats, scores_count_the_lineup_and_the_collection) {
    set_up({"soldier 301 lv 11 transcendence 14", "soldier 202 transcendence 2",
            "soldier 102 transcendence 3", "pieces 208 9", "lineup 301 0 202"});
    // The 0 in the lineup is an empty place, so two soldiers count. The factor 1.575 is that of
    // level 11, 1.5 x 1.05.
    EXPECT_AMOUNT(util_score::calc_party_score(team_type::MY_TEAM), 10 * 1.575 * 2.2 + 10);
    // Soldier 102 counts here although it is not in the lineup, and 208, of which there are just
    // pieces, adds nothing.
    EXPECT_AMOUNT(util_score::calc_trait_score(team_type::MY_TEAM), 13 + 1 + 4);
    EXPECT_AMOUNT(record(301).power(), 1.575 * 2.4);
}

TEST_F(soldier_stats, a_stat_text_shows_the_rounded_gain_or_loss) {
    // The value and the difference are rounded separately: 90.4 shows as 90, and -9.6 as -10. A
    // difference that rounds to 0, as in the last case, is left out.
    EXPECT_EQ(util_str::str_stat(100, 90.4), "<color=#FFF999>90</color><color=#FF7070>(-10)</color>");
    EXPECT_EQ(util_str::str_stat(100, 120), "<color=#FFF999>120</color><color=#FFF999>(+20)</color>");
    EXPECT_EQ(util_str::str_stat(100, 100.2), "<color=#FFF999>100</color>");
}
