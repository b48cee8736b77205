/*
 * Drives the damage report through a battle on screen: the button that leads to it and the popup
 * with its shares and rows. The fixture starts a battle with two soldiers, and the tests feed hits
 * straight into the shared damage meter, end the battle and read the labels. The battle has to be
 * ended before the popup is opened, since until then it shows only a notice.
 */
#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/units/unit.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/support/screen_battle.h"

namespace {

class damage_meter_screens : public testing::Test {
  protected:
    damage_meter_screens() {
        battle.add_soldier(208);
        battle.add_soldier(202);
        battle.show(R"(<use template="damage_meter/btn_report"/>)");
        battle.start({{1101}});
    }

    void open() {
        ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::DAMAGE_METER);
        w.seconds(0.3f);
    }

    world w;
    screen_battle battle{w};
    ns_damage_meter::damage_meter_mgr& meter = ns_damage_meter::damage_meter_mgr::instance();
};

TEST_F(damage_meter_screens, there_is_no_button_and_no_report_during_the_battle) {
    auto& bag_visible = ns_inventory::inventory_mgr::instance().event_btn_bag_visible;
    bag_visible.raise(true);
    EXPECT_EQ(w.count("btn_report"), 0);
    open();
    EXPECT_EQ(w.readable_text("txt_sub"), "No battle to report yet.");
    EXPECT_EQ(w.count("summary"), 0);

    game_info_mgr::instance().battle_end(false);
    // Raised a second time with the same value, so the ended battle is the only difference from
    // the count of 0 above.
    bag_visible.raise(true);
    EXPECT_EQ(w.count("btn_report"), 1);
}

TEST_F(damage_meter_screens, shares_add_up_and_rows_are_ranked) {
    // Dealt damage totals 10 + 70 = 80, so the shares are 12.5% and 87.5%. Rounding halves to even
    // gives 12 and 88, which still add up to 100. The 0 and 1 passed here show up in the row's
    // name as "T1·2", each one higher.
    meter.on_damage(battle.my_team().get_unit_using_list_index(0), 7, 0, 1, &battle.enemy(0), 10, 0);
    meter.on_damage(&battle.soldier(0), -1, -1, -1, &battle.enemy(0), 70, 0);
    meter.on_damage(&battle.enemy(0), -1, -1, -1, &battle.soldier(1), 30, 5);
    game_info_mgr::instance().battle_end(false);
    open();
    open();                                                              // replaces the rows
    EXPECT_EQ(w.readable_text("txt_summary_backpack"), "Backpack 12%");  // 12.5, to even
    EXPECT_EQ(w.readable_text("txt_summary_soldier"), "88% Soldiers");
    EXPECT_EQ(w.readable_text("meter_row#0/txt_name"), "Wren");
    EXPECT_EQ(w.readable_text("meter_row#1/txt_value"), "10 (12%)");
    EXPECT_TRUE(w.readable_text("meter_row#1/txt_name").ends_with(" T1·2"));
    EXPECT_EQ(w.count("meter_row#2/img_fill_first"), 0);  // Wren took nothing
    // The last two arguments of on_damage are the HP part and the shield part, and the row shows
    // their sum, 30 + 5.
    EXPECT_EQ(w.readable_text("meter_row#3/txt_value"), "35 (HP 30 + Shield 5)");
}

}  // namespace
