// All of these work on the backpack and wallet of the current mode, which outside battle scenes is the stage
// run. An item's TYPE is one of equipment_enum::TYPE_NAMES.
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "tests/given/given.h"

namespace {

using ns_equipment::team_type;
using ns_equipment_equip::equipment_equip_info_mgr;
using ns_shop_equipment::shop_equipment_mgr;

const ns_equipment::equipment_data* find_item_row(std::string_view in_type, int in_generation, int in_tier) {
    auto type = ns_equipment::equipment_enum::type::NONE;
    read_name(in_type, type);
    return ns_equipment::equipment_mgr::instance().get_data(type, in_generation, in_tier);
}

team_type backpack_team_of(given_words& in_words) {
    return in_words.has("enemy") ? team_type::ENEMY_TEAM : team_type::MY_TEAM;
}

}  // namespace

// item TYPE [tier N] [lv N] [generation N] [row R col C] [rot N] [placed] [enemy]: lies on the table, at a
// base cell of the full grid, or with `placed` in the first open cells that hold it. Tier and level count
// from 0.
GIVEN(item) {
    const team_type team = backpack_team_of(in_words);
    const auto* row =
        find_item_row(in_words.text(0), in_words.integer("generation", 0), in_words.integer("tier", 0));
    if (!row) return false;
    auto& grids = *equipment_equip_info_mgr::get_info_mgr(team);
    const auto& grid = grids.current();
    const auto* item = ns_equipment::equipment_info_mgr::get_info_mgr(team)->add_item(
        {row->index, team, grid.preset(), in_words.integer("lv", 0)});
    if (!item) return false;
    ns_inventory::inventory_mgr::instance().event_refresh.raise(team);

    const int rot = in_words.integer("rot", 0);
    const auto place = [&](int in_slot) {
        return grid.is_inside(row->index, in_slot, rot) &&
               grids.equip_set(grid.preset(), item->inventory_index(), in_slot, rot);
    };
    const row_col_data base{in_words.integer("row", -1), in_words.integer("col", -1)};
    if (base != row_col_data{}) return place(grid.limits().calc_slot_index(base.row, base.col));
    if (!in_words.has("placed")) return true;
    for (int slot = 0; slot < grid.count_slot_max(); ++slot) {
        if (place(slot)) return true;
    }
    return false;
}

// empty_backpack: no items, and only the base grid open
GIVEN(empty_backpack) {
    return ns_inventory::inventory_mgr::instance().reset_equipment(
        equipment_equip_info_mgr::get_info_mgr(team_type::MY_TEAM)->current_preset(), true);
}

// cells all [enemy], or cells ROW COL [enemy]: opens every cell, or one, without a token
GIVEN(cells) {
    const team_type team = backpack_team_of(in_words);
    auto& grids = *equipment_equip_info_mgr::get_info_mgr(team);
    auto& grid = *grids.get_item(grids.current_preset());
    if (in_words.has("all")) {
        for (int slot = 0; slot < grid.count_slot_max(); ++slot) grid.add_slot(slot);
    } else if (!grid.add_slot(grid.limits().calc_slot_index(in_words.integer(0), in_words.integer(1)))) {
        return false;
    }
    grids.save();
    ns_inventory::inventory_mgr::instance().event_refresh.raise(team);
    return true;
}

// coins COUNT
GIVEN(coins) {
    auto* run = shop_equipment_mgr::instance().store();
    if (run) run->set_coin(in_words.integer(0));
    return run;
}

// slot_tokens COUNT
GIVEN(slot_tokens) {
    auto* run = shop_equipment_mgr::instance().store();
    if (run) run->set_inven_slot(in_words.integer(0));
    return run;
}

// offers TYPE...: replaces the shop's offers by up to three of tier 0; the TYPE `slots` offers slot tokens
GIVEN(offers) {
    auto* run = shop_equipment_mgr::instance().store();
    if (!run) return false;
    auto& offers = run->inven_shop_goods_list();
    offers.reset_items(true);
    for (int place = 0; place < in_words.count(); ++place) {
        const std::string type = in_words.text(place);
        const auto* row = find_item_row(type, 0, 0);
        if (!(type == "slots" ? offers.add_item_slot_add() : row && offers.add_item_equipment(row->index)))
            return false;
    }
    run->save_shop();
    shop_equipment_mgr::instance().event_refresh.raise(true);
    return true;
}
