#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/battle/equipment_battle_data.h"
#include "game/backpack/model/battle/equipment_battle_list.h"
#include "game/backpack/model/items/equipment_tables.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/bullets/bullet_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/flow/enrage/enrage_mgr.h"
#include "game/battle/flow/skills/skill_obj_mgr.h"
#include "game/battle/flow/teams/team_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/flow/util_battle_skip.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/unit.h"
#include "game/core/numbers/random.h"
#include "game/core/time/timer_helper.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/soldiers/tables/soldier_data.h"
#include "tests/support/headless_battle.h"

namespace {

using ns_battle::battle_info_mgr;
using ns_unit::unit;
using outcome = headless_battle::outcome;
using side = headless_battle::team_type;

constexpr int MIREL = 101, ALDO = 202, WREN = 208, POT_SLIME = 1101, BONE_ARCHER = 1104, SHORT_SWORD = 0,
              BOW = 12, POTION = 32;

// Plays attacks, projectiles and skill phases over some frames, as the scene objects do. A silent one starts
// them and never reports back.
class slow_view : public owner {
  public:
    explicit slow_view(bool in_is_silent) : is_silent_(in_is_silent) {
        auto& hub = ns_unit_obj::unit_obj_mgr::instance();
        on(hub.event_ani_attack, [this](unit& in_unit, bool) {
            if (in_unit.is_hero()) return;
            ++attack_count;
            if (!is_silent_) start(play_attack(&in_unit));
        });
        on(ns_bullet::bullet_mgr::instance().event_make, [this](const auto&, ns_battle::action_cue in_cue) {
            ++projectile_count;
            start(play(in_cue));
        });
        on(ns_skill_obj::skill_obj_mgr::instance().event_phase_play,
           [this](auto&, ns_battle::action_cue in_cue) {
               ++phase_count;
               start(play(in_cue));
           });
    }

    int attack_count = 0, projectile_count = 0, phase_count = 0;

  private:
    routine play_attack(ref<unit> in_unit) {
        co_await seconds(0.3f);
        const vec2 bow[] = {{0, 1}};
        if (in_unit) in_unit->attack_start(in_unit->data().bullet_info_list, bow);
        co_await seconds(0.2f);
        if (in_unit) in_unit->set_basic_state();
    }
    routine play(ns_battle::action_cue in_cue) {
        in_cue.take();
        co_await seconds(0.4f);
        in_cue.effect.done();
        co_await seconds(0.2f);
        in_cue.end.done();
    }

    bool is_silent_;
};

// Counts the hits that land. While it lives, none misses.
struct landed_counter : owner {
    landed_counter() {
        rng::script([] { return 0.5; });
        on(ns_unit_obj::unit_obj_mgr::instance().event_hurt_effect,
           [this](unit&, auto, auto, bool) { ++count; });
    }
    int count = 0;
};

// Everything that must stand still during an action.
std::vector<float> running_times(const headless_battle& in_battle) {
    std::vector<float> times{battle_info_mgr::instance().battle_clock_time(),
                             in_battle.my_team().battle_elapsed_time()};
    for (const auto* team : {&in_battle.my_team(), &in_battle.enemy_team()}) {
        for (const unit* each : team->util_team().get_unit_list()) {
            times.push_back(each->is_state_attack() ? 0 : each->attack_remain_cooltime());
        }
    }
    for (const auto& item : in_battle.my_team().equipment_battle_list().items())
        times.push_back(item->cooltime());
    return times;
}

TEST(whole_battle, a_strong_team_wins_and_a_weak_one_loses) {
    world w;
    headless_battle battle(w);
    battle.is_animation_skipped = false;
    battle.add_soldier(ALDO, 10);
    battle.add_item(SHORT_SWORD);

    battle.start({{POT_SLIME}, {POT_SLIME}});
    unit& soldier = *battle.my_team().util_team().get_alive_unit();
    ASSERT_TRUE(ns_unit::util_buff::do_buff(
        {.buff_index = unit::buff_index::ATK_SUB, .ratio = 0.1f, .duration = 1000}, soldier,
        &battle.enemy(0)));
    EXPECT_EQ(battle.run(), outcome::CLEAR);
    EXPECT_FALSE(soldier.has_debuff());
    const auto* report = ns_damage_meter::damage_meter_mgr::instance().report();
    EXPECT_EQ(report->result, outcome::CLEAR);
    using source = ns_damage_meter::damage_meter_enum::source_type;
    EXPECT_GT(report->damage_dealt_sum(source::BACKPACK_ITEM), 0);
    EXPECT_GE(report->damage_dealt_sum(source::SOLDIER) + report->damage_dealt_sum(source::BACKPACK_ITEM),
              battle.enemy(0).hp_max() + battle.enemy(1).hp_max());

    battle.start({{POT_SLIME, 60}});
    EXPECT_EQ(battle.run(), outcome::FAIL);
    EXPECT_FALSE(battle.is_time_over());
    EXPECT_TRUE(ns_damage_meter::damage_meter_mgr::instance().report()->entry_list.front().is_dead);
}

TEST(whole_battle, nothing_else_moves_during_an_action_and_no_attack_is_lost) {
    world w;
    headless_battle battle(w);
    slow_view view(false);
    landed_counter landed;
    battle.add_soldier(ALDO);
    battle.add_soldier(WREN);
    battle.start({{POT_SLIME}, {BONE_ARCHER, 1, 2}});
    battle.make_everybody_sturdy();

    auto& info = battle_info_mgr::instance();
    int paused_frames = 0;
    while (info.battle_clock_time() < 19 || info.is_action_ing()) {
        const bool was_paused = info.is_action_ing();
        const int attacks_before = view.attack_count;
        const auto before = running_times(battle);
        battle.frame();
        ASSERT_EQ(battle.result(), outcome::NONE);
        // A new attack may begin in the very frame in which the last one's pause ends.
        if (!was_paused || !info.is_action_ing() || view.attack_count != attacks_before) continue;

        ++paused_frames;
        const auto after = running_times(battle);
        for (size_t i = 0; i < after.size(); ++i) {
            const bool is_restarted = i >= 2 && after[i] > before[i];  // the attacker's, when its attack ends
            ASSERT_TRUE(after[i] == before[i] || is_restarted) << "time " << i;
        }
    }
    EXPECT_GT(paused_frames, 100);
    EXPECT_GE(view.projectile_count, 6);  // the archer's, every three seconds
    EXPECT_GE(view.phase_count, 6);       // two soldiers' skills, every five
    EXPECT_EQ(landed.count, view.attack_count);
}

TEST(whole_battle, no_attack_is_lost_without_a_view) {
    world w;
    headless_battle battle(w);
    landed_counter landed;
    int attack_count = 0;
    landed.on(ns_skill_obj::skill_obj_mgr::instance().event_make, [&](const auto&) { ++attack_count; });
    landed.on(ns_unit_obj::unit_obj_mgr::instance().event_attack_effect_show, [&](unit&) { ++attack_count; });
    battle.add_soldier(ALDO);
    battle.add_soldier(WREN);
    battle.start({{POT_SLIME}, {POT_SLIME}});
    battle.make_everybody_sturdy();

    auto& info = battle_info_mgr::instance();
    while ((info.battle_clock_time() < 90 || info.is_action_ing()) && battle.result() == outcome::NONE)
        battle.frame();
    EXPECT_GE(attack_count, 90);
    EXPECT_EQ(landed.count, attack_count);
}

TEST(whole_battle, the_pause_ends_although_a_units_view_never_reports_back) {
    world w;
    headless_battle battle(w);
    slow_view view(true);
    battle.add_soldier(ALDO, 10);
    battle.add_item(SHORT_SWORD);
    battle.start({{BONE_ARCHER}});

    double longest_pause = 0, pause_start = clocks::game_time();
    for (int last_count = 0; battle.result() == outcome::NONE; battle.frame()) {
        // Each attack and the monster's death may begin in the frame in which the previous pause ends.
        const int animation_count = view.attack_count + (battle.enemy(0).is_dead() ? 1 : 0);
        if (std::exchange(last_count, animation_count) != animation_count ||
            !battle_info_mgr::instance().is_action_ing()) {
            pause_start = clocks::game_time();
        }
        longest_pause = std::max(longest_pause, clocks::game_time() - pause_start);
    }
    EXPECT_EQ(battle.result(), outcome::CLEAR);  // by the sword alone
    EXPECT_GT(view.attack_count, 0);
    EXPECT_NEAR(longest_pause, 5, 0.1);
}

TEST(whole_battle, an_item_caught_acting_by_a_battles_end_does_not_stall_the_next) {
    world w;
    headless_battle battle(w);
    battle.add_soldier(ALDO, 10);
    battle.add_item(POTION);
    battle.start({{POT_SLIME}});
    // Nobody is hurt, so it waits.
    battle.my_team().equipment_battle_list().items().front()->do_action(false);
    game_info_mgr::instance().battle_end(true);

    battle.clear_stores();
    battle.add_soldier(ALDO, 10);
    battle.start({{POT_SLIME}});
    EXPECT_EQ(battle.run(), outcome::CLEAR);
}

TEST(whole_battle, an_item_begins_each_fight_with_its_whole_cooldown) {
    world w;
    headless_battle battle(w);
    battle.add_soldier(ALDO, 10);
    battle.add_item(POTION);
    battle.start({{POT_SLIME}});
    const auto& potion = *battle.my_team().equipment_battle_list().items().front();
    battle.seconds(0.5f);
    ASSERT_GT(potion.cooltime(), 0);
    game_info_mgr::instance().battle_end(true);
    battle.fight();
    EXPECT_EQ(potion.cooltime(), 0);
}

TEST(whole_battle, the_arena_never_pauses) {
    world w;
    headless_battle battle(w, headless_battle::scene_index::PVP);
    slow_view view(false);
    // The arena has no monsters, so a soldier with a bow in her backpack does the shooting.
    battle.add_soldier(ALDO);
    battle.add_soldier(WREN);
    battle.add_soldier(MIREL, 1, side::ENEMY_TEAM);
    battle.add_item(BOW, 0, side::ENEMY_TEAM);
    battle.start();
    battle.make_everybody_sturdy();

    const double start = clocks::game_time();
    for (int i = 0; i < 600; ++i) {
        battle.frame();
        ASSERT_TRUE(battle_info_mgr::instance().is_unit_update_enable());
    }
    EXPECT_GT(view.projectile_count, 0);
    EXPECT_GT(view.phase_count, 0);
    EXPECT_NEAR(battle_info_mgr::instance().battle_clock_time(), clocks::game_time() - start, 0.01);
}

// ---- random battles

void add_random_team(headless_battle& inout_battle, side in_team, int in_stage) {
    auto soldiers = ns_unit::soldier::local_data::instance().get_enable_data_list();
    shuffle(soldiers);
    soldiers.resize(random_value(1, 4, true));
    for (const auto* each : soldiers) {
        inout_battle.add_soldier(each->index, random_value(in_stage, 2 * in_stage, true), in_team,
                                 random_value(0, 15, true));
    }
    for (int left = random_value(0, 10, true); left > 0; --left) {
        inout_battle.add_item(random_value(0, ns_equipment::local_data::instance().item_count()),
                              random_value(0, 2, true), in_team);
    }
}

void enter_random_cell(headless_battle& inout_battle, int in_stage) {
    using cell = ns_maze::maze_enum::maze_obj_type;
    constexpr cell CELLS[] = {cell::MONSTER, cell::MONSTER, cell::EXIT, cell::EXIT, cell::MIMIC};
    int floor_count = 0;
    while (ns_stage::stage_mgr::instance().get_maze_data(in_stage, floor_count + 1)) ++floor_count;
    inout_battle.enter_cell(in_stage, random_value(1, floor_count, true), CELLS[random_value(0, 5)]);
}

// Plays the battle of a seed, and returns all that shows how it went.
std::string play_seeded_battle(headless_battle& inout_battle, int in_seed) {
    rng::seed(in_seed);
    inout_battle.clear_stores();
    ns_team::team_mgr::instance().elite_index_last_stage = -1;
    const int stage = random_value(1, 50, true);
    add_random_team(inout_battle, side::MY_TEAM, stage);
    if (battle_info_mgr::instance().is_realtime_mode()) {
        add_random_team(inout_battle, side::ENEMY_TEAM, stage);
    } else {
        enter_random_cell(inout_battle, stage);
    }

    inout_battle.start();
    EXPECT_NE(inout_battle.run(), outcome::NONE);
    EXPECT_FALSE(inout_battle.is_time_over());

    std::string trace =
        format_text("{} {}", inout_battle.result(), battle_info_mgr::instance().battle_clock_time());
    for (const auto* team : {&inout_battle.my_team(), &inout_battle.enemy_team()}) {
        for (const auto& each : team->units())
            trace += format_text(" {}:{}", each->unit_index(), each->hp().str_debug());
    }
    for (const auto& each : ns_damage_meter::damage_meter_mgr::instance().report()->entry_list) {
        trace += " " + each.damage_dealt.str_debug();
    }
    return trace;
}

void expect_nothing_left_running(headless_battle& inout_battle) {
    using timer = ns_timer::timer_enum::type;
    inout_battle.seconds(2);
    for (int type = 0; type < static_cast<int>(timer::END); ++type) {
        EXPECT_FALSE(ns_timer::timer_helper::instance().is_exist(static_cast<timer>(type)))
            << "timer " << type;
    }
    const auto& info = battle_info_mgr::instance();
    EXPECT_FALSE(info.is_bullet_ing());
    EXPECT_EQ(info.skill_obj_active_count(), 0);
}

// The sanitizers are many times slower, and a fifth of the seeds takes them through the same code.
constexpr int SEED_DIVISOR = __has_feature(address_sanitizer) ? 5 : 1;

struct seed_range {
    headless_battle::scene_index scene;
    int first, count;
    bool has_view = false;
};

class seeded_battles : public testing::TestWithParam<seed_range> {};

// The repeats run in reverse order, so that state left over from an earlier battle would show too.
TEST_P(seeded_battles, end_with_a_result_leave_nothing_behind_and_repeat_exactly) {
    const auto [scene, first, full_count, has_view] = GetParam();
    const int count = full_count / SEED_DIVISOR;
    world w;
    headless_battle battle(w, scene);
    battle.frame_sec = 0.1;
    std::optional<slow_view> view;
    if (has_view) view.emplace(false);

    std::vector<std::string> traces;
    int wins = 0;
    for (int seed = first; seed < first + count && !HasFailure(); ++seed) {
        SCOPED_TRACE(format_text("seed {}", seed));
        traces.push_back(play_seeded_battle(battle, seed));
        wins += battle.result() == outcome::CLEAR;
        expect_nothing_left_running(battle);
    }
    for (int seed = first + count - 1; seed >= first && !HasFailure(); --seed) {
        EXPECT_EQ(play_seeded_battle(battle, seed), traces[seed - first]) << "seed " << seed;
        battle.seconds(2);
    }
    EXPECT_GT(wins, count / 10);
    EXPECT_LT(wins, count - count / 10);
}

constexpr auto STAGE = headless_battle::scene_index::GAME;
INSTANTIATE_TEST_SUITE_P(shipped, seeded_battles,
                         testing::Values(seed_range{STAGE, 0, 400}, seed_range{STAGE, 400, 400},
                                         seed_range{STAGE, 800, 100, true},
                                         seed_range{headless_battle::scene_index::PVP, 900, 100}));

// ---- skipping

TEST(battle_skip, is_switched_off_for_players) {
    world w;
    headless_battle battle(w);
    battle.add_soldier(ALDO);
    battle.start({{POT_SLIME}});
    EXPECT_FALSE(ns_battle::battle_mgr::instance().do_battle_skip(true));
    EXPECT_FALSE(ns_battle::battle_mgr::instance().update_battle_skip());
    EXPECT_TRUE(battle_info_mgr::instance().is_battle_normal_ing());
}

TEST(battle_skip, each_turn_jumps_to_the_next_actor_and_ties_go_to_the_players_unit) {
    world w;
    headless_battle battle(w);
    landed_counter landed;
    battle.add_soldier(WREN);      // every 5 s
    battle.add_item(SHORT_SWORD);  // every 2.5 s
    battle.start({{POT_SLIME}});   // every 3 s
    battle.make_everybody_sturdy();
    unit& wren = battle.soldier(0);
    unit& slime = battle.enemy(0);
    wren.add_cooltime(unit::cooltime_type::ATTACK, 5);
    slime.add_cooltime(unit::cooltime_type::ATTACK, 5);

    ns_battle::util_battle_skip skip;
    skip.start();
    const auto& sword = *battle.my_team().equipment_battle_list().items().front();
    const auto take_turn = [&](float in_expected_sec) {
        EXPECT_TRUE(skip.do_turn());
        EXPECT_FLOAT_EQ(skip.consume_time_elapsed_sim(), in_expected_sec);
    };
    take_turn(2.5f);  // the sword
    EXPECT_FLOAT_EQ(sword.cooltime_remain(), 2.5f);
    take_turn(2.5f);  // all three are due: Wren
    EXPECT_GT(wren.attack_remain_cooltime(), 0);
    EXPECT_EQ(landed.count, 2);
    EXPECT_FLOAT_EQ(sword.cooltime_remain(), 0);
    take_turn(0);  // the sword, because the flinch restarted the slime's interval
    EXPECT_FLOAT_EQ(sword.cooltime_remain(), 2.5f);
    EXPECT_FLOAT_EQ(battle_info_mgr::instance().battle_clock_time(), 5);
}

TEST(battle_skip, plays_a_battle_to_its_end_within_the_call) {
    world w;
    headless_battle battle(w);
    battle.add_soldier(ALDO, 10);
    battle.add_item(SHORT_SWORD);
    battle.start({{POT_SLIME}, {BONE_ARCHER, 1, 2}});

    ns_battle::util_battle_skip skip;
    skip.start();
    EXPECT_FALSE(skip.update_skip());  // the test's clock stands still, so the frame budget never runs out
    EXPECT_EQ(battle.result(), outcome::CLEAR);
    EXPECT_GT(skip.consume_time_elapsed_sim(), 5);
}

TEST(battle_skip, gives_up_on_a_stalemate) {
    world w;
    headless_battle battle(w);
    battle.add_soldier(ALDO);
    battle.start({{POT_SLIME}});
    battle.make_everybody_sturdy();
    ns_battle::enrage_mgr::instance().reset(nullptr);

    ns_battle::util_battle_skip skip;
    skip.start();
    EXPECT_FALSE(skip.update_skip());
    EXPECT_EQ(battle.result(), outcome::NONE);
    EXPECT_TRUE(battle_info_mgr::instance().is_battle_normal_ing());
}

}  // namespace
