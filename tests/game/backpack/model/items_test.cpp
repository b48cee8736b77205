/*
 * Checks the item tables, the saved form of owned items, and merging, selling, sorting and valuing
 * them. Owned items live in one shared manager per side and are addressed by an inventory index,
 * while the grids separately remember which of them are placed. Merging and selling therefore have
 * to keep both in step, and abilities that depend on the backpack look at placed items of the
 * current scene alone.
 */
#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/items/equipment_tables.h"
#include "game/backpack/model/items/util_pic.h"
#include "game/backpack/model/items/util_str.h"
#include "game/battle/abilities/ability_index.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "tests/game/backpack/model/backpack_test.h"
#include "tests/support/logged_in_player.h"

namespace {

using items_test = backpack_test;

TEST_F(items_test, every_shipped_item_has_its_position_as_index_a_name_and_its_pictures) {
    lang_mgr::instance().init_asset_using_resource(lang_enum::lang_type::ENG);
    ASSERT_TRUE(ns_atlas::atlas_mgr::instance().load(ns_atlas::atlas_enum::type::EQUIPMENT));
    ASSERT_TRUE(ns_atlas::atlas_mgr::instance().load(ns_atlas::atlas_enum::type::COMMON));
    for (const int position : local_data::instance().index_list()) {
        SCOPED_TRACE(position);
        const equipment_data& row = *equipment.get_data(position);
        EXPECT_EQ(row.index, position);
        // The gold rune's row is disabled, so it is held to nothing beyond its position.
        if (position == GOLD) continue;
        EXPECT_TRUE(row.is_valid() && row.cost_data_buy() && row.capacity() > 0);
        EXPECT_NE(lang_mgr::instance().get_text(row.name_lang), "");
        EXPECT_NE(util_str::str_type(row.type), "");
        EXPECT_EQ(util_str::str_desc_rune(row.rune_type()).empty(), !row.is_rune());
        EXPECT_EQ(util_str::str_desc_t4_condition(row.type).empty(), !row.is_weapon());
        // Both sides are truth values: a rune has no type icon, and anything else must have one.
        EXPECT_EQ(!util_pic::get_pic_icon(row.type), row.is_rune());
        for (int lv = 0; lv <= equipment_enum::COMPOSE_LV_MAX; ++lv) {
            EXPECT_TRUE(util_pic::get_pic(&row, lv) && util_pic::get_pic_tier_slot(row.tier, lv));
        }
    }
    // Item numbers are sums: the sword's own number plus two offsets names a different item of the
    // same kind.
    EXPECT_EQ(util_str::str_name(36 + SWORD + ROYAL), "Moonlit Royal Sword");
    // The surrounding angle brackets make sure that the whole number is 15, not the end of a
    // longer one.
    EXPECT_NE(util_str::str_desc_rune(equipment_enum::rune_type::FORCE).find(">+15%<"), std::string::npos);
}

TEST_F(items_test, the_saved_text_keeps_its_form) {
    make(POTION, 1);
    const auto empty = [](int in_type) {
        return format_text(R"("{0}":{"main_type_":{0},"team_":0,"items_":null})", in_type);
    };
    // The text is compared as a whole because stored games depend on its keys. A type without
    // items is still written, with null as its list.
    EXPECT_EQ(
        items.save_to_str(),
        R"({"items":{)" + empty(0) + "," + empty(1) + "," + empty(2) +
            R"(,"3":{"main_type_":3,"team_":0,"items_":{"0":{"inventory_index_e_":0,"equipment_index_e_":32,)"
            R"("team_":0,"preset_":0,"compose_lv_":1}}},)" +
            empty(4) + R"(},"record_count":1,"inventory_index_next":1})");
}

// The level of 9 is above the top level, just one item type is present, and the next index is
// 10000.
constexpr char OLD_SAVE[] =
    R"({"items":{"0":{"main_type_":0,"team_":0,"items_":{"0":{"inventory_index_e_":0,"equipment_index_e_":4,"team_":0,)"
    R"("preset_":3,"compose_lv_":9}}}},"record_count":1,"inventory_index_next":10000})";

TEST_F(items_test, an_old_save_accepts_every_kind_of_item_and_indices_wrap_around_used_ones) {
    ASSERT_TRUE(items.load_from_str(OLD_SAVE));
    EXPECT_EQ(items.get_info(0)->compose_lv(), 2);
    // The stored next index is used once and then wraps around. Index 0 belongs to the loaded
    // item, so the potion gets 1. The two refused items below leave the count at 3.
    EXPECT_EQ(make(FORCE), 10000);
    EXPECT_EQ(make(POTION), 1);
    EXPECT_FALSE(equipment.make_equipment(GOLD, 0, 0)) << "a disabled row";
    EXPECT_FALSE(equipment.make_equipment(SWORD, 0, 3));
    EXPECT_EQ(items.record_count(), 3);
}

TEST_F(items_test, an_opponents_items_belong_to_the_enemy_team_and_are_never_saved) {
    auto& enemy = equipment_info_mgr_enemy::instance();
    // The text says team 0, yet the items end up on the enemy team, so the side comes from the
    // manager that loads them.
    ASSERT_TRUE(enemy.load_from_str(OLD_SAVE));
    battle.grant(MY_TEAM, ability_index::RATIO_ADD_BACKPACK_WEAPON, 50);
    EXPECT_EQ(enemy.get_info(0)->team(), team_type::ENEMY_TEAM);
    EXPECT_EQ(enemy.get_info(0)->value(), 216) << "without the player's ability";
    EXPECT_EQ(enemy.save_to_str(), "");
}

TEST_F(items_test, a_retired_gold_rune_is_refunded_to_its_mode) {
    ASSERT_TRUE(items.load_from_str(
        R"({"items":{"4":{"main_type_":4,"items_":{"5":{"equipment_index_e_":74,"preset_":3}}}}})"));
    // The rune is placed first, so that its removal also has to clear the grid. Preset 3 is the
    // arena's, which is why the 25 coins go to the arena's wallet.
    ASSERT_TRUE(grids.equip_set(3, 5, 4, 0));
    EXPECT_EQ(equipment.remove_legacy_rune_gold(), 1);
    EXPECT_EQ(items.count(), 0);
    EXPECT_FALSE(grids.is_equipped_any(3));
    EXPECT_EQ(shop.get_store(scene_enum::index::PVP)->coin(), 25);
}

TEST(old_saves, the_login_refunds_a_retired_gold_rune) {
    embedded_server host;
    launched_game game(host.server);
    ASSERT_TRUE(game.reach_sign_in());
    auto& owned = ns_equipment::equipment_info_mgr_my::instance();
    // The old save is put in between signing in and reaching the title, because the refund takes
    // place during that part of the login.
    ASSERT_TRUE(owned.load_from_str(
        R"({"items":{"4":{"main_type_":4,"items_":{"5":{"equipment_index_e_":74,"preset_":3}}}}})"));
    ASSERT_TRUE(game.reach_title());
    EXPECT_EQ(owned.count(), 0);
    EXPECT_EQ(ns_shop_equipment::shop_equipment_mgr::get_store(scene_enum::index::PVP)->coin(), 25);
}

TEST_F(items_test, only_equal_items_below_the_top_level_merge) {
    // In order: two that may merge, unequal levels, the top level, runes, and two pairs whose item
    // numbers differ although both are swords or neighbours in the table.
    const struct {
        int source, source_lv, target, target_lv;
        bool merges;
    } cases[] = {{SWORD, 1, SWORD, 1, true},       {SWORD, 0, SWORD, 1, false},
                 {SWORD, 2, SWORD, 2, false},      {FORCE, 0, FORCE, 0, false},
                 {SWORD, 0, SWORD + 36, 0, false}, {SWORD, 0, SWORD + 1, 0, false}};
    for (const auto& each : cases) {
        hub.reset_equipment(0, true);
        const int source = make(each.source, each.source_lv), target = make(each.target, each.target_lv);
        // The source is placed so that a merge has to take it out of the grid as well as out of
        // the items.
        ASSERT_TRUE(placer.equip_set(0, source, 4, 0));
        // An item merged into itself would be used up by its own upgrade.
        EXPECT_FALSE(equipment.do_compose(target, target));
        EXPECT_EQ(equipment.do_compose(source, target), each.merges);
        // A truth value counts as 0 or 1 here, so the target gains one level exactly when the
        // merge is allowed.
        EXPECT_EQ(items.get_info(target)->compose_lv(), each.target_lv + each.merges);
        EXPECT_EQ(items.is_exist_equipment(source), !each.merges);
        EXPECT_EQ(grids.is_equipped(0, source), !each.merges);
    }
}

TEST_F(items_test, a_sale_pays_by_merge_level_and_keeps_placed_items_and_the_last_weapon) {
    const int sword = make(SWORD), merged = make(SWORD, 2), potion = make(POTION);
    ASSERT_TRUE(placer.equip_set(0, potion, 4, 0));
    battle.grant(MY_TEAM, ability_index::SHOP_EQUIPMENT_SELL_COST_ADD, 10);

    EXPECT_FALSE(equipment.do_sell(scene_enum::index::GAME, potion));
    // The merged sword can go because a second weapon remains. The plain sword is then the last
    // one and is refused, although nobody has placed it.
    EXPECT_TRUE(equipment.do_sell(scene_enum::index::GAME, merged));
    EXPECT_EQ(shop.get_coin(), 31);  // 7 * 4 * 1.1, rounded up
    EXPECT_FALSE(equipment.do_sell(scene_enum::index::GAME, sword));
    EXPECT_EQ(items.count(), 2);
}

TEST_F(items_test, an_item_stays_when_its_sale_cannot_be_paid) {
    enter(scene_enum::index::INTRO);  // has a backpack, but no wallet
    const int potion = make(POTION);
    // The wallet has to be checked before the item is removed, or the player would lose it for
    // nothing.
    EXPECT_FALSE(equipment.do_sell(scene_enum::index::INTRO, potion));
    EXPECT_TRUE(items.is_exist_equipment(potion));
}

TEST_F(items_test, sorting_many_equal_tiers_puts_the_higher_ones_first) {
    for (int i = 0; i < 60; ++i) make(POTION + i % 2);
    auto list = equipment.make_equipment_list_all(MY_TEAM);
    equipment_mgr::sort_equipment(list, ns_sort::sort_enum::type::GRADE);
    // Thirty items of each tier make the border fall between places 29 and 30. So many ties also
    // test that equal tiers are not ordered before each other.
    EXPECT_EQ(list[29]->tier(), 1);
    EXPECT_EQ(list[30]->tier(), 0);
}

TEST_F(items_test, abilities_apply_as_ratios_then_flat_amounts_then_the_merge_bonus) {
    battle.grant(MY_TEAM, ability_index::RATIO_ADD_BACKPACK_WEAPON, 50);
    battle.grant(MY_TEAM, ability_index::VALUE_ADD_EQUIPMENT_TYPE_ATTACK_USING_SLOT, 2);
    battle.grant(MY_TEAM, ability_index::ATK_VALUE_ADD_EQUIPMENT_SWORD, 3);
    battle.grant(MY_TEAM, ability_index::EQUIPMENT_VALUE_ADD_COMPOSE_LV_2_OR_MORE, 10);
    // The sword gives (60 * 1.5) + 2 for each of its three cells + 3 = 99. One merge level gives
    // (114 * 1.5 + 9) * 1.1 = 198. The potion is no weapon and keeps its 35.
    EXPECT_EQ(items.get_info(make(SWORD))->value(), 60 * 1.5 + 2 * 3 + 3);
    EXPECT_EQ(items.get_info(make(SWORD, 1))->value(), (114 * 1.5 + 2 * 3 + 3) * 1.1);
    EXPECT_EQ(items.get_info(make(POTION))->value(), 35);
}

TEST_F(items_test, backpack_abilities_follow_the_placed_items) {
    using enum ns_ability::ability_enum::index;
    const auto attack_abilities = [&](ns_unit::unit_enum::unit_type in_source) {
        ns_ability::ability_list list;
        equipment.append_atk_buff_ability_backpack(MY_TEAM, in_source, list);
        std::vector<int> numbers;
        for (const ability_index each : list) numbers.push_back(static_cast<int>(each));
        return numbers;
    };
    const drawn_backpack bag(
        {"saa.bSS", "sa.bbSS", "s...bp."},
        {{'s', {SWORD}}, {'a', {AXE}}, {'b', {BOW}}, {'S', {SHIELD}}, {'p', {POTION, 0, 1}}});
    make(STAFF);  // on the table
    // Sword, axe and bow are the three weapon kinds in the backpack. Ability 265 applies to
    // soldiers and is missing from the hero's list below.
    EXPECT_EQ(attack_abilities(ns_unit::unit_enum::unit_type::SOLDIER),
              (std::vector{83, 392, 406, 265, 336}));
    EXPECT_EQ(attack_abilities(ns_unit::unit_enum::unit_type::HERO), (std::vector{83, 392, 406, 336}));
    EXPECT_FALSE(equipment.is_exist_type(team_type::ENEMY_TEAM, equipment_enum::type::SWORD));

    // The counts are cached, so each kind of change has to show.
    ASSERT_TRUE(equipment.do_compose(make(POTION, 1), bag.index('p')));
    // Levels count from 0, so merging two potions of level 1 gives level 2, which the ability's
    // name calls 3.
    EXPECT_TRUE(equipment.is_ability_condition_ok(MY_TEAM, ATK_ADD_ALL_IF_EQUIPMENT_COMPOSE_LV_3_EXIST));
    ASSERT_TRUE(placer.take_out(0, bag.index('s')));
    EXPECT_EQ(equipment.calc_count_melee(MY_TEAM), 1);
    ASSERT_TRUE(placer.equip_set(0, bag.index('s'), 0, 0));
    EXPECT_EQ(equipment.calc_count_melee(MY_TEAM), 2);
    enter(scene_enum::index::PVP);
    // The arena's backpack is empty, so a count remembered from the previous scene would show
    // here.
    EXPECT_EQ(equipment.calc_count_melee(MY_TEAM), 0);
}

}  // namespace
