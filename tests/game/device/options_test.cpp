/*
 * Drives the options popup by taps and checks that settings, switches and the rest of the game
 * stay in step. The fixture prepares the English texts and opens the popup, so a test can begin
 * tapping at once. Changes are checked in both directions: from the popup into game_info_mgr, and
 * from outside back into the popup and the sound manager. Waits between steps let popups finish
 * opening or closing before the next tap or check.
 */
#include <gtest/gtest.h>

#include "engine/base/clocks.h"
#include "engine/device/device.h"
#include "engine/input/input.h"
#include "game/app/game_info_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_bgm_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "tests/game/ui/popup_world.h"

using lang_enum::lang_type;
using popup_index = ns_popup::popup_enum::index;

namespace {
struct options : popup_world {
    options() {
        // The texts are set up before the popup opens, since the tests find and read its labels.
        lang_mgr::instance().init_base(true, lang_type::ENG);
        lang_mgr::instance().init_asset_using_resource(lang_type::ENG);
        open(popup_index::OPTION);
    }
    void open(popup_index in_index) {
        popups.show(in_index);
        seconds(0.3f);
    }
    game_info_mgr& info = game_info_mgr::instance();
};
}  // namespace

TEST(options, change_the_settings_and_follow_them) {
    options w;
    w.tap("effects/switch");
    EXPECT_FALSE(w.info.use_effect());
    w.info.set_use_effect(true);  // changed from outside the popup
    // The open popup follows the change without being opened again.
    EXPECT_EQ(w.readable_text("effects/switch"), "on");

    w.info.set_sound_volume_bgm(0.7f);
    w.tap("music/mute");
    EXPECT_EQ(w.info.sound_volume_bgm(), 0);
    w.tap("music/mute");
    // Unmuting sets 0.5, not the 0.7 from before the mute.
    EXPECT_EQ(w.info.sound_volume_bgm(), 0.5f);
    w.info.reset();  // as for a new account
    // The sound manager has to follow a reset as well, not just a change made with the setter.
    EXPECT_EQ(ns_sound::sound_bgm_mgr::instance().volume(), w.info.sound_volume_bgm());

    // Power saving is entered and left at once.
    for (auto [button, is_on] : {std::pair("close", false), std::pair("yes", true)}) {
        // The tap alone changes nothing: the switch reads "off" until the question is answered,
        // and closing the question counts as a no.
        w.tap("low_spec/switch");
        w.seconds(0.3f);
        EXPECT_EQ(w.readable_text("low_spec/switch"), "off");
        w.tap(button);
        w.seconds(0.3f);
        EXPECT_EQ(w.info.use_low_spec(), is_on);
        EXPECT_EQ(w.readable_text("low_spec/switch"), is_on ? "on" : "off");
    }
    // Turning it off takes effect without a question.
    w.tap("low_spec/switch");
    EXPECT_FALSE(w.info.use_low_spec());
}

TEST(options, show_the_players_identity) {
    using ns_platform::platform_enum;
    // A uid without a login offers to connect, and a uid with a login offers to log out. Without a
    // uid neither appears, even if a login is set.
    struct {
        const char* uid;
        platform_enum::login_type login;
        int connect, logout;
    } const TABLE[] = {
        {"", platform_enum::login_type::NONE, 0, 0},
        {"12345678", platform_enum::login_type::NONE, 1, 0},
        {"12345678", platform_enum::login_type::GOOGLE, 0, 1},
        {"", platform_enum::login_type::GOOGLE, 0, 0},
    };
    for (auto& each : TABLE) {
        options w;
        // The fixture has already opened the popup, so it is hidden and opened again with this
        // row's uid and login in place.
        w.popups.hide(popup_index::OPTION, false);
        w.info.set_uid(each.uid);
        ns_platform::platform_mgr::instance().set_login_type(each.login);
        w.open(popup_index::OPTION);
        EXPECT_EQ(w.count("nickname"), *each.uid ? 1 : 0);
        EXPECT_EQ(w.count("connect"), each.connect);
        EXPECT_EQ(w.count("logout"), each.logout);
        if (!*each.uid) continue;
        EXPECT_EQ(w.readable_text("nickname"), "Tavi");
        EXPECT_EQ(w.readable_text("uid"), "1234-5678");
        w.tap("copy");
        // The dash is for display; the copied text is the plain uid.
        EXPECT_EQ(device::copied(), "12345678");
    }
}

TEST(options, changing_the_language_asks_once) {
    options w;
    w.tap("language");
    w.seconds(0.3f);
    // One entry is marked as current and the others as other, so their sum is the number of
    // languages on offer.
    EXPECT_EQ(w.count("current") + w.count("other"), 13);
    w.tap(R"("English")");
    w.seconds(0.3f);
    // Choosing the language already in use asks nothing.
    EXPECT_FALSE(w.popups.is_show(popup_index::LANG_SELECT_CONFIRM));
    w.tap(R"("Русский")");
    w.seconds(0.6f);
    EXPECT_NE(w.readable_text("message").find("Русский"), std::string::npos) << w.readable_text("message");
    // The choice takes effect after the confirmation, not with the tap.
    EXPECT_EQ(w.info.lang_type(), lang_type::ENG);
    // Enter answers the question with yes, and afterwards none of the popups may be left open.
    input::key_down("enter");
    input::key_up("enter");
    w.seconds(0.5f);
    EXPECT_EQ(w.info.lang_type(), lang_type::RUS);
    EXPECT_FALSE(w.popups.is_show_anything());
}
