/*
 * Drives the shop, its detail popup, the catalogue and the tutorial through taps on named nodes,
 * and reads the results back as node counts and visible text. Most tests describe a situation with
 * set_up lines, open the shop and let some time pass after each tap before they look. Managers are
 * singletons, so what one step of a test sets is still there in the next, and several tests build
 * on that. The compose_guide test calls plain functions and needs no world.
 */
#include "tests/game/backpack/screens/shop_screen_test.h"

#include "game/app/game_event_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/screens/guides/shop_tutorial.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/ui/popups/popup_index.h"

namespace {

using scene = scene_enum::index;
using namespace ns_inventory::arrange_shop;

// The four modes are played one after another in the same world. Each row of the table holds what
// differs: the refresh button, the odds now in force and the last ones listed, and what closing
// leaves behind.
TEST_F(shop_screen_test, every_mode_shows_its_own_shop_and_hands_the_run_back) {
    const struct {
        scene mode;
        const char *refresh_button, *current_odds, *last_odds;
        bool is_marked_used, is_hud_restored;
    } cases[] = {
        {scene::PVP, "btn_refresh", "Rounds 3-4", "Rounds 11-12", false, false},
        {scene::DUNGEON_MIMIC, "btn_refresh", "Every floor", "Every floor", true, true},
        {scene::DUNGEON_VELL, "btn_refresh", "Lv 3", "Lv 7", false, true},
        {scene::GAME, "btn_refresh_free", "Floors 1-2", "Floor 3", true, true},
    };
    // These three values decide what the table expects: a free refresh gives GAME its
    // btn_refresh_free, round 3 highlights "Rounds 3-4", and a recover count of 2 highlights "Lv
    // 3".
    ns_stage::stage_info_mgr::instance().set_shop_refresh_count_free(1);
    ns_pvp::pvp_info_mgr::instance().set_round(3);
    ns_dungeon_vell::dungeon_vell_info_mgr::instance().set_recover_count(2);
    int closings = 0;
    bool is_hud_visible = true;
    // Declared after the two variables that its handlers capture by reference, so it is destroyed
    // before them.
    struct listener : owner {
    } watcher;
    watcher.on(shop.event_shop_hide, [&] { ++closings; });
    watcher.on(game_event_mgr::instance().event_hud_visible,
               [&](bool in_is, bool) { is_hud_visible = in_is; });

    for (const auto& each : cases) {
        SCOPED_TRACE(static_cast<int>(each.mode));
        enter(each.mode);
        set_up({"item sword placed"});
        open_shop();
        EXPECT_FALSE(is_hud_visible);
        EXPECT_EQ(w.count("offers/*"), 3);
        EXPECT_EQ(w.count("packed/*"), 1);
        EXPECT_EQ(w.count(each.refresh_button), 1);
        // Together with the line above, a sum of 1 means that the other refresh button is absent.
        EXPECT_EQ(w.count("btn_refresh") + w.count("btn_refresh_free"), 1);

        w.tap("btn_rate");
        w.seconds(0.3f);
        ASSERT_EQ(w.count("rate_row/highlight"), 1);
        EXPECT_EQ(live_path::readable_text(*live_path::first("rate_row/highlight")->parent()),
                  each.current_odds);
        EXPECT_EQ(live_path::readable_text(*live_path::all("rate_row").back()), each.last_odds);
        // find returns npos when the words are missing, so is_fixed is true for a text that
        // doesn't mention bonuses. Only DUNGEON_VELL has such a text.
        const bool is_fixed = w.readable_text("txt_desc").find("Your bonuses") == std::string::npos;
        EXPECT_EQ(is_fixed, each.mode == scene::DUNGEON_VELL);
        w.tap("close");
        w.seconds(0.3f);

        // Reset right before the tap, so that the count covers this closing alone.
        closings = 0;
        w.tap("btn_start");
        w.seconds(0.3f);
        EXPECT_EQ(closings, 1);
        EXPECT_EQ(shop.store()->did_use_shop(), each.is_marked_used);
        EXPECT_EQ(is_hud_visible, each.is_hud_restored);
    }
    // Of the four openings only the one in PVP may have counted.
    EXPECT_EQ(ns_pvp::pvp_info_mgr::instance().shop_show_count(), 1);
}

// The flag is set before opening. The single offer must survive, where an unused shop in the same
// mode opens with three.
TEST_F(shop_screen_test, a_used_tower_shop_is_not_refilled_on_opening) {
    enter(scene::DUNGEON_VELL);
    set_up({"offers sword"});
    shop.store()->set_did_use_shop(true);
    open_shop();
    EXPECT_EQ(w.count("offers/*"), 1);
}

// The sword is placed and the potion isn't, so it is the potion that brings up the question. The
// shop closes only after the yes.
TEST_F(shop_screen_test, start_asks_before_leaving_an_item_on_the_table) {
    set_up({"item sword placed", "item potion"});
    open_shop();
    w.tap("btn_start");
    w.seconds(0.3f);
    EXPECT_TRUE(w.readable_text("message").starts_with("Something is still on the table"));
    w.tap("yes");
    w.seconds(0.5f);
    EXPECT_FALSE(shop.is_show_shop());
}

TEST_F(shop_screen_test, the_detail_adds_placement_bonuses_and_forgets_the_last_item) {
    const drawn_backpack bag({"wwFS"}, {{'w', {WAND + ROYAL, 3}}, {'F', {FORCE}}, {'S', {SPEED}}});
    // Hands over the placed item besides its data, which lets the detail work out what the
    // neighbours in the drawing add.
    const auto show = [&](char in_letter) {
        hub.show_detail(*bag[in_letter].equipment_data(), &bag[in_letter], 0, nullptr);
        w.seconds(0.3f);
    };
    // The number in brackets is the share of the placement: 176 x 0.85 is 149.6 without it and
    // 172.04 with the 1.15, hence +22. At the higher level 538.9 becomes 619.7, hence +81.
    show('w');
    EXPECT_EQ(w.readable_text("txt_ratio"), "Attack 172 (+22)");              // 176 x 1.15 x 0.85
    EXPECT_EQ(w.readable_text("txt_cooltime"), "Cooldown 3.33 s (-0.67 s)");  // 4 / 1.2
    EXPECT_TRUE(w.readable_text("txt_condition").ends_with("(active)"));
    EXPECT_EQ(w.readable_text("txt_target"), "Target: Both rows, at random x2");
    w.tap("level#2");  // as it would be after two merges
    w.seconds(0.3f);
    EXPECT_EQ(w.readable_text("txt_ratio"), "Attack 620 (+81)");  // 634 x 1.15 x 0.85
    // The same popup goes from a wand to a rune, so lines that only the wand has must disappear
    // rather than keep their old text.
    show('S');
    EXPECT_EQ(w.readable_text("txt_title"), "Rune of Speed");
    EXPECT_EQ(w.count("txt_condition") + w.count("txt_tier") + w.count("levels"), 0);
}

TEST_F(shop_screen_test, the_detail_stays_on_screen_when_it_fits_neither_above_nor_below) {
    node* anchor = w.show_text(R"(<box size="100 900"/>)");
    hub.show_detail(*ns_equipment::equipment_mgr::instance().get_data(STAFF + ROYAL), nullptr, 0, anchor);
    w.seconds(0.3f);
    // A position below zero would lie outside the screen.
    EXPECT_GT(at("level").y, 0);
    EXPECT_EQ(w.readable_text("txt_target"), "Target: Both rows (All at once)");
}

TEST_F(shop_screen_test, the_catalogue_lists_every_level_of_the_chosen_type) {
    popups.show(ns_popup::popup_enum::index::EQUIPMENT_VIEW);
    w.seconds(0.3f);
    EXPECT_EQ(w.count("entry"), 2 * 4 * 3);
    EXPECT_EQ(w.count("tab_11"), 0);  // the gold rune is disabled
    // The list starts with 24 entries. If the new tab added to them instead of replacing them, the
    // count would be 25.
    w.tap("tab_9");
    EXPECT_EQ(w.count("entry"), 1);
}

TEST_F(shop_screen_test, tutorial_steps_find_their_objects) {
    using enum shop_tutorial::state;
    // The two potions are the only pair that can merge, so the guide has to choose p as the
    // destination and q as the source. The shield set up next stays loose.
    const drawn_backpack bag({"sss", "pq."}, {{'s', {SWORD, 1}}, {'p', {POTION}}, {'q', {POTION}}});
    set_up({"item shield", "offers slots potion potion"});
    // Offers count from 0: the cells are offer_0, the ordinary potion is offer_1, and this potion,
    // fixed and free, is offer_2. The two buy steps below tell the potions apart by that.
    auto& last = *shop.inven_shop_goods_list()->items()[2];
    last.is_fixed = last.is_free = true;
    open_shop();
    const auto merge = util_compose_guide::find_target_current();
    ASSERT_TRUE(merge);

    const std::pair<shop_tutorial::state, std::string> cases[] = {
        {FIND_INVEN_EQUIPMENT, item(bag.index('s'))},
        {FIND_INVEN_EQUIPMENT_NOT_PLACED, "loose/*"},
        {FIND_INVEN_EQUIPMENT_COMPOSE_DEST, item(bag.index('p'))},
        {FIND_INVEN_EQUIPMENT_COMPOSE_SRC, item(bag.index('q'))},
        {FIND_SHOP_BUY_BTN, "offer_1/btn_buy"},
        {FIND_SHOP_BUY_BTN_COMPOSE, "offer_2/btn_buy"},
        {FIND_SHOP_LOCK_TARGET, "offer_2/btn_lock"},
        {FIND_SHOP_BTN_REFRESH, "btn_refresh"},
    };
    shop_tutorial& guide = *scenes::root().find_below<shop_tutorial>();
    for (const auto& [state, path] : cases) {
        // Checked first, because a path that matches nothing would give null on both sides and the
        // comparison would pass.
        ASSERT_TRUE(live_path::first(path)) << path;
        EXPECT_EQ(guide.find_target(state, *merge), live_path::first(path)) << path;
    }
    EXPECT_EQ(guide.find_target(FIND_BTN_INVEN_ROTATION, {})->name(), "area_rotate");
    // Without a merge target there is no item to point at, so the result is null. The rotation
    // step above needs no target.
    EXPECT_FALSE(guide.find_target(FIND_INVEN_EQUIPMENT_COMPOSE_DEST, {}));
}

TEST_F(shop_screen_test, each_floor_of_the_first_stage_has_its_lessons) {
    using enum shop_tutorial::index;
    using lessons = std::vector<shop_tutorial::index>;
    const std::pair<const char*, lessons> cases[] = {
        {"run 1 floor 1", {SHOP_BUY_EQUIP}},
        {"run 1 floor 2", {HINT_SHOP_LOCK, HINT_SHOP_REFRESH, EQUIPMENT_ROTATION}},
        {"run 1 floor 3", {EQUIPMENT_COMPOSE}},
        {"run 2 floor 2", {}}};
    for (const auto& [run, expected] : cases) {
        set_up({run, "empty_backpack", "item sword placed", "offers sword"});
        shop.inven_shop_goods_list()->items()[0]->is_free = true;
        EXPECT_EQ(shop_tutorial::make_due_list(), expected) << run;
    }
    // The sword placed by the loop is still in the backpack, and the offer is a sword again. Only
    // the missing is_free separates this from the floor 3 case above, which does have its lesson.
    set_up({"run 1 floor 3", "offers sword"});
    EXPECT_EQ(shop_tutorial::make_due_list(), lessons()) << "the twin that the lesson promises isn't free";
}

TEST(compose_guide, prefers_an_owned_pair_then_the_cheapest_offered_partner) {
    using guide_item = util_compose_guide::item;
    const guide_item sword{
        .inventory_index = 1, .equipment_index = SWORD, .is_placed = true, .price_buy = 15};
    const guide_item potion{
        .inventory_index = 2, .equipment_index = POTION, .is_placed = true, .price_buy = 8};
    const guide_item loose_sword{.inventory_index = 3, .equipment_index = SWORD, .price_buy = 15};
    const guide_item merged{.inventory_index = 4, .equipment_index = BOW, .compose_lv = 1};
    // In order: an owned pair beats the potion on offer; a sword on offer makes the placed sword
    // the destination; with no partner on offer the cheaper item is taken, 8 against 15; a loose
    // item alone can't be a destination; and once a merged item is present, even a ready pair
    // gives no target.
    const struct {
        std::vector<guide_item> items;
        std::vector<int> offered;
        int dest;
        bool is_pair_ready;
    } cases[] = {{{potion, loose_sword, sword}, {POTION}, 1, true},
                 {{sword, potion}, {SWORD}, 1, false},
                 {{sword, potion}, {BOW}, 2, false},
                 {{loose_sword}, {SWORD}, -1, false},
                 {{sword, loose_sword, merged}, {}, -1, false}};
    for (const auto& each : cases) {
        // No result becomes a default target, whose destination is -1. is_target_alive must then
        // reject it, and accept a target found among the same items.
        const auto target =
            util_compose_guide::find_target(each.items, each.offered).value_or(util_compose_guide::target{});
        EXPECT_EQ(target.inventory_index_dest, each.dest);
        EXPECT_EQ(target.is_pair_ready, each.is_pair_ready);
        EXPECT_EQ(util_compose_guide::is_target_alive(each.items, target), each.dest >= 0);
    }
}

}  // namespace
