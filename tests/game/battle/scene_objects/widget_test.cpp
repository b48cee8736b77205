/*
 * Checks single widgets without a full fight: the boss bar, the ability icons, the skeleton model
 * wrapper and the figures used in menus, the lobby and stories. Each test builds a small node tree
 * from text or a prefab, takes the component from it and drives it directly. Where a widget needs
 * game tables or soldiers, a screen_battle is created as well, after the world it depends on.
 */
#include <gtest/gtest.h>

#include "engine/render/shape.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "game/battle/scene_objects/figures/unit_lobby.h"
#include "game/battle/scene_objects/figures/unit_tuto.h"
#include "game/battle/scene_objects/figures/unit_ui.h"
#include "game/battle/scene_objects/figures/util_unit_ui.h"
#include "game/battle/scene_objects/gauges/hp_gauge_boss.h"
#include "game/battle/scene_objects/gauges/unit_ability_list.h"
#include "game/battle/scene_objects/models/model_skel.h"
#include "game/ui/effects/util_skel.h"
#include "tests/support/screen_battle.h"
#include "tests/world.h"

using ns_unit::unit_enum;

TEST(boss_bar, segments_and_phases_choose_the_fill_and_colour) {
    world w;
    node* made = w.show_text(R"(<use template="battle/boss_bar" segment_percents="30 60 100"
        segment_colors="#ff0000 #00ff00 #0000ff" phase_colors="#111111 #222222"/>)");
    auto& bar = *made->get<ns_unit::hp_gauge_boss>();
    auto front_color = [] { return scenes::find_by_name("fill_real")->get<shape>()->form().fill; };

    // 45 percent falls into the segment from 30 to 60, so that segment is filled to (45 - 30) /
    // (60 - 30) = 0.5 and gives the bar its colour.
    bar.reset(45, 100);
    EXPECT_NEAR(bar.ratio_shown(), 0.5f, 0.001f);
    EXPECT_EQ(front_color(), color::from_bytes(0x00ff00));

    // There are two phase colours, and a phase beyond them takes the last one.
    bar.set_phase(5);
    // Once a phase is set, the fill is measured over the whole bar: it ends at 20 / 100 = 0.2, not
    // at 20 / 30 of the first segment.
    bar.refresh(20, 45, 100, game_enum::gauge_refresh_type::SUB);
    EXPECT_EQ(front_color(), color::from_bytes(0x222222));
    EXPECT_NEAR(bar.ratio_shown(), 0.5f, 0.001f);  // the trail has not moved yet
    w.seconds(1.1f);
    EXPECT_NEAR(bar.ratio_shown(), 0.2f, 0.001f);
}

TEST(ability_icons, buffs_show_their_value_except_taunt) {
    using buff = ns_buff::buff_enum::index;
    world w;
    screen_battle tables(w);
    node* made = w.show_text(R"(<box component="ns_unit_obj::unit_ability_list">
        <rows part="item"><box name="ability" component="ns_unit_obj::unit_ability_item"><picture part="icon"/></box></rows></box>)");
    auto& icons = *made->get<ns_unit_obj::unit_ability_list>();
    // Both carry a number, but the tooltip of AGRO must not show its 3.
    const ns_buff::active_buff_data buffs[] = {{buff::ATK_ADD, 25}, {buff::AGRO, 3}};
    icons.make_items({}, buffs);
    const auto items = made->all_below<ns_unit_obj::unit_ability_item>();
    ASSERT_EQ(items.size(), 2);
    EXPECT_TRUE(items[0]->get_tooltip_str().ends_with(" (<color=#FFF999>25%</color>)"))
        << items[0]->get_tooltip_str();
    EXPECT_EQ(items[1]->get_tooltip_str().find('('), std::string::npos);

    // With fewer buffs the surplus item is put to sleep and not destroyed, so the list gathered
    // above can still be used.
    icons.make_items({}, std::span(buffs).first(1));
    EXPECT_TRUE(items[0]->is_awake());
    EXPECT_FALSE(items[1]->is_awake());
}

TEST(model_skel, a_new_figure_restarts_the_last_clip_at_the_same_speed) {
    world w;
    auto& figure = *w.show_text(R"(<figure figure="unit/imp"/>)")->get<skeleton>();
    ns_model::model_skel model;
    ASSERT_TRUE(model.init(&figure));
    // The speed of 7 is accepted but held at 5, as the later check shows. The negative one is
    // refused and changes nothing.
    EXPECT_TRUE(model.set_speed(7));
    EXPECT_FALSE(model.set_speed(-1));
    EXPECT_TRUE(model.play("walk", {.is_loop = true}));
    // Asking for an unknown clip fails and leaves "walk" as the clip that the next figure takes
    // over.
    EXPECT_FALSE(model.play("no_such_clip"));

    int cycles = 0;
    model.on(model.event_complete, [&](std::string_view, bool) { ++cycles; });
    // The figure is exchanged behind the model's back; the model has to notice it and start the
    // looping clip again, with its listeners still attached.
    figure.set_figure(skeleton_data::find("unit/wick"));
    w.seconds(1);
    EXPECT_EQ(model.current_ani_name(), "walk");
    EXPECT_EQ(model.speed(), 5);
    EXPECT_GT(cycles, 1);

    // After a stop there is no clip to take over, so the new figure must stay still.
    model.stop();
    figure.set_figure(skeleton_data::find("unit/imp"));
    w.frame();
    EXPECT_FALSE(model.is_playing());
    EXPECT_EQ(model.speed(), 0);

    std::vector<vec2> positions;
    // The unknown bone in the middle is left out of the result, so two positions remain: "hit"
    // first and "top" second.
    const int bones[] = {model.find_bone("hit"), model.find_bone("no_such_bone"), model.find_bone("top")};
    util_skel::get_bone_pos_list(&figure, bones, positions);
    ASSERT_EQ(positions.size(), 2);
    EXPECT_LT(positions[0].y, positions[1].y);
}

TEST(screen_figure, a_tap_attacks_and_returns_to_idle) {
    world w;
    screen_battle tables(w);
    node& holder = *w.show_text("<box/>");
    EXPECT_FALSE(ns_unit::util_unit_ui::make_unit_ui(unit_enum::unit_type::MONSTER, 1101, holder));
    EXPECT_TRUE(ns_unit::util_unit_ui::make_unit_ui(unit_enum::unit_type::HERO, 0, holder,
                                                    {.is_touch_enable = false}));
    auto* figure = ns_unit::util_unit_ui::make_unit_ui(unit_enum::unit_type::SOLDIER, 202, holder);
    ASSERT_TRUE(figure);
    // Reads the current entry anew at each call, since the tap and the end of the attack both
    // replace it.
    auto clip = [&] { return figure->body().find_below<skeleton>()->state()->current()->name(); };
    w.tap("btn");
    EXPECT_EQ(clip(), "attack");
    w.seconds(1);
    EXPECT_EQ(clip(), "idle");
}

TEST(screen_figure, a_repeated_flip_keeps_both_bodies_flipped) {
    world w;
    node* made = w.show_text(R"(<box component="ns_unit::unit_ui_skel">
        <figure part="body" figure="unit/aldo" scale="2"/><figure part="body_sub" figure="unit/wren"/></box>)");
    // Setting the same flip twice must give the same result. A flip that just changed the sign
    // would be back at 2 after the second call, and the body's own size of 2 has to survive as
    // well.
    for (int i = 0; i < 2; ++i) made->get<ns_unit::unit_ui>()->set_flip(true);
    EXPECT_EQ(made->child("body")->scale(), (vec2{-2, 2}));
    EXPECT_EQ(made->child("body_sub")->scale().x, -1);
}

TEST(lobby_figure, shows_the_slots_soldier_and_keeps_its_bubble_on_screen) {
    world w;
    screen_battle tables(w);
    tables.add_soldier(202);
    node* made = w.show_text(
        R"(<box anchor="fill"><use template="unit/lobby/soldier" name="first" slot="0" at="340 0"/>
        <use template="unit/lobby/soldier" name="second" slot="1"/></box>)");
    EXPECT_EQ(w.count("first/obj"), 1);
    // One soldier was added, so slot 1 is empty and its place shows no unit.
    EXPECT_EQ(w.count("second/obj_unit"), 0);

    auto& figure = *made->find_below<ns_unit::unit_lobby>();
    figure.show_talk();
    w.seconds(0.1f);
    // The figure stands far to the right, so the bubble has to be moved inwards until this corner
    // is at 3.5.
    EXPECT_NEAR(scenes::find_by_name("bubble_contents")->rect()->world_corners()[2].x, 3.5f, 0.01f);
    w.seconds(3);
    EXPECT_FALSE(figure.is_show_bubble());
}

TEST(story_figure, a_fade_in_takes_over_from_a_fade_out) {
    world w;
    auto& hero = *w.show("unit/tuto/hero")->get<ns_unit::unit_tuto>();
    hero.set_visible(false, false);
    w.seconds(0.1f);
    // Taken in the middle of the fade-out; the fade-in must climb from about here.
    const float alpha = hero.alpha();
    hero.set_visible(true, false);
    w.frames(2);
    EXPECT_GT(hero.alpha(), alpha);
    // Waits beyond the time at which the first fade-out would have switched the body off. The last
    // fade below shows that 0.3 s is enough for that when nothing interrupts it.
    w.seconds(0.3f);
    EXPECT_TRUE(hero.body().is_active());
    hero.set_visible(false, false);
    w.seconds(0.3f);
    EXPECT_FALSE(hero.body().is_active());
}
