/*
 * Drives the backpack panel of a battle through a staged scene: text steps set up the run, events
 * or taps open the panel, and queries on the live nodes check what a player would see. The last
 * test also subscribes to the inventory events and times each strike against the game clock. The
 * scene has to reach the awaited button before a tap or an event means anything, so the tests wait
 * for that first.
 */
#include <gtest/gtest.h>

#include "engine/base/clocks.h"
#include "engine/host/live_path.h"
#include "engine/render/group.h"
#include "engine/scene/rectangle.h"
#include "game/backpack/model/battle/equipment_strike.h"
#include "game/backpack/model/inventory_mgr.h"
#include "tests/given/given.h"
#include "tests/support/stage_scene.h"

namespace {

using ns_equipment::team_type;
using ns_inventory::inventory_mgr;

// Both panels stay absent until the visibility event. Opening two more cells widens the player's
// bag from 400 to 476 and lowers its scale from 0.9 to 0.8, while the enemy's scale stays 1.
TEST(battle_panel, each_team_shows_its_own_open_cells_and_only_the_players_shrinks) {
    stage_scene s(
        {"lineup 202", "run 2 shopped", "empty_backpack", "item sword placed", "item shield placed enemy"});
    s.w.show_text(R"(<use template="backpack/battle_panel" name="bag_enemy" is_enemy="true"/>)");
    EXPECT_EQ(s.w.count("bag_panel") + s.w.count("bag_enemy"), 0);

    inventory_mgr::instance().event_inven_hud_visible.raise(true, true, team_type::NONE);
    EXPECT_EQ(s.w.readable_text("bag_enemy/items/*"), "Plain Shield Lv 1");
    EXPECT_EQ(live_path::first("bag_panel/bag")->rect()->size(), (vec2{400, 314}));
    EXPECT_FLOAT_EQ(live_path::first("bag_panel")->scale().x, 0.9f);

    ASSERT_TRUE(given("cells 3 1") && given("cells 0 0"));
    s.w.frames(3);
    EXPECT_EQ(live_path::first("bag_panel/bag")->rect()->size(), (vec2{476, 390}));
    EXPECT_FLOAT_EQ(live_path::first("bag_panel")->scale().x, 0.8f);
    EXPECT_FLOAT_EQ(live_path::first("bag_enemy")->scale().x, 1);
    // Compared on screen rather than in local units, so a picture that ignores the new scale or
    // the larger grid shows up as a distance from its middle cell.
    const vec2 off_centre = live_path::on_screen(*live_path::first("bag_panel/items/*")) -
                            live_path::on_screen(*live_path::first("bag_panel/cell_1_1"));
    EXPECT_LT(off_centre.length(), 0.5f);
}

TEST(battle_panel, toggled_open_it_shows_the_strengths_in_place_of_the_arrows) {
    stage_scene s({"lineup 202", "run 2 shopped", "corridor chest", "empty_backpack", "item sword placed"});
    // The arrows must be there first, or the later count of zero would prove nothing.
    ASSERT_TRUE(s.wait_for("move_up"));
    inventory_mgr::instance().event_inven_hud_visible_toggle.raise();
    s.w.seconds(0.5f);
    EXPECT_EQ(s.w.readable_text("bag_panel/power_atk"), "18");
    EXPECT_EQ(s.w.count("move_up"), 0);
    s.w.tap("btn_block");
    EXPECT_TRUE(s.wait_for("move_up"));
    s.w.seconds(0.3f);
    EXPECT_EQ(s.w.count("bag_panel"), 0);
}

TEST(battle_panel, an_items_detail_closes_with_the_fight) {
    stage_scene s({"lineup 202 lv 30", "run 6 floor 2 shopped", "corridor monster", "room 1",
                   "foes 1101 lv 1", "empty_backpack", "item sword placed"});
    ASSERT_TRUE(s.wait_for("btn_action"));
    s.w.tap("btn_action");
    s.w.seconds(0.5f);
    s.w.tap("bag_panel/items/*");
    ASSERT_TRUE(s.wait_for("equipment_detail/close"));
    // Ends the fight while the detail is still open; nothing here taps its close button.
    ASSERT_TRUE(given("hp 0 enemy"));
    EXPECT_TRUE(s.wait_for("btn_bag"));
}

TEST(battle_panel, every_kind_of_item_leaves_the_bag_strikes_and_returns_within_its_time) {
    // An action may end at most 0.08 s around its 0.6 s: the strike must have landed by 0.52 s and
    // the end event must come before 0.68 s.
    constexpr float ACTION_BUDGET_SEC = 0.6f, FRAME_SLACK_SEC = 0.08f;
    for (const std::string type : {"sword_s", "sword", "axe", "bow", "wand", "staff", "shield", "potion"}) {
        SCOPED_TRACE(type);
        stage_scene s({"lineup 202 lv 30", "run 6 floor 2 shopped", "corridor monster", "room 1",
                       "foes 1101 lv 1", "empty_backpack", "item " + type + " placed"});
        ASSERT_TRUE(s.wait_for("btn_action"));
        ASSERT_TRUE(given("hp 100 enemy max 100000") && given("hp 10"));
        s.w.seconds(0.5f);
        s.w.tap("btn_action");

        std::shared_ptr<ns_equipment::equipment_strike> strike;
        bool has_ended = false;
        // Declared after the variables its handlers capture by reference, so it is destroyed
        // before them.
        struct listener : owner {
        } watcher;
        watcher.on(
            inventory_mgr::instance().event_strike,
            [&](const std::shared_ptr<ns_equipment::equipment_strike>& in_strike) { strike = in_strike; });
        watcher.on(inventory_mgr::instance().event_action_end, [&](team_type, int) { has_ended = true; });
        const group& in_bag = *live_path::first("bag_panel/pictures")->get<group>();

        for (int action = 0; action < 2; ++action) {
            strike = nullptr;
            ASSERT_TRUE(s.wait_until([&] { return strike != nullptr; }));
            // Cleared only once the new strike has arrived, so an end event raised before it
            // cannot count for this action.
            has_ended = false;
            const double began = clocks::game_time();
            EXPECT_TRUE(strike->taken());
            EXPECT_EQ(in_bag.alpha(), 0);
            EXPECT_LT((strike->pos_start() - in_bag.body().world_position()).length(), 0.01f);

            // The result is ignored because this only passes time; the next line does the check.
            s.wait_until([&] { return clocks::game_time() - began >= ACTION_BUDGET_SEC - FRAME_SLACK_SEC; });
            // False means the effect was already applied by the animation; true would mean this
            // call was the first to apply it.
            EXPECT_FALSE(strike->do_effect({})) << "the clip has not struck";
            ASSERT_TRUE(s.wait_until([&] { return has_ended; }));
            EXPECT_LT(clocks::game_time() - began, ACTION_BUDGET_SEC + FRAME_SLACK_SEC);
            EXPECT_EQ(in_bag.alpha(), 1);
        }
        // Two actions have run by now, so a node made per action would leave two children.
        EXPECT_EQ(live_path::first("item_actions")->children().size(), 1u) << "the object is reused";
    }
}

}  // namespace
