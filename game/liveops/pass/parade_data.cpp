/*
 * Reads a reward row of the stage pass and works out its price and contents. A row paid in DIA
 * takes both from its shop product; other rows carry one reward themselves.
 */
#include "game/liveops/pass/parade_data.h"

#include "game/commerce/purchases/iap_mgr.h"

CREATE_MANAGER(ns_parade::local_data_stage)

namespace ns_parade {

void parade_data::fields(archive& a) {
    a("i", index);
    a("t", target);
    a("ct", buy_type);
    a("id_dia", dia_product_id);
    a("r1_t", reward_type);
    a("r1_i", reward_index);
    a("r1_v", reward_value);
}

bool parade_data::is_cost_dia() const {
    // The buy type alone isn't enough: without a product id the row counts as not costing DIA.
    return buy_type == parade_enum::buy_type::DIA && !dia_product_id.empty() && dia_product_id != "-";
}

int parade_data::cost_real() const {
    const auto* product = is_cost_dia() ? ns_iap::iap_mgr::instance().get_data(dia_product_id) : nullptr;
    return product ? product->terms().cost_dia : 0;
}

ns_reward::reward_data_list parade_data::reward_data_list() const {
    ns_reward::reward_data_list rewards;
    if (!is_cost_dia())
        rewards.add_item(
            ns_reward::reward_data(ns_reward::reward_enum::type{reward_type}, reward_index, reward_value));
    else if (const auto* product = ns_iap::iap_mgr::instance().get_data(dia_product_id))
        rewards = product->terms().reward_list;
    return rewards;
}

bool parade_data::is_valid() const {
    // A DIA row whose id is "-" gets a cost of 0 and is rejected by the last test.
    return index >= 0 && target > 0 && buy_type != parade_enum::buy_type::NONE &&
           reward_data_list().is_valid() && (buy_type != parade_enum::buy_type::DIA || cost_real() > 0);
}

}  // namespace ns_parade
