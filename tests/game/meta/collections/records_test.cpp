/*
 * Checks how the collection records are saved, loaded, repaired and changed. The first test runs
 * six stores through one interface, as text and as bytes, and the second loads records with parts
 * left out. The last two compare the rules for pictures and skins: a picture needs an enabled
 * table row to be granted, while a skin doesn't. The stores are shared instances, so each test
 * works inside a fresh world with the tables loaded.
 */
#include <gtest/gtest.h>

#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"
#include "game/meta/collections/roulette/roulette_info_mgr.h"
#include "game/meta/collections/talents/talent_info_mgr.h"
#include "game/save/tables/table_registry.h"
#include "tests/world.h"

namespace {

class collection_records : public testing::Test {
  protected:
    // The member w is built before this body runs, so the tables are loaded into an existing
    // world.
    collection_records() { local_json_data::table_registry::load_all(); }
    world w;
};

TEST_F(collection_records, are_written_back_unchanged_and_survive_a_damaged_text) {
    struct example {
        ns_save_data::save_data_interface& store;
        std::string fresh, filled;
    };
    // Left open after the first item, so that the fresh texts can close the list at once and the
    // filled ones can add items 7 and 3 first.
    const std::string owned = R"({"items":{"0":{"index_":0,"is_new_":false})";
    const std::string owned_more =
        owned + R"(,"7":{"index_":7,"is_new_":true},"3":{"index_":3,"is_new_":false}},)";
    const example examples[] = {
        {ns_talent::talent_info_mgr_my::instance(), R"({"items":null,"pick_count":0})",
         R"({"items":{"7":{"id_":7,"count_":4},"2":{"id_":2,"count_":1}},"pick_count":5})"},
        {ns_backpack_card::backpack_card_info_mgr::instance(),
         R"({"items":{"0":{"type_":0,"items_":null},"1":{"type_":1,"items_":null}},"pick_count":0,"pick_pending":null})",
         R"({"items":{"0":{"type_":0,"items_":{"8":{"type_":8,"items_":{"2":5,"0":27}},"0":{"type_":0,"items_":null}}},)"
         R"("1":{"type_":1,"items_":null}},"pick_count":32,"pick_pending":[2048,1049600,0]})"},
        {ns_profile::profile_info_mgr_my::instance(), owned + R"(},"equip_index":0})",
         owned_more + R"("equip_index":3})"},
        {ns_profile_frame::profile_frame_info_mgr_my::instance(), owned + R"(},"equip_index":0})",
         owned_more + R"("equip_index":7})"},
        {ns_skin::skin_info_mgr_my::instance(), owned + R"(},"select_skin_index":0})",
         owned_more + R"("select_skin_index":7})"},
        {ns_roulette::roulette_info_mgr::instance(), R"({"free_use_list":[],"record_spin_count":0})",
         R"({"free_use_list":[0],"record_spin_count":12})"},
    };
    for (const auto& [store, fresh, filled] : examples) {
        SCOPED_TRACE(filled);
        EXPECT_EQ(store.save_to_str(), fresh);
        ASSERT_TRUE(store.load_from_str(filled));
        const std::string bytes = store.save_to_data();
        // Empties the store, so that what is compared at the end must have come from the bytes.
        store.init();
        ASSERT_TRUE(store.load_from_data(bytes));
        // Both damaged forms have to be refused without touching the store. The last comparison
        // still expects the filled text, so a load that clears first and parses later would fail
        // there.
        EXPECT_FALSE(store.load_from_str(fresh.substr(0, fresh.size() - 3)));
        EXPECT_FALSE(store.load_from_data(bytes.substr(0, bytes.size() / 2)));
        EXPECT_EQ(store.save_to_str(), filled);
    }
    // The damaged texts are expected to leave errors behind, and these belong to the test.
    w.errors.clear();
}

TEST_F(collection_records, are_repaired_when_they_are_incomplete) {
    auto& pictures = ns_profile::profile_info_mgr_my::instance();
    // Picture 5 is worn but not owned. Loading has to add the default picture 0 and put it on.
    ASSERT_TRUE(pictures.load_from_str(R"({"items":null,"equip_index":5})"));
    EXPECT_EQ(pictures.index_list(), std::vector{0});
    EXPECT_EQ(pictures.equip_index(), 0);

    auto& skins = ns_skin::skin_info_mgr_my::instance();
    ASSERT_TRUE(skins.load_from_str(R"({"items":null,"select_skin_index":4})"));
    EXPECT_EQ(skins.select_skin_index(), 0);

    auto& spins = ns_roulette::roulette_info_mgr::instance();
    // The list of free spins is absent, and the whole record starts afresh: the count of 9 goes
    // back to 0 as well.
    ASSERT_TRUE(spins.load_from_str(R"({"record_spin_count":9})"));
    EXPECT_EQ(spins.save_to_str(), R"({"free_use_list":[],"record_spin_count":0})");
}

TEST_F(collection_records, only_offered_pictures_are_granted_and_only_owned_ones_are_worn) {
    auto& pictures = ns_profile::profile_mgr::instance();
    auto& owned = ns_profile::profile_info_mgr_my::instance();
    ASSERT_TRUE(ns_profile::local_data::instance().load_data(
        R"({"infos":[{"i":0,"en":1},{"i":1,"en":0},{"i":2,"en":1}]})"));
    // The indices are a negative one, a row that is switched off and a row that doesn't exist.
    for (int index : {-1, 1, 3}) EXPECT_FALSE(owned.add_item(index)) << index;
    EXPECT_FALSE(pictures.do_equip(2));

    ASSERT_TRUE(owned.add_item(2));
    EXPECT_TRUE(owned.is_new_all());
    EXPECT_TRUE(owned.set_view(2));
    // Adding an owned picture succeeds again but must not bring back the mark that set_view() has
    // just removed.
    EXPECT_TRUE(owned.add_item(2));
    EXPECT_FALSE(owned.is_new_all());
    EXPECT_TRUE(pictures.do_equip(2));
    // Refused because picture 2 is already worn. The enemy team's picture has to stay at 0
    // throughout.
    EXPECT_FALSE(pictures.do_equip(2));
    EXPECT_EQ(ns_profile::profile_info_mgr::get_equip_index(ns_team::team_enum::team_type::ENEMY_TEAM), 0);
}

TEST_F(collection_records, a_skin_needs_no_table_row_and_names_a_model_only_with_one) {
    auto& skins = ns_skin::skin_mgr::instance();
    auto& owned = ns_skin::skin_info_mgr_my::instance();
    EXPECT_FALSE(owned.add_item(-1));
    EXPECT_TRUE(owned.add_item(4));
    EXPECT_TRUE(owned.equip_set(4));
    EXPECT_EQ(owned.save_to_log(), "0|4");

    EXPECT_EQ(skins.get_filename(0), "");
    ASSERT_TRUE(ns_skin::local_data::instance().load_data());
    EXPECT_EQ(skins.get_filename(0), "tavi");
    // Skin 4 is owned and worn, yet it has no row, so its name stays empty even with the table
    // loaded.
    EXPECT_EQ(skins.get_filename(4), "");
}

}  // namespace
