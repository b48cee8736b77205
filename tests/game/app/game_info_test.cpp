/*
 * Checks how the player's settings act on the time scale and how they survive being saved and
 * loaded. The same singleton is changed step by step, so within a test the order of the steps
 * matters.
 */
#include <gtest/gtest.h>

#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "tests/world.h"

TEST(game_info_mgr, pause_and_slow_motion_combine_with_the_speed) {
    world w;
    auto& info = game_info_mgr::instance();
    // The comma operator runs the step first and reads the scale afterwards.
    auto scale = [&](std::function<void()> in_step) { return in_step(), clocks::time_scale(); };
    // The scale is not the speed itself: 0.5 is raised to 1, and 3 gives 2.6.
    EXPECT_EQ(scale([&] { info.set_game_speed(0.5f); }), 1);
    EXPECT_FLOAT_EQ(scale([&] { info.set_game_speed(3); }), 2.6f);
    EXPECT_FLOAT_EQ(scale([&] { info.set_is_slow(true); }), 0.2f);
    // Pausing twice needs only one call to resume, so the pause is a flag and not a counter.
    EXPECT_EQ(scale([&] { info.set_is_pause(true), info.set_is_pause(true); }), 0);
    EXPECT_FLOAT_EQ(scale([&] { info.set_is_pause(false); }), 0.2f) << "as before the pause";
    EXPECT_EQ(scale([&] { info.set_is_pause(true); }), 0);
    // Slow motion was already on. Setting it again must still lift the pause.
    EXPECT_FLOAT_EQ(scale([&] { info.set_is_slow(true); }), 0.2f) << "slow motion ends a pause";
    EXPECT_FLOAT_EQ(scale([&] { info.set_is_slow(false); }), 2.6f);
    EXPECT_EQ(scale([&] { info.set_is_pause(true), info.set_is_error(true), info.set_is_pause(false); }), 0)
        << "an error keeps the game stopped";
}

TEST(game_info_mgr, reads_old_files_and_never_uploads_secrets) {
    world w;
    auto& info = game_info_mgr::instance();
    // The file holds nothing but the uid, so the values below are the defaults for missing fields.
    ASSERT_TRUE(info.load_from_str(R"({"uid":"1234567890123456"})"));
    EXPECT_EQ(info.uid(), "1234567890123456");
    EXPECT_TRUE(info.use_low_spec());
    EXPECT_FALSE(info.tip_fail_visible());
    EXPECT_EQ(info.game_speed_battle_normal(), 1);
    EXPECT_EQ(info.game_speed_battle_pvp(), 2);
    EXPECT_EQ(info.lang_type(), lang_enum::lang_type::ENG) << "the device's language";
    ASSERT_TRUE(info.load_from_str(R"({"uid":"1234567890123456","lang_type":99})"));
    EXPECT_EQ(info.lang_type(), lang_enum::lang_type::ENG) << "no such language";

    info.set_guest_secret("hush");
    info.set_platform_id("google-7");
    info.set_nickname("Tavi");
    info.set_game_speed_battle_pvp(4);
    std::string copy = info.save_to_str();
    EXPECT_EQ(copy.find("hush"), copy.npos) << copy;
    EXPECT_EQ(copy.find("google-7"), copy.npos) << copy;
    // The speed was set to 4, but the text holds 2.0.
    EXPECT_NE(copy.find("\"game_speed_battle_pvp\":2.0,"), copy.npos) << "the player has no pass: " << copy;

    // Unlike the text above, this form keeps the secrets, as the reload after init() shows.
    std::string file = info.save_to_data();
    // With true as the second argument, the identity on the device wins over the one in the text,
    // while volume and language are taken from it.
    EXPECT_TRUE(info.load_from_str(
        R"({"uid":"other","nickname":"Other","sound_volume_bgm":0.5,"lang_type":1})", true));
    EXPECT_EQ(info.uid() + info.guest_secret() + info.nickname(), "1234567890123456hushTavi");
    EXPECT_EQ(info.sound_volume_bgm(), 0.5f);
    EXPECT_EQ(info.lang_type(), lang_enum::lang_type::KR);
    info.init();
    EXPECT_TRUE(info.load_from_data(file));
    EXPECT_EQ(info.uid() + info.guest_secret() + info.platform_id(), "1234567890123456hushgoogle-7");
}

TEST(game_info_mgr, recognises_a_default_nickname) {
    // Sixteen digits, with at most a letter in front. Fifteen or eighteen digits, or a letter at
    // the end, make it a name the player chose.
    for (auto each : {"1234567890123456", "a1234567890123456"})
        EXPECT_TRUE(game_info_mgr::is_uid_format(each)) << each;
    for (auto each : {"", "123456789012345", "123456789012345a", "123456789012345678"})
        EXPECT_FALSE(game_info_mgr::is_uid_format(each)) << each;
}
