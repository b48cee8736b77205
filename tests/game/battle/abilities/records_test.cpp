// Ability records, their container and their texts.
#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/battle/abilities/ability_container.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/formula/formula_mgr.h"
#include "game/battle/abilities/formula/formula_tables.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/battle/abilities/util_condition.h"
#include "game/device/lang/lang_mgr.h"
#include "tests/support/headless_battle.h"
#include "tests/support/test_battle.h"

namespace record_tests {

using namespace ns_ability;
using enum ability_index;
constexpr auto MY_TEAM = test_battle::team_type::MY_TEAM, ENEMY_TEAM = test_battle::team_type::ENEMY_TEAM;
using target = ability_stat_data::target;

// Each test gets a fresh container next to a scripted battle. The battle is declared first, so it
// exists before the container and is destroyed after it.
struct ability_records : testing::Test {
    // Defaults to unit 1 of the player's team as the maker. The result says whether the container
    // took the record, which the refusal tests rely on.
    bool grant(const ability_stat_data& in_record, ability_maker in_maker = {MY_TEAM, 1},
               bool in_team_wide = false) {
        return held.refresh_ability(in_record, in_team_wide, ability_container::source::MYSELF, in_maker);
    }
    test_battle b;
    ability_container held;
};

// Removal goes by the maker's team and not by its unit: naming unit 1 also takes the 20 that unit
// 2 granted, so 35 falls to 5 and only the enemy's share is left. The kind disappears once the
// last share is gone.
TEST_F(ability_records, amounts_add_up_and_leave_with_the_team_that_granted_them) {
    grant({ATK_ADD_MYSELF, 10.0f, target::MYSELF});
    grant({ATK_ADD_MYSELF, 20.0f, target::MYSELF}, {MY_TEAM, 2});
    grant({ATK_ADD_MYSELF, 5.0f, target::MYSELF}, {ENEMY_TEAM, 9});
    EXPECT_EQ(held.get_ratio(ATK_ADD_MYSELF), 35);
    EXPECT_TRUE(held.remove_item(ATK_ADD_MYSELF, {MY_TEAM, 1}));
    EXPECT_EQ(held.get_ratio(ATK_ADD_MYSELF), 5);
    EXPECT_TRUE(held.remove_item(ATK_ADD_MYSELF, {ENEMY_TEAM, 9}));
    EXPECT_FALSE(held.has_ability(ATK_ADD_MYSELF));
}

// Two grants of a chance kind merge field by field instead of adding up: the larger amount (30)
// and the higher chance (0.4) win, as do the shorter cooltime (6) and the longer duration (2). The
// merged record therefore equals neither grant.
TEST_F(ability_records, chance_kinds_keep_the_best_of_each_value_and_roll_at_every_read) {
    grant({SKILL_USE_AGAIN_MYSELF, 30.0f, 0.1f, 8, 2, target::MYSELF});
    grant({SKILL_USE_AGAIN_MYSELF, 20.0f, 0.4f, 6, 1, target::MYSELF});
    const auto& best = *held.get_ability_stat_data(SKILL_USE_AGAIN_MYSELF);
    EXPECT_EQ(std::tuple(best.ratio_int(), best.probability, best.cooltime, best.duration),
              std::tuple(30, 0.4f, 6.0f, 2.0f));
    // The first read draws 0.39, which is under the chance of 0.4, and gives 30. The second draws
    // 0.41 and gives 0. The last read passes false and gets the amount without depending on the
    // chance.
    b.roll({0.39, 0.41});
    EXPECT_EQ(held.get_ratio(SKILL_USE_AGAIN_MYSELF), 30);
    EXPECT_EQ(held.get_ratio(SKILL_USE_AGAIN_MYSELF), 0);
    EXPECT_EQ(held.get_ratio(SKILL_USE_AGAIN_MYSELF, false), 30);
}

TEST_F(ability_records, a_container_refuses_one_shot_and_team_wide_kinds_and_a_second_flag) {
    // The empty braces are a blank maker, there only to reach the team-wide argument. A one-shot
    // kind is refused even with that argument set, while the damage kind below is refused because
    // it is missing.
    EXPECT_FALSE(grant({FOOD_ADD_DIRECT, 5.0f, target::TEAM_MY}, {}, true));
    EXPECT_FALSE(grant({DAMAGE_ADD_ALL, 5.0f, target::TEAM_MY}));
    EXPECT_TRUE(grant({MAZE_OBJ_SHOW_CHEST, 1.0f, target::TEAM_MY}, {}, true));
    // A flag is either there or not, so a second grant is refused rather than added to the first.
    EXPECT_FALSE(grant({MAZE_OBJ_SHOW_CHEST, 1.0f, target::TEAM_MY}, {}, true));
    // The refused records must leave no entry behind, so the list holds the flag alone.
    EXPECT_EQ(held.index_list(), std::vector{MAZE_OBJ_SHOW_CHEST});
}

TEST_F(ability_records, a_clone_is_independent_and_cloning_from_itself_changes_nothing) {
    grant({ATK_ADD_MYSELF, 10.0f, target::MYSELF});
    // An implementation that cleared its target before copying would lose the 10 here, and both
    // reads below would come out 10 too low.
    held.clone(held);
    ability_container copy;
    EXPECT_TRUE(copy.clone(held));
    // Granted after the copy was made, so only the original rises to 20. Storage shared between
    // the two would show up as 20 in the copy.
    grant({ATK_ADD_MYSELF, 10.0f, target::MYSELF});
    EXPECT_EQ(held.get_ratio(ATK_ADD_MYSELF), 20);
    EXPECT_EQ(copy.get_ratio(ATK_ADD_MYSELF), 10);
}

TEST_F(ability_records, levels_change_one_value_within_its_limits) {
    using enum ability_enum::levelup_type;
    const ability_stat_data first(SKILL_USE_AGAIN_MYSELF, 10.0f, 0.5f, 4, 2, target::MYSELF);
    // Returns the levelled record as amount, chance, cooltime and duration, so that each check
    // also proves that the other three values stayed put. It dereferences the result without a
    // test, so it must only be called with a level that yields a record.
    const auto at = [&](ability_enum::levelup_type in_type, double in_step, int in_lv) {
        const auto record = *util_levelup::calc_stat({first, {in_type, in_step}}, in_lv, true);
        return std::vector{record.ratio_float(), record.probability, record.cooltime, record.duration};
    };
    // Level 1 is the record as written, and each further level adds one step: 10 + 2 * 5 = 20 at
    // level 3.
    EXPECT_EQ(at(RATIO, 5, 3), (std::vector<float>{20, 0.5, 4, 2}));
    // Eight steps would bring the chance to 0.5 + 8 * 0.25 = 2.5, but it stops at 1.
    EXPECT_EQ(at(PROB, 0.25, 9), (std::vector<float>{10, 1, 4, 2}));
    // The cooltime shrinks with each level. Eight steps would take it from 4 to -4, but it stops
    // at 1.
    EXPECT_EQ(at(COOLTIME, 1, 9), (std::vector<float>{10, 0.5, 1, 2}));
    EXPECT_EQ(at(DURATION, 1, 2), (std::vector<float>{10, 0.5, 4, 3}));
    // There is no level 0, so the result is empty and has to be tested before use.
    EXPECT_FALSE(util_levelup::calc_stat({first, {RATIO, 5}}, 0, true));
}

TEST_F(ability_records, faulty_records_are_recognised) {
    // Each row is meant to break one rule, named by its label. The long form lists amount, chance,
    // cooltime, duration and target, so the last row lasts 3 with a cooltime of 2.
    const std::pair<const char*, ability_stat_data> FAULTY[] = {
        {"no amount", {DAMAGE_ADD_ALL, 0.0f, target::TEAM_MY}},
        {"no target", {ATK_ADD_MYSELF, 10.0f, target::NONE}},
        {"team-wide for one unit", {DAMAGE_ADD_ALL, 10.0f, target::MYSELF}},
        {"unknown kind", {static_cast<ability_index>(500), 10.0f, target::TEAM_MY}},
        {"chance above 1", {DAMAGE_ADD_ALL, 10.0f, 1.5f, -1, -1, target::TEAM_MY}},
        {"outlasts its cooltime", {DAMAGE_ADD_ALL, 10.0f, 1, 2, 3, target::TEAM_MY}}};
    for (const auto& [fault, record] : FAULTY) EXPECT_TRUE(util_exception::check_exception(record)) << fault;
}

TEST_F(ability_records, texts_name_the_item_colour_the_sign_and_mark_one_shot_kinds) {
    // The expected strings are English, so the language has to be loaded before the first text is
    // built.
    lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
    const ability_stat_data sword(ATK_ADD_SOLDIER_USING_EQUIPMENT_SWORD, 12.5f, target::TEAM_MY);
    const ability_stat_data coins(COIN_ADD_DIRECT_USING_FORMULA, 30.0f, target::TEAM_MY);
    const std::string sword_text =
        "<color=#FFF999>Sword</color> bearers: <color=#FFF999>Attack</color> +12.5%";
    // An empty colour leaves the amount without a tag, while the item and the stat keep their own
    // highlight.
    EXPECT_EQ(util_str::str_ability(sword, {.color = {}}), sword_text);
    // The sign and the amount are tagged separately. Switching off the one-shot marker removes the
    // words that the default text of the same record contains, as checked below.
    EXPECT_EQ(util_str::str_ability(coins, {.color = "#fff", .is_append_direct = false}),
              "Coins <color=#fff>+</color><color=#fff>30</color>");
    EXPECT_NE(coins.ToString().find("at once"), std::string::npos);

    ability_stat_data weaker = sword;
    weaker.ratio = 10;
    // The difference is the first record minus the second: 12.5 - 10 gives +2.5%, appended to the
    // full text of the first.
    EXPECT_EQ(util_str::str_ability_diff(sword, weaker, {}), sword_text + "(+2.5%)");
    // A text key set on the record takes precedence over the text of its kind, so this sword
    // record now reads like a plain attack record with the same amount.
    weaker.desc_lang = "ABILITY_ATK_ADD_MYSELF";
    EXPECT_EQ(weaker.ToString(), ability_stat_data(ATK_ADD_MYSELF, 10.0f, target::MYSELF).ToString());

    game_info_mgr::instance().set_lang_type(lang_enum::lang_type::GER);
    // German writes a decimal comma, and a duration is printed as a bare number with no percent
    // sign.
    for (auto [seconds, text] : {std::pair{0.5, "0,5"}, {2.5, "2,5"}})
        EXPECT_EQ(util_str::str_ratio(AGRO_DURATION_ADD_MYSELF, seconds, true, {.color = {}}), text);
}

TEST_F(ability_records, rule_tables_keep_the_last_value_that_is_not_negative) {
    using index = ns_formula::formula_enum::index;
    auto& formulas = ns_formula::formula_mgr::instance();
    EXPECT_EQ(formulas.equipment_atk_offset_c(), 20);
    // A value whose table is missing reads as -1, which is also what a negative entry in a row
    // means: not set.
    EXPECT_EQ(formulas.get_value_int(index::STAGE_MAX), -1) << "its table isn't loaded";
    // Rows are applied in order, column by column. The -1 in the second row leaves the 40
    // standing, while 25 replaces 10.
    ASSERT_TRUE(ns_formula::local_data_stage::instance().load_data(
        R"({"infos":[{"st_mx": 40, "rw_dc_p": 10}, {"st_mx": -1, "rw_dc_p": 25}]})"));
    EXPECT_EQ(formulas.get_value_int(index::STAGE_MAX), 40);
    // The table holds percent and the float read gives a fraction, so 25 becomes 0.25.
    EXPECT_FLOAT_EQ(formulas.get_value_float(index::STAGE_REWARD_DICE_PROB), 0.25f);
}

TEST(ability_conditions, texts_say_how_far_the_lineup_is_from_meeting_them) {
    world w;
    headless_battle battle(w);
    const ability_stat_data all_factions(ATK_ADD_SOLDIER_IF_FACTION_ALL_EXIST, 10.0f, target::TEAM_MY);
    // The state is appended inside markup, so the tests search for fragments. The angle brackets
    // in the patterns matter: a bare "active" would also be found in the text for an unmet
    // condition.
    const auto shows = [&](const std::string& in_text) {
        return util_condition::append_state_preview("text", all_factions).find(in_text) != std::string::npos;
    };
    // These two soldiers cover two of the three factions. The third soldier below adds the missing
    // one and turns 2/3 into 3/3.
    battle.add_soldier(201, 1);
    battle.add_soldier(208, 1);
    EXPECT_TRUE(util_condition::is_not_ok(all_factions));
    EXPECT_TRUE(shows("2/3") && shows(">not\u00a0active<"));
    battle.add_soldier(203, 1);
    EXPECT_FALSE(util_condition::is_not_ok(all_factions));
    EXPECT_TRUE(shows("3/3") && shows(">active<"));
    // A kind without a condition gets its text back unchanged.
    EXPECT_EQ(util_condition::append_state("text", {DAMAGE_ADD_ALL, 10.0f, target::TEAM_MY}), "text");
}

}  // namespace record_tests
