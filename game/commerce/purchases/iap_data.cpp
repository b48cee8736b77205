/*
 * Joins the rows of the product table with the terms that arrive at run time, which are kept apart
 * and keyed by product id. Price, free and on-sale answers combine a row's own columns with its
 * terms, so they can change without a reload of the table. Lookups by index go by table position,
 * while lookups by product id scan the rows in order.
 */
#include "game/commerce/purchases/iap_data.h"

#include "engine/base/format_text.h"
#include "game/device/lang/lang_mgr.h"
#include "game/save/tables/table_registry.h"

REGISTER_TABLE(ns_iap::local_iap_data);

namespace ns_iap {

// The short keys are the column names in the table's data, so a key can only change together with
// that data.
void iap_data::fields(archive& a) {
    a("i", index);
    a("id", product_id);
    a("n", title_lang);
    a("ct", category);
    a("c", cost_text);
    a("c_v", cost_value);
    a("bn", bonus);
    a("ti", tier);
    a("cd_t", iap_condition_product_type);
    a("b_e", enabled);
    a("e_t", event_type);
    a("tl_l", team_lv_limit);
    a("sw_ad", show_after_buy_ad_free);
}

// The lookup creates default terms for a product that has none yet, so the reference is valid
// before the server or the store has reported anything.
const iap_terms& iap_data::terms() const { return local_iap_data::instance().terms(*this); }

std::string iap_data::title() const { return lang_mgr::instance().get_text(title_lang); }

const std::string& iap_data::cost() const {
    return terms().store_price.empty() ? cost_text : terms().store_price;
}

// A product that is off sale doesn't count as free, whatever its price. With the cost text "-" and
// a DIA price of 0 a row on sale is free; a DIA price of 50 takes that reason away.
bool iap_data::is_free() const {
    const bool has_no_price = cost() == "-" && terms().cost_dia < 1;
    return buy_enable() && (category == iap_enum::category::FREE || tier < 1 || has_no_price);
}

std::vector<const iap_data*> local_iap_data::rows() const {
    std::vector<const iap_data*> all;
    for (const int key : index_list()) all.push_back(get_data_using_list_index(key));
    return all;
}

const iap_data* local_iap_data::get_data(std::string_view in_product_id) const {
    if (in_product_id.empty()) return nullptr;
    for (const int key : index_list()) {
        if (const iap_data* row = get_data_using_list_index(key); row->product_id == in_product_id)
            return row;
    }
    return nullptr;
}

void local_iap_data::reset_reward() {
    for (auto& [id, terms] : terms_) terms.reward_list.reset();
}

void local_iap_data::reset_period() {
    for (auto& [id, terms] : terms_) terms.time_remain = iap_enum::TIME_REMAIN_DEFAULT;
}

// Reports a misnumbered row but leaves it loaded. Callers keep a row's index and look it up by
// position later, so a mismatch would fetch another product.
void local_iap_data::load_complete() {
    for (const int key : index_list()) {
        if (get_data_using_list_index(key)->index != key)
            report_error(format_text("row {}: i must equal the row's position", key));
    }
}

}  // namespace ns_iap
