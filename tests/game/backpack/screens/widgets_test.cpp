// The item widgets that no shipped template holds, and the small buttons around the backpack.
#include <array>
#include <cmath>

#include "engine/render/picture.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/styles.h"
#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/battle/equipment_strike.h"
#include "game/backpack/model/items/util_pic.h"
#include "game/backpack/screens/battle/equipment_obj.h"
#include "game/backpack/screens/grid/equipment_list.h"
#include "game/backpack/screens/grid/inven_abstract.h"
#include "game/backpack/screens/items/obj_equipment.h"
#include "game/ui/popups/popup_index.h"
#include "tests/game/backpack/screens/shop_screen_test.h"

namespace {

using backpack_widgets = shop_screen_test;
using ns_equipment::team_type;
using item_type = ns_equipment::equipment_enum::type;

// What is left of linear red, green and blue for people who don't see one of them.
using matrix = std::array<vec3, 3>;
// Each matrix row gives one channel of the result. In the two matrices below every row adds up to
// 1, as in 0.367 + 0.861 - 0.228, so greys and white stay as they are and only hues shift.
constexpr matrix FULL_SIGHT{{{1, 0, 0}, {0, 1, 0}, {0, 0, 1}}};
constexpr matrix NO_GREEN{{{0.367f, 0.861f, -0.228f}, {0.280f, 0.673f, 0.047f}, {-0.012f, 0.043f, 0.969f}}};
constexpr matrix NO_RED{{{0.152f, 1.053f, -0.205f}, {0.115f, 0.786f, 0.099f}, {-0.004f, -0.048f, 1.052f}}};

vec3 operator*(const matrix& in_matrix, vec3 in) {
    auto row = [&](const vec3& each) { return each.x * in.x + each.y * in.y + each.z * in.z; };
    return {row(in_matrix[0]), row(in_matrix[1]), row(in_matrix[2])};
}

// How different two colours look (CIE76): 5 is barely seen, 20 plain.
float difference(const matrix& in_sight, const color& in_a, const color& in_b) {
    // These rows add up to 1 as well, so white becomes (1, 1, 1) and needs no division by a white
    // point before the cube roots.
    constexpr matrix TO_XYZ{{{0.434f, 0.376f, 0.190f}, {0.213f, 0.715f, 0.072f}, {0.018f, 0.109f, 0.873f}}};
    auto seen = [&](const color& in) {
        // The sight matrices work on linear light, so the stored channels are raised to 2.2 first.
        auto linear = [](float v) { return std::pow(v, 2.2f); };
        const vec3 xyz = TO_XYZ * (in_sight * vec3{linear(in.r), linear(in.g), linear(in.b)});
        const float x = std::cbrt(xyz.x), y = std::cbrt(xyz.y), z = std::cbrt(xyz.z);
        // The usual formula for lightness also subtracts 16, which cancels out in a difference.
        // White gives (116, 0, 0) and black (0, 0, 0), so these two are 116 apart.
        return vec3{116 * y, 500 * (x - y), 200 * (y - z)};
    };
    const vec3 a = seen(in_a), b = seen(in_b);
    return std::hypot(a.x - b.x, a.y - b.y, a.z - b.z);
}

TEST_F(backpack_widgets, type_and_tier_widgets_show_an_icon_only_where_there_is_one) {
    node* shown = w.show_text(R"(<box>
        <picture name="icon" component="ns_equipment::obj_icon"/>
        <text name="tier" component="ns_equipment::slot_grade"/>
        <box component="ns_equipment::obj_equipment_brief"><box part="glow"/><picture part="img_pic"/><text part="txt_name"/></box>
      </box>)");
    auto& icon = *shown->find_below<ns_equipment::obj_icon>();
    // set_info reports whether the type has an icon: the bow has one, the rune of force doesn't.
    EXPECT_TRUE(icon.set_info(item_type::BOW));
    EXPECT_EQ(icon.body().get<picture>()->shown(), ns_equipment::util_pic::get_pic_icon(item_type::BOW));
    EXPECT_FALSE(icon.set_info(item_type::RUNE_FORCE));

    shown->find_below<ns_equipment::slot_grade>()->set_info(2);
    EXPECT_EQ(w.readable_text("tier"), "Runed");

    // The rune comes first on purpose: its glow and picture are hidden, so the axe after it also
    // shows that set_info brings them back.
    for (const auto type : {item_type::RUNE_SPEED, item_type::AXE}) {
        shown->find_below<ns_equipment::obj_equipment_brief>()->set_info(type);
        EXPECT_EQ(w.readable_text("txt_name"), type == item_type::AXE ? "Axe" : "Rune of Speed");
        EXPECT_EQ(w.count("glow") + w.count("img_pic"), type == item_type::AXE ? 2 : 0);
    }
}

TEST_F(backpack_widgets, a_shapes_cells_replace_those_of_the_last_shape) {
    using shape = ns_equipment::equipment_enum::appearance_type;
    auto& cells = *w.show_text(R"(<box component="ns_equipment::slot_appear_list">
        <rows part="cell"><box name="block"/></rows></box>)")
                       ->get<ns_equipment::slot_appear_list>();
    // Both shapes go into the same list. Blocks left over from the first would push the count
    // above the four of the second.
    cells.make_items(shape::TYPE_2x3_BOX);
    cells.make_items(shape::TYPE_2x3_BOW);
    ASSERT_EQ(w.count("block"), 4);
    EXPECT_EQ(live_path::all("block").back()->rect()->anchored_position(), (vec2{20, -40}));
}

TEST_F(backpack_widgets, a_read_only_grid_shows_placed_items_and_never_lifts_one) {
    // The potion has a place and the shield has none, so the list view below must show just one
    // item.
    set_up({"item potion row 1 col 2", "item shield", "slot_tokens 2"});
    node* shown = w.show_text(R"(<box size="518 296">
        <use template="backpack/grid" component="ns_inventory::inven_view"/>
        <box name="views" component="ns_inventory::equipment_list_view" anchor="fill">
          <rows part="item"><use template="backpack/item"/></rows>
        </box></box>)");
    auto& cells = *shown->find_below<ns_inventory::inven_view>();
    auto& views = *shown->find_below<ns_inventory::equipment_list_view>();
    // The list learns its grid first, then the cells are made, and the item views that lie on them
    // come last.
    views.set_grid(cells);
    cells.make_items(grid().preset());
    views.make_list();
    EXPECT_EQ(w.count("views/*"), 1);
    EXPECT_EQ(w.count("closed"), 16);

    // The finger is held for half a second and not lifted. On a grid that allows dragging this
    // could pick the potion up; here it may only open the detail.
    input::touch_down(0, at("cell_1_2"));
    w.seconds(0.5f);
    EXPECT_FALSE(hub.drag.is_drag_ing());
    EXPECT_EQ(w.readable_text("txt_title"), "Plain Potion Lv 1");
}

TEST_F(backpack_widgets, with_the_last_cell_chosen_nothing_asks_for_more) {
    // Stops one short of the maximum, so that every cell but the last is open. Cells that exist
    // already are skipped.
    for (int slot = 0; slot < grid().count_slot_max() - 1; ++slot) {
        const row_col_data cell = grid().limits().calc_row_col(slot);
        if (!grid().is_slot_exist(slot)) set_up({format_text("cells {0} {1}", cell.row, cell.col)});
    }
    set_up({"slot_tokens 2"});  // they are sold in pairs
    open_shop();
    w.seconds(0.5f);
    EXPECT_EQ(w.count("hint"), 1);
    // The one cell still closed. Two tokens meet a single free cell, so a token is to spare after
    // the choice, and still neither the hint nor the add button may ask for another.
    w.tap("cell_3_6");
    w.frames(3);
    EXPECT_EQ(w.readable_text("cell_3_6"), "chosen");
    EXPECT_EQ(w.count("hint") + w.count("btn_slot_add/on"), 0);
}

TEST_F(backpack_widgets, the_bag_still_shows_its_badge_after_a_choice_of_cells_was_dropped) {
    set_up({"slot_tokens 2"});
    w.show("backpack/btn_bag");
    hub.event_btn_bag_visible.raise(true);
    EXPECT_EQ(w.count("btn_bag/on"), 1);

    open_arrange();
    // Two cells are chosen but the popup is closed without applying them. The tokens are therefore
    // unspent, and the badge that announces them has to stay on.
    for (const char* cell : {"cell_3_1", "cell_3_2"}) w.tap(cell);
    w.tap("close");
    w.seconds(0.5f);
    EXPECT_EQ(popups.index_list().size(), 0u);
    EXPECT_EQ(w.count("btn_bag/on"), 1);
}

TEST_F(backpack_widgets, the_buff_button_waits_for_floor_two_and_the_collection_is_announced) {
    // The button is made anew for each floor, after the floor has been set, so its state shows
    // what it decides on creation.
    for (const int floor : {1, 2}) {
        set_up({format_text("run 2 floor {0}", floor)});
        EXPECT_EQ(w.show_text(R"(<button component="ns_inventory::btn_buff_have"/>)")->is_active(),
                  floor == 2);
    }
    w.show_text(R"(<button name="collection" component="ns_inventory::btn_collection" click="onClick"/>)");
    w.tap("collection");
    w.seconds(0.3f);
    EXPECT_EQ(popups.index_list().size(), 1u);
}

TEST_F(backpack_widgets, the_rim_of_a_strengthened_item_is_plain_without_red_and_green) {
    const auto* glow = w.show("backpack/item")->find_below<picture>();
    // find_below stops at the first picture it meets. The name is checked so that the rim measured
    // below is really that of the glow.
    ASSERT_EQ(glow->body().name(), "img_glow");
    const color rim = glow->look().rim;
    for (const char* below :
         {"stone", "leaf", "water", "violet", "amber"}) {  // plates; the top level's frame
        color plate;
        ASSERT_TRUE(styles::read_color(below, plate));
        // The rim has to stand out from each of the five colours in all three kinds of sight,
        // fifteen pairs in all. 20 is the value that difference() calls plain.
        for (const auto& sight : {FULL_SIGHT, NO_GREEN, NO_RED})
            EXPECT_GT(difference(sight, rim, plate), 20) << below;
    }
}

TEST_F(backpack_widgets, every_strength_number_explains_itself) {
    open_shop();
    for (const char* number : {"power_atk", "power_shield", "power_armor", "power_potion"}) {
        w.tap(number);
        w.seconds(0.3f);
        // The result of hide() doubles as the check that the tap had opened a tooltip. Hiding it
        // also clears the way to the next number.
        EXPECT_TRUE(popups.hide(ns_popup::popup_enum::index::TOOLTIP, false)) << number;
        w.seconds(0.3f);
    }
}

TEST_F(backpack_widgets, only_an_arena_opponents_weapons_point_down) {
    const struct {
        scene_enum::index scene;
        team_type team;
        int item;
        // A bow of the enemy team is turned by 180 degrees in PVP, but mirrored by a scale of -1
        // in GAME. The shield and the player's own bow keep their pose.
        float angle, scale_y;
    } cases[] = {{scene_enum::index::PVP, team_type::ENEMY_TEAM, BOW, 180, 1},
                 {scene_enum::index::PVP, team_type::ENEMY_TEAM, SHIELD, 0, 1},
                 {scene_enum::index::PVP, team_type::MY_TEAM, BOW, 0, 1},
                 {scene_enum::index::GAME, team_type::ENEMY_TEAM, BOW, 0, -1}};
    // Shown once and kept for all cases. Each strike raised below adds an object, so the newest is
    // the last child.
    const node* actions = w.show("backpack/item_actions");
    for (const auto& each : cases) {
        enter(each.scene);
        const ns_equipment::item_action action{.team = each.team, .item = {each.item, each.team, 0, 0}};
        hub.event_strike.raise(std::make_shared<ns_equipment::equipment_strike>(action, vec2{}));
        EXPECT_FLOAT_EQ(actions->children().back()->angles().z, each.angle);
        EXPECT_FLOAT_EQ(actions->children().back()->scale().y, each.scale_y);
    }
}

}  // namespace
