/*
 * Drives the soldier popups and widgets and compares drawn texts and counted nodes with expected
 * values. A test gives the account the soldiers, pieces or goods it needs, opens a screen through
 * the fixture, taps, and reads the screen after a short wait. Where a table lists taps, the taps
 * share one open popup, so each row starts from the state that the row before it left and the rows
 * can't be reordered.
 */
#include <climits>

#include "game/economy/goods/goods_enum.h"
#include "game/economy/goods/goods_type.h"
#include "game/meta/soldiers/widgets/obj_mvp.h"
#include "game/meta/soldiers/widgets/obj_power_all.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "tests/game/meta/soldiers/soldier_screens_fixture.h"

using ns_unit::soldier::soldier_info_mgr_my;

TEST_F(soldier_screens, the_page_offers_only_the_steps_that_a_soldier_can_take) {
    set_up({"soldier 202", "soldier 208 transcendence 15", "soldier 301 transcendence 15",
            "soldier 302 transcendence 15 awakening 5", "pieces 101 12"});
    const std::pair<int, std::string_view> offers[] = {{202, "levelup transcendence story "},
                                                       {208, "levelup story "},
                                                       {301, "levelup awakening story "},
                                                       {302, "levelup story "},
                                                       {101, "take "},
                                                       {306, "take "}};
    for (auto [soldier, expected] : offers) {
        ASSERT_TRUE(open(popup::SOLDIER_MANAGE, {soldier}));
        // Collects the names of the visible buttons in the order of the list below, each with a
        // space after it, which is why the expected texts end in a space. A soldier with only
        // pieces, or with nothing, gives "take ".
        std::string shown;
        for (std::string name : {"take", "levelup", "transcendence", "awakening", "story"})
            shown += w.count("btn_" + name) ? name + " " : "";
        EXPECT_EQ(shown, expected) << soldier;
        // The popup of a step must refuse to open for a soldier that can't take the step, even
        // when it is requested directly and not through its button.
        EXPECT_EQ(open(popup::SOLDIER_TRANSCENDENCE, {soldier}), soldier == 202) << soldier;
        EXPECT_EQ(open(popup::SOLDIER_AWAKENING, {soldier}), soldier == 301) << soldier;
        // Without this the buttons of this soldier's popups could be counted for the next one.
        ns_popup::popup_mgr::instance().hide_all(false, false);
        w.seconds(0.3f);
    }
}

TEST_F(soldier_screens, the_arrows_wrap_around_and_follow_the_sort_order) {
    own({102});
    ASSERT_TRUE(open(popup::SOLDIER_MANAGE, {999}));
    const std::pair<std::string_view, std::string_view> steps[] = {
        {"btn_previous", "Tansy"}, {"btn_next", "Brogan"}, {"btn_sort", "Brogan"}, {"btn_previous", "Wren"}};
    // Sorting keeps Brogan selected but changes the neighbours: before it "previous" belongs to
    // Tansy, after it to Wren.
    for (auto [button, selected] : steps) {
        tap(button);
        EXPECT_EQ(w.readable_text("overview/txt_name"), selected) << button;
    }
}

TEST_F(soldier_screens, no_red_dot_shows_while_the_soldier_menu_is_locked) {
    set_up({"pieces 101 50"});
    w.show("soldier/alarm");
    w.seconds(0.3f);
    EXPECT_EQ(w.count("normal"), 0);
    // The alarm is not shown anew, so the dot has to appear on the widget that is already on
    // screen.
    set_up({"cleared 1"});
    w.seconds(0.3f);
    EXPECT_EQ(w.count("normal"), 1);
}

TEST_F(soldier_screens, the_sale_keeps_chosen_amounts_and_closes_when_nothing_is_left) {
    EXPECT_FALSE(open(popup::SOLDIER_PIECE_SELL));
    set_up({"pieces 301 4", "pieces 202 10", "pieces 101 100"});  // 5, 2 and 1 powder a piece
    ASSERT_TRUE(open(popup::SOLDIER_PIECE_SELL));
    // One piece of 301 gives 5. Selecting all keeps that amount and adds the full 10 x 2 and 100 x
    // 1, so 125 and not 140. The first tap on 202 only moves the focus, the second drops its 20
    // and the focus goes on to Mirel. The maximum of 301 is 4 x 5, and 20 + 100 makes 120.
    const struct {
        std::string_view tap, focus, powder;
    } steps[] = {{"btn_min", "Solvei", "5"},     {"btn_select_all", "Solvei", "125"},
                 {"piece_202", "Aldo", "125"},   {"piece_202", "Mirel", "105"},
                 {"piece_301", "Solvei", "105"}, {"btn_max", "Solvei", "120"}};
    for (auto& step : steps) {
        tap(step.tap);
        EXPECT_EQ(w.readable_text("txt_name"), step.focus) << step.tap;
        EXPECT_EQ(w.readable_text("powder/count"), step.powder) << step.tap;
    }
    tap("btn_reset");
    // With nothing chosen, neither the powder nor the brief is drawn.
    EXPECT_EQ(w.count("powder") + w.count("brief"), 0);
    tap("btn_select_all");
    tap("btn_sell");
    tap("yes");
    EXPECT_EQ(soldier_info_mgr_my::instance().get_count(101), 0);
    EXPECT_FALSE(is_open(popup::SOLDIER_PIECE_SELL));
}

TEST_F(soldier_screens, the_largest_amounts_saturate) {
    auto& power = *w.show("soldier/power")->find_below<ns_hero_ui::obj_power_all>();
    // The values share one widget, so it also has to come down to 0 and up again; 1e30 shows as
    // INT_MAX.
    for (BBNumber value : {BBNumber(INT_MAX), BBNumber(0), BBNumber(1e30)}) {
        power.set_value_tween(value, {});
        w.seconds(0.4f);
        EXPECT_EQ(w.readable_text("txt_power"), BBNumber::Min(value, INT_MAX).ToString());
    }

    set_up({"goods PICK_KEY_SOLDIER_S 2147483647"});
    ASSERT_TRUE(open(popup::SUMMON_TICKET_AMOUNT, {ns_goods::goods_enum::goods_type::PICK_KEY_SOLDIER_S}));
    tap("btn_max");
    // The amount is already INT_MAX, so one more would overflow an int; the text must stay as it
    // is.
    tap("btn_plus");
    EXPECT_TRUE(w.readable_text("txt_desc").ends_with("2,147,483,647"));
}

TEST_F(soldier_screens, an_opponents_soldier_shows_the_opponents_growth) {
    // The same soldier exists on both teams with different levels, so reading the wrong team would
    // show level 3.
    set_up({"soldier 301 lv 3", "soldier 301 lv 20 transcendence 7 enemy"});
    ASSERT_TRUE(open(popup::SOLDIER_MINI_INFO, {301, ns_team::team_enum::team_type::ENEMY_TEAM}));
    EXPECT_TRUE(w.readable_text("txt_lv").starts_with("Lv 20"));
    EXPECT_EQ(w.count("lock"), 2);
    ASSERT_TRUE(open(popup::SOLDIER_MINI_INFO, {302}));
    // Soldier 302 was given to neither team and shows eight locks, where transcendence 7 left two.
    EXPECT_EQ(w.count("lock"), 8);
}

TEST_F(soldier_screens, a_deck_row_follows_its_teams_lineup) {
    // The 0 is an empty slot, so the own row has two cards; the opponent's 301 must not add one.
    // Equipping 102 into slot 1 fills that gap.
    set_up({"lineup 202 0 208", "lineup 301 enemy", "soldier 102"});
    w.show_text(R"(<use template="soldier/deck" team="0"/>)");
    EXPECT_EQ(w.count("card"), 2);
    party().equip_set(1, 102);
    w.frames(2);
    EXPECT_EQ(w.count("card"), 3);
}

TEST_F(soldier_screens, the_mvp_shows_only_for_a_real_soldier) {
    auto& mvp = *w.show("soldier/mvp")->find_below<ns_unit_ui::obj_mvp>();
    EXPECT_FALSE(mvp.set_info(-1));
    EXPECT_FALSE(shows_text("MVP_TALK"));
    EXPECT_TRUE(mvp.set_info(202));
    // The line appears only some time after the soldier is set.
    w.seconds(5);
    EXPECT_TRUE(shows_text("MVP_TALK"));
}
