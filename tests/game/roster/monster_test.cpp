/*
 * Checks the monster tables, the stats derived from them and the behaviour of monsters and bosses
 * in battle, all on small hand-written rows. The fixture's constructor loads these rows and a
 * lineup of two soldiers, and the expected numbers below follow from them. Table cases query the
 * loaded rows directly, and some load further rows first. Battle cases start a fight, deal damage
 * or script the random numbers, and then step frames, because a boss changes its phase on the
 * frame after the hit and not within it.
 */
#include <set>

#include "engine/base/rng.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/modes/stage/stage_data.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/monsters/monster_boss_chapter.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/monsters/tables/monster_active_data.h"
#include "game/roster/monsters/tables/monster_data_lv.h"
#include "game/roster/monsters/tables/monster_passive_data.h"
#include "game/roster/monsters/tables/monster_skill_data.h"
#include "game/roster/monsters/util_stat.h"
#include "tests/game/roster/roster_fixture.h"

namespace monsters = ns_unit::monster;
using monster_type = monsters::monster_enum::type;
using fights_as = monsters::monster_enum::type_ingame;
using monsters::monster_mgr;

namespace {

// Classes: 1 melee, 2 ranged, 3 with the opener, 4 without HP. Boss 1 has the phases 11, 12, 13; boss 2 has
// phase 21, whose next phase is missing. Each level multiplies attack and HP by 1.1, from level 10 by 2.
class monster_rules : public roster_test, public owner {
  protected:
    monster_rules() : roster_test(scene_index::DUNGEON_MIMIC) {
        // The spaces around hex and the unit in its duration are there to be stripped by the
        // loader. The last row spells its effect in lower case, which is not accepted, so the row
        // is dropped.
        load_rows<monsters::local_data_passive>(R"(
            {"mp_id":"opener","effect_type":"CRIT_OPENER","value":1},
            {"mp_id":"head_start","effect_type":"SKILL_GAUGE_START","value":0.3},
            {"mp_id":"haste","effect_type":"GAUGE_HASTE_THRESHOLD","value":0.5},
            {"mp_id":" hex ","effect_type":"DEBUFF_ATK","value":0.125,"duration":"1.5 seconds"},
            {"mp_id":"unknown","effect_type":"crit_opener","value":1})");
        // The rows probe the limits of the reader: an id with leading zero, an id whose digits
        // overflow an int, a hit count of 0, and a skill with neither damage nor effect.
        load_rows<monsters::local_data_active>(R"(
            {"ma_id":"MA_012","cooldown":10,"dmg_mul":0.5,"hit_count":3,"effect_type":" slow","effect_value":0.2,"effect_dur":4},
            {"ma_id":"MA_99999999999999999999","cooldown":1,"dmg_mul":1,"hit_count":0},
            {"ma_id":"harmless","cooldown":1})");
        // Both shared pieces end in a comma, so the fields that differ must follow them in each
        // class.
        const std::string plain = R"("atk_base":100,"cooldown":3,"target_scope":"front","target_count":1,)";
        const std::string boss =
            R"("atk_base":10,"cooldown":60,"acc_bonus":999,"active_skill_id":"MA_012","passive_skill_id_1":"head_start",)";
        load_rows<monsters::local_data_class>(
            R"({"monster_class_id":1,"class_type":"grunt",)" + plain +
            R"("hp_base":200,"atk_type":"MELEE"},)" + R"({"monster_class_id":2,"class_type":"archer",)" +
            plain + R"("hp_base":200,"atk_type":"Ranged"},)" + R"({"monster_class_id":3,)" + plain +
            R"("hp_base":200,"passive_skill_id_2":"opener"},)" + R"({"monster_class_id":4,)" + plain +
            R"("hp_base":0},)" + R"({"monster_class_id":11,)" + boss +
            R"("hp_base":1000,"passive_skill_id_2":"haste","next_phase_id":12},)" +
            R"({"monster_class_id":12,)" + boss + R"("hp_base":2000,"next_phase_id":13},)" +
            R"({"monster_class_id":13,)" + boss + R"("hp_base":3000},)" + R"({"monster_class_id":21,)" +
            boss + R"("hp_base":1000,"next_phase_id":99})");
        std::string rows;
        auto add = [&](int in_id, std::string_view in_grade, int in_class,
                       std::string_view in_rest = R"("enable":1)") {
            // Numbered braces are placeholders and the others belong to the JSON. The comma goes
            // in front of a row, except for the first, so the list never ends in one.
            rows += format_text(
                R"({0}{"monster_id":{1},"grade":"{2}","monster_class_id":{3},"filename":"f",{4}})",
                rows.empty() ? "" : ",", in_id, in_grade, in_class, in_rest);
        };
        add(1, "boss_chapter", 11), add(2, "boss_chapter", 21);
        add(103, "boss_stage", 1), add(101, "boss_stage", 1), add(1002, "boss_stage", 1);
        // The leading space and the capitals do not matter for a grade: this row still counts as a
        // stage boss, from stage 5 on.
        add(102, " Boss_Stage", 1, R"("enable":1,"stage_start":5)");
        add(10, "normal", 1, R"("enable":1,"stage_end":3)"), add(11, "", 2, R"("enable":1,"stage_start":4)");
        // Row 12 is switched off by its enable value of 2, and row 13 names class 77, which does
        // not exist. Both are therefore invalid, and 13 falls back on 12.
        add(12, "normal", 1, R"("enable":2,"fallback_id":10)"),
            add(13, "normal", 77, R"("enable":1,"fallback_id":12)");
        add(20, "elite", 3), add(21, "elite", 4, R"("enable":1,"stage_start":9)");
        load_rows<monsters::local_data>(rows);
        load_rows<monsters::local_data_skill>(R"({"b_i":101,"t":1,"sk_i":0,"sk_r":1.5,"sk_c":10,"sk_p":1},
            {"b_i":103,"t":0,"sk_i":0,"sk_r":2,"sk_c":1,"sk_p":1})");
        // The rows are out of level order on purpose of the lookup: a rate holds from its own
        // level up to the next row's level.
        load_rows<monsters::local_data_lv>(
            R"({"monster_level":10,"atk_inc":1,"hp_inc":1},{"monster_level":1,"atk_inc":0.1,"hp_inc":0.1})");
        set_up({"lineup 102 208 preset 2"});
    }

    monsters::monster_boss_chapter& start_boss(int in_index, int in_lv = 1) {
        battle.start({{.index = in_index, .lv = in_lv, .type = fights_as::BOSS}});
        // The cast to a reference throws if the first enemy is not a chapter boss, so a wrong
        // index ends the test at once.
        return dynamic_cast<monsters::monster_boss_chapter&>(battle.enemy(0));
    }

    // Collects the distinct results of 100 draws. A value outside the expected set fails the
    // comparison, and with two equally likely values it is practically impossible that one never
    // turns up.
    template <class Pick>
    static std::set<int> outcomes(Pick in_pick) {
        std::set<int> seen;
        for (int i = 0; i < 100; ++i) seen.insert(in_pick());
        return seen;
    }

    static ns_unit::unit_stat stats_of(int in_index, monsters::util_stat::stat_request in_request) {
        ns_unit::unit_stat stat;
        EXPECT_TRUE(
            monsters::util_stat::refresh_stat(*monster_mgr::instance().get_data(in_index), in_request, stat));
        return stat;
    }
};

}  // namespace

TEST_F(monster_rules, skill_rows_are_read_from_words_and_bad_ones_dropped) {
    const auto hex = monsters::local_data_passive::instance().get_data("hex")->make_ability_stat_data();
    // The table holds a fraction and the ability a percentage: 0.125 becomes 12.5.
    EXPECT_EQ(hex->ratio, 12.5);
    EXPECT_EQ(hex->duration, 1.5f);
    EXPECT_FALSE(monsters::local_data_passive::instance().get_data("unknown"));

    auto& actives = monsters::local_data_active::instance();
    EXPECT_EQ(actives.get_data("MA_012")->source_id, 12);
    auto* long_id = actives.get_data("MA_99999999999999999999");
    // The digits are far too many for an int, but the id must still land between 0 and 32767.
    EXPECT_TRUE(long_id->source_id >= 0 && long_id->source_id < 32768);
    // A hit count of 0 is raised to 1.
    EXPECT_EQ(long_id->hit_count, 1);
    EXPECT_FALSE(actives.get_data("harmless"));
}

// Row 12 is replaced by its fallback 10. Row 13 would need two steps, by way of 12, and so yields
// nothing.
TEST_F(monster_rules, an_invalid_row_falls_back_one_step_only) {
    auto& table = monster_mgr::instance();
    EXPECT_EQ(table.get_data_valid(12)->index, 10);
    EXPECT_FALSE(table.get_data_valid(13));

    load_rows<monsters::local_data_stage_set>(
        R"({"stage":5,"slot":7,"monster_1":12,"monster_2":13,"monster_3":11},{"stage":5,"slot":2,"monster_1":10})");
    // The second argument is a position among the stage's sets in slot order, not a slot: position
    // 1 is slot 2, and position 9 is past the end and gives the last set, slot 7.
    EXPECT_EQ(table.get_stage_set(5, 1)->slot, 2);
    const auto& last = table.get_stage_set(5, 9)->item_list;
    // Of the three monsters, 12 is replaced by 10, 13 is dropped and 11 stays.
    ASSERT_EQ(last.size(), 2u);
    EXPECT_EQ(std::tie(last[0].monster_index, last[0].row, last[1].monster_index, last[1].row),
              std::tuple(10, 1, 11, 2));
    EXPECT_FALSE(table.get_stage_set(6, 1));
}

TEST_F(monster_rules, picks_respect_stage_exclusion_and_range) {
    auto& table = monster_mgr::instance();
    // The picks fit the stage modulo the number of candidates, in order of index: 3 % 2 = 1 points
    // to 103, and 7 % 3 = 1 points to 102.
    EXPECT_EQ(table.find_data_boss_stage(3)->index, 103);  // of 101 and 103
    EXPECT_EQ(table.find_data_boss_stage(7)->index, 102);  // of 101, 102 and 103
    EXPECT_EQ(outcomes([&] { return table.find_data_elite(9, 20)->index; }), std::set{21});
    // Monster 21 starts at stage 9, so at stage 1 only the excluded 20 is left, and it is returned
    // rather than nothing.
    EXPECT_EQ(outcomes([&] { return table.find_data_elite(1, 20)->index; }), std::set{20});

    using range = ns_unit::unit_enum::attack_range_type;
    auto fallback = [](monster_type in_type, int in_stage, range in_range) {
        return outcomes([=] {
            return monsters::local_data::instance().random_data_fallback(in_type, in_stage, in_range)->index;
        });
    };
    EXPECT_EQ(fallback(monster_type::NORMAL, 2, range::RANGE),
              std::set{10});  // the stage counts more than the range
    // No row has the special grade. Monster 10 ended at stage 3, which leaves 11, open from stage
    // 4.
    EXPECT_EQ(fallback(monster_type::SPECIAL, 5, range::NONE), std::set{11});

    load_rows<monsters::local_data_pool>(
        R"({"pool_id":1,"stage_start":1,"stage_end":2,"class_1":"grunt","class_2":"nobody","class_3":" archer"},
        {"pool_id":2,"stage_start":3,"stage_end":3,"class_1":"archer"})");
    auto draws = [&](int in_stage, bool in_enable, bool in_prefer) {
        return outcomes([&] { return table.get_data_pool(in_stage)->random_class_id(in_enable, in_prefer); });
    };
    // The first flag lets the archer into the draw and the second asks for it alone. The name
    // nobody matches no class and is never drawn. Stage 3 offers only an archer, so without a flag
    // the result is -1.
    EXPECT_EQ(draws(2, false, false), std::set{1});
    EXPECT_EQ(draws(2, true, false), (std::set{1, 2}));
    EXPECT_EQ(draws(2, false, true), std::set{2});
    EXPECT_EQ(draws(3, false, false), std::set{-1});
}

// Two monsters is the neutral group size. A single one gets 1.3 times its attack and HP, the elite
// in a group of three 0.8 times, and a single boss no bonus. Level 3 gives 100 * 1.1 * 1.1 = 121.
// Monsters 101 and 1002 share a class, yet 1002 has double HP here.
TEST_F(monster_rules, stats_follow_level_bands_group_size_and_place) {
    const struct {
        int index;
        monsters::util_stat::stat_request request;
        double attack, hp;
    } cases[] = {
        {10, {.lv = 1, .party_count = 2}, 100, 200},
        {10, {.lv = 3, .party_count = 2}, 121, 242},
        {10,
         {.lv = 11, .party_count = 2},
         100 * 2.14358881 * 4,
         200 * 2.14358881 * 4},  // levels 2-9, then 10 and 11
        {10, {.party_count = 1}, 130, 260},
        {20, {.type_ingame = fights_as::ELITE, .party_count = 3}, 80, 160},
        {101, {.type_ingame = fights_as::BOSS, .party_count = 1}, 100, 200},
        {1002, {.type_ingame = fights_as::BOSS, .party_count = 1}, 100, 400},
    };
    for (auto& each : cases) {
        const auto stat = stats_of(each.index, each.request);
        EXPECT_AMOUNT(stat.attack(), each.attack) << each.index;
        EXPECT_AMOUNT(stat.hp(), each.hp) << each.index;
    }

    enter(scene_index::GAME);
    // The cell has to be entered first, because the floor's offsets are read from the current maze
    // data.
    battle.enter_cell(1, 3, ns_maze::maze_enum::maze_obj_type::MONSTER);
    auto* floor = ns_stage::stage_info_mgr::instance().current_maze_data();
    // If these offsets were equal, or the boss offset were 1, a mix-up between them would not show
    // in the results below.
    ASSERT_NE(floor->offset_monster_hp, floor->offset_monster_atk);
    ASSERT_NE(floor->offset_boss_hp, 1);
    const auto boss = stats_of(1002, {.type_ingame = fights_as::BOSS});
    EXPECT_AMOUNT(boss.attack(), 100 * floor->offset_monster_atk * floor->offset_boss_atk);
    // Built on the class's 200 HP: the doubling that 1002 has in the dungeon does not apply on a
    // maze floor.
    EXPECT_AMOUNT(boss.hp(), 200 * floor->offset_monster_hp * floor->offset_boss_hp);
}

// Monster 21 belongs to class 4, whose HP is 0. Building the team is enough to raise the error; no
// battle has to start.
TEST_F(monster_rules, a_class_without_hp_ends_the_session) {
    battle.make_teams({{21}});
    EXPECT_TRUE(game_info_mgr::instance().is_error());
}

// Monster 20 has the opener and 10 does not. Within the first second the opener has struck, which
// uses up its forced critical hit.
TEST_F(monster_rules, an_opener_strikes_at_once_and_only_that_hit_is_forced_critical) {
    battle.start({{20}, {10}});
    EXPECT_TRUE(battle.enemy(0).is_attack_cooltime_ok() && battle.enemy(0).is_force_critical_now());
    EXPECT_FALSE(battle.enemy(1).is_attack_cooltime_ok() || battle.enemy(1).is_force_critical_now());
    battle.seconds(1);
    EXPECT_FALSE(battle.enemy(0).is_force_critical_now());
}

TEST_F(monster_rules, an_attack_skill_replaces_every_attack_of_its_monster) {
    // Returns the damage of the second hit, so a skill that replaced only the first attack would
    // be found out. HP is summed over both soldiers, so it does not matter who is struck.
    const auto second_hit = [&](int in_boss) {
        battle.start({{.index = in_boss, .type = fights_as::BOSS}});
        battle.make_everybody_sturdy(100000);
        rng::script([] { return 0.5; });  // no miss and no critical hit
        const auto hp = [&] { return battle.soldier(0).hp() + battle.soldier(1).hp(); };
        BBNumber before;
        // The step runs after the frame and adds 1 only if HP has dropped, so before still holds
        // the HP ahead of the second hit when the loop ends.
        for (int hits = 0; hits < 2; hits += hp() < before) {
            before = hp();
            battle.frame();
        }
        return static_cast<double>(before - hp());
    };
    // Only the row of 103, with sk_r 2, changes the attack. If the row of 101 with 1.5 did so too,
    // the quotient would be 2 / 1.5, about 1.33.
    EXPECT_NEAR(second_hit(103) / second_hit(101), 2, 0.01);
}

TEST_F(monster_rules, a_boss_above_1e10_hp_goes_through_every_phase_under_oversized_hits) {
    // Level 45 takes eight steps of 1.1 and 36 of 2, so the first phase has about 1000 * 2.14 *
    // 6.87e10 = 1.47e14 HP.
    auto& boss = start_boss(1, 45);
    const BBNumber first_hp = boss.hp_max();
    ASSERT_GT(first_hp, BBNumber(1, 13));
    EXPECT_EQ(ns_battle::battle_info_mgr::instance().unit_boss_chapter(), &boss);
    int changes = 0;
    on(ns_battle::battle_event_mgr::instance().event_boss_phase_change, [&](ns_unit::unit&) { ++changes; });
    battle.soldier(0).add_shield(100);

    for (int next_phase : {2, 3}) {
        // The hit reports the full HP as damage although 1 HP is kept back, which holds the boss
        // alive until the next frame changes the phase.
        EXPECT_EQ(boss.hurt(BBNumber(1, 30)).hp_damage, boss.hp_max());
        EXPECT_EQ(boss.hp(), 1);
        boss.hurt(BBNumber(1, 30));  // a second hit in the same frame
        EXPECT_EQ(boss.hp(), 1);
        battle.frame();
        EXPECT_EQ(boss.phase(), next_phase);
        EXPECT_EQ(boss.hp(), first_hp * next_phase);
    }
    // Phase 3 has no next phase, so this hit kills at once.
    boss.hurt(BBNumber(1, 30));
    EXPECT_TRUE(boss.is_dead());
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(battle.soldier(0).shield(), 100) << "a phase changes nothing for the party";
}

TEST_F(monster_rules, a_bosss_info_lists_the_abilities_of_its_current_phase) {
    prefab::find("ui/popup_layers")->make(scenes::root());
    auto& boss = start_boss(1);
    const auto count_abilities = [&] {
        monster_mgr::instance().show_mini_info(boss);
        w.seconds(0.3f);
        return w.count("monster_mini_info/skill_row");
    };
    // The count falls by one because class 11 carries haste as its second passive and class 12 has
    // none. The info is opened again after the change, since it is filled from the phase of that
    // moment.
    EXPECT_EQ(count_abilities(), 2);
    boss.hurt(5000);
    battle.frame();
    EXPECT_EQ(count_abilities(), 1);
}

TEST_F(monster_rules, a_reset_boss_has_its_first_phase_again) {
    auto& boss = start_boss(1);
    // 5000 damage is more than the 1000 HP of phase 1, so the next frame moves the boss to phase 2
    // with 2000 HP.
    boss.hurt(5000);
    battle.frame();
    ASSERT_EQ(boss.hp_max(), 2000);
    boss.reset(true);
    EXPECT_EQ(boss.phase(), 1);
    EXPECT_EQ(boss.hp_max(), 1000);
}

// Class 21 names phase 99, which has no row. The first hit still stops at 1 HP as for a phase
// change, but the frame finds nothing to change to, and the next hit kills.
TEST_F(monster_rules, a_boss_whose_next_phase_is_missing_can_be_killed) {
    auto& boss = start_boss(2);
    boss.hurt(5000);
    battle.frame();
    EXPECT_EQ(boss.hp(), 1);
    boss.hurt(1);
    EXPECT_TRUE(boss.is_dead());
}

TEST_F(monster_rules, the_gauge_starts_part_filled_and_its_skill_hits_and_slows_everyone) {
    auto& boss = start_boss(2);
    battle.make_everybody_sturdy();
    // The skill has a cooldown of 10 seconds and head_start fills 0.3 of it, which leaves 7.
    EXPECT_FLOAT_EQ(boss.skill_gauge_remain_cooltime(), 7);
    auto is_slowed = [&](int in_soldier) {
        return battle.soldier(in_soldier)
            .is_exist_cooltime(ns_cooltime::cooltime_enum::type::BUFF_ATK_SPEED_SUB);
    };
    // The frame limit ends the wait if the skill never comes, so the checks below fail instead of
    // the loop hanging.
    for (int frames = 0; frames < 1200 && !is_slowed(0); ++frames) battle.frame();

    EXPECT_TRUE(is_slowed(0) && is_slowed(1));
    EXPECT_NEAR(ns_battle::battle_info_mgr::instance().battle_clock_time(), 7, 0.3);
    // The head start counts once: after the first cast the gauge runs the full 10 seconds.
    EXPECT_NEAR(boss.skill_gauge_remain_cooltime(), 10, 0.1);
    battle.seconds(1);
    EXPECT_FALSE(boss.is_boss_active_casting());
}

// One second off the starting 7 leaves 6. At 501 of 1000 HP nothing happens; at exactly 500 the
// remaining time is divided by 1.5 and becomes 4. A second update at the same HP must not divide
// it again.
TEST_F(monster_rules, at_half_hp_the_gauge_speeds_up_once) {
    auto& boss = start_boss(1);
    boss.cooltime().update(1);
    boss.hurt(499);
    boss.update_brain(0, false);
    EXPECT_FLOAT_EQ(boss.skill_gauge_remain_cooltime(), 6);
    boss.hurt(1);
    boss.update_brain(0, false);
    boss.update_brain(0, false);
    EXPECT_FLOAT_EQ(boss.skill_gauge_remain_cooltime(), 4);
    EXPECT_FLOAT_EQ(boss.skill_gauge_cooltime_max(), 10 / 1.5f);
}
