/*
 * Checks two users of str_items, which holds texts by record type. The first test builds a profile
 * card from texts of real stores mixed with handwritten ones, and the second collects what
 * make_log_str passes to a callback.
 */
#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/meta/collections/cosmetics/profile_user_data.h"
#include "game/save/save_data_interface.h"
#include "game/save/save_data_mgr.h"
#include "game/save/sync/util_profile.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

using namespace ns_save_data;
using record_type = save_data_enum::type;

TEST(profile_card, is_read_from_real_copies_and_skips_a_broken_one) {
    logged_in_player player({"lineup 202 0 208"});
    str_items copies;
    EXPECT_FALSE(util_profile::make_profile_data(copies));
    for (auto type : {record_type::GAME, record_type::PARTY})
        copies.add(type, save_data_mgr::instance().get_item(type)->save_to_str());
    // Here the items are null but the equip index 3 is still read. The next text breaks off after
    // its 5, so the frame index stays at -1.
    copies.add(record_type::PROFILE, R"({"items":null,"equip_index":3})");
    copies.add(record_type::PROFILE_FRAME, R"({"equip_index":5,)");

    const auto card = util_profile::make_profile_data(copies);
    ASSERT_TRUE(card);
    EXPECT_EQ(card->uid, game_info_mgr::instance().uid());
    EXPECT_EQ(card->profile_image_index, 3);
    EXPECT_EQ(card->profile_frame_index, -1);
    // The 0 in the lineup means an empty place, so place 1 is missing from the list.
    EXPECT_EQ(card->party_items.index_list(), (std::vector{0, 2}));
    EXPECT_EQ(card->get_soldier_index(2), 208);
}

TEST(save_log, gathers_only_the_summaries_that_are_not_empty) {
    world w;
    given("goods RUBY 5");
    struct : owner {
    } caller;
    std::vector<std::vector<record_type>> calls;
    const save_data_mgr::callback_copies note{
        &caller, [&](const str_items& in_summaries) { calls.push_back(in_summaries.index_list()); }};
    // A request whose summaries are all empty makes no call at all. The second request makes one,
    // which lists USER without STORY.
    save_data_mgr::instance().make_log_str(note, {record_type::STORY});
    save_data_mgr::instance().make_log_str(note, {record_type::STORY, record_type::USER});
    w.frames(3);
    EXPECT_EQ(calls, (std::vector<std::vector<record_type>>{{record_type::USER}}));
}
