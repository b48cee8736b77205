/*
 * Checks how item shapes turn, how cells are numbered and opened, and what survives of a damaged
 * save. A slot number counts down one column before the next, so slot = column * height + row,
 * with the height set by the scene. Items are placed through the placer and read back from a
 * preset's grid, while new cells are first chosen and then paid for with tokens.
 */
#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/grid/equipment_preset_info_mgr.h"
#include "game/backpack/model/grid/util_appear_data.h"
#include "tests/game/backpack/model/backpack_test.h"

namespace {

using grid_test = backpack_test;
using ns_inventory::grid_limits;
using ns_inventory::util_appear_data;

TEST(backpack_shapes, each_rotation_is_a_quarter_turn_anticlockwise_of_the_one_before) {
    for (int i = 0; i <= static_cast<int>(equipment_enum::appearance_type::TYPE_2x3_BOW); ++i) {
        const auto shape = static_cast<equipment_enum::appearance_type>(i);
        for (int rot = 0; rot < 4; ++rot) {
            auto cells = util_appear_data::make_data(shape, rot, 0, 0);
            const int last_col = std::ranges::max(cells, {}, &row_col_data::col).col;
            // The last column becomes row 0 and the old row becomes the column: in a shape three
            // columns wide, {0, 2} goes to {2 - 2, 0}. The comparison ignores the order in which
            // cells are listed.
            for (row_col_data& cell : cells) cell = {last_col - cell.col, cell.row};
            EXPECT_TRUE(
                std::ranges::is_permutation(cells, util_appear_data::get_offsets(shape, (rot + 1) % 4)))
                << i << " at " << rot;
        }
    }
}

TEST(backpack_shapes, unknown_shapes_and_rotations_have_no_cells) {
    using enum equipment_enum::appearance_type;
    EXPECT_EQ(util_appear_data::get_capacity(NONE), 0);
    EXPECT_EQ(util_appear_data::get_capacity(equipment_enum::appearance_type{19}), 0);
    EXPECT_TRUE(util_appear_data::get_offsets(TYPE_1x2, 4).empty());
    // The square box is the exception: a rotation outside 0 to 3 still yields its four cells.
    EXPECT_EQ(util_appear_data::get_offsets(TYPE_2x2_BOX, 7).size(), 4u);
}

TEST_F(grid_test, cells_are_numbered_by_the_height_of_the_scenes_grid) {
    // The game's grid is 4 cells high, so slot 13 is column 13 / 4 = 3, row 13 % 4 = 1. At a
    // height of 3 it is column 4, row 1.
    EXPECT_EQ(grid_limits::of(scene_enum::index::GAME).calc_row_col(13), row_col_data(1, 3));
    EXPECT_EQ(grid_limits::of(scene_enum::index::INTRO_BATTLE).calc_row_col(13), row_col_data(1, 4));
    EXPECT_EQ(grids.get_item(0)->slot_list(), (std::vector{4, 8, 12, 16, 5, 9, 13, 17, 6, 10, 14, 18}));
    EXPECT_TRUE(grids.get_item(2)->is_slot_full());
    // Row 4 of column 1 would compute to slot 1 * 4 + 4 = 8, which is open as row 0 of column 2,
    // so the row must be checked before it is converted.
    EXPECT_FALSE(grids.get_item(0)->is_slot_exist(4, 1))
        << "below the grid is not the top of the next column";
}

TEST_F(grid_test, an_item_is_placed_once_and_never_on_another) {
    const int sword = make(SWORD), axe = make(AXE);
    ASSERT_TRUE(placer.equip_set(0, sword, 8, 0));
    EXPECT_FALSE(placer.equip_set(0, sword, 16, 0)) << "already placed";
    EXPECT_FALSE(placer.equip_set(0, axe, 4, 0)) << "its corner would lie on the sword";
    EXPECT_FALSE(placer.equip_set(0, 99, 16, 0)) << "not owned";
    EXPECT_FALSE(placer.take_out(0, axe));

    ASSERT_TRUE(placer.take_out(0, sword));
    EXPECT_TRUE(placer.equip_set(0, axe, 4, 0));
    EXPECT_EQ(grids.current().get_inventory_index(0, 2), axe);
    EXPECT_EQ(grids.current().get_inventory_index(1, 2), -1);
}

TEST_F(grid_test, loading_drops_impossible_cells_and_the_repair_drops_overlapping_and_unowned_items) {
    for (int i = 0; i < 5; ++i) make(POTION);
    const auto at = [](int in_item, int in_slot, int in_rot) {
        return format_text(
            R"("{0}":{"inventory_index_":{0},"equipment_index_":32,"base_slot_index_":{1},"rot_index_":{2}})",
            in_item, in_slot, in_rot);
    };
    ASSERT_TRUE(grids.load_from_str(R"({"items":{"0":{"preset_":77,"items_":{)" + at(0, 4, 0) + "," +
                                    at(1, 4, 0) + "," + at(2, 5, 0) + "," + at(3, 2147483647, 0) + "," +
                                    at(4, 6, 9) + "," + at(50, 8, 0) +
                                    R"(},"slot_list_":[4,4,5,-3,28,99999]}}})"));
    // Items 0 and 1 both claim slot 4 and both go, item 4 has an unknown rotation, and item 50 is
    // not owned, so item 2 alone stays. The slot list loses its repeated 4 and the numbers outside
    // 0 to 27.
    EXPECT_TRUE(grids.check_exception());
    EXPECT_EQ(grids.get_item(0)->items().index_list(), std::vector{2});
    EXPECT_EQ(grids.get_item(0)->slot_list(), (std::vector{4, 5}));
    EXPECT_EQ(grids.get_item(3)->count_slot(), 12) << "a missing preset gets the base grid";
}

TEST_F(grid_test, a_saved_preset_of_another_scene_is_corrected) {
    auto& presets = ns_equipment_preset::equipment_preset_info_mgr_my::instance();
    ASSERT_TRUE(presets.load_from_str(R"({"current_preset_items":{"100":3}})"));
    EXPECT_EQ(presets.save_to_str(),
              R"({"current_preset_items":{"100":0,"200":3,"201":4,"202":5,"400":1,"401":2}})");
}

TEST_F(grid_test, each_opened_cell_costs_one_token_and_a_chosen_chain_cannot_be_cut) {
    constexpr int NEXT_TO_GRID = 20, BEYOND_IT = 24, BELOW_THAT = 25;
    ASSERT_TRUE(given("slot_tokens 3"));
    EXPECT_FALSE(hub.slot_add.is_slot_exist_near(grids.current(), 0, 6));
    // The choice forms a chain: slot 20 in column 5 touches the open columns 1 to 4, 24 hangs on
    // 20, and 25 on 24. Taking 20 back would cut the other two off.
    ASSERT_TRUE(hub.slot_add.add_slot_add_ing(NEXT_TO_GRID));
    ASSERT_TRUE(hub.slot_add.add_slot_add_ing(BEYOND_IT));
    ASSERT_TRUE(hub.slot_add.add_slot_add_ing(BELOW_THAT));
    EXPECT_FALSE(hub.slot_add.add_slot_add_ing(0)) << "no fourth token";
    EXPECT_FALSE(hub.slot_add.remove_slot_add_ing(0, NEXT_TO_GRID));

    ASSERT_TRUE(hub.slot_add.apply_slot_add_ing(0));
    EXPECT_EQ(shop.get_inven_slot(), 0);
    EXPECT_EQ(grids.current().count_slot_add(), 3);
    EXPECT_EQ(grids.current().col(), 6);
    EXPECT_EQ(grids.current().row(), 3);
    EXPECT_FALSE(hub.slot_add.is_slot_add_ing());
}

TEST_F(grid_test, no_token_is_spent_on_a_cell_that_cannot_be_opened) {
    ASSERT_TRUE(given("slot_tokens 1"));
    EXPECT_FALSE(grids.add_slot(0, 4)) << "open already";
    EXPECT_FALSE(grids.add_slot(0, 28)) << "outside the grid";
    EXPECT_EQ(shop.get_inven_slot(), 1);
}

TEST_F(grid_test, resetting_a_mode_leaves_the_other_backpacks_alone) {
    ASSERT_TRUE(given("cells all") && given("item sword placed"));
    enter(scene_enum::index::PVP);
    ASSERT_TRUE(given("item axe placed"));
    // The arena is the current scene by now, so the reset has to go by the scene it is given: the
    // sword disappears and the axe stays.
    hub.reset_equipment(scene_enum::index::GAME, true);
    EXPECT_EQ(items.count(), 1);
    EXPECT_EQ(grids.get_item(0)->count_slot(), 12);
    EXPECT_FALSE(grids.is_equipped_any(0));
    EXPECT_TRUE(grids.is_equipped_any(3));
}

}  // namespace
