/*
 * Reads the rows of the shop tables and works out what a row costs and gives. Each category has
 * its own registered table, and its rows are stamped with that category as they are loaded. Price
 * and rewards come from the row itself, unless it is priced in DIA and names a product; then both
 * are looked up in the purchase catalogue at the time of the call.
 */
#include "game/commerce/shops/shop_data.h"

#include "game/commerce/purchases/iap_data.h"
#include "game/economy/goods/goods_type.h"
#include "game/save/tables/table_registry.h"

REGISTER_TABLE(ns_shop::local_data<ns_shop::shop_enum::category::TRADING>);
REGISTER_TABLE(ns_shop::local_data<ns_shop::shop_enum::category::SOLDIER_SHOP>);
REGISTER_TABLE(ns_shop::local_data<ns_shop::shop_enum::category::PVP>);
REGISTER_TABLE(ns_shop::local_data<ns_shop::shop_enum::category::VELL_SHOP>);
REGISTER_TABLE(ns_shop::local_data<ns_shop::shop_enum::category::MILEAGE>);
REGISTER_TABLE(ns_shop::local_data<ns_shop::shop_enum::category::MILEAGE_PICKUP>);

namespace ns_shop {

// The category is not among the fields; make_data fills it in from the table that reads the row.
void shop_data::fields(archive& a) {
    a("i", index);
    a("t", show_type);
    a("n", name_lang);
    a("c_t", cost_type);
    a("c", cost);
    a("id_dia", dia_product_id);
    a("b_c", buy_count_limit);
    a("b_e", enabled);
    a("rs_t", reset_type);
    a("r_t", reward_type);
    a("r_i", reward_index);
    a("r_v", reward_amount);
}

bool shop_data::is_ad() const { return cost_type == ns_goods::goods_enum::goods_type::AD; }
// An empty id and "-" both mean no product. A DIA row with either of them uses its own cost and
// reward like any other row.
bool shop_data::is_cost_dia() const {
    return cost_type == ns_goods::goods_enum::goods_type::DIA && !dia_product_id.empty() &&
           dia_product_id != "-";
}

ns_reward::reward_data shop_data::cost_data(int in_count) const {
    // Held in 64 bits so that the multiplication below can't overflow an int: a cost of 3,000,000
    // for 1,000 units is 3,000,000,000.
    int64_t price = cost;
    if (is_cost_dia()) {
        const auto* product = ns_iap::local_iap_data::instance().get_data(dia_product_id);
        price = product ? product->terms().cost_dia : 0;
        if (price < 1) return {};  // the server hasn't sent it yet
    }
    // A count below 1 is priced as one unit, whereas reward_data_list multiplies by the count as
    // it is given.
    return {cost_type, price * std::max(in_count, 1)};
}

ns_reward::reward_data_list shop_data::reward_data_list(int in_count) const {
    ns_reward::reward_data_list rewards;
    if (!is_cost_dia()) {
        // An amount of 0 or the default -1 adds nothing, so the list stays empty and
        // has_reward_already treats the row as owned.
        if (reward_amount > 0) rewards.add_item({reward_type, reward_index, reward_amount * in_count});
    } else if (const auto* product = ns_iap::local_iap_data::instance().get_data(dia_product_id)) {
        for (const auto& each : product->terms().reward_list.items())
            rewards.add_item({each.type(), each.index(), each.value() * in_count});
    }
    return rewards;
}

ns_reward::reward_data shop_data::reward_data() const {
    const auto rewards = reward_data_list();
    return rewards.count() == 1 ? rewards.items().front() : ns_reward::reward_data();
}

std::string_view category_id(shop_enum::category in_category) {
    using enum shop_enum::category;
    switch (in_category) {
        case TRADING: return "shop_trading";
        case SOLDIER_SHOP: return "shop_soldier";
        case PVP: return "shop_pvp";
        case VELL_SHOP: return "shop_vell";
        case MILEAGE: return "shop_mileage";
        case MILEAGE_PICKUP: return "shop_mileage_pickup";
        // Any other category gets an empty name.
        default: return {};
    }
}

shop_local_data_abstract::shop_local_data_abstract(shop_enum::category in_category)
    : local_data_abstract(std::string(category_id(in_category))), category_(in_category) {}

std::optional<shop_data> shop_local_data_abstract::make_data(shop_data& in_row) {
    in_row.category = category_;
    // Moves the row out, so the caller must not use in_row's contents afterwards.
    return std::move(in_row);
}

int shop_local_data_abstract::get_key(int in_order, const shop_data& in_row) const {
    // A row without an index is keyed by its order in the table, but its own index stays negative,
    // so is_valid still rejects it.
    return in_row.index >= 0 ? in_row.index : in_order;
}

}  // namespace ns_shop
