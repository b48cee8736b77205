/*
 * Reads the table rows of items and item types and derives from them what the rest of the game
 * asks for: display name, size, main type, values and prices. An item row stores only its type;
 * the main type is looked up in the type table, and the cooldown and validity rules build on that.
 * The size comes from the shape table.
 */
#include "game/backpack/model/items/equipment_data.h"

#include "engine/base/format_text.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/grid/util_appear_data.h"
#include "game/backpack/model/items/equipment_tables.h"
#include "game/backpack/model/items/util_str.h"
#include "game/battle/abilities/table_flag.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_enum.h"

namespace ns_equipment {

void equipment_data::fields(archive& a) {
    a("i", index);
    a("n", name_lang);
    a("t", type);
    a("gn", generation);
    a("tr", tier);
    a("ap_t", appearance_type);
    a("pr_b", price_buy);
    a("pr_s", price_sell);
    a("ct", cooltime);
    a("b_lv_1", base_value_lv_1);
    a("b_lv_2", base_value_lv_2);
    a("b_lv_3", base_value_lv_3);
    a("tg_rg", target_range);
    a("tg_t", target_type);
    a("tg_c", target_count);
    a("tg_cr", target_correction);
    // A missing or non-positive correction becomes 1 right after reading, so later code can count
    // on a positive value.
    if (target_correction <= 0) target_correction = 1;
    int unused_rune_type = -1;  // follows from the item type
    a("rn_t", unused_rune_type);
    table_flag(a, "en", is_enable);
}

std::string equipment_data::name() const {
    const std::string pattern = util_str::str_prefix(generation);
    const std::string& plain = lang_mgr::instance().get_text(name_lang);
    // The generation's pattern wraps the translated name; a generation without one shows the plain
    // name.
    return pattern.empty() ? plain : format_text(pattern, plain);
}

int equipment_data::capacity() const { return ns_inventory::util_appear_data::get_capacity(appearance_type); }

equipment_enum::main_type equipment_data::main_type() const {
    const equipment_type_data* row = local_data_type::instance().get_data_using_type(type);
    // A type without a row gives NONE. That isn't ARMOR, so is_cooltime_using treats such an item,
    // unless it is a rune, as one with a cooldown.
    return row ? row->main_type : equipment_enum::main_type::NONE;
}

bool equipment_data::is_cooltime_using() const {
    return !is_rune() && main_type() != equipment_enum::main_type::ARMOR;
}

bool equipment_data::is_valid() const {
    // Runes and armour pass with a cooldown of 0; any other item needs a positive one.
    return index >= 0 && generation >= 0 && tier >= 0 && is_enable && (cooltime > 0 || !is_cooltime_using());
}

BBNumber equipment_data::get_base_value(int in_compose_lv) const {
    // Merge levels count from 0 but the columns from 1, so level 0 reads base_value_lv_1. A level
    // outside 0 to 2 has the value 0.
    switch (in_compose_lv) {
        case 0: return BBNumber(base_value_lv_1);
        case 1: return BBNumber(base_value_lv_2);
        case 2: return BBNumber(base_value_lv_3);
        default: return 0;
    }
}

std::optional<ns_reward::reward_data> equipment_data::cost_data_buy() const {
    // No cost at all is returned for a price below 1, rather than a cost of zero coins.
    if (price_buy < 1) return std::nullopt;
    return run_coins(price_buy);
}

ns_reward::reward_data equipment_data::cost_data_sell() const {
    // A rune's own price_sell is ignored; its selling price follows from the buying price.
    return run_coins(is_rune() ? calc_rune_price_sell(price_buy) : price_sell);
}

int equipment_data::calc_rune_price_sell(int in_price_buy) {
    if (in_price_buy < 1) return 0;
    // Whole-number division rounds down: a rune bought for 5 sells for 2, one bought for 1 for
    // nothing. In PvP the full 5 come back.
    return ns_scene::scene_mgr::instance().is_current_scene_pvp() ? in_price_buy : in_price_buy / 2;
}

void equipment_type_data::fields(archive& a) {
    a("t", type);
    a("n", name_lang);
    a("m_t", main_type);
    table_flag(a, "en", is_enable);
}

const std::string& equipment_type_data::name() const { return lang_mgr::instance().get_text(name_lang); }

bool equipment_type_data::is_valid() const {
    return type != equipment_enum::type::NONE && main_type != equipment_enum::main_type::NONE && is_enable;
}

// Buying and selling both build their amounts here, so they share one currency.
ns_reward::reward_data run_coins(BBNumber in_amount) {
    return {ns_goods::goods_enum::goods_type_etc::COIN, in_amount};
}

}  // namespace ns_equipment
