#include <regex>

#include "engine/base/rng.h"
#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/battle/equipment_battle_list.h"
#include "game/backpack/model/battle/equipment_strike.h"
#include "game/backpack/model/bonuses/util_value.h"
#include "game/backpack/screens/detail/item_description.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/arena/util_battle_ratio_pvp.h"
#include "tests/game/backpack/model/backpack_test.h"
#include "tests/support/headless_battle.h"

namespace {

// A battle in which only the items act, against a monster that outlasts them.
class item_battle_test : public backpack_test {
  protected:
    struct firing {
        int equipment_index;
        float at_sec;
    };
    static constexpr float VIEW_SEC = 0.5f;

    // Call enter() first when the test needs another scene, because the items are drawn into the
    // current scene's backpack. The list is built after the drawing and the units, and the handler
    // notes the time of the frame in which an action starts.
    void start(const drawn_backpack::drawing& in_rows) {
        // The second number is the rotation: a sword lies flat at 1 and stands upright at 0.
        // Letters of this legend that the rows do not use create no item.
        drawn_backpack(in_rows, {{'s', {SWORD, 1}},
                                 {'d', {SWORD_SHORT, 1}},
                                 {'e', {SWORD_SHORT, 1}},
                                 {'f', {SWORD_SHORT, 1}},
                                 {'x', {AXE}},
                                 {'S', {SHIELD}},
                                 {'A', {ARMOR}},
                                 {'p', {POTION}},
                                 {'1', {FORCE}},
                                 {'3', {SPEED}}});
        battle.add_hero();
        soldier = &battle.add_soldier();
        // The soldier starts wounded, so a potion has missing health to restore.
        soldier->sub_hp(500, false);
        monster = &battle.add_monster({.hp = 100'000});
        list().init_items();
        list().reset_time();
        on(hub.event_action_start, [this](const item_action& in_action) {
            fired.push_back({in_action.item.equipment_index(), now});
        });
    }

    // Takes every action, and strikes and completes it after the given time.
    void add_view(float in_sec) {
        // The delay is captured by copy because the handler runs long after this call has
        // returned. With one delay per test, strikes are queued in the order they fall due, so
        // looking at the front is enough.
        on(hub.event_strike, [=, this](const std::shared_ptr<equipment_strike>& in_strike) {
            in_strike->take();
            animations.push_back({in_strike, now + in_sec});
        });
    }

    // The argument is a point on the test's clock, not a duration, so successive calls continue
    // the same battle. The clock keeps running through reset_time().
    void run_until(float in_sec) {
        while (now < in_sec) {
            now += test_battle::FRAME_SEC;
            battle.frame();
            while (!animations.empty() && animations.front().second <= now) {
                // The strike is copied and removed from the queue before it runs, since completing
                // it may start another action that adds to the queue.
                const auto strike = animations.front().first;
                animations.pop_front();
                strike->do_effect({});
                strike->do_complete();
            }
        }
    }

    // Every hand-over costs a frame, and outside the arena these add up.
    void expect_firings(const std::vector<firing>& in_expected) {
        ASSERT_EQ(fired.size(), in_expected.size());
        for (size_t i = 0; i < fired.size(); ++i) {
            EXPECT_EQ(fired[i].equipment_index, in_expected[i].equipment_index) << i;
            // The allowance is 3 frames for the first firing and 9 for the fourth.
            EXPECT_NEAR(fired[i].at_sec, in_expected[i].at_sec, (2 * i + 3) * test_battle::FRAME_SEC) << i;
        }
    }

    static equipment_battle_list& list() {
        return ns_battle::battle_mgr::instance().team_my()->equipment_battle_list();
    }
    BBNumber damage_dealt() const { return monster->hp_max() - monster->hp(); }

    // The damage to the monster, or what the soldier gets.
    double do_effect(const equipment_info& in_item) {
        using enum equipment_enum::main_type;
        // Damage to the monster adds up over the whole test, so a weapon's own share is the
        // difference between two readings.
        const BBNumber before = damage_dealt();
        switch (in_item.main_type()) {
            case SHIELD:
                // Clearing the old shield keeps amounts from earlier items out of the result.
                soldier->reset_shield();
                soldier->add_shield(util_value::calc_shield(in_item, *soldier));
                return static_cast<double>(soldier->shield());
            case ARMOR: return static_cast<double>(util_value::calc_hp_max_armor_only(*soldier, 1));
            case POTION: return static_cast<double>(util_value::calc_heal(in_item, *soldier));
            default: break;
        }
        // Weapons act out of turn here, without waiting for their cooldown, and a few frames then
        // pass so that the hit is counted.
        list().get_item(in_item.inventory_index())->do_action(false);
        battle.seconds(0.1f);
        return static_cast<double>(damage_dealt() - before);
    }

    ns_unit::unit *soldier = nullptr, *monster = nullptr;
    float now = 0;
    std::vector<firing> fired;
    std::deque<std::pair<std::shared_ptr<equipment_strike>, float>> animations;
};

TEST_F(item_battle_test, outside_the_arena_each_action_pauses_the_other_items) {
    start({"sssSSAA", "p..SSAA"});
    add_view(VIEW_SEC);
    // The cooldowns are 3.5, 4 and 5 seconds, and each action stops the others for 0.5. The shield
    // is held up once (4 + 0.5) and the potion twice (5 + 1). The sword resumes at 4, needs
    // another 3.5 and sits through two pauses: 4 + 3.5 + 1 = 8.5.
    run_until(9.2f);
    expect_firings({{SWORD, 3.5f}, {SHIELD, 4.5f}, {POTION, 6}, {SWORD, 8.5f}});
}

TEST_F(item_battle_test, in_the_arena_only_the_acting_item_waits) {
    enter(scene_enum::index::PVP);
    start({"sssSSAA", "p..SSAA"});
    add_view(VIEW_SEC);
    run_until(9.2f);
    // With the same backpack the shield and the potion now keep their plain 4 and 5 seconds. The
    // sword adds just its own action before its next cooldown: 3.5 + 0.5 + 3.5 = 7.5.
    expect_firings({{SWORD, 3.5f}, {SHIELD, 4}, {POTION, 5}, {SWORD, 7.5f}, {SHIELD, 8.5f}});
}

TEST_F(item_battle_test, without_a_view_items_hit_at_once_and_items_of_one_type_take_turns) {
    start({"dd", "ee", "ff"});
    run_until(4.5f);
    // Three equal items share one cooldown of 2.5 seconds by starting a third of it apart, at
    // about 2.5, 3.33 and 4.17. The first would fire again at 5, after the run has ended.
    expect_firings({{SWORD_SHORT, 2.5f}, {SWORD_SHORT, 2.5f * 4 / 3}, {SWORD_SHORT, 2.5f * 5 / 3}});
    EXPECT_EQ(damage_dealt(), 3 * 28);
}

TEST_F(item_battle_test, runes_and_slows_change_the_firing_time_and_the_damage) {
    start({"1sss3"});
    soldier->data().set_atk_speed_sub(1, 0.5f);
    run_until(5);
    // The speed rune divides the 3.5 seconds by 1.1 and the slow multiplies them by 1.5, about
    // 4.77 in all. The force rune adds 15% to the sword's 60, which makes 69.
    expect_firings({{SWORD, 3.5f / 1.1f * 1.5f}});
    EXPECT_EQ(damage_dealt(), 69);
}

TEST_F(item_battle_test, an_ability_gained_between_two_battles_raises_the_damage_in_the_next) {
    start({"sss"});
    // The list already exists when the ability is granted, so the new battle must pick it up
    // without rebuilding the items: 60 * 1.5 = 90.
    battle.grant(MY_TEAM, ability_index::ATK_ADD_EQUIPMENT_SWORD, 50);
    list().reset_time();
    run_until(3.6f);
    EXPECT_EQ(damage_dealt(), 90);
}

TEST_F(item_battle_test, an_action_that_the_end_of_a_battle_cut_short_does_not_delay_the_next) {
    start({"sss"});
    add_view(60);
    run_until(3.6f);
    // The first action would have lasted 60 seconds. After the reset at 3.6 the sword needs its
    // normal 3.5 again and fires at 7.1.
    list().reset_time();
    run_until(7.2f);
    expect_firings({{SWORD, 3.5f}, {SWORD, 7.1f}});
}

TEST_F(item_battle_test, an_axe_hits_two_of_the_front_row) {
    start({"xx", "x."});
    const auto& second = battle.add_monster({.hp = 1000});
    monster->set_hurt_reduce_single_target_after_skill_use(0.5f, 60);  // not from an area attack
    run_until(4.6f);
    // Without this check, two untouched monsters would also pass the comparison below. If the axe
    // counted as a single-target attack, the first monster would lose half as much as the second.
    EXPECT_GT(damage_dealt(), 0);
    EXPECT_EQ(second.hp_max() - second.hp(), damage_dealt());
}

TEST_F(item_battle_test, a_critical_hit_does_half_as_much_again) {
    battle.grant(MY_TEAM, ability_index::CRITICAL_PROB_ADD_ALL_REALTIME, 100);
    start({"sss"});
    run_until(3.6f);
    EXPECT_EQ(damage_dealt(), 90);
}

TEST_F(item_battle_test, a_repeat_follows_at_once_and_is_not_repeated_itself) {
    battle.grant(MY_TEAM, ability_index::ATTACK_AGAIN_SWORD_SHORT_AFTER_ATTACK, 100);
    start({"dd"});
    add_view(VIEW_SEC);
    run_until(5);
    // The repeat starts when the first action completes at 2.5 + 0.5. The chance is 100%, so a
    // repeat that could itself be repeated would show up as a third firing at 3.5.
    expect_firings({{SWORD_SHORT, 2.5f}, {SWORD_SHORT, 3}});
    EXPECT_EQ(damage_dealt(), 2 * 28);
}

TEST_F(item_battle_test, an_item_without_a_target_does_not_hold_the_battle) {
    start({"sss"});
    monster->set_state(ns_unit::unit_enum::state_type::APPEAR);
    run_until(3.6f);
    // The cooldown counts upwards. It restarted at 3.5 and has reached about 0.1, whereas an item
    // still waiting for a target would stand at its full 3.5.
    EXPECT_LT(list().items().front()->cooltime(), 0.2f);  // it missed its turn
    EXPECT_FALSE(ns_battle::battle_info_mgr::instance().is_action_ing());
}

TEST_F(item_battle_test, a_view_that_is_too_slow_neither_loses_nor_doubles_the_hit) {
    start({"sss"});
    add_view(2);
    // The action begins at 3.5 and its view would strike at 5.5. The hit arrives on its own about
    // a second after the start, and the late strike must then add nothing.
    run_until(4.4f);
    EXPECT_EQ(damage_dealt(), 0);
    run_until(4.6f);
    EXPECT_EQ(damage_dealt(), 60);
    EXPECT_FALSE(ns_battle::battle_info_mgr::instance().is_action_ing());
    run_until(6);
    EXPECT_EQ(damage_dealt(), 60);
}

TEST_F(item_battle_test, rebuilding_the_list_during_an_action_releases_the_pause) {
    start({"sss"});
    add_view(2);
    run_until(3.7f);
    ASSERT_TRUE(ns_battle::battle_info_mgr::instance().is_action_ing());
    list().init_items();
    EXPECT_FALSE(ns_battle::battle_info_mgr::instance().is_action_ing());
}

TEST_F(item_battle_test, the_enemys_items_act_only_in_the_arena) {
    equipment_battle_list enemy(team_type::ENEMY_TEAM);
    for (const auto scene : {scene_enum::index::GAME, scene_enum::index::PVP}) {
        enter(scene);
        drawn_backpack({"p"}, {{'p', {POTION}}}, team_type::ENEMY_TEAM);
        enemy.init_items();
        // The size is compared with a truth value: one item in the arena, none elsewhere. The
        // drawn item outlasts the temporary object that placed it.
        EXPECT_EQ(enemy.items().size(), scene == scene_enum::index::PVP);
    }
}

TEST_F(item_battle_test, defensive_amounts_follow_the_abilities_and_the_arenas_ratios) {
    const drawn_backpack::drawing rows = {"SSTTAAp", "SSTTAA."};
    const drawn_backpack::legend legend = {
        {'S', {SHIELD, 0, 2}}, {'T', {SHIELD, 0, 2}}, {'A', {ARMOR}}, {'p', {POTION}}};
    const drawn_backpack bag(rows, legend);
    auto& knight = battle.add_soldier({.unit_index = 202});
    auto& friend_in_need = battle.add_soldier();
    battle.grant(MY_TEAM, ability_index::SHIELD_RATIO_ADD_ALL_WHEN_SHIELD_LV_MAX_2_IN_BACKPACK, 10);
    battle.grant(MY_TEAM, ability_index::HP_MAX_ADD_ALL_WHEN_ARMOR_EXIST_IN_BACKPACK, 25);
    battle.grant(MY_TEAM, ability_index::HEAL_RATIO_ADD_USING_POTION_PROB, 100);
    battle.grant(MY_TEAM, ability_index::HEAL_ALL_AFTER_POTION_USE, 25);

    EXPECT_EQ(util_value::calc_shield_backpack_total(knight), 2 * 80);  // 72 * 1.1, rounded up
    EXPECT_EQ(util_value::calc_shield(bag['p'], knight), 0);
    EXPECT_EQ(util_value::calc_hp_max(knight, 1000), 1150);
    EXPECT_EQ(util_value::calc_heal(bag['p'], knight), 70);
    friend_in_need.sub_hp(100, false);
    EXPECT_TRUE(util_value::buff_heal_all_after_potion_use(knight, bag['p'], 70));
    // A quarter of the 70 healed is 17.5, rounded up to 18, on top of the 900 left to the soldier.
    EXPECT_EQ(friend_in_need.hp(), 918);
    // The shield bonus needs two shields of the top level in the backpack. With one gone, the
    // other falls from 80 back to its plain 72.
    ASSERT_TRUE(placer.take_out(0, bag.index('T')));
    EXPECT_EQ(util_value::calc_shield(bag['S'], knight), 72);

    enter(scene_enum::index::PVP);
    // The arena has a backpack of its own, so the same items have to be drawn again.
    const drawn_backpack arena_bag(rows, legend);
    EXPECT_EQ(util_value::calc_heal(arena_bag['p'], knight),
              35 * ns_pvp::util_battle_ratio_pvp::stage_potion());
}

// The first number of a text, without its markup.
double number_shown(const std::string& in_text) {
    // Tags go first, since digits inside them would be taken for the value, and commas go with
    // them so that 1,234 reads as 1234. A text without a number gives 0.
    static const std::regex MARKUP("<[^>]*>|,"), NUMBER(R"([\d.]+)");
    const std::string text = std::regex_replace(in_text, MARKUP, "");
    std::smatch found;
    return std::regex_search(text, found, NUMBER) ? std::stod(found[0]) : 0;
}

TEST_F(item_battle_test, the_page_of_an_item_shows_what_it_does) {
    using enum ns_ability::ability_enum::index;
    const struct {
        scene_enum::index scene;
        std::vector<ability_index> granted;
    } cases[] = {
        {scene_enum::index::GAME, {}},
        {scene_enum::index::PVP, {}},
        {scene_enum::index::GAME,
         {ATK_AND_HP_MAX_ADD_ALL, DAMAGE_ADD_ALL, DAMAGE_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK,
          ATK_ADD_ALL_WHEN_WEAPON_KIND_3_IN_BACKPACK, ATK_ADD_SOLDIER_WHEN_WEAPON_KIND_3_IN_BACKPACK,
          ATK_VALUE_ADD_ALL_REALTIME, ATK_SUB_ALL, SHIELD_RATIO_ADD_ALL, HEAL_RATIO_ADD_ALL, HP_MAX_ADD_ALL,
          ATK_SPEED_ADD_ALL_REALTIME, COOLTIME_SUB_EQUIPMENT_SHIELD, RUNE_RATIO_ADD_IF_RUNE_EXIST}},
    };
    lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
    battle.add_hero();
    soldier = &battle.add_soldier({.hp = 100'000});
    monster = &battle.add_monster({.hp = 100'000});
    for (const auto& each : cases) {
        enter(each.scene);
        for (const ability_index kind : each.granted) battle.grant(MY_TEAM, kind, 20);
        const drawn_backpack bag({"sssdd1p", "xxbbbww", "xAAb3SS", ".AA..SS"}, {{'s', {SWORD, 1, 2}},
                                                                                {'d', {SWORD_SHORT, 1}},
                                                                                {'x', {AXE}},
                                                                                {'b', {BOW, 1}},
                                                                                {'w', {WAND, 1}},
                                                                                {'S', {SHIELD}},
                                                                                {'A', {ARMOR}},
                                                                                {'p', {POTION}},
                                                                                {'1', {FORCE}},
                                                                                {'3', {SPEED}}});
        list().init_items();
        // The two runes are left out because they do not act themselves; they show in the amounts
        // of their neighbours.
        for (const char letter : std::string("sdxbwSAp")) {
            SCOPED_TRACE(format_text("{0} in case {1}", std::string(1, letter), &each - cases));
            const equipment_info& item = bag[letter];
            const detail::item_description page(*item.equipment_data(), &item, item.compose_lv());
            EXPECT_NEAR(number_shown(page.ratio), do_effect(item), 1.01);  // a battle rounds up
            // An item without an entry in the battle list has no cooldown to compare.
            if (const auto* entry = list().get_item(item.inventory_index()))
                EXPECT_NEAR(number_shown(page.cooltime), entry->cooltime_max(), 0.01);
        }
    }
}

TEST(item_effects, the_real_hero_shields_heals_and_shoots_without_any_view) {
    for (const int item : {SHIELD, POTION, BOW, STAFF}) {
        SCOPED_TRACE(item);
        // Each item gets a fresh world, so no shield, wound or pause carries over from the one
        // before.
        world w;
        headless_battle battle(w);
        battle.add_soldier(105);
        ASSERT_TRUE(battle.add_item(item));
        battle.start({{1101}});
        auto &soldier = battle.soldier(0), &monster = battle.enemy(0);
        soldier.sub_hp(100, false);
        const BBNumber hp_before = soldier.hp();
        // A constant roll makes the amounts repeatable, and the empty script further down hands
        // the rolls back to the generator.
        rng::script([] { return 0.5; });

        ASSERT_TRUE(battle.my_team().equipment_battle_list().items().front()->do_action(false));
        battle.seconds(0.5f);
        rng::script({});
        EXPECT_EQ(soldier.shield(), item == SHIELD ? 20 : 0);
        EXPECT_EQ(soldier.hp() - hp_before, item == POTION ? 35 : 0);
        EXPECT_EQ(monster.hp() < monster.hp_max(), item == BOW || item == STAFF);
        EXPECT_FALSE(ns_battle::battle_info_mgr::instance().is_action_ing());
    }
}

}  // namespace
