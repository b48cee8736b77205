/*
 * Opens popups in a headless lobby, taps them, and reads back what is drawn and which soldiers a
 * lineup holds. The members build the world and the lobby first, and the constructor's body then
 * adds the popup layers to the scene root, so a test can open a popup at once. Game time moves
 * only as far as the helpers or the test advance it, which is why opening and tapping include a
 * short wait.
 */
#pragma once
#include <gtest/gtest.h>

#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/app/scenes/scene_index.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/given/given.h"
#include "tests/support/headless_battle.h"

// The shipped tables and templates, outside a battle, on a screen that popups can open on.
class soldier_screens : public testing::Test {
  protected:
    using popup = ns_popup::popup_enum::index;
    using slots = std::vector<int>;

    soldier_screens() { prefab::find("ui/popup_layers")->make(scenes::root()); }

    // A line that fails marks the test as failed and skips the lines after it, but the calling
    // test runs on, since a fatal assertion only returns from the function it stands in.
    static void set_up(std::initializer_list<std::string_view> in_lines) {
        for (auto line : in_lines) ASSERT_TRUE(given(line)) << line;
    }
    static void own(std::initializer_list<int> in_soldiers) {
        for (int soldier : in_soldiers) ASSERT_TRUE(given("soldier " + std::to_string(soldier)));
    }

    // Asks the manager after the wait, so a popup that declines to open gives false.
    bool open(popup in_popup, args in_args = {}) {
        ns_popup::popup_mgr::instance().show(in_popup, std::move(in_args));
        w.seconds(0.3f);
        return is_open(in_popup);
    }
    static bool is_open(popup in_popup) { return ns_popup::popup_mgr::instance().is_show(in_popup); }
    void tap(std::string_view in_path) {
        w.tap(in_path);
        w.seconds(0.25f);
    }
    // Compares with the text in the current language; the quotes make the path match a text and
    // not a node's name.
    bool shows_text(std::string_view in_key) const {
        return w.count("\"" + lang_mgr::instance().get_text(in_key) + "\"") > 0;
    }

    static ns_party::party_mgr& party() { return ns_party::party_mgr::instance(); }
    static slots soldiers_of(const ns_party::party_info& in_lineup) {
        slots soldiers;
        for (auto& entry : in_lineup.items()) soldiers.push_back(entry.item);
        return soldiers;
    }
    static slots saved() { return soldiers_of(*ns_party::party_info_mgr_my::instance().get_item()); }
    static slots edited() { return soldiers_of(*party().party_info_temp()); }

    // Must stand before the lobby, which takes it in its initializer: members are built in this
    // order and destroyed in reverse.
    world w;
    headless_battle lobby{w, ns_scene::scene_enum::index::LOBBY};
};
