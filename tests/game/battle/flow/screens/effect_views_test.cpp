/*
 * Checks what a battle shows on screen for skills, shots, damage numbers, particles and effect
 * objects, and that a hit lands once even if its template is broken. Tests call begin() to get a
 * fresh battle with idle units, launch something through the shared managers, advance time and
 * then look at the nodes under the battle's contents or at the hit counter. Custom templates have
 * to be put in place before the launch that uses them. Two tests at the end need no battle and
 * check flight times and the animation speed correction alone.
 */
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "engine/motion/animator.h"
#include "engine/render/camera.h"
#include "engine/scene/prefab.h"
#include "engine/text/label.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/bullets/bullet_mgr.h"
#include "game/battle/flow/effects/effect_mgr.h"
#include "game/battle/flow/effects/particle_mgr.h"
#include "game/battle/flow/screens/bullets/bullet_move.h"
#include "game/battle/flow/skills/skill_index.h"
#include "game/battle/flow/skills/skill_obj_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/unit.h"
#include "game/roster/soldiers/tables/soldier_data.h"
#include "tests/support/screen_battle.h"

namespace {

using bullet_index = ns_bullet::bullet_enum::index;
using number_type = ns_effect::effect_enum::damage_effect_type;
using particle_type = ns_particle::particle_enum::type;
using skill_index = ns_skill::skill_enum::index;

// A battle on screen in which everybody stands idle, so only what a test launches can hit.
class effect_views : public testing::Test, public owner {
  protected:
    effect_views() {
        rng::script([] { return 0.5; });  // nothing misses
        battle.add_soldier(208);
        on(ns_unit_obj::unit_obj_mgr::instance().event_hurt_effect,
           [this](ns_unit::unit&, auto, auto, bool) { ++hits; });
    }

    // Can be called again within a test to replace the running battle with a new one. The units
    // get extra HP so that the hits of a test do not end the fight. The counter is cleared last,
    // which drops whatever landed during the setup.
    void begin() {
        battle.show();
        battle.meet({{1101}, {1102}});
        battle.fight();
        battle.add_hp_to_all();
        ns_battle::battle_mgr::instance().reset_state_units(headless_battle::team_type::NONE);
        hits = 0;
    }

    void shoot(bullet_index in_kind) {
        ns_bullet::bullet_mgr::instance().make_bullet(
            {.unit_from = &battle.soldier(0),
             .target_data = ns_unit::unit_target_data(battle.enemy(0)),
             .bullet_index = in_kind,
             .start_pos = {0, -3},
             .attack_type = ns_unit::unit_enum::attack_type::NORMAL,
             .is_real = true},
            0);
    }

    // The caster is soldier 208, whose template is skill/soldier/wren; a test that wants another
    // look overwrites that prefab.
    void cast(pooled_vector<ns_unit::unit*> in_targets) {
        ns_skill_obj::skill_obj_mgr::instance().make_skill(
            battle.soldier(0), in_targets, {.skill_stat_data = {skill_index::SOLDIER_JOY, 1}});
    }

    node& contents() const { return *ns_battle::battle_mgr::instance().transform_contents(); }
    node* view(std::string_view in_name) const { return contents().child(in_name); }
    // Uses a fixed place in the world rather than a unit, so no unit can move the number.
    void number(number_type in_type) { effects.make_damage_string({}, vec2{2, 2}, in_type, 12); }

    world w;
    screen_battle battle{w};
    ns_battle::battle_info_mgr& info = ns_battle::battle_info_mgr::instance();
    ns_effect::effect_mgr& effects = ns_effect::effect_mgr::instance();
    ns_particle::particle_mgr& particle_requests = ns_particle::particle_mgr::instance();
    int hits = 0;
};

TEST_F(effect_views, a_skill_hits_once_and_ends_promptly_with_any_template) {
    const auto animated = [](std::string in_clips) {
        return R"(<node component="animator ns_skill_obj::skill_obj_model_ani" clips=")" + in_clips +
               R"("/>)";
    };
    // Reports the effect twice, at 0.1 and 0.2, to show that the second key adds no second hit.
    // The keyless clip is the opposite case: the hit has to come although nothing announces it.
    battle.put("motion/keyed_twice.clips",
               "clip run 0.5\n at 0.1 TriggerHandler skill_eff\n"
               " at 0.2 TriggerHandler skill_eff\n at 0.3 TriggerHandler skill_end\n");
    battle.put("motion/keyless.clips", "clip run 0.3\n");
    const std::pair<std::string, bool> cases[] = {
        {R"(<use template="skill/soldier/aldo"/>)", true},
        {animated("keyed_twice"), true},
        {animated("keyless"), true},
        {R"(<node component="ns_skill_obj::skill_obj_model_ani"/>)", false},
        {"<node/>", false},
        {"<broken", false}};
    for (const auto& [text, is_shown] : cases) {
        SCOPED_TRACE(text);
        battle.put("prefab/skill/soldier/wren.xml", text);
        begin();
        cast({&battle.enemy(0)});
        battle.frame();
        // A template that cannot be played must not leave an object behind for the battle to wait
        // on, yet its hit still has to land, as the next checks show.
        EXPECT_EQ(info.skill_obj_active_count(), is_shown ? 1 : 0);
        battle.seconds(0.6f);
        EXPECT_EQ(hits, 1);
        EXPECT_EQ(info.skill_obj_active_count(), 0);
    }
    // The malformed template is part of the test, so whatever it reported is dropped here.
    w.errors.clear();
}

TEST_F(effect_views, a_shot_hits_once_and_ends_promptly_with_any_template) {
    battle.put("motion/striker.skeleton", "bone root at 0 0\nclip attack 0.4\n at 0.2 attack\n");
    const std::pair<std::string, bool> cases[] = {
        {R"(<use template="bullet/3"/>)", true},
        {R"(<use template="bullet/4"/>)", true},
        {R"(<node component="skeleton ns_bullet::bullet_skel" figure="striker"/>)", true},
        {R"(<node component="ns_bullet::bullet_particle"/>)", false},
        {"<broken", false}};
    for (const auto& [text, flies] : cases) {
        SCOPED_TRACE(text);
        battle.put("prefab/bullet/0.xml", text);
        begin();
        for (int shot = 1; shot <= 2; ++shot) {  // the second reuses the first one's object
            shoot(bullet_index::MONSTER_ARCHER);
            // A shot that flies has not landed yet at launch, while one without a usable view
            // lands at once. For the second shot that means 1 against 2.
            EXPECT_EQ(hits, flies ? shot - 1 : shot);
            // Longer than the 0.6 s cap that the bullet_move test below shows for a straight
            // flight.
            battle.seconds(0.7f);
            EXPECT_EQ(hits, shot);
            EXPECT_FALSE(info.is_bullet_ing());
        }
    }
    w.errors.clear();
}

TEST_F(effect_views, an_impact_on_several_targets_marks_each_of_them) {
    begin();
    cast({&battle.enemy(0), &battle.enemy(1)});
    battle.frame();
    ASSERT_EQ(w.count("skill_impact/*"), 2);
    for (int i = 0; i < 2; ++i) {
        // Compares by position in the list, so the marks have to be children in the order in which
        // the targets were given.
        EXPECT_NEAR(view("skill_impact")->children()[i]->world_position().x,
                    battle.enemy(i).unit_obj()->hurt_pos().x, 1e-3);
    }
    battle.seconds(0.6f);
    cast({&battle.enemy(1)});
    battle.frame();
    // One mark, not three: those of the first cast must be gone or reused by now.
    EXPECT_EQ(w.count("skill_impact/*"), 1);
}

TEST_F(effect_views, every_soldier_and_particle_type_has_its_template) {
    const auto& soldiers = ns_unit::soldier::local_data::instance();
    for (int index : soldiers.index_list()) {
        const auto& row = *soldiers.get_data_using_list_index(index);
        // Rows above 900 are let through without a skill template.
        const bool is_warden = row.index > 900;
        EXPECT_TRUE(is_warden || prefab::find("skill/soldier/" + row.filename));
    }
    // Walks the numeric values up to END, so a type added before END is covered without touching
    // this test.
    for (int i = 0; i < static_cast<int>(particle_type::END); ++i)
        EXPECT_TRUE(prefab::find(ns_particle::particle_mgr::get_filename(static_cast<particle_type>(i))));
}

TEST_F(effect_views, leaving_with_everything_in_flight_leaves_the_next_battle_clean) {
    begin();
    shoot(bullet_index::ARROW_MY);
    shoot(bullet_index::PARTICLE_FIREBALL_PINK);
    cast({&battle.enemy(0)});
    number(number_type::CRITICAL);
    particle_requests.show_particle(particle_type::BUFF_CIRCLE, *battle.enemy(0).unit_obj(), true);
    particle_requests.show_particle(particle_type::THUNDER_CLOUD_STRIKE, {}, {1, 1}, 0);
    // One frame lets the requests turn into views, so the next begin() really has something to
    // clear away.
    battle.frame();
    begin();
    battle.seconds(1);
    // begin() set the counter to 0 and the new units stand idle, so a hit here could only come
    // from the battle that was left.
    EXPECT_EQ(hits, 0);
    EXPECT_EQ(contents().children().size(), 1u);  // the lists
    EXPECT_FALSE(info.is_bullet_ing());
}

TEST_F(effect_views, a_number_keeps_its_place_and_size_on_screen_through_zoom_and_shake) {
    begin();
    number(number_type::CRITICAL);
    const node& shown = *view("damage_number");
    const auto on_screen = [&](vec2 in_local) { return camera::main()->to_screen(shown.to_world(in_local)); };
    // Two points are followed because one is not enough: the origin shows that the number stays in
    // place, and the corner shows that it keeps its size.
    const vec2 origin = on_screen({}), corner = on_screen({100, 100});

    ns_camera::camera_mgr::instance().zoom_in_attack(&battle.enemy(0).unit_obj()->body(), 0.7f, 0.3f);
    ns_camera::camera_shake_mgr::instance().shake_main({.amount = 2, .time = 0.5f, .vibrato = 60});
    for (int i = 0; i < 25; ++i) {
        battle.frame();
        EXPECT_LT((on_screen({}) - origin).length(), 0.1f);
        EXPECT_LT((on_screen({100, 100}) - corner).length(), 0.1f);
    }
    // Proves that the camera did zoom; without it the checks in the loop could pass on a camera
    // that never moved.
    EXPECT_LT(camera::main()->size(), 5);
}

TEST_F(effect_views, numbers_last_a_second_of_game_time_and_are_reused_by_kind) {
    begin();
    number(number_type::CRITICAL);
    game_info_mgr::instance().set_is_pause(true);
    w.seconds(2);
    game_info_mgr::instance().set_is_pause(false);
    // One second of game time in real seconds: at a game speed of 2 it would be 0.5. The label is
    // checked 0.1 s before that moment and 0.1 s after it, and the two paused seconds must not
    // count.
    const float life_sec = 1 / game_info_mgr::instance().game_speed();
    w.seconds(life_sec - 0.1f);
    EXPECT_EQ(w.readable_text("txt_critical"), "12");
    w.seconds(0.2f);
    EXPECT_EQ(w.count("damage_number"), 0);

    const size_t made = contents().children().size();
    number(number_type::CRITICAL);
    // The expired number stays among the children, hidden, and is taken again for the same kind.
    // Had it been removed, the count would now be one higher.
    EXPECT_EQ(contents().children().size(), made);
    number(number_type::MISS);
    EXPECT_EQ(w.count("txt_miss"), 1);
    effects.event_reset_damage_string.raise();
    EXPECT_EQ(w.count("damage_number"), 0);
}

TEST_F(effect_views, every_hit_of_a_burst_shows_its_own_number_near_the_unit) {
    begin();
    for (auto* target : {battle.enemy(0).unit_obj(), battle.soldier(0).unit_obj()}) {
        for (int hit = 0; hit < 5; ++hit) {
            effects.make_damage_string({}, target, number_type::ATK_MONSTER, 12);
            // The newest number is the last child. That holds here because no time passes in the
            // loops, so no earlier number expires and gets reused.
            const vec2 offset = contents().children().back()->world_position() - target->damage_string_pos();
            // At most 0.3 to either side, with a little room for rounding.
            EXPECT_NEAR(offset.x, 0, 0.301);
            EXPECT_NEAR(offset.y, 0, 0.301);
        }
    }
    EXPECT_EQ(w.count("damage_number"), 10);
}

TEST_F(effect_views, the_numbers_of_a_burst_make_room_for_each_other) {
    begin();
    for (int hit = 0; hit < 5; ++hit)
        effects.make_damage_string({}, battle.soldier(0).unit_obj(), number_type::ATK_MONSTER, 12);
    w.seconds(0.3f);
    std::vector<float> heights;
    for (const label* each : contents().all_below<label>())
        heights.push_back(each->body().world_position().y);
    // The labels come in tree order, so they are sorted first to compare neighbours in height.
    std::ranges::sort(heights);
    for (size_t i = 1; i < heights.size(); ++i) EXPECT_GT(heights[i] - heights[i - 1], 0.39f);
    EXPECT_EQ(heights.size(), 5u);
}

TEST_F(effect_views, a_unit_carries_one_particle_of_a_type_until_it_is_reset_or_dies_out) {
    begin();
    for (int enemy : {0, 0, 1})
        particle_requests.show_particle(particle_type::BUFF_CIRCLE, *battle.enemy(enemy).unit_obj(), true);
    // Three requests give two particles, since the second one for enemy 0 finds that type already
    // on the unit.
    EXPECT_EQ(w.count("monsters/buff_circle_particle"), 2);
    particle_requests.event_reset.raise(battle.enemy(0).id());
    EXPECT_EQ(w.count("buff_circle_particle"), 1);
    w.seconds(1.2f);
    EXPECT_EQ(w.count("buff_circle_particle"), 0);
}

TEST_F(effect_views, an_effect_object_ends_by_itself_unless_it_loops) {
    begin();
    using type = ns_effect::effect_enum::type;
    effects.make_effect({.type = type::MISS, .rect = {0, 0, 2, 2}});
    effects.make_effect({.type = type::SKILL_SYMBOL, .rect = {0, 0, 2, 2}, .is_loop = true});
    EXPECT_EQ(w.count("effect_model"), 2);
    // The rect starts at 0, 0 and is 2 by 2, so the object sits at its horizontal middle, 0 + 2 /
    // 2 = 1, and at y + height, 0 + 2 = 2.
    EXPECT_EQ(contents().children().back()->world_position(), (vec2{1, 2}));
    w.seconds(2);
    EXPECT_EQ(w.count("effect_model"), 1);
    effects.event_remove.raise(type::SKILL_SYMBOL);
    EXPECT_EQ(w.count("effect_model"), 0);
}

TEST(bullet_move, flight_times_are_clamped_and_a_curve_clears_its_higher_end) {
    using enum ns_bullet::bullet_enum::move_type;
    const std::tuple<ns_bullet::bullet_enum::move_type, float, float> cases[] = {
        {LINEAR, 3, 0.5f}, {LINEAR, 1, 0.2f}, {CURVE, 1, 0.4f}, {LINEAR, 6, 0.6f}};
    // With a speed of 6, distance 3 takes 3 / 6 = 0.5 s. Distance 1 would take 0.17 s and is
    // raised to 0.2, or to 0.4 for a curve; distance 6 would take 1 s and is cut to 0.6.
    for (const auto& [type, distance, seconds] : cases)
        EXPECT_FLOAT_EQ(ns_bullet::bullet_move(type, {}, {distance, 0}, 6).time(), seconds);
    // Halfway, x is 1, while y is 5: one above the higher end at 4, not the 2 of a straight line.
    EXPECT_EQ(ns_bullet::bullet_move(CURVE, {0, 0}, {2, 4}, 6).position(0.5f), (vec2{1, 5}));
}

TEST(ani_speed_correction, follows_the_game_speed) {
    world w;
    auto* player = w.show_text(R"(<node component="ani_speed_correction_animator" real_speed="2">
        <node component="animator" clips="effect/strikes"/></node>)")
                       ->find_below<animator>();
    for (float speed : {1.3f, 2.6f}) {
        game_info_mgr::instance().set_game_speed(speed);
        w.frames(2);
        // The animator's speed times the game speed stays at real_speed: 2 / 1.3 is about 1.54,
        // and 2 / 2.6 about 0.77.
        EXPECT_FLOAT_EQ(player->speed(), 2 / speed);
    }
}

}  // namespace
