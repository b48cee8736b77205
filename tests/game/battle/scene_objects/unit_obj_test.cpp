/*
 * Checks how soldiers, monsters and their cards are shown in a fight: attacks that land once
 * whatever the animation data holds, deaths, camera moves, positions, icons and the state left for
 * the next battle. The fixture listens to the hurt event and counts hits by the side that suffers
 * them. start() sets up a fresh fight with scripted random numbers, and hits_of_next_attack()
 * follows one attack from its start until late hits have had time to arrive. Several tests replace
 * figures or clips with battle.put() before start(), so that the new fight is built from them.
 */
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "engine/render/camera.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/monsters/monster_obj.h"
#include "game/battle/scene_objects/monsters/monster_obj_list.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/monsters/tables/monster_data.h"
#include "game/tutorial/tutorial_mgr.h"
#include "tests/support/screen_battle.h"
#include "tests/world.h"

using ns_battle::battle_info_mgr;
using ns_unit::monster::monster_mgr;
using ns_unit_obj::unit_obj_mgr;
using monster_type = screen_battle::monster_type;

namespace {

constexpr int ALDO = 202, WREN = 208, POT_SLIME = 1101, CAPLING = 1102, BONE_ARCHER = 1104, BIG_CAP = 101;

class unit_obj_test : public testing::Test {
  protected:
    unit_obj_test() {
        battle.on(unit_obj_mgr::instance().event_hurt_effect,
                  [this](ns_unit::unit& in_unit, auto, auto, bool) {
                      // The event names the unit that was hurt, so a soldier's attack is counted
                      // in hits_on_monsters and a monster's attack in hits_on_soldiers.
                      ++(in_unit.is_monster() ? hits_on_monsters : hits_on_soldiers);
                  });
    }
    ~unit_obj_test() override { rng::script({}); }

    // Can be called again within a test. The stores are cleared before the soldier is added, and
    // the random numbers are fixed before the fight begins.
    void start(const std::vector<screen_battle::monster>& in_monsters) {
        battle.clear_stores();
        battle.add_soldier(WREN);
        battle.show();
        battle.meet(in_monsters);
        rng::script([] { return 0.5; });  // no misses and no critical hits
        battle.fight();
        battle.add_hp_to_all();
    }

    // The hits that the unit's next attack lands, which must end well before the rules' own 5 s limit.
    int hits_of_next_attack(ns_unit::unit& in_attacker) {
        // Bound to the counter of the opposing side, so the reset below and the returned value
        // concern the same counter.
        int& hits = in_attacker.is_monster() ? hits_on_soldiers : hits_on_monsters;
        bool did_start = false;
        auto& attack_event = unit_obj_mgr::instance().event_ani_attack;
        // Other units raise this event too, so the addresses are compared and the flag, once set,
        // stays set.
        battle.on(attack_event, [&](ns_unit::unit& in_unit, bool) { did_start |= &in_unit == &in_attacker; });
        hits = 0;
        EXPECT_TRUE(battle.play_until([&] { return did_start; }));
        // The listener refers to the local did_start and must be gone before this method returns.
        battle.off(attack_event);
        EXPECT_TRUE(battle.play_until([&] { return !in_attacker.is_state_attack(); }, 2));
        // The attack state can end before the last hit arrives; this time also lets a wrong second
        // hit be counted.
        battle.seconds(0.8f);
        return hits;
    }

    // Takes the hp away before declaring the death, so that displays reading the hp show 0 for the
    // dead unit.
    static void kill(ns_unit::unit& inout_unit) {
        inout_unit.sub_hp(inout_unit.hp(), false);
        inout_unit.dead();
    }

    world w;
    screen_battle battle{w};
    int hits_on_soldiers = 0, hits_on_monsters = 0;
};

}  // namespace

TEST_F(unit_obj_test, a_monster_attack_lands_once_with_any_animation) {
    // An attack may mark its hit once, twice or not at all, or have no clip whatsoever; the last
    // case leaves the figure with just its idle clip. The expected number of hits is 1 in each
    // case.
    const std::pair<std::string, std::string> figures[] = {
        {"keyed", "clip attack 0.4\n  at 0.2 attack\n"},
        {"two_keys", "clip attack 0.4\n  at 0.1 attack\n  at 0.2 attack\n"},
        {"keyless", "clip attack 0.4\n"},
        {"missing", ""},
    };
    for (const auto& [name, clips] : figures) {
        SCOPED_TRACE(name);
        battle.put("motion/unit/attack_" + name + ".skeleton",
                   "bone top at 0 200\nclip idle loop 1\n" + clips);
        battle.put("prefab/unit/monster/normal/pot_slime.xml",
                   R"(<use template="unit/monster/kind/plain" shake="1" figure="attack_)" + name + R"("/>)");
        start({{POT_SLIME}});
        EXPECT_EQ(hits_of_next_attack(battle.enemy(0)), 1);
        // A second attack shows that the first one left nothing behind that would swallow or
        // double the next hit.
        EXPECT_EQ(hits_of_next_attack(battle.enemy(0)), 1);
    }
}

TEST_F(unit_obj_test, a_soldier_skill_lands_once_with_any_cut_in) {
    // Builds a cut-in box around the given clips, with the places where the soldier's figure is
    // attached, and puts it in place of the normal card prefab.
    auto use_cut_in = [&](const std::string& in_name, const std::string& in_clips) {
        battle.put("motion/" + in_name + ".clips", in_clips);
        battle.put("prefab/battle/soldier_cards.xml", R"(<box>
            <box component="ns_unit_obj::soldier_obj::soldier_obj_list"><use template="battle/soldier_card"/></box>
            <box component="animator ns_unit_obj::soldier_obj::soldier_obj_skill_use" clips=")" +
                                                          in_name + R"(">
              <node part="unit_pos"><node part="unit_parent"/></node></box></box>)");
    };
    // The cases run in this order and do not undo their changes. The third one therefore writes a
    // valid but empty figure over the broken one before it swaps the cut-in.
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"shipped", [] {}},
        {"no figure", [&] { battle.put("prefab/unit/soldier/battle/wren.xml", "<broken"); }},
        {"no effect call",
         [&] {
             battle.put("prefab/unit/soldier/battle/wren.xml", "<node/>");
             use_cut_in("cut_in_keyless", "clip skill 0.5\n  at 0.5 onAniEnd\n");
         }},
        {"no clip", [&] { use_cut_in("cut_in_missing", "clip other 0.5\n"); }},
    };
    for (const auto& [name, set_up] : cases) {
        SCOPED_TRACE(name);
        set_up();
        start({{POT_SLIME}});
        EXPECT_EQ(hits_of_next_attack(battle.soldier(0)), 1);
        // A cut-in that stayed counted would show that its end was never noticed, for example
        // because its clip does not exist.
        EXPECT_EQ(battle_info_mgr::instance().skill_cutin_count(), 0);
        w.errors.clear();  // of the broken figure
    }
}

TEST_F(unit_obj_test, every_monster_has_a_hit_box_and_attacks_and_dies_by_its_own_clips) {
    const auto& table = ns_unit::monster::local_data::instance();
    for (int index : table.get_index_list(ns_unit::monster::monster_enum::type::NONE)) {
        const auto type = monster_mgr::instance().get_type(index);
        // The list mixes monster types, and chapter bosses are met through a different call than
        // the meet() used by start().
        if (type == ns_unit::monster::monster_enum::type::BOSS_CHAPTER) continue;
        SCOPED_TRACE(index);
        start({{index, 1, 1, monster_mgr::convert_type_ingame(type)}});
        ns_unit::unit& monster = battle.enemy(0);
        // Held as a ref because the figure may be gone by the time the wait for its disappearance
        // asks for it.
        const ref<ns_unit_obj::unit_obj> figure = monster.unit_obj();
        ASSERT_TRUE(figure);
        // A default area stands in for a missing rectangle, so the check does not read an empty
        // optional.
        EXPECT_TRUE(figure->rect_world().value_or(area{}).contains(figure->hurt_pos()));
        const vec2 home = figure->pos();

        EXPECT_GE(hits_of_next_attack(monster), 1);
        EXPECT_GE(hits_of_next_attack(monster), 1);  // the second body's, if it has two
        // Another attack may have begun during the extra time of the last count, and a lunging
        // figure is away from its place, so the position is compared after the attack state ends.
        battle.play_until([&] { return !monster.is_state_attack(); });
        EXPECT_NEAR((figure->pos() - home).length(), 0, 0.001f);

        kill(monster);
        battle.frame();
        // One frame after the death the figure must still be on screen, playing its fall. It then
        // has 1 s to vanish, or 7 s if it is a boss.
        EXPECT_TRUE(is_visible(figure, false));
        EXPECT_TRUE(
            battle.play_until([&] { return !is_visible(figure, false); }, monster.is_boss_all() ? 7 : 1));
    }
}

TEST_F(unit_obj_test, a_monster_killed_in_its_lunge_gives_the_camera_back) {
    start({{POT_SLIME}, {CAPLING}});
    // The resting size is 6.4, so a size below 5 shows that the zoom of the lunge is well under
    // way. The attacker dies before its hit, which is why no soldier is hurt.
    ASSERT_TRUE(battle.play_until([] { return camera::main()->size() < 5; }));
    kill(battle.enemy(0));
    battle.seconds(0.5f);
    EXPECT_FLOAT_EQ(camera::main()->size(), 6.4f);
    EXPECT_EQ(hits_on_soldiers, 0);
}

TEST_F(unit_obj_test, the_camera_stays_during_a_lunge_at_double_speed) {
    start({{POT_SLIME}});
    game_info_mgr::instance().set_game_speed(game_info_mgr::GAME_SPEED_2X);
    // The size is compared at every poll up to the first hit, so a short zoom in the middle of the
    // lunge would be noticed too.
    ASSERT_TRUE(battle.play_until([&] {
        EXPECT_FLOAT_EQ(camera::main()->size(), 6.4f);
        return hits_on_soldiers > 0;
    }));
}

TEST_F(unit_obj_test, only_a_boss_dies_in_slow_motion) {
    auto is_slow = [] {
        return game_info_mgr::instance().current_state() == game_info_mgr::game_state::SLOW;
    };
    // The second CAPLING is not killed, so the enemy side still has a living unit when the boss
    // dies.
    start({{POT_SLIME}, {BIG_CAP, 1, 2, monster_type::BOSS}, {CAPLING}});
    kill(battle.enemy(0));
    EXPECT_FALSE(is_slow());
    // Lets the ordinary death finish first, so that slow motion seen afterwards belongs to the
    // boss.
    battle.play_until([&] { return battle.enemy(0).is_state_dead(); });
    kill(battle.enemy(1));
    EXPECT_TRUE(is_slow());
    battle.play_until([&] { return battle.enemy(1).is_state_dead(); });
    EXPECT_FALSE(is_slow());
}

TEST_F(unit_obj_test, monsters_stand_in_their_rows) {
    start({{POT_SLIME}, {CAPLING}, {BONE_ARCHER, 1, 2}});
    // The first two share a row at x -2 and 2. The third, given 2 as its last value, stands alone
    // in the row behind: centred, higher up and drawn smaller.
    const std::tuple<float, float, float> expected[] = {{-2, 0.1f, 0.95f}, {2, 0.1f, 0.95f}, {0, 1.5f, 0.8f}};
    for (int i = 0; const auto& [x, y, scale] : expected) {
        const auto& figure = *battle.enemy(i++).unit_obj();
        EXPECT_NEAR(figure.pos().x, x, 0.001f);
        EXPECT_NEAR(figure.pos().y, y, 0.001f);
        EXPECT_FLOAT_EQ(figure.body().scale().x, scale);
    }
}

TEST_F(unit_obj_test, a_reveal_without_any_object_still_reports_its_end) {
    // The replacement is a bare node without any component, so no unit object can be made from it.
    battle.put("prefab/unit/monster/normal/pot_slime.xml", "<node/>");
    start({{POT_SLIME}});  // waits for the report
    EXPECT_FALSE(battle.enemy(0).unit_obj());
    EXPECT_EQ(w.count("monsters/*"), 0);
}

TEST_F(unit_obj_test, a_card_shows_hp_shield_effects_and_death) {
    battle.add_soldier(WREN);
    battle.add_soldier(ALDO);
    battle.show();
    battle.meet({{POT_SLIME}});
    ns_unit::unit& wren = battle.soldier(0);
    const std::string hp_max = wren.hp_max().ToString();
    EXPECT_EQ(w.count("card_2"), 0);
    EXPECT_EQ(w.readable_text("card_0/txt_hp"), hp_max + "/" + hp_max);

    wren.add_shield(12.7f);
    w.seconds(0.5f);
    // The card shows whole numbers cut off, not rounded: a shield of 12.7 would read 12.
    EXPECT_EQ(w.readable_text("card_0/txt_shield"), std::to_string(static_cast<int>(wren.shield())));
    wren.sub_shield(wren.shield());
    w.seconds(0.5f);
    EXPECT_EQ(w.count("card_0/shield"), 0);

    // A quarter of the hp is left after this loss, and the warning is still off. The further loss
    // of 0.1 switches it on.
    wren.sub_hp_ratio(0.75f, false);
    EXPECT_EQ(w.count("card_0/effect_hp_low"), 0);
    wren.sub_hp_ratio(0.1f, false);
    EXPECT_EQ(w.count("card_0/effect_hp_low"), 1);
    // A general refresh of the display must not switch the warning off while the hp is still low.
    game_event_mgr::instance().event_reset_ingame_info.raise(true);
    EXPECT_EQ(w.count("card_0/effect_hp_low"), 1);

    // Stories hide the cards and show them again, which must not replay the last blow.
    unit_obj_mgr::instance().event_hurt_effect.raise(wren, ns_unit::unit_enum::unit_type::MONSTER, 1, false);
    w.frames(2);
    EXPECT_EQ(w.count("card_0/claw"), 1);
    // Lets the claw of the blow play out, so that a claw found after the cards return would be a
    // replayed one.
    w.seconds(0.5f);
    auto& screens = ns_tutorial::tutorial_mgr::instance().event_state_change;
    for (const bool is_shown : {false, true}) {
        screens.raise(ns_tutorial::tutorial_enum::state::SOLDIER_LIST_VISIBLE, {is_shown});
        // The shield is gained while the cards are hidden, so the card has to read the current
        // value when it is shown again.
        if (!is_shown) wren.add_shield(12);
    }
    w.frames(2);
    EXPECT_EQ(w.count("card_0/claw"), 0);
    EXPECT_EQ(w.count("card_0/shield"), 1);
    EXPECT_EQ(w.count("card_0/effect_hp_low"), 1);
    // The 30 s outlast the rest of the test, so the icon can only vanish because of the death.
    ns_unit::util_buff::do_buff(
        {.buff_index = ns_unit::unit::buff_index::ATK_ADD, .ratio = 0.2f, .duration = 30}, wren, &wren);
    w.frames(2);
    EXPECT_EQ(w.count("card_0/ability_list/*"), 1);
    EXPECT_TRUE(wren.is_shield_exist());  // exhaustion kills past it
    kill(wren);
    EXPECT_TRUE(wren.is_state_dead());
    w.frames(2);
    EXPECT_EQ(w.count("card_0/ability_list/*"), 0);
    EXPECT_EQ(w.count("card_0/shield"), 0);
    EXPECT_EQ(w.readable_text("card_0/txt_hp"), "0/" + hp_max);
    EXPECT_EQ(w.count("card_0/effect_hp_low"), 1);
    EXPECT_EQ(w.count("card_1/effect_hp_low"), 0);
}

TEST_F(unit_obj_test, icon_refreshes_fold_per_unit_and_survive_its_removal) {
    battle.add_soldier(ALDO);
    battle.show();
    battle.meet({{POT_SLIME}, {CAPLING}});
    auto& refresh = unit_obj_mgr::instance().event_buff_refresh;
    int deliveries = 0;
    battle.on(refresh, [&](ref<ns_unit::unit>) { ++deliveries; });
    // Three requests for two units: the first enemy asks twice and must be served once, which
    // gives 2 deliveries.
    for (auto* each : {&battle.enemy(0), &battle.enemy(0), &battle.enemy(1)}) refresh.raise(each);
    EXPECT_EQ(deliveries, 0);
    // Removes the units while their refreshes are still waiting. The deliveries happen all the
    // same, so a listener has to expect a ref whose unit is gone.
    battle.enemy_team().reset();
    w.frames(2);
    EXPECT_EQ(deliveries, 2);
}

TEST_F(unit_obj_test, leaving_at_any_moment_of_a_fight_leaves_the_next_one_clean) {
    // Leaves the fight after 2 s, 2.37 s, 2.74 s and so on up to 7.92 s, 17 rounds in all, to
    // catch cut-ins, bullets and zooms at different stages.
    for (float seconds = 2; seconds < 8; seconds += 0.37f) {
        SCOPED_TRACE(seconds);
        start({{POT_SLIME}, {1109}, {BONE_ARCHER, 1, 2}});
        // These checks come before the new round is played, so what they find was left by the
        // round before.
        EXPECT_EQ(battle_info_mgr::instance().skill_cutin_count(), 0);
        EXPECT_FALSE(battle_info_mgr::instance().is_bullet_ing());
        EXPECT_FLOAT_EQ(camera::main()->size(), 6.4f);
        battle.seconds(seconds);
    }
}
