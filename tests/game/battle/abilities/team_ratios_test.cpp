/*
 * Tests the team-wide ability store: how amounts combine within and across its parts, how they
 * leave it, and which records it turns down. The store is a single shared instance that the
 * fixture reads through two small helpers, with grants made either directly or through the test
 * battle. One test covers the arithmetic that applies a reduction to a value. The last one drives
 * a small source of abilities through its refresh requests and counts how often it rebuilds its
 * part.
 */
#include <gtest/gtest.h>

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/team/util_buff_abstract.h"
#include "game/battle/abilities/util_operation.h"
#include "tests/support/test_battle.h"

namespace team_ratio_tests {

using enum ability_index;
constexpr auto MY_TEAM = test_battle::team_type::MY_TEAM, ENEMY_TEAM = test_battle::team_type::ENEMY_TEAM;
using ns_global_buff::global_buff_mgr;
using part = global_buff_mgr::part;
using scene = global_buff_mgr::scene_index;
using target = ns_ability::ability_stat_data::target;

struct team_ratios : testing::Test {
    // Reads the ratio without naming a scene, so records stored for a scene other than the current
    // one don't show up here.
    static double ratio(ability_index in_kind, test_battle::team_type in_team = MY_TEAM) {
        return static_cast<double>(store().get_team_buff_ratio(in_kind, in_team));
    }
    static global_buff_mgr& store() { return global_buff_mgr::instance(); }
    test_battle b;
};

// Grants of 10 and 20 in one part add up to 30%, a factor of 1.3. In two parts the damage kind
// multiplies them, 1.1 * 1.2 = 1.32, while the other two kinds still add: 0.3 as percentage points
// and 30 as an amount.
TEST_F(team_ratios, add_up_within_a_part_and_combine_across_parts_as_the_kind_says) {
    const struct {
        ability_index kind;
        part second_part;
        double expected;
    } CASES[] = {{DAMAGE_ADD_ALL, part::JEWEL, 1.3},
                 {DAMAGE_ADD_ALL, part::TALENT, 1.32},
                 {HIT_ADD_ALL, part::TALENT, 0.3},                // percentage points
                 {FOOD_ADD_WHEN_STAGE_START, part::TALENT, 30}};  // a plain amount
    for (const auto& [kind, second_part, expected] : CASES) {
        // The damage kind appears in two cases, so what the previous case granted has to go first.
        store().reset(MY_TEAM);
        // Without a record the ratio is 0 even for a kind that otherwise gives a factor, so 0
        // means "nothing granted" and not "multiply by zero".
        EXPECT_EQ(ratio(kind), 0);
        b.grant(MY_TEAM, kind, 10, part::JEWEL);
        b.grant(MY_TEAM, kind, 20, second_part);
        EXPECT_NEAR(ratio(kind), expected, 1e-5);
        // The raw sum ignores parts and scaling, so it is 30 in each case.
        EXPECT_EQ(store().get_team_buff_ratio_sum_raw(kind, MY_TEAM), 30);
        EXPECT_EQ(ratio(kind, ENEMY_TEAM), 0);
    }
}

TEST_F(team_ratios, follow_every_removal) {
    // Granted in the name of unit 7, so that it can be taken back by its maker below.
    store().add(scene::GAME, part::SOLDIER_PASSIVE, {DAMAGE_ADD_ALL, 10.0f, target::TEAM_MY}, MY_TEAM, 7);
    b.grant(MY_TEAM, DAMAGE_ADD_ALL, 20, part::TALENT);
    EXPECT_NEAR(ratio(DAMAGE_ADD_ALL), 1.32, 1e-5);
    // The talent counts as growth and the soldier's passive doesn't. The growth sum is therefore
    // 20, and leaving growth out keeps only the factor 1.1.
    EXPECT_EQ(store().get_team_buff_ratio_sum_raw_growth(DAMAGE_ADD_ALL, MY_TEAM), 20);
    EXPECT_NEAR(static_cast<double>(store().get_team_buff_ratio_without_growth(DAMAGE_ADD_ALL, MY_TEAM)), 1.1,
                1e-5);

    EXPECT_TRUE(store().remove(scene::GAME, part::SOLDIER_PASSIVE, {MY_TEAM, 7}));
    EXPECT_NEAR(ratio(DAMAGE_ADD_ALL), 1.2, 1e-5);
    // Clears one part for one scene whoever made the records. It was the last one with an amount,
    // so the ratio returns to 0 and not to 1.
    store().reset_part(MY_TEAM, scene::GAME, part::TALENT);
    EXPECT_EQ(ratio(DAMAGE_ADD_ALL), 0);
}

TEST_F(team_ratios, leave_out_other_scenes_own_kinds_and_narrower_targets) {
    // Accepted, but filed under the other scene. The two below are refused outright, the first for
    // a target narrower than the team, the second for a kind that belongs to a single unit.
    EXPECT_TRUE(store().add(scene::PVP, part::JEWEL, {DAMAGE_ADD_ALL, 10.0f, target::TEAM_MY}, MY_TEAM));
    EXPECT_FALSE(store().add(scene::GAME, part::JEWEL, {DAMAGE_ADD_ALL, 10.0f, target::MYSELF}, MY_TEAM));
    EXPECT_FALSE(store().add(scene::GAME, part::JEWEL, {DAMAGE_ADD_MYSELF, 10.0f, target::TEAM_MY}, MY_TEAM));
    EXPECT_EQ(ratio(DAMAGE_ADD_ALL), 0);
    // Asking for that scene by name finds the record, so the zero above came from the scene and
    // not from a lost grant.
    EXPECT_FALSE(store().get_team_buff_ratio(scene::PVP, DAMAGE_ADD_ALL, MY_TEAM).IsZero());
}

TEST_F(team_ratios, the_first_record_with_two_amounts_is_kept_whole_until_the_team_is_reset) {
    // Two grants that differ only in their first amount. They are neither added up nor merged, and
    // the 5 that came first stays.
    for (int per_use : {5, 9})
        store().add(scene::GAME, part::JEWEL, {ATK_ADD_SOLDIER_WHEN_SKILL_USE, per_use, 25, target::TEAM_MY},
                    MY_TEAM);
    // Clearing the part doesn't touch a record with two amounts; only the reset of the whole team
    // below removes it.
    store().reset_part(MY_TEAM, scene::GAME, part::JEWEL);
    const auto* kept = store().get_multi_data(ATK_ADD_SOLDIER_WHEN_SKILL_USE, MY_TEAM);
    ASSERT_TRUE(kept);
    EXPECT_EQ(kept->ratio, 5);
    store().reset(MY_TEAM);
    EXPECT_FALSE(store().get_multi_data(ATK_ADD_SOLDIER_WHEN_SKILL_USE, MY_TEAM));
}

TEST_F(team_ratios, a_cut_of_everything_or_more_is_ignored) {
    // The factor is 1 plus the cut. A factor of 1.25 leaves 100 * (2 - 1.25) = 75. At 2.0 nothing
    // would be left and at 2.5 the result would be negative, so both leave the value at 100.
    for (auto [factor, expected] : {std::pair{1.25, 75}, {2.0, 100}, {2.5, 100}}) {
        BBNumber value = 100;
        ns_ability::util_operation::calc_operation_real(ATK_SUB_ALL, BBNumber(factor), value);
        EXPECT_NEAR(static_cast<double>(value), expected, 1e-3) << factor;
    }
}

// A source that fills the jewel part and counts its rebuilds. It is enabled in the game scene
// alone. It adds without clearing the part, so the test's final ratio shows that the refresh does
// the clearing.
struct counting_source : lib_util_buff::util_buff_abstract {
    counting_source() : util_buff_abstract("global_buff_refresh_test", {part::JEWEL}) {}
    bool is_enable(scene_index in_scene, team_type) const override { return in_scene == scene::GAME; }
    void add_abilities(scene_index in_scene, team_type in_team, bool) override {
        ++rebuilds;
        global_buff_mgr::instance().add(in_scene, part::JEWEL, {DAMAGE_ADD_ALL, 10.0f, target::TEAM_MY},
                                        in_team);
    }
    int rebuilds = 0;
};

TEST_F(team_ratios, a_source_rebuilds_its_part_once_for_all_requests_of_a_frame) {
    counting_source source;
    int announcements = 0;
    source.on(store().event_refresh_end, [&] { ++announcements; });
    // Ordinary requests are only noted. Nothing is rebuilt until the frames below run, and then
    // the three become one rebuild and one announcement.
    for (int i = 0; i < 3; ++i) source.refresh(scene::GAME, MY_TEAM);
    EXPECT_EQ(source.rebuilds, 0);
    b.w.frames(4);
    EXPECT_EQ(source.rebuilds, 1);
    EXPECT_EQ(announcements, 1);

    // Neither of these two rebuilds: the first is direct but not forced, and the second names a
    // scene where the source is disabled. The direct request after them succeeds because a refresh
    // is forced unless told otherwise.
    source.refresh(scene::GAME, MY_TEAM, {.is_direct = true, .is_force = false});
    source.refresh(scene::PVP, MY_TEAM, {.is_direct = true});
    EXPECT_EQ(source.rebuilds, 1);
    source.refresh(scene::GAME, MY_TEAM, {.is_direct = true});
    EXPECT_EQ(source.rebuilds, 2);
    // A second 10 on top of the first would give 1.2 in the same part.
    EXPECT_NEAR(ratio(DAMAGE_ADD_ALL), 1.1, 1e-5) << "a rebuild replaces the part";
}

}  // namespace team_ratio_tests
