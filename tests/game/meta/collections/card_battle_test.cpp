// What the cards' texts promise, measured on what an item really does in a battle.
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/battle/equipment_battle_list.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/units/unit.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/talents/talent_info_mgr.h"
#include "tests/given/given.h"
#include "tests/support/headless_battle.h"

namespace {

using namespace ns_backpack_card;

// Places one card's item in a headless battle and turns its use into a plain number. Tests compare
// two such numbers, so nothing random may differ between the runs.
class card_battle : public testing::Test {
  protected:
    explicit card_battle(headless_battle::scene_index in_scene = headless_battle::scene_index::GAME)
        : battle(w, in_scene) {
        rng::script([] { return 0.5; });  // every hit lands, and none is critical
    }
    // The script outlasts the fixture unless it is taken away here, and later tests would go on
    // drawing 0.5.
    ~card_battle() override { rng::script({}); }

    // A battle of one soldier and this card's item, fully merged so that rounding hardly shows.
    void start_with(const backpack_card* in_card) {
        // Each call starts a new battle in the same world. Card copies have to survive this,
        // because the tests add them before effect_of() and expect to see them in its result.
        battle.clear_stores();
        battle.add_soldier(105);
        if (in_card) {
            const auto* row = ns_equipment::equipment_mgr::instance().get_data(
                in_card->type, in_card->generation, in_card->tier);
            // A failed ASSERT leaves start_with() but not its caller, and it compiles because the
            // method returns void. effect_of() returns a value and has to use EXPECT.
            ASSERT_TRUE(battle.add_item(row->index, 2));
        }
        battle.start({{1101}});
    }

    // The damage, shield or healing of one use, or the HP that armour adds.
    double effect_of(const backpack_card& in_card) {
        // The battle without an item comes first, for its HP. Armour is the rise in maximum HP
        // between the two battles and returns before anything is used.
        start_with(nullptr);
        const BBNumber bare_hp = battle.soldier(0).hp_max();
        start_with(&in_card);
        auto &soldier = battle.soldier(0), &monster = battle.enemy(0);
        if (in_card.type == item_type::ARMOR) return static_cast<double>(soldier.hp_max() - bare_hp);

        // With a million HP the monster outlives one use. Its death would cut the measured damage
        // short.
        monster.play_stat().reset_hp(1'000'000);
        soldier.add_hp_max(1'000'000);
        // One number covers every kind of item: 80 damage lowers the monster's HP, 80 healing or
        // shield raises the soldier's side, and either way the lead grows by 80.
        const auto lead = [&] { return static_cast<double>(soldier.hp() + soldier.shield() - monster.hp()); };
        const double before = lead();
        EXPECT_TRUE(items().items().front()->do_action(false));
        battle.seconds(0.8f);
        return lead() - before;
    }

    ns_equipment::equipment_battle_list& items() { return battle.my_team().equipment_battle_list(); }

    // The cooldown that the battle gives the item.
    double cooldown_of(const backpack_card& in_card) {
        start_with(&in_card);
        const auto* placed = ns_equipment::equipment_mgr::instance()
                                 .make_equipment_list_all(headless_battle::team_type::MY_TEAM)
                                 .front();
        return items().calc_cooltime(*placed);
    }

    world w;
    headless_battle battle;
};

TEST_F(card_battle, each_star_adds_five_percent_to_its_own_item) {
    auto& store = backpack_card_info_mgr::instance();
    int copies_case = 0;
    for (int generation : {0, 1}) {
        for (item_type type : proper_types()) {
            for (int tier = 0; tier < 4; ++tier) {
                const backpack_card card{generation, type, tier};
                SCOPED_TRACE(testing::Message()
                             << generation << " " << static_cast<int>(type) << " " << tier);
                // Earlier cards are owned by now. They count for other items only.
                const double plain = effect_of(card);
                // Star n takes n x n copies, and the cards run through 1 to 5 stars in turn. The
                // third card gets 9 copies for 3 stars, so an effect of 100 has to become 115.
                const int stars = 1 + copies_case++ % 5;
                // Above 60 a star is worth more than 3, twice the tolerance used below, so a
                // result that is one star off fails.
                ASSERT_GT(plain, 60);
                ASSERT_TRUE(store.add_count(card, stars * stars));
                EXPECT_NEAR(effect_of(card), plain * (1 + 0.05 * stars), 1.5);
            }
        }
    }
}

TEST_F(card_battle, graduations_shorten_cooldowns_and_strengthen_items) {
    for (item_type type : proper_types()) {
        SCOPED_TRACE(static_cast<int>(type));
        const backpack_card card{1, type, 0};
        // Drops the copies that the previous type's round has added. Without this the first
        // measurements would already include both graduations.
        backpack_card_info_mgr::instance().init();
        const double effect = effect_of(card), cooldown = cooldown_of(card);
        EXPECT_EQ(ns_equipment::equipment_mgr::instance().generation_current(), 0);

        ASSERT_TRUE(given("cards 0"));
        EXPECT_EQ(ns_equipment::equipment_mgr::instance().generation_current(), 1);
        EXPECT_EQ(effect_of(card), effect);
        if (type != item_type::ARMOR) EXPECT_NEAR(cooldown_of(card), cooldown * 0.95, 0.001);

        ASSERT_TRUE(given("cards 1"));
        // The card itself now has its five stars, 5 x 5% = 25%, and the graduation of its
        // generation multiplies that by 1.1. An effect of 100 becomes 137.5, not the 135 of a
        // plain sum.
        EXPECT_NEAR(effect_of(card), effect * 1.25 * 1.1, 1.5);
    }
}

class card_battle_in_arena : public card_battle {
  protected:
    card_battle_in_arena() : card_battle(headless_battle::scene_index::PVP) {}
};

TEST_F(card_battle_in_arena, cards_and_talents_change_nothing) {
    const auto measure = [this] {
        battle.clear_stores();
        battle.add_soldier(105);
        battle.add_soldier(105, 1, headless_battle::team_type::ENEMY_TEAM);
        const auto& equipment = ns_equipment::equipment_mgr::instance();
        EXPECT_TRUE(battle.add_item(equipment.get_data(item_type::SWORD, 0, 0)->index, 2));
        battle.start();
        const auto* sword = equipment.make_equipment_list_all(headless_battle::team_type::MY_TEAM).front();
        return std::tuple(static_cast<double>(sword->value()), items().calc_cooltime(*sword),
                          static_cast<double>(battle.soldier(0).hp_max()),
                          static_cast<double>(battle.enemy(0).hp_max()));
    };
    const auto plain = measure();
    ASSERT_TRUE(given("cards 0") && given("cards 1") && given("talent all 15"));
    // The enemy gets the same talents through the saved text, so that its HP, the last value of
    // the tuple, is put to the test as well.
    ASSERT_TRUE(ns_talent::talent_info_mgr_enemy::instance().load_from_str(
        ns_talent::talent_info_mgr_my::instance().save_to_str()));
    EXPECT_EQ(measure(), plain);
}

}  // namespace
