/*
 * Checks that shots and skills deliver their hits once, and that the battle stops waiting for
 * them, whatever the view that plays them does. The managers raise an event with a cue, and the
 * fixture answers it with a coroutine that acts as the view and reports the effect and the end
 * through that cue. The tests launch something, advance the world and compare the landed hits, the
 * phases and the action flag. The skill table tests at the end load small tables of their own and
 * check lookups and description text.
 */
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/bullets/bullet_mgr.h"
#include "game/battle/flow/effects/effect_mgr.h"
#include "game/battle/flow/effects/particle_mgr.h"
#include "game/battle/flow/skills/skill_index.h"
#include "game/battle/flow/skills/skill_mgr.h"
#include "game/battle/flow/skills/skill_obj_mgr.h"
#include "game/battle/flow/skills/util_skill_str.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/unit.h"
#include "game/device/lang/lang_mgr.h"
#include "tests/support/headless_battle.h"

namespace {

using ns_battle::action_cue;
using ns_skill::skill_enum;
using ns_unit::unit;

enum class view_kind { ABSENT, NORMAL, NO_EFFECT_KEY, REPORTS_TWICE, SILENT };

// Everybody stands idle, so only what a test launches can hit.
class deliveries : public testing::Test, public owner {
  protected:
    deliveries() {
        rng::script([] { return 0.5; });  // nothing misses
        battle.add_soldier(208);
        battle.start({{1101}, {1101}});
        battle.make_everybody_sturdy();
        ns_battle::battle_mgr::instance().reset_state_units(headless_battle::team_type::NONE);

        on(ns_unit_obj::unit_obj_mgr::instance().event_hurt_effect,
           [this](unit&, auto, auto, bool) { ++landed; });
        on(shots.event_make, [this](const auto&, action_cue in_cue) { start(play(in_cue)); });
        // Each phase of a skill asks for a view separately, so one cast starts play() once per
        // phase and leaves the order in phases.
        on(skills.event_phase_play, [this](auto& in_controller, action_cue in_cue) {
            phases.push_back(in_controller.current_phase().phase_type);
            start(play(in_cue));
        });
    }

    // The cue is taken by value because the coroutine outlives the event call that started it.
    routine play(action_cue in_cue) {
        // Read once at the start, so that a test may change view while earlier coroutines are
        // still waiting.
        const view_kind kind = view;
        if (kind == view_kind::ABSENT) co_return;
        // Taking the cue is what tells the sender that a view exists; without it the hit is
        // delivered at once.
        in_cue.take();
        if (kind == view_kind::SILENT) co_return;
        co_await seconds(0.3f);
        if (kind != view_kind::NO_EFFECT_KEY) in_cue.effect.done();
        co_await seconds(0.3f);
        in_cue.end.done();
        if (kind == view_kind::REPORTS_TWICE) in_cue.effect.done(), in_cue.end.done();
    }

    void shoot(float in_delay_sec = 0) {
        shots.make_bullet({.unit_from = &battle.enemy(0),
                           .target_data = ns_unit::unit_target_data(battle.soldier(0)),
                           .bullet_index = ns_bullet::bullet_enum::index::MONSTER_ARCHER,
                           .attack_type = ns_unit::unit_enum::attack_type::NORMAL,
                           .is_real = true},
                          in_delay_sec);
    }
    void cast(pooled_vector<unit*> in_targets) {
        skills.make_skill(battle.soldier(0), in_targets,
                          {.skill_stat_data = {skill_enum::index::SOLDIER_LEGEND_1, 1}});
    }

    world w;
    headless_battle battle{w};
    ns_battle::battle_info_mgr& info = ns_battle::battle_info_mgr::instance();
    ns_bullet::bullet_mgr& shots = ns_bullet::bullet_mgr::instance();
    ns_skill_obj::skill_obj_mgr& skills = ns_skill_obj::skill_obj_mgr::instance();
    view_kind view = view_kind::NORMAL;
    std::vector<ns_skill_obj::skill_obj_phase_enum::type> phases;
    int landed = 0;
};

TEST_F(deliveries, each_target_is_hit_once_and_the_pause_ends_whatever_the_view_does) {
    using phase = ns_skill_obj::skill_obj_phase_enum::type;
    for (auto kind : {view_kind::ABSENT, view_kind::NORMAL, view_kind::NO_EFFECT_KEY,
                      view_kind::REPORTS_TWICE, view_kind::SILENT}) {
        SCOPED_TRACE(static_cast<int>(kind));
        view = kind;
        landed = 0;
        phases.clear();

        // The world's frames alone: the scene's periodic check must not be needed.
        shoot();
        // Without a view the hit lands inside shoot() itself; with one it has to wait, even if the
        // view later says nothing.
        EXPECT_EQ(landed, kind == view_kind::ABSENT ? 1 : 0);
        w.seconds(3);
        EXPECT_EQ(landed, 1);
        EXPECT_FALSE(info.is_action_ing());

        cast({&battle.enemy(0), &battle.soldier(0), nullptr, &battle.enemy(1)});  // never hits its user
        // Generous on purpose: the silent view never reports, so its phases have to end by
        // themselves within this time.
        w.seconds(11);
        // One hit from the shot and one for each of the two enemies; the caster and the null entry
        // in the list add nothing.
        EXPECT_EQ(landed, 3);
        EXPECT_EQ(phases, (std::vector{phase::CAST, phase::IMPACT}));
        EXPECT_FALSE(info.is_action_ing());
    }
}

TEST_F(deliveries, the_pause_holds_until_the_last_projectile_has_landed) {
    // Speed 1 makes game time equal to the world's seconds, which the times below rely on.
    game_info_mgr::instance().set_game_speed(1);
    shoot();
    shoot(0.5f);
    // The first shot lands at 0.3 s. The second starts at 0.5 s, so it lands at 0.8 s and its view
    // ends at 1.1 s. At 0.7 s one has landed and the battle must still wait.
    w.seconds(0.7f);
    EXPECT_EQ(landed, 1);
    EXPECT_TRUE(info.is_action_ing());

    game_info_mgr::instance().set_is_pause(true);
    // The second hit is 0.1 s away here, so it would land during these 5 s if the pause did not
    // hold its view.
    w.seconds(5);
    game_info_mgr::instance().set_is_pause(false);
    EXPECT_EQ(landed, 1);
    // Brings the game time to 1.3 s, past the 1.1 s at which the last view ends.
    w.seconds(0.6f);
    EXPECT_EQ(landed, 2);
    EXPECT_FALSE(info.is_action_ing());
}

TEST_F(deliveries, an_external_skill_only_reports_its_effect_moment) {
    std::vector<unit*> reported;
    on(skills.event_effect_external, [&](unit& in_user) { reported.push_back(&in_user); });
    EXPECT_TRUE(skills.make_skill_effect_only(battle.enemy(0), {&battle.soldier(0)},
                                              skill_enum::index::BOSS_KALLIOS_1));
    w.seconds(2);
    // Reported once, and with the user of the skill rather than its target.
    EXPECT_EQ(reported, std::vector{&battle.enemy(0)});
    EXPECT_EQ(landed, 0);
}

TEST_F(deliveries, nothing_in_flight_reaches_the_next_battle) {
    for (bool is_new_scene : {false, true}) {
        shoot();
        shoot(0.2f);
        cast({&battle.enemy(0)});
        // No time has passed since the launches, so both shots and the skill are still pending
        // when the battle ends.
        game_info_mgr::instance().battle_end(true);
        if (is_new_scene) {
            ns_battle::battle_mgr::instance().dispose_team();
            ns_battle::battle_mgr::instance().reset();
            ns_battle::battle_mgr::instance().init_team();
        }
        battle.start({{1101}});
        // Longer than the 0.2 s delay plus the 0.6 s of a view, so a leftover shot would have
        // shown itself by now.
        battle.seconds(1.5f);
        EXPECT_EQ(landed, 0);
        EXPECT_FALSE(info.is_action_ing());
    }
}

TEST_F(deliveries, numbers_and_particles_follow_the_players_options) {
    using number = ns_effect::effect_enum::damage_effect_type;
    auto& effects = ns_effect::effect_mgr::instance();
    auto& particles = ns_particle::particle_mgr::instance();
    number shown = number::NONE;
    int particle_count = 0;
    on(effects.event_make_damage_string2, [&](vec2, number in_type, auto) { shown = in_type; });
    on(particles.event_make, [&](const auto&) { ++particle_count; });
    const auto request_both = [&] {
        // Asked for as ATK together with a soldier, the number arrives as ATK_SOLDIER, which is
        // what the second half of the test expects.
        effects.make_damage_string(ns_unit::unit_enum::unit_type::SOLDIER, vec2{}, number::ATK, 12);
        particles.show_particle(ns_particle::particle_enum::type::TOUCH_UI, {}, {1, 1}, 0.1f);
        w.seconds(0.2f);
    };

    game_info_mgr::instance().set_use_damage(false);
    request_both();
    EXPECT_EQ(shown, number::NONE);
    EXPECT_EQ(particle_count, 1);

    game_info_mgr::instance().set_use_damage(true);
    game_info_mgr::instance().set_use_effect(false);
    request_both();
    EXPECT_EQ(shown, number::ATK_SOLDIER);
    // Still 1 from the first request: the second one was dropped, while the number now came
    // through.
    EXPECT_EQ(particle_count, 1);
}

class skill_tables : public testing::Test {
  protected:
    skill_tables() {
        lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
        lang_mgr::instance().add_item("MEND", "Heals {5}by {6} ({0}) for {3} s, {1} of the time. {2}", false);
        ns_skill::local_active_data::instance().load_data(
            R"({"infos":[{"a_t":1,"t_tm":0,"i_pr":1,"p_i":2},{"a_t":0,"t_tm":1}]})");
        ns_skill::local_data::instance().load_data(
            R"({"infos":[{"i":5,"u_t":1,"u_t_i":-1},{"d":"MEND","u_t":0,"u_t_i":0},{"u_t":0,"u_t_i":1}]})");
    }

    // Positions in the table loaded above, not values of "i": the first row says 5 and is still
    // found at 0. It has to keep its slot, or the two rows after it would move up by one.
    static constexpr auto BROKEN = skill_enum::index{0}, MEND = skill_enum::index{1},
                          STRIKE = skill_enum::index{2};
    world w;
};

TEST_F(skill_tables, rows_are_found_by_position_even_after_a_broken_one) {
    using ns_skill::skill_mgr;
    EXPECT_EQ(skill_mgr::get_data(BROKEN)->use_type, skill_enum::use_type::NONE);
    EXPECT_TRUE(skill_mgr::is_action_type_heal(MEND));
    EXPECT_FALSE(skill_mgr::is_prob_independant(MEND));
    // The base case, where no exception applies. Each of the two lines below changes a single
    // argument, and either change alone is enough to turn the result to true.
    EXPECT_FALSE(skill_mgr::check_exception(STRIKE, 1, 1, 1, skill_enum::target_type::ALL));
    EXPECT_TRUE(skill_mgr::check_exception(STRIKE, 1, 1, 0.5f, skill_enum::target_type::ALL));
    EXPECT_TRUE(skill_mgr::check_exception(STRIKE, 1, 1, 1, skill_enum::target_type::MYSELF));
}

TEST_F(skill_tables, a_description_fills_its_placeholders) {
    // The ratio is a percentage: 150 shows as x1.5, and with an attack of 2 it gives 2 x 150 =
    // 300. The probability 0.25 becomes 25% and 2.504 s is shortened to 2.5. The target text
    // brings its own trailing space, which is why the template has none after {5}. Nothing fills
    // {2}, so it stays in the text as it is.
    EXPECT_EQ(ns_skill::util_str::str_desc(MEND, {.ratio = 150,
                                                  .prob = 0.25f,
                                                  .duration = 2.504f,
                                                  .target_type = skill_enum::target_type::ALL,
                                                  .skill_attack = 2}),
              "Heals all allies by 300 (x1.5) for 2.5 s, 25% of the time. {2}");
}

}  // namespace
