/*
 * Gives the backpack tests a common fixture: a battle for each test and short names for the
 * managers they work with. The names are references to shared instances, so a change made through
 * them is seen by the code under test as well.
 */
#pragma once

#include <gtest/gtest.h>

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/equipment_equip_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "tests/given/given.h"
#include "tests/support/drawn_backpack.h"
#include "tests/support/test_battle.h"

using namespace item_index;
using namespace ns_equipment;
using ns_inventory::inventory_mgr;

constexpr team_type MY_TEAM = team_type::MY_TEAM;

// The shipped tables and an empty backpack in the stage-run scene.
class backpack_test : public testing::Test, public owner {
  protected:
    static void enter(scene_enum::index in_scene) { ns_scene::scene_mgr::instance().reset_scene(in_scene); }
    // Builds the item for the current preset and returns its inventory index, which names this one
    // item, not its kind. The result is dereferenced at once, so the index and level must be ones
    // that can be made.
    int make(int in_equipment_index, int in_compose_lv = 0) {
        return equipment.make_equipment(in_equipment_index, grids.current_preset(), in_compose_lv)
            ->inventory_index();
    }

    // Must stay the first member: members are built in order of declaration, so the battle is set
    // up before the managers below are fetched.
    test_battle battle;
    equipment_mgr& equipment = equipment_mgr::instance();
    equipment_info_mgr& items = equipment_info_mgr_my::instance();
    ns_equipment_equip::equipment_equip_info_mgr& grids =
        ns_equipment_equip::equipment_equip_info_mgr_my::instance();
    ns_equipment_equip::equipment_equip_mgr& placer = ns_equipment_equip::equipment_equip_mgr::instance();
    inventory_mgr& hub = inventory_mgr::instance();
    ns_shop_equipment::shop_equipment_mgr& shop = ns_shop_equipment::shop_equipment_mgr::instance();
};
