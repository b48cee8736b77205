/*
 * Gives the tests of this screen a running game, shortcuts to the managers they ask, and a finger
 * to touch it with. The constructor enters the scene before it empties the backpack and sets the
 * coins. A test then adds its own set_up lines, opens the shop or the arrange popup, and finds
 * nodes by path. Touches go through pick_up, move_to and release in that order, or through drag,
 * which does all three steps.
 */
#pragma once
#include <gtest/gtest.h>

#include "engine/host/live_path.h"
#include "engine/input/input.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/app/game_loop.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/given/given.h"
#include "tests/support/drawn_backpack.h"
#include "tests/world.h"

using namespace item_index;
using ns_scene::scene_enum;

// A run on floor 2 of stage 1 with an empty backpack, in a scene that has nothing but popup layers. One pixel
// is one canvas unit.
class shop_screen_test : public testing::Test {
  protected:
    shop_screen_test() {
        prefab::read("test", "<scene/>")->make(scenes::root());
        set_up({"tutorials_off", "lineup 202", "run 1 floor 2"});
        enter(scene_enum::index::GAME);
        set_up({"empty_backpack", "coins 100"});
    }
    // Each line is an expectation of its own, so a line that isn't understood is reported by its
    // text and the rest still run.
    static void set_up(std::initializer_list<std::string_view> in_lines) {
        for (const std::string_view line : in_lines) EXPECT_TRUE(given(line)) << line;
    }
    static void enter(scene_enum::index in_scene) { ns_scene::scene_mgr::instance().reset_scene(in_scene); }
    void open_shop() {
        shop.show_shop();
        w.seconds(0.3f);
    }
    void open_arrange() {
        hub.show_inven();
        w.seconds(0.3f);
    }

    static vec2 at(std::string_view in_path) {
        const node* found = live_path::first(in_path);
        EXPECT_TRUE(found) << in_path;
        // After a missing node has been reported, the test goes on with the zero point instead of
        // following a null pointer.
        return found ? live_path::on_screen(*found) : vec2{};
    }
    static vec2 lower_edge(std::string_view in_cell) { return at(in_cell) - vec2{0, 30}; }
    static std::string item(int in_inventory_index) { return format_text("item_{0}", in_inventory_index); }
    // The finger stays down afterwards, so the caller must end with release().
    void pick_up(int in_inventory_index, touch::tool in_tool = touch::tool::FINGER) {
        const vec2 place = at(item(in_inventory_index));
        input::touch_down(0, place, in_tool);
        w.frame();
        move_to(place + vec2{40, 0});
    }
    // Remembers the place, because release() lifts the finger where it last moved to.
    void move_to(vec2 in_pixels) {
        input::touch_move(0, finger = in_pixels);
        w.frames(2);
    }
    void release() {
        input::touch_up(0, finger);
        w.frames(3);
    }
    void drag(vec2 in_from, vec2 in_to) {
        input::touch_down(0, in_from);
        w.frame();
        move_to(in_to);
        release();
    }
    const ns_equipment_equip::equipment_equip_info& grid() const {
        return ns_equipment_equip::equipment_equip_info_mgr_my::instance().current();
    }

    // The game is loaded in the constructor of this first member, so it is ready before the
    // references below ask for their instances.
    struct started_world : world {
        started_world() { game_loop::load_without_login(); }
    } w;
    vec2 finger;
    ns_inventory::inventory_mgr& hub = ns_inventory::inventory_mgr::instance();
    ns_equipment::equipment_info_mgr& items = ns_equipment::equipment_info_mgr_my::instance();
    ns_shop_equipment::shop_equipment_mgr& shop = ns_shop_equipment::shop_equipment_mgr::instance();
    ns_popup::popup_mgr& popups = ns_popup::popup_mgr::instance();
};
