/*
 * Checks how soldier and hero records are saved, loaded, repaired and sorted. Cases load JSON text
 * into the stores, act on it through the roster, and compare either the text written back or the
 * numbers the records report. The text comparison is exact, so field order, nulls and defaults are
 * part of what is checked.
 */
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/roster/hero/hero_info_mgr.h"
#include "game/roster/soldiers/soldier_stat_display.h"
#include "game/roster/soldiers/util_sort.h"
#include "game/save/save_data_mgr.h"
#include "tests/game/roster/roster_fixture.h"

using namespace ns_unit::soldier;

namespace {

class roster_records : public roster_test {};

// Soldier 301 fills every nested field, while 777 has nulls there and no row in the soldier table.
// The text must match the writer's output character for character.
const std::string SAVED_SOLDIERS =
    R"({"items":{"301":{"soldier_index_":301,"team_":0,"lv_":5,"transcendence_":3,"awakening_":0,"count_":40,)"
    R"("play_stat_backup_":{"hp_":"120","hp_prev_":"150","hp_max_":"200","shield_":"0","shield_max_":"0"},)"
    R"("ability_list_backup_":[{"index_":133,"ratio_":"5","ratio_sub_":"0","prob_":1.0,"cooltime_":-1.0,)"
    R"("duration_":-1.0,"target_type_":3}]},)"
    R"("777":{"soldier_index_":777,"team_":0,"lv_":9,"transcendence_":0,"awakening_":0,"count_":1,)"
    R"("play_stat_backup_":null,"ability_list_backup_":null}},"record_add_count":42})";

}  // namespace

TEST_F(roster_records, saved_texts_are_written_back_unchanged) {
    // The second text makes sure that null items come back as null and not as an empty object.
    for (const std::string& text : {SAVED_SOLDIERS, std::string(R"({"items":null,"record_add_count":0})")}) {
        ASSERT_TRUE(roster().load_from_str(text));
        EXPECT_EQ(roster().save_to_str(), text);
        ASSERT_TRUE(roster().load_from_data(roster().save_to_data()));
        EXPECT_EQ(roster().save_to_str(), text);
    }
    auto& heroes = ns_unit::hero::hero_info_mgr_my::instance();
    EXPECT_EQ(heroes.save_to_str(), R"({"hero_info":{"index_":0,"team_":0}})");
    // An object without the hero field loads successfully and leaves no hero.
    ASSERT_TRUE(heroes.load_from_str("{}"));
    EXPECT_FALSE(heroes.hero_info());
}

TEST_F(roster_records, a_damaged_text_leaves_the_store_alone) {
    ASSERT_TRUE(roster().load_from_str(SAVED_SOLDIERS));
    // Nothing at all, no JSON, a word where a number belongs, and a text cut off midway: each is
    // refused without touching the records loaded before.
    for (auto text : {"", "soldiers", R"({"items":{"202":{"lv_":"high"}}})", R"({"items":{"202":{)"})
        EXPECT_FALSE(roster().load_from_str(text)) << text;
    w.errors.clear();
    EXPECT_EQ(roster().save_to_str(), SAVED_SOLDIERS);
    EXPECT_FALSE(roster().is_alive(777));  // it has no row
}

// The old record lacks most fields. Loading fills them with 0, except awakening, which is written
// as -1 but reported as 0. The repair adds soldier 202 at level 1 and puts it in the first party
// slot. Its return value tells whether anything changed, hence true, then false.
TEST_F(roster_records, entering_the_game_repairs_an_old_save_once) {
    ASSERT_TRUE(roster().load_from_str(R"({"items":{"102":{"soldier_index_":102,"team_":0,"lv_":4}}})"));
    EXPECT_TRUE(roster().check_exception_default());
    roster().check_exception();

    const std::string repaired =
        R"({"items":{"102":{"soldier_index_":102,"team_":0,"lv_":4,"transcendence_":0,"awakening_":-1,"count_":0,)"
        R"("play_stat_backup_":null,"ability_list_backup_":null},)"
        R"("202":{"soldier_index_":202,"team_":0,"lv_":1,"transcendence_":0,"awakening_":0,"count_":0,)"
        R"("play_stat_backup_":null,"ability_list_backup_":null}},"record_add_count":1})";
    EXPECT_EQ(roster().save_to_str(), repaired);
    EXPECT_EQ(record(102).awakening(), 0);
    EXPECT_EQ(ns_party::party_info_mgr_my::instance().get_soldier_index(0, 0), 202);

    EXPECT_FALSE(roster().check_exception_default());
    EXPECT_EQ(roster().save_to_str(), repaired);
}

TEST_F(roster_records, an_opponents_records_get_the_enemy_team_and_are_never_written) {
    using type = ns_save_data::save_data_enum::type;
    ns_save_data::str_items upload;
    upload.add(type::SOLDIER, SAVED_SOLDIERS);
    upload.add(type::HERO, R"({"hero_info":{"index_":0,"team_":0}})");
    ASSERT_TRUE(ns_save_data::save_data_mgr::instance().load_using_server_str(team_type::ENEMY_TEAM, upload));

    // The saved text says team 0; loading for the opponent overrides that.
    EXPECT_EQ(soldier_info_mgr::get_item(team_type::ENEMY_TEAM, 301)->team(), team_type::ENEMY_TEAM);
    EXPECT_EQ(ns_unit::hero::hero_info_mgr::get_hero(team_type::ENEMY_TEAM)->team(), team_type::ENEMY_TEAM);
    EXPECT_EQ(soldier_info_mgr_enemy::instance().save_to_str(), "");
    // Loading an opponent must not put records into the player's own roster.
    EXPECT_FALSE(roster().is_exist(301));
}

TEST_F(roster_records, absurd_numbers_in_a_save_stay_within_the_tables) {
    ASSERT_TRUE(roster().load_from_str(R"({"items":{"301":{"soldier_index_":202,"lv_":2147483647,
        "transcendence_":2147483647,"awakening_":2147483647,"count_":2147483647},"102":null}})"));
    set_up({"lineup 301"});
    // The key of the entry decides which soldier it is, not the index stored inside.
    EXPECT_EQ(record(301).soldier_index(), 301);
    // The getters keep to the highest rows, level 50 and skill level 5, so attack and power stay
    // positive instead of overflowing.
    EXPECT_EQ(record(301).lv(), 50);
    EXPECT_EQ(record(301).soldier_data_skill()->lv, 5);
    EXPECT_GT(make_stat_display(301, team_type::MY_TEAM)->attack, 0);
    EXPECT_GT(record(301).power(), 0);
    // Adding to a full count stays at INT_MAX instead of wrapping to a negative number.
    EXPECT_EQ(roster().add_piece(301, 5)->count(), INT_MAX);
    EXPECT_FALSE(roster().is_exist(102));
}

TEST_F(roster_records, pieces_alone_do_not_unlock_and_survive_the_unlock) {
    ASSERT_TRUE(roster().add_piece(102, 7));
    EXPECT_FALSE(roster().is_alive(102));
    // Taking 8 of 7 pieces is refused as a whole, so all 7 are still there after the unlock.
    EXPECT_FALSE(roster().sub_count(102, 8));
    ASSERT_TRUE(roster().add_item(102));
    EXPECT_EQ(roster().get_count(102), 7);
    EXPECT_FALSE(roster().add_item(102));
    EXPECT_FALSE(roster().add_item(555));
    // Seven pieces and one soldier make 8; the refused calls add nothing.
    EXPECT_EQ(roster().record_add_count(), 8);
}

TEST_F(roster_records, lists_sort_by_ownership_or_grade_first) {
    set_up({"soldier 102 lv 3", "soldier 101 lv 2 transcendence 1", "soldier 208", "pieces 206 1"});
    auto order = [](ns_sort::sort_enum::type in_type) {
        std::vector<int> indices;
        for (auto* row : util_sort::make_list(in_type)) indices.push_back(row->index);
        return indices;
    };
    // Owned soldiers come first. Among the others, 206 leads because it has a piece, although 301
    // stands above it by grade.
    EXPECT_EQ(order(ns_sort::sort_enum::type::HAVE), (std::vector{208, 101, 102, 206, 301, 202}));
    // Ownership does not count here: 301 leads without being owned.
    EXPECT_EQ(order(ns_sort::sort_enum::type::GRADE), (std::vector{301, 208, 206, 202, 101, 102}));
    EXPECT_EQ(order(ns_sort::sort_enum::type::LV), (std::vector{202, 301, 101, 206, 102, 208}));
}
