/*
 * Drives gear levels, jewels, sockets, presets and the scores built from them through the game's
 * shared managers, inside a headless lobby. A test sets up goods, gear and jewels with text lines,
 * calls a game action, then reads the stores back as numbers or save texts. Jewels are addressed
 * by inventory index, which follows the order of the setup lines as long as nothing was removed.
 * The stores exist once for the player and once for the opponent, and the fixture's accessors
 * reach the player's. Sockets belong to a preset, so the preset selected before a setup line
 * decides where a socketed jewel goes.
 */
#include <gtest/gtest.h>

#include "engine/host/live_path.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/meta/hero_gear/equipment_hero_info_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_data.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/hero_gear/jewels/util_compose.h"
#include "game/meta/hero_gear/jewels/util_make.h"
#include "game/meta/hero_gear/sockets/jewel_equip_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_preset_mgr.h"
#include "game/meta/hero_gear/user_power_mgr.h"
#include "game/meta/hero_gear/util_levelup.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/given/given.h"
#include "tests/support/headless_battle.h"

namespace {

using namespace ns_equipment_hero;
using namespace ns_jewel_equip;
using ns_jewel::jewel_mgr;
using ns_jewel::jewel_tier;
using goods_type = ns_goods::goods_enum::goods_type;
using numbers = std::vector<int>;
constexpr auto PLAYER = ns_team::team_enum::team_type::MY_TEAM;

class hero_gear : public testing::Test {
  protected:
    // The members are built before this body runs, so the world and its lobby already exist when
    // the popup layers are added to the scene root.
    hero_gear() { prefab::find("ui/popup_layers")->make(scenes::root()); }

    // A failed ASSERT_TRUE leaves this helper but not the test that called it, so the first bad
    // line is printed and the later lines of the same call are skipped.
    static void set_up(std::initializer_list<std::string_view> in_lines) {
        for (auto line : in_lines) ASSERT_TRUE(given(line)) << line;
    }
    static void select_preset(int in_preset) {
        presets().set_current_preset(ns_scene::scene_enum::index::GAME, in_preset, false);
    }
    // The levels come in the order of PARTS, with the weapon at position 0 and the glove at
    // position 2.
    static numbers levels() {
        numbers all;
        for (gear_part part : equipment_hero_enum::PARTS) all.push_back(gear().get_item(part)->lv_total);
        return all;
    }
    // The enum value of a tier is the position in the result, so TIER_1 is counted at 0, and tiers
    // without a jewel stay 0.
    static numbers jewels_by_tier() {
        numbers counts(ns_jewel::jewel_enum::TIER_COUNT);
        for (const auto& [index, jewel] : jewels().items()) ++counts[static_cast<int>(jewel.tier)];
        return counts;
    }
    static int owned(goods_type in_goods) {
        return static_cast<int>(ns_user::user_info_mgr::instance().get_goods_infinity(in_goods));
    }
    // Returns a copy, so a test can keep what a jewel was while its inventory index is emptied or
    // given to another. The index must be in use, as the pointer is not checked.
    static jewel_info jewel(int in_index) { return *jewels().get_item(in_index); }

    static equipment_hero_info_mgr& gear() { return equipment_hero_info_mgr_my::instance(); }
    static ns_jewel::jewel_info_mgr& jewels() { return ns_jewel::jewel_info_mgr_my::instance(); }
    static jewel_equip_info_mgr& sockets() { return jewel_equip_info_mgr_my::instance(); }
    static ns_jewel_preset::jewel_preset_info_mgr& presets() {
        return ns_jewel_preset::jewel_preset_info_mgr_my::instance();
    }

    // The battle is built from the world, so the world has to be declared first; it is then also
    // destroyed last.
    world w;
    headless_battle lobby{w, ns_scene::scene_enum::index::LOBBY};
};

// Level 2 costs 60 gold and 2 stones, level 3 costs 135 and 3.
TEST_F(hero_gear, a_batch_gives_each_level_to_the_lowest_part_and_shares_gold_and_stones) {
    // The four levels need 2 + 2 + 2 + 3 = 9 stones. All 7 ATK stones go, so 2 come from DEF, and
    // the 1 DEF stone left is too few for another level. Parts that would need HIT stones get
    // nothing and do not hold up the rest.
    set_up({"goods GOLD 400", "goods EQUIPMENT_HERO_LEVELUP_ATK 7", "goods EQUIPMENT_HERO_LEVELUP_DEF 3",
            "goods EQUIPMENT_HERO_LEVELUP_HIT 0"});
    EXPECT_TRUE(util_levelup::do_levelup_batch());
    EXPECT_EQ(levels(), (numbers{3, 2, 2, 1, 1, 1}));
    EXPECT_EQ(owned(goods_type::GOLD), 400 - 3 * 60 - 135);
    EXPECT_EQ(owned(goods_type::EQUIPMENT_HERO_LEVELUP_ATK), 0);

    // Gold without stones buys nothing, and is kept.
    EXPECT_FALSE(util_levelup::do_levelup_batch());
    // The 85 gold left would cover a level 2 at 60, so it is the missing stones that refuse it.
    EXPECT_FALSE(util_levelup::do_levelup(gear_part::RING));
    EXPECT_EQ(owned(goods_type::GOLD), 85);
}

TEST_F(hero_gear, only_an_upgrade_passes_a_tier_cap_and_nothing_passes_the_last_row) {
    set_up({"goods GOLD 999999", "goods EQUIPMENT_HERO_LEVELUP_ATK 9999", "gear glove 300"});
    // The weapon is still at level 1, below its cap, and an upgrade is refused until the cap is
    // reached.
    EXPECT_FALSE(util_upgrade::do_upgrade(gear_part::WEAPON));
    EXPECT_TRUE(util_levelup::do_levelup_batch(gear_part::WEAPON));
    EXPECT_FALSE(util_levelup::do_levelup(gear_part::WEAPON));
    EXPECT_TRUE(util_upgrade::do_upgrade(gear_part::WEAPON));
    // The glove was set to 300, the last row of the table, so there is no tier left to upgrade
    // into although gold and stones remain.
    EXPECT_FALSE(util_upgrade::do_upgrade(gear_part::GLOVE));
    EXPECT_EQ(levels(), (numbers{11, 1, 300, 1, 1, 1}));
    EXPECT_EQ(equipment_hero_mgr::get_jewel_slot_count(gear_part::WEAPON), 4);
    EXPECT_FLOAT_EQ(gear().get_stat_value(ns_unit::stat_enum::index::ATTACK), 22);
}

TEST_F(hero_gear, records_are_written_back_as_read_and_damaged_ones_change_nothing) {
    // Builds one gear record. For example, part(0, 7) gives
    // "0":{"type_":0,"team_":0,"lv_total_":7}.
    const auto part = [](int in_part, int in_lv) {
        const auto key = std::to_string(in_part);
        return '"' + key + R"(":{"type_":)" + key + R"(,"team_":0,"lv_total_":)" + std::to_string(in_lv) +
               "}";
    };
    // The two closing braces are left off, so that a case can either end the text here or append
    // further parts first.
    const std::string two_parts = R"({"items":{)" + part(0, 7) + "," + part(5, 3);
    const struct {
        ns_save_data::save_data_interface& store;
        // The expected output defaults to the loaded text, so a case spells it out only where
        // loading repairs something.
        std::string text, written = text;
    } CASES[] = {
        {gear(), two_parts + "}}",
         two_parts + "," + part(1, 1) + "," + part(2, 1) + "," + part(3, 1) + "," + part(4, 1) + "}}"},
        {jewels(), R"({"items":{"1":{"inventory_index_":1,"id_":205,"type_":4,"tier_":3,"team_":0},)"
                   R"("0":{"inventory_index_":0,"id_":101,"type_":2,"tier_":0,"team_":0}},)"
                   R"("lock_list":[{"id_":205,"type_":4,"tier_":3,"is_lock_":true}]})"},
        {jewels(), R"({"items":null,"lock_list":[{"id_":205,"type_":4,"tier_":3,"is_lock_":false}]})"},
        {jewels(), R"({"lock_list":null})", R"({"items":null,"lock_list":[]})"},
        {sockets(),
         R"({"items":{"1":{"team_":0,"preset_":1,"items_":{"2":{"team_":0,"type_":2,"items_":{"0":4,"1":-1}}}},)"
         R"("0":{"team_":0,"preset_":0,"items_":null},"2":{"team_":0,"preset_":2,"items_":null}}})"},
        {presets(), R"({"current_preset_items":{"100":2,"200":1}})"},
        {presets(), R"({"current_preset_items":{"100":5}})", R"({"current_preset_items":{"100":0}})"},
    };
    for (const auto& each : CASES) {
        EXPECT_TRUE(each.store.load_from_str(each.text)) << each.text;
        // Without its last three characters the text is no longer valid JSON. The load has to
        // refuse it before it touches the store, because the save below must still give what the
        // good load left.
        EXPECT_FALSE(each.store.load_from_str(each.text.substr(0, each.text.size() - 3))) << each.text;
        EXPECT_EQ(each.store.save_to_str(), each.written);
    }
    // The refused loads are intended, so the errors they caused are dropped here.
    w.errors.clear();
}

TEST_F(hero_gear, jewel_ids_and_reward_indexes) {
    // The letter counts hundreds from A = 1 and the number is added, in either case: b5 is 2 * 100
    // + 5 and Z99 is 26 * 100 + 99. A number of three digits is refused, as are a missing or
    // negative number and a leading digit.
    for (auto [text, id] : std::initializer_list<std::pair<const char*, int>>{
             {"A0", 100}, {"b5", 205}, {"Z99", 2699}, {"A100", -1}, {"A", -1}, {"5A", -1}, {"A-1", -1}})
        EXPECT_EQ(ns_jewel::jewel_data::convert_id(text), id) << text;

    const int index = jewel_mgr::make_reward_index(101, gear_part::GLOVE, jewel_tier::TIER_3);
    // The id fills the lowest 14 bits, the part the next 4 and the tier the bits above. GLOVE and
    // TIER_3 both have the value 2, which gives 101 + 32768 + 524288 = 557157.
    EXPECT_EQ(index, 101 + 2 * 16384 + 2 * 262144);
    EXPECT_FALSE(jewels().add_item_using_reward_index(index, 0));
    EXPECT_FALSE(jewels().add_item(101, gear_part::ARMOR, jewel_tier::TIER_1, 3));  // no such jewel
    EXPECT_TRUE(jewels().add_item_using_reward_index(index, 2));
    // The two jewels got the indexes 0 and 1. Freeing 0 lets the next jewel take it, yet that
    // jewel is listed last, hence the order 1, 0 below.
    jewels().remove_items(numbers{0});
    jewels().add_item_using_reward_index(index, 1);
    EXPECT_EQ(jewels().items().index_list(), (numbers{1, 0}));
}

TEST_F(hero_gear, boxes_follow_their_odds_and_refresh_and_save_once) {
    struct : owner {
    } listener;
    int refreshes = 0;
    listener.on(jewel_mgr::instance().event_refresh, [&](int) { ++refreshes; });
    const auto saves = [] {
        return ns_save_data::save_data_mgr::instance().save_count(ns_save_data::save_data_enum::type::JEWEL);
    };
    // The manager counts saves from before this test too, so the difference is compared.
    const int saves_before = saves();
    set_up({"rewards JEWEL_BOX 2000"});
    const numbers counts = jewels_by_tier();
    EXPECT_EQ(jewels().count(), 2000);
    // The odds are 80 % and 18 %. For 2000 draws the standard deviation is about 18, so a margin
    // of 90 is five of them and chance will hardly break it. The two highest tiers must not appear
    // at all.
    EXPECT_NEAR(counts[0], 1600, 90);
    EXPECT_NEAR(counts[1], 360, 90);
    EXPECT_EQ(counts[4] + counts[5], 0);
    // One grant of 2000 jewels counts as one change, not as one per jewel.
    EXPECT_EQ(refreshes, 1);
    EXPECT_EQ(saves(), saves_before + 1);
}

TEST_F(hero_gear, composing_spares_locked_socketed_and_new_jewels) {
    // Preset 0 comes last and stays selected. The jewels 0 and 1 are therefore socketed in presets
    // that are not current, and must be spared all the same.
    for (int preset : {2, 1, 0}) {
        select_preset(preset);
        set_up({"jewel A1 glove 1 socketed"});
    }
    // The indexes run on from the three socketed ones: A2 has 3 to 7, A3 8 to 13, A4 14 to 19, the
    // second tier 20 to 28 and the sixth 29 to 33.
    set_up({"jewel A2 glove 1 count 5", "jewel A3 glove 1 count 6", "jewel A4 glove 1 count 6",
            "jewel A1 glove 2 count 9", "jewel A1 glove 6 count 5"});
    jewels().set_lock(102, gear_part::GLOVE, jewel_tier::TIER_1, true);
    std::vector<jewel_info> spared = {jewel(18), jewel(19)};  // the two newest of the twelve free ones
    for (int index = 0; index < 3 + 5; ++index) spared.push_back(jewel(index));

    EXPECT_TRUE(ns_jewel::util_compose::do_compose());
    // Five jewels make one of the next tier. The first tier has 12 free ones, so 10 become 2 and 3
    // + 5 + 2 = 10 stay. Of the 9 in the second, 5 become 1 and 4 stay. The 2 new ones join them
    // but are not used in the same run, though 4 + 2 would be enough for another set. The sixth
    // tier is the last and keeps its 5.
    EXPECT_EQ(jewels_by_tier(), (numbers{10, 4 + 2, 1, 0, 0, 5}));
    for (const jewel_info& each : spared) EXPECT_TRUE(each.is_owned()) << each.inventory_index;
}

TEST_F(hero_gear, composing_keeps_the_materials_when_the_next_tier_has_no_kind) {
    ASSERT_TRUE(ns_jewel::local_data::instance().load_data(
        R"({"infos":[{"id":"A1","ab_i":290,"en_w":1,"ab_r_0":1,"i_e":1}]})"));
    // Five equal jewels are a full set, so a refusal can come only from the result. The result
    // must be known before the materials are removed, or they would be lost.
    set_up({"jewel A1 weapon 1 count 5"});
    EXPECT_FALSE(ns_jewel::util_compose::do_compose());
    EXPECT_EQ(jewels().count(), 5);
}

TEST_F(hero_gear, the_overview_closes_when_a_compose_reuses_its_jewels_index) {
    set_up({"jewel A1 weapon 1 count 5"});
    const jewel_info shown = jewel(0);
    jewel_mgr::show_overview(shown);
    w.seconds(0.3f);
    ASSERT_EQ(w.count("btn_equip"), 1);

    // All five jewels are used up, so the result takes index 0, the one that the open popup still
    // refers to.
    ns_jewel::util_compose::do_compose();
    w.seconds(0.3f);
    EXPECT_EQ(jewel(0).tier, jewel_tier::TIER_2);
    EXPECT_EQ(w.count("btn_equip"), 0);
    // The copy names index 0 but describes the old jewel. Comparing the index alone would socket
    // the new one in its place.
    EXPECT_FALSE(jewel_equip_mgr::instance().equip_set(shown, 0));
}

TEST_F(hero_gear, a_second_tap_leaves_the_size_of_a_jewels_bubble) {
    set_up({"jewel A1 weapon 1"});
    const auto height_after_tap = [&] {
        jewel_mgr::show_overview_brief(jewel(0), {});
        w.seconds(0.3f);
        const node* bubble = live_path::first("jewel_overview_brief/bubble");
        // A missing bubble counts as height 0, which the first check below turns into a failure.
        return bubble ? bubble->rect()->size().y : 0;
    };
    const float height = height_after_tap();
    EXPECT_GT(height, 0);
    EXPECT_EQ(height_after_tap(), height);
}

TEST_F(hero_gear, a_part_takes_each_id_once_and_only_in_open_sockets) {
    set_up({"jewel A1 weapon 1 socketed", "jewel A2 weapon 1 socketed", "jewel A1 weapon 2",
            "jewel A3 weapon 1", "jewel A3 glove 1"});
    auto& actions = jewel_equip_mgr::instance();
    // Jewel 2 is another A1, and an A1 already sits in the weapon; a different tier does not make
    // it a different id.
    EXPECT_FALSE(actions.equip_set(jewel(2), 2));
    EXPECT_FALSE(actions.equip_set(jewel(3), 3));
    // Changing A2 for A1 would put A1 in twice, and jewel 4 belongs to the glove. Changing one A1
    // for the other is fine, as the id is still there once.
    EXPECT_FALSE(actions.do_change(jewel(1), jewel(2)));
    EXPECT_FALSE(actions.do_change(jewel(1), jewel(4)));
    EXPECT_TRUE(actions.do_change(jewel(0), jewel(2)));
    EXPECT_EQ(sockets().make_equipped_list(0), (std::vector{jewel(2), jewel(1)}));
}

TEST_F(hero_gear, socketed_jewels_buff_the_team_once_the_workshop_is_open) {
    const auto attack_percent = [&] {
        auto& buffs = ns_global_buff::global_buff_mgr::instance();
        // The buffs are brought up to date as frames pass, so the sum is read after two of them.
        w.frames(2);
        return static_cast<float>(
            buffs.get_team_buff_ratio_sum_raw_growth(ability_index::ATK_ADD_ALL, PLAYER));
    };
    set_up({"jewel A1 weapon 5 socketed"});
    EXPECT_FLOAT_EQ(attack_percent(), 0);
    // The weapon jewel was socketed before the workshop opened and starts to count now. The tiers
    // 5 and 6 give 2 and 3 percent, while the glove jewel is not socketed and adds nothing.
    set_up({"cleared 4", "jewel A1 ring 6 socketed", "jewel A1 glove 6"});
    EXPECT_FLOAT_EQ(attack_percent(), 2 + 3);
    // The score doubles with each tier: 1 for the first, 4 for the third, 16 for the fifth and 32
    // for the sixth.
    EXPECT_EQ(jewel_mgr::calc_gem_score(PLAYER), 16 + 32);
    select_preset(1);
    EXPECT_EQ(jewel_mgr::calc_gem_score(PLAYER), 0);
}

TEST_F(hero_gear, gear_and_gems_multiply_the_team_power) {
    set_up({"lineup 202 lv 60"});
    const auto power = [] { return static_cast<float>(ns_user::user_power_mgr::calc_team_power(PLAYER)); };
    const float before = power();
    ASSERT_GT(before, 100);
    set_up({"gear all 50", "jewel A1 ring 6 socketed"});
    // Gear adds its summed levels to a base of 400, which makes 6 * 1 before and 6 * 50 after.
    // Gems add their score to a base of 150, here 0 and then 32. The power grows by 700 / 406 *
    // 182 / 150, about 2.09 times, and the margin of 2 is for rounding.
    EXPECT_NEAR(power(), before * (400 + 300) / (400 + 6) * (150 + 32) / 150, 2);
}

TEST_F(hero_gear, an_opponents_upload_fills_only_the_opponents_stores) {
    using save_type = ns_save_data::save_data_enum::type;
    constexpr auto OPPONENT = ns_team::team_enum::team_type::ENEMY_TEAM;
    auto& saves = ns_save_data::save_data_mgr::instance();
    select_preset(2);
    set_up({"gear all 12", "jewel A1 ring 3 socketed", "jewel A2 ring 1"});
    const std::pair<save_type, ns_save_data::save_data_interface&> STORES[] = {
        {save_type::EQUIPMENT_HERO, gear()},
        {save_type::JEWEL, jewels()},
        {save_type::JEWEL_EQUIP, sockets()},
        {save_type::JEWEL_PRESET, presets()}};
    for (auto& [type, mine] : STORES) {
        // The opponent's stores read the same text that the player's stores write, but write
        // nothing themselves. The player's store is reset afterwards, so the scores below can come
        // only from the opponent's.
        ASSERT_TRUE(saves.get_item_enemy(type)->load_from_str(mine.save_to_str()));
        EXPECT_EQ(saves.get_item_enemy(type)->save_to_str(), "");
        mine.init();
    }
    EXPECT_EQ(equipment_hero_mgr::calc_equip_score(OPPONENT), 6 * 12);
    EXPECT_EQ(jewel_mgr::calc_gem_score(OPPONENT), 4);

    const int saves_before = saves.save_count(save_type::JEWEL_EQUIP);
    auto& theirs = jewel_equip_info_mgr_enemy::instance();
    // Puts their jewel 1, the A2, beside the A1 of preset 2. This must neither ask for a save nor
    // show up in the player's sockets.
    EXPECT_TRUE(theirs.equip_set(2, gear_part::RING, 1, 1));
    EXPECT_EQ(theirs.get_equip_info(2, gear_part::RING)->equip_count(), 2);
    EXPECT_EQ(saves.save_count(save_type::JEWEL_EQUIP), saves_before);
    EXPECT_TRUE(sockets().get_equip_info(2, gear_part::RING)->is_empty());
    EXPECT_EQ(equipment_hero_mgr::calc_equip_score(PLAYER), 6);

    equipment_hero_info* their_ring = equipment_hero_info_mgr_enemy::instance().get_item(gear_part::RING);
    their_ring->set_lv_total(1'000'000);
    // The text came from the player's store, so the team has to be set by the store that loads it.
    EXPECT_EQ(their_ring->team, OPPONENT);
    // The number of open sockets stops at 7, however high the level is.
    EXPECT_EQ(theirs.get_equip_info(2, gear_part::RING)->open_count(), 7);

    saves.reset_all_enemy();
    EXPECT_EQ(jewel_mgr::calc_gem_score(OPPONENT), 0);
    EXPECT_EQ(equipment_hero_mgr::calc_equip_score(OPPONENT), 6);
}

TEST_F(hero_gear, a_reserved_preset_is_applied_only_in_a_stage_run) {
    using scene = ns_scene::scene_enum::index;
    auto& controller = ns_jewel_preset::jewel_preset_mgr::instance();
    ns_scene::scene_mgr::instance().reset_scene(scene::GAME);
    // The reservation is accepted at once, but the preset in use stays 0 until a refresh applies
    // it.
    ASSERT_TRUE(controller.do_preset_reserved(2));
    EXPECT_EQ(controller.preset_real(), 0);

    ns_scene::scene_mgr::instance().reset_scene(scene::PVP);
    EXPECT_EQ(controller.preset_proper(), -1);
    // The arena has no jewel preset. The refresh does nothing there and also keeps the reservation
    // for the next stage run.
    EXPECT_FALSE(controller.refresh_preset_reserved(false));

    ns_scene::scene_mgr::instance().reset_scene(scene::GAME);
    EXPECT_TRUE(controller.refresh_preset_reserved(false));
    EXPECT_EQ(presets().get_current_preset(), 2);
    // Applying the reservation used it up, so a second refresh finds nothing to do.
    EXPECT_FALSE(controller.refresh_preset_reserved(false));
}

TEST_F(hero_gear, the_shipped_jewels_can_fill_every_socket_in_every_tier) {
    for (gear_part part : equipment_hero_enum::PARTS) {
        for (int tier = 0; tier < ns_jewel::jewel_enum::TIER_COUNT; ++tier) {
            // A part takes an id only once, so filling all its sockets in one tier needs as many
            // different ids as there are sockets.
            const auto kinds =
                std::ssize(ns_jewel::util_make::make_id_list(static_cast<jewel_tier>(tier), part));
            EXPECT_GE(kinds, equipment_hero_mgr::JEWEL_SLOT_COUNT_MAX) << name_of(part) << tier;
        }
    }
}

}  // namespace
