/*
 * Works out what the shop charges and pays, from table prices, merge levels and abilities.
 * Purchases and slot tokens share one discount step, sales have a bonus of their own with the
 * buying price as the limit, and refreshes rise with each paid one. A sale asks buy_cancel first,
 * so an item's selling price changes by itself once its purchase can no longer be taken back.
 */
#include "game/backpack/model/shop/util_price.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/shop/shop_equipment_enum.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/util_operation.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"

namespace ns_shop_equipment {

namespace {

using ns_ability::util_operation::calc_operation_real;
using ns_equipment::run_coins;

// Each merge level holds twice as many items.
BBNumber items_in_level(int in_compose_lv) { return std::exp2(in_compose_lv); }

ns_reward::reward_data discounted(BBNumber in_price) {
    calc_operation_real(ability_index::SHOP_EQUIPMENT_COST_SUB, in_price);
    // Rounding follows the ability, and a discount larger than the price ends at 0 instead of a
    // negative amount.
    return run_coins(BBNumber::Max(BBNumber::Round(in_price), 0));
}

// 1 coin on floors or rounds 1 to 3, and one more for each further three, up to 4.
int refresh_band(int in_position) {
    constexpr int BAND_LENGTH = 3, BAND_MAX = 4;
    // Whole-number division makes the steps: floor 4 gives 3 / 3 + 1 = 2, floor 10 gives 4, and
    // floor 13 would give 5 but stays at 4. The 0 for positions below 1 becomes no price in
    // calc_refresh_cost.
    return in_position < 1 ? 0 : std::min((in_position - 1) / BAND_LENGTH + 1, BAND_MAX);
}

int refresh_base_cost(scene_enum::index in_scene) {
    switch (in_scene) {
        case scene_enum::index::GAME:
            return refresh_band(ns_stage::stage_info_mgr::instance().current_floor());
        case scene_enum::index::PVP: return refresh_band(ns_pvp::pvp_info_mgr::instance().round());
        case scene_enum::index::DUNGEON_MIMIC: return 1;
        case scene_enum::index::DUNGEON_VELL:
            return ns_dungeon_vell::dungeon_vell_info_mgr::instance().shop_level();
        default: return 0;
    }
}

}  // namespace

util_price::price util_price::calc_buy_cost(int in_equipment_index, int in_compose_lv) {
    const auto* row = ns_equipment::equipment_mgr::instance().get_data(in_equipment_index);
    // A negative level would give a fraction of an item, as 2 to the power of -1 is 0.5, so it has
    // no price.
    const price base = row && in_compose_lv >= 0 ? row->cost_data_buy() : std::nullopt;
    if (!base) return std::nullopt;
    // The discount applies to the whole stack, so rounding happens once: a base of 5 at level 2
    // enters as 5 * 4 = 20.
    return discounted(base->value() * items_in_level(in_compose_lv));
}

ns_reward::reward_data util_price::cost_data_slot_add() {
    return discounted(shop_equipment_enum::COST_BASE_SLOT_ADD);
}

util_price::price util_price::calc_sell_cost(const ns_equipment::equipment_info& in_item) {
    if (price refund = shop_equipment_mgr::instance().buy_cancel().calc_refund(in_item)) return refund;
    const auto* row = in_item.equipment_data();
    if (!row || in_item.compose_lv() < 0) return std::nullopt;

    BBNumber coins = row->cost_data_sell().value() * items_in_level(in_item.compose_lv());
    calc_operation_real(ability_index::SHOP_EQUIPMENT_SELL_COST_ADD, coins);
    // A part of a coin is rounded up in the player's favour, 2.1 to 3, before the limit below. An
    // item without a buying price has no such limit.
    coins = BBNumber::Ceiling(coins);
    // The arena takes runes back at their full price, which the ability must not exceed.
    if (const price bought = calc_buy_cost(in_item.equipment_index(), in_item.compose_lv()))
        coins = BBNumber::Min(coins, bought->value());
    return run_coins(BBNumber::Max(coins, 0));
}

util_price::price util_price::calc_refresh_cost() {
    const scene_enum::index scene = ns_scene::scene_mgr::instance().current_scene_index();
    const int base = refresh_base_cost(scene);
    if (base < 1) return std::nullopt;
    // Must follow the check of base: scenes without a refresh cost leave there, before the store
    // is dereferenced.
    const int64_t paid_refreshes = shop_equipment_mgr::get_store(scene)->shop_refresh_count();
    // The added 1 stands for the refresh about to be bought: a base of 2 after three paid ones
    // costs 2 * 4 = 8.
    return run_coins(base * (paid_refreshes + 1));
}

}  // namespace ns_shop_equipment
