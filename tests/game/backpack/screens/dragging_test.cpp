/*
 * Plays out touches on the shop and arrange screens and checks where items, coins and lessons end
 * up. A bag is drawn as rows of letters with a legend, the screen is opened, and the shared finger
 * position is then pressed, moved and released, with frames run in between so that holds and
 * animations can progress. Rune links and stars are checked both directly, through their helper
 * functions, and on an item held over the grid. The final test needs no screen and checks the
 * table layout alone.
 */
#include "game/backpack/screens/grid/table_layout.h"
#include "game/backpack/screens/grid/util_rune_link.h"
#include "game/ui/popups/popup_index.h"
#include "tests/game/backpack/screens/shop_screen_test.h"

namespace {

using dragging = shop_screen_test;
using ns_inventory::util_rune_link;

TEST_F(dragging, a_tap_opens_the_detail_and_a_hold_lifts_the_item_above_the_finger) {
    // Each letter is one item and each dot a free cell, so this sword stands upright in the first
    // column. Further legend values give the rotation and then the merge level.
    const drawn_backpack bag({"s.", "s.", "s."}, {{'s', {SWORD}}});
    open_shop();
    finger = at("cell_1_0");
    input::touch_down(0, finger);
    w.frame();
    move_to(finger + vec2{0, 20});  // the hand shakes
    release();
    w.seconds(0.3f);
    EXPECT_EQ(w.readable_text("txt_title"), "Plain Sword Lv 1");
    EXPECT_TRUE(grid().is_equipped(bag.index('s')));
    w.tap("equipment_detail/close");
    w.seconds(0.3f);

    input::touch_down(0, finger);
    // The hold threshold lies between the two waits: at 0.25 s nothing is lifted yet, at 0.35 s
    // the item is.
    w.seconds(0.25f);
    EXPECT_FALSE(hub.drag.is_drag_ing());
    w.seconds(0.1f);
    input::touch_move(0, finger += {3, 0});  // too little to start a drag
    w.frame();
    EXPECT_LT((at(item(bag.index('s'))) - (finger + vec2{0, 111})).length(), 0.5f);
}

// The hold comes first because it is released without a move and leaves the potion in its cell,
// where the flick of the second round expects it. Only the flick carries it to the third column.
TEST_F(dragging, an_item_whose_page_was_just_closed_is_lifted_by_a_hold_and_moved_by_a_flick) {
    const drawn_backpack bag({"p...", "...."}, {{'p', {POTION}}});
    open_shop();
    finger = at("cell_0_0");
    for (const bool is_hold : {true, false}) {
        w.tap_at(finger);
        w.seconds(1);
        w.tap_at(finger);  // closes it
        w.seconds(0.25f);
        w.tap_at(finger);  // doesn't open it again
        w.seconds(0.25f);
        EXPECT_EQ(w.count("equipment_detail"), 0);
        input::touch_down(0, finger);
        w.seconds(is_hold ? 0.35f : 0.01f);
        EXPECT_EQ(hub.drag.is_drag_ing(), is_hold);
        if (!is_hold) move_to(lower_edge("cell_0_2"));
        release();
        w.seconds(1);
    }
    EXPECT_EQ(grid().get_inventory_index(0, 2), bag.index('p'));
}

// The drop must not leave the item deaf to touches: a quarter of a second later a tap has to reach
// it.
TEST_F(dragging, a_tap_opens_the_page_of_an_item_that_was_just_dropped_there) {
    open_shop();
    set_up({"offers potion potion"});
    w.seconds(0.5f);
    drag(at("offer_0/goods"), at("table"));
    w.seconds(0.25f);
    ASSERT_EQ(items.count(), 1);
    w.tap_at(at("loose/*"));
    w.seconds(0.3f);
    EXPECT_EQ(w.count("equipment_detail"), 1);
}

// Pressing and releasing 20 pixels apart still counts as one tap on the price, and buys exactly
// one item.
TEST_F(dragging, a_tap_that_slips_still_buys) {
    open_shop();
    set_up({"offers potion potion"});
    w.seconds(0.5f);
    const vec2 price = at("offer_0/btn_buy");
    drag(price, price + vec2{20, 0});
    EXPECT_EQ(items.count(), 1);
}

// Lifting shifts the picture above the finger, which here puts it over the twin. Without a real
// move the release must not treat that shifted place as a drop.
TEST_F(dragging, a_hold_without_a_move_neither_merges_nor_moves_the_item) {
    const drawn_backpack bag({"aabb", "aabb"}, {{'a', {SHIELD}}, {'b', {SHIELD}}});
    open_shop();
    finger = at(item(bag.index('b'))) - vec2{60, 0};  // above the finger it lies on its twin
    input::touch_down(0, finger);
    w.seconds(0.5f);
    release();
    EXPECT_EQ(items.count(), 2);
    EXPECT_EQ(grid().get_inventory_index(0, 2), bag.index('b'));
}

TEST_F(dragging, the_turn_area_turns_once_for_each_entry) {
    const drawn_backpack bag({"sss.", "....", "...."}, {{'s', {SWORD, 1}}});
    open_shop();
    pick_up(bag.index('s'));
    // Of the four places only the first and the last enter the area: the second moves within it
    // and the third leaves it. The sword starts at rotation 1, so two turns give 3.
    for (const vec2 place :
         {at("area_rotate"), at("area_rotate") + vec2{30, 30}, at("cell_1_1"), at("area_rotate")})
        move_to(place);
    move_to(lower_edge("cell_2_1"));
    release();
    EXPECT_EQ(grid().get_rot_index(bag.index('s')), 3);
    EXPECT_EQ(grid().get_inventory_index(2, 0), bag.index('s'));
}

TEST_F(dragging, a_second_finger_turns_the_item_and_presses_nothing) {
    const drawn_backpack bag({"s..", "s..", "s.."}, {{'s', {SWORD}}});
    open_shop();
    pick_up(bag.index('s'));
    move_to(lower_edge("cell_0_1"));
    // Pressing right on the refresh button shows both halves of the rule: the rotation goes from 0
    // to 1, and the coins stay at 100 because the button ignores the touch.
    input::touch_down(1, at("btn_refresh"));
    w.frame();
    input::touch_up(1, at("btn_refresh"));
    w.frames(2);
    release();
    EXPECT_EQ(grid().get_rot_index(bag.index('s')), 1);
    EXPECT_EQ(shop.get_coin(), 100);
}

TEST_F(dragging, a_held_item_returns_when_the_window_loses_the_focus) {
    const drawn_backpack bag({"s..", "s..", "s.."}, {{'s', {SWORD}}});
    open_shop();
    pick_up(bag.index('s'));
    move_to(lower_edge("cell_0_1"));  // free: a release would drop it there
    input::cancel_touches();
    w.frames(2);
    EXPECT_FALSE(hub.drag.is_drag_ing());
    EXPECT_EQ(grid().get_inventory_index(0, 0), bag.index('s'));
    // Comparing two cells that should both be empty avoids naming the value that stands for no
    // item.
    EXPECT_EQ(grid().get_inventory_index(0, 1), grid().get_inventory_index(0, 2));
}

TEST_F(dragging, a_sale_is_armed_only_while_the_finger_stays_on_the_area) {
    const drawn_backpack bag({"p."}, {{'p', {POTION}}});
    open_shop();
    // The round that leaves the area runs first, since the potion has to survive it to be sold in
    // the second. That sale raises the coins from 100 to 104.
    for (const bool leaves : {true, false}) {
        pick_up(bag.index('p'));
        move_to(at("area_rotate"));
        move_to(at("area_sell"));
        w.seconds(0.3f);
        if (leaves) move_to(at("table"));
        release();
        EXPECT_EQ(w.count("fly_icon") > 0, !leaves);
        w.seconds(0.3f);
        EXPECT_EQ(items.count(), leaves ? 1 : 0);
        EXPECT_EQ(shop.get_coin(), leaves ? 100 : 104);
    }
    w.seconds(0.7f);  // less than the counter waits when no coins arrive
    EXPECT_EQ(w.readable_text("coins"), "104");
}

TEST_F(dragging, a_drag_survives_a_refresh_and_ends_with_its_view_or_its_screen) {
    const drawn_backpack bag({"pq"}, {{'p', {POTION}}, {'q', {POTION + 1}}});
    open_arrange();
    pick_up(bag.index('p'));
    // Changes the inventory in the middle of the drag, which must not drop the held item.
    set_up({"item shield"});
    w.frames(2);
    EXPECT_TRUE(hub.drag.is_drag_ing());
    // No frame runs before the next check, so the drag has to end as part of the destruction
    // itself.
    live_path::first(item(bag.index('p')))->destroy();
    EXPECT_FALSE(hub.drag.is_drag_ing());
    EXPECT_EQ(w.count("rect_action"), 0);
    // Lifts the finger of a drag that is already over, so the next pick-up starts from a clean
    // touch.
    release();

    pick_up(bag.index('q'));
    move_to(lower_edge("cell_0_0"));
    popups.hide(ns_popup::popup_enum::index::EQUIPMENT_INVEN);
    release();
    EXPECT_FALSE(hub.drag.is_drag_ing());
    EXPECT_TRUE(grid().is_equipped(bag.index('q'))) << "back where it was picked up";
}

TEST_F(dragging, the_last_weapon_returns_to_its_cells_when_its_sale_is_refused) {
    const drawn_backpack bag({"s.", "s.", "s."}, {{'s', {SWORD}}});
    open_shop();
    pick_up(bag.index('s'));
    // Crossing this area turns the sword once, so the final check of rotation 0 proves that the
    // refusal restores the rotation as well as the cells.
    move_to(at("area_rotate"));
    move_to(at("area_sell"));
    release();
    EXPECT_EQ(grid().get_inventory_index(0, 0), bag.index('s'));
    EXPECT_EQ(grid().get_rot_index(bag.index('s')), 0);
}

TEST_F(dragging, an_offer_that_is_held_while_the_shop_closes_is_not_bought) {
    set_up({"offers potion"});
    open_shop();
    w.seconds(0.5f);  // new offers take no touches for a moment
    input::touch_down(0, at("offer_0/goods"));
    w.frame();
    move_to(at("table"));
    // Proves that the offer is really being dragged; otherwise the empty inventory at the end
    // would pass for the wrong reason.
    ASSERT_EQ(w.count("area_buy"), 1);
    popups.hide(ns_popup::popup_enum::index::SHOP_EQUIPMENT);
    release();
    EXPECT_EQ(items.count(), 0);
}

// Item c is turned upright and covers both a, at merge level 1, and b, at level 0 like itself. The
// search must not stop at a: c merges into b, which rises to level 1, and two items remain.
TEST_F(dragging, a_drop_merges_past_an_item_of_the_same_kind_and_another_level) {
    const drawn_backpack bag({"aa.", "bb.", "cc."},
                             {{'a', {WAND, 1, 1}}, {'b', {WAND, 1}}, {'c', {WAND, 1}}});
    open_shop();
    pick_up(bag.index('c'));
    move_to(at("area_rotate"));
    move_to(lower_edge("cell_1_0"));  // upright over a and b
    release();
    EXPECT_EQ(bag['b'].compose_lv(), 1);
    EXPECT_EQ(grid().items().count(), 2);
}

// Touching the twin or the edge of the grid is not enough to merge. The first drop comes in too
// low by finger, the second too high by mouse.
TEST_F(dragging, a_drop_that_misses_the_cells_beside_a_twin_doesnt_merge) {
    const drawn_backpack bag({"st..", "st..", "st.."}, {{'s', {SWORD}}, {'t', {SWORD}}});
    open_shop();
    pick_up(bag.index('t'));
    move_to(lower_edge("cell_2_1") - vec2{10, 50});  // too low for the grid, and touching its twin
    release();
    EXPECT_EQ(items.count(), 2);

    w.seconds(0.5f);
    pick_up(bag.index('t'), touch::tool::MOUSE);
    move_to(at("cell_0_0") + vec2{0, 130});  // above the grid, and touching it with its lower edge
    release();
    EXPECT_EQ(items.count(), 2);
}

TEST_F(dragging, the_strength_preview_forgets_a_twin_that_was_left) {
    const drawn_backpack bag({"s...", "s...", "s..."}, {{'s', {SWORD}}});
    set_up({"item sword"});
    open_shop();
    // The sword added by the step above takes the index right after the drawn one.
    pick_up(bag.index('s') + 1);
    const auto strength_after_move_to = [&](vec2 in_pixels) {
        move_to(in_pixels);
        w.seconds(1);
        return w.readable_text("power_atk");
    };
    // The value away from the twin is the reference: hovering over the twin must change the text,
    // and leaving must bring exactly this value back.
    const std::string apart = strength_after_move_to(at("area_sell"));
    EXPECT_NE(strength_after_move_to(lower_edge("cell_1_0")), apart);  // sticks out of the grid over its twin
    EXPECT_EQ(strength_after_move_to(at("area_sell")), apart);
}

// The player drops the pointer on the ring, which marks the centre of the twin.
TEST_F(dragging, the_merging_lesson_accepts_every_shape_and_rotation) {
    set_up({"run 1 floor 3", "tutorials_on"});
    for (const char* type : {"sword_s", "sword", "axe", "bow", "staff", "shield", "potion"}) {
        for (int rot = 0; rot < 4; ++rot) {
            // The placed twin takes each of the four rotations while the loose one is added
            // without any, so the merge must work even when the two are turned differently. The
            // bag is emptied each time, which makes a count of one mean a merge.
            set_up({"empty_backpack", "cells all", format_text("item {0} row 1 col 2 rot {1}", type, rot),
                    format_text("item {0}", type), "tutorials_on 21"});
            open_shop();
            w.seconds(0.5f);
            finger = at("hand");
            input::touch_down(0, finger);
            w.frame();
            move_to(finger + vec2{0, 40});
            w.seconds(0.1f);
            // Looked up again instead of reusing the first position, because the hand points
            // elsewhere once the item is lifted.
            move_to(at("hand"));
            release();
            EXPECT_EQ(items.count(), 1) << type << " " << rot;
            // Closes the shop so that the next round opens it with its own items and a restarted
            // lesson.
            popups.hide(ns_popup::popup_enum::index::SHOP_EQUIPMENT);
            w.seconds(0.3f);
        }
    }
}

TEST_F(dragging, a_flick_restarts_the_turning_lesson) {
    for (const vec2 way : {vec2{0, 40}, vec2{74, -250}}) {  // the second merges it into its twin
        // The release comes one to four frames after the move, to catch the lesson at different
        // moments of its reaction to the lift.
        for (int frames = 1; frames <= 4; ++frames) {
            set_up({"tutorials_done", "empty_backpack", "item sword placed", "item sword placed",
                    "tutorials_on 14"});
            open_shop();
            w.seconds(0.5f);
            input::touch_down(0, finger = at("hand"));
            w.frame();
            input::touch_move(0, finger += way);
            w.frames(frames);
            release();
            w.seconds(0.5f);

            // The hand must again point at something that can be picked up; 0.4 s is longer than
            // the hold needs.
            input::touch_down(0, finger = at("hand"));
            w.seconds(0.4f);
            EXPECT_TRUE(hub.drag.is_drag_ing()) << way.x << " " << frames;
            release();
            popups.hide(ns_popup::popup_enum::index::SHOP_EQUIPMENT);
            w.seconds(0.3f);
        }
    }
}

TEST_F(dragging, the_item_of_a_lesson_is_not_sold) {
    // A second sword stays in the bag, so the refusal cannot come from the rule that protects the
    // last weapon.
    set_up({"run 1 floor 3", "item sword placed", "item sword", "tutorials_on 21"});
    open_shop();
    w.seconds(1);
    finger = at("loose/*");
    input::touch_down(0, finger);
    w.frame();
    move_to(finger + vec2{40, 0});
    move_to(at("area_sell"));
    release();
    EXPECT_EQ(items.count(), 2);
}

TEST_F(dragging, twins_merge_on_the_table_and_an_item_in_an_axes_hollow_can_be_taken) {
    // The axe fills three cells of its two by two square, and the potion lies in the fourth.
    const drawn_backpack bag({"aa", "ap"}, {{'a', {AXE}}, {'p', {POTION}}});
    set_up({"item potion"});
    open_shop();
    // Puts the axe last among its siblings, so its square covers the potion and the pick has to go
    // by the cells it fills.
    live_path::first(item(bag.index('a')))->move_last();
    pick_up(bag.index('p'));
    EXPECT_EQ(hub.drag.inventory_index_drag(), bag.index('p'));
    move_to(at("table") - vec2{0, 30});
    release();
    EXPECT_EQ(w.readable_text("loose/*"), "Plain Potion Lv 2");
    // Three items became two: the axe and the merged potion.
    EXPECT_EQ(items.count(), 2);
}

TEST_F(dragging, runes_link_to_what_they_strengthen) {
    const drawn_backpack::legend legend{
        {'F', {FORCE}},      {'R', {RESONANCE}}, {'T', {TWINS}},   {'p', {POTION}},      {'q', {POTION}},
        {'r', {POTION + 1}}, {'w', {WAND, 1}},   {'v', {WAND, 1}}, {'d', {SWORD_SHORT}}, {'s', {SWORD, 1}}};
    // Each case pairs a drawing with the letters the rune should link to. The force rune takes the
    // wand but not the potion. Resonance links to three neighbours of different kinds, yet to none
    // when two of them are wands. The twins rune needs the same potion on both sides.
    const std::pair<drawn_backpack::drawing, std::string> cases[] = {{{"wwFp"}, "w"},
                                                                     {{"pF."}, ""},
                                                                     {{"wwRvv", "..d..", "..d.."}, ""},
                                                                     {{"wwRsss", "..d...", "..d..."}, "dws"},
                                                                     {{"pTq"}, "pq"},
                                                                     {{"pTr"}, ""}};
    for (const auto& [rows, expected] : cases) {
        const drawn_backpack bag(rows, legend);
        std::vector<int> targets, wanted;
        for (const auto& link : util_rune_link::make_links(ns_equipment::team_type::MY_TEAM, 0, nullptr))
            targets.push_back(link.target);
        for (const char letter : expected) wanted.push_back(bag.index(letter));
        // The order counts too: "dws" means the item below the rune, then the left one, then the
        // right one.
        EXPECT_EQ(targets, wanted) << rows[0];
    }
}

TEST_F(dragging, links_and_stars_of_a_held_item_ignore_what_its_drop_would_push_out) {
    const drawn_backpack bag({"wwsss", ".d...", ".d..."},
                             {{'w', {WAND, 1}}, {'s', {SWORD, 1}}, {'d', {SWORD_SHORT}}});
    set_up({"item rune_resonance"});
    const auto& rune = *items.make_info_list_all(0).back();
    // This cell belongs to the wand, which a drop would push out. If the wand still counted, the
    // rune would have a wand, a sword and a short sword around it, the very mix that links in the
    // test above.
    const row_col_data on_the_wand{0, 1};
    EXPECT_TRUE(std::ranges::none_of(util_rune_link::make_stars(rune, 0, on_the_wand),
                                     &ns_inventory::star_list::star::is_on));
    const util_rune_link::held_item held{rune, 0, on_the_wand};
    EXPECT_TRUE(util_rune_link::make_links(ns_equipment::team_type::MY_TEAM, 0, &held).empty());

    const drawn_backpack other({"F.."}, {{'F', {FORCE}}});
    set_up({"item sword"});
    // Lying flat from the first cell, the sword would cover the force rune itself, so that rune
    // must not link to it.
    const util_rune_link::held_item sword{*items.make_info_list_all(0).front(), 1, {0, 0}};
    EXPECT_TRUE(util_rune_link::make_links(ns_equipment::team_type::MY_TEAM, 0, &sword).empty());
}

TEST_F(dragging, stars_light_up_on_the_side_of_the_target_in_every_rotation) {
    const drawn_backpack bag({"ww.F", "...."}, {{'w', {WAND, 1}}, {'F', {FORCE}}});
    open_shop();
    pick_up(bag.index('F'));
    // Each pass over the turn area adds one rotation before the rune returns to the same cell. The
    // star has to stay on the wand to its left, so it may not turn along with the rune.
    for (int turn = 0; turn < 4; ++turn) {
        move_to(at("area_rotate"));
        move_to(lower_edge("cell_0_2"));
        ASSERT_EQ(w.count("star/on"), 1);
        EXPECT_LT((at("star/on") - at("cell_0_1")).length(), 10);
    }
}

TEST_F(dragging, a_royal_weapons_stars_turn_with_it) {
    const drawn_backpack bag({"w...", "w..F"}, {{'w', {WAND + ROYAL}}, {'F', {FORCE}}});
    open_shop();
    pick_up(bag.index('w'));
    for (int rot = 1; rot <= 3; ++rot) {  // only after three turns does its tip point at the rune
        move_to(at("area_rotate"));
        // The upright wand of rotation 2 is one cell wide and the flat one of rotations 1 and 3 is
        // two. Shifting the flat one by half a cell makes it fill the second and third columns,
        // next to the rune in the fourth.
        move_to(lower_edge("cell_1_1") + vec2{rot == 2 ? 0.0f : 37.0f, 0});
        EXPECT_EQ(w.count("star/on"), rot == 3) << rot;
    }
    // The wand is still held in its third rotation here, and its star must lie on the rune.
    EXPECT_LT((at("star/on") - at("cell_1_3")).length(), 10);
}

TEST(table_layout, any_number_of_items_fits_without_overlap) {
    constexpr vec2 ROOM{668, 222}, SHAPES[] = {{148, 222}, {74, 74}, {148, 148}, {74, 222}};
    std::vector<vec2> sizes;
    for (int count = 1; count <= 30; ++count) {
        sizes.push_back(SHAPES[count % 4]);
        const ns_inventory::table_layout layout(sizes, ROOM);
        // The first five items are 74, 148, 74, 148 and 74 wide, 518 together, so they fit side by
        // side in 668 without shrinking. Beyond that the scale may fall, but not below 0.3.
        EXPECT_GE(layout.scale, count <= 5 ? 1 : 0.3f) << count;
        std::vector<area> taken;
        for (int i = 0; i < count; ++i) {
            const vec2 half = sizes[i] * layout.scale / 2;
            // Centres are measured from the middle of the room, so x runs from -334 to 334 and y
            // from -111 to 111. The slight shrink lets boxes share an edge, and absorbs rounding,
            // without counting as an overlap.
            const area box =
                area::from_corners(layout.centers[i] - half, layout.centers[i] + half).grown(-0.01f);
            EXPECT_TRUE(box.x >= -ROOM.x / 2 && box.right() <= ROOM.x / 2 && box.y >= -ROOM.y / 2 &&
                        box.top() <= ROOM.y / 2);
            EXPECT_TRUE(std::ranges::none_of(taken, [&](const area& other) { return other.overlaps(box); }));
            taken.push_back(box);
        }
    }
}

}  // namespace
