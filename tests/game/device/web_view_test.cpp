/*
 * Checks which links from a web page are opened outside of it, and that errors about refused ones
 * don't reveal tokens. A scripted web view is installed in the device; it notes the address it is
 * shown and lets the test raise link events as a page would. The last opened address then tells
 * whether a link got through.
 */
#include "game/device/web_view_mgr.h"

#include <gtest/gtest.h>

#include "engine/device/device.h"
#include "engine/device/web_view.h"
#include "tests/world.h"

using lib_web_view::web_view_mgr;

namespace {
struct scripted_web : web_view {
    bool show(const web_page& in_page) override {
        if (can_open) shown = in_page.address;
        return can_open;
    }
    void hide() override { shown.clear(); }

    std::string shown;
    bool can_open = true;
};
}  // namespace

TEST(web_view, opens_only_web_links_externally) {
    scripted_web web;
    device::use({.web = &web});
    device::open_address("https://before.example");
    struct {
        const char *link, *opened;
        bool is_refused;
    } const TABLE[] = {
        {"orvreward://https%3A%2F%2Freward.example%2Fday%3Fa%3D1", "https://reward.example/day?a=1", false},
        {"orvreward://file%3A%2F%2F%2Fetc%2Fpasswd?token=secret", "https://before.example", true},
        {"orvreward://mailto%3Aa%40b.example", "https://before.example", true},
        {"orvreward://", "https://before.example", true},
        {"orv", "https://before.example", false},  // not one of our links
    };
    for (auto& each : TABLE) {
        world w;
        // A known address goes first, so a link that isn't opened shows as this one unchanged.
        device::open_address("https://before.example");
        EXPECT_TRUE(web_view_mgr::instance().show("https://reward.example/login?token=secret"));
        EXPECT_FALSE(web.shown.empty());
        web.event_link.raise(each.link);
        EXPECT_EQ(device::opened(), each.opened) << each.link;
        EXPECT_EQ(w.errors.size(), each.is_refused ? 1u : 0u) << each.link;
        // Both the page and one of the refused links carry a token, and neither may end up in the
        // log.
        for (auto& line : w.errors) EXPECT_EQ(line.find("secret"), std::string::npos) << line;
        w.errors.clear();
    }
    world w;
    web.can_open = false;  // falls back to the browser
    EXPECT_FALSE(web_view_mgr::instance().show("https://reward.example"));
    // The scripted view is a local variable, so the device has to let go of it before the test
    // returns.
    device::use({});
}
