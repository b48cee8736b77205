#pragma once
#include "game/commerce/iap_enum.h"
#include "game/commerce/offers/iap_condition_enum.h"
#include "game/commerce/shop_enum.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/liveops/event_season/event_routine_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_iap {

// A product's terms as the server and the store report them. Unlike its table row, they change at run time.
struct iap_terms {
    int cost_dia = 0;
    int buy_count_limit = -1;  // below 1: none
    ns_shop::shop_enum::reset_type reset_type = ns_shop::shop_enum::reset_type::NONE;
    ns_reward::reward_data_list reward_list;
    int time_remain = iap_enum::TIME_REMAIN_DEFAULT;  // below 1: off sale
    std::string store_price;                          // localised; empty until the store has listed it
};

// One row of the table "iap": a product that is sold for money, for DIA or for nothing.
struct iap_data {
    int index = -1;          // equals its position in the table
    std::string product_id;  // also its id in the store
    std::string title_lang;
    iap_enum::category category = iap_enum::category::NONE;
    std::string cost_text;
    float cost_value = 0;  // in money
    float bonus = 0;
    int tier = -1;
    ns_iap_condition::iap_condition_enum::product_type iap_condition_product_type =
        ns_iap_condition::iap_condition_enum::product_type::NONE;
    int enabled = -1;
    ns_event_routine::event_routine_enum::type event_type = ns_event_routine::event_routine_enum::type::NONE;
    int team_lv_limit = -1;
    int show_after_buy_ad_free = -1;

    const iap_terms& terms() const;
    std::string title() const;
    const std::string& cost() const;  // the store's price text, or else the table's
    bool buy_enable() const { return enabled == 1 && terms().time_remain >= 1; }
    bool is_cash() const { return buy_enable() && cost_value > 0; }
    bool is_free() const;
    void fields(archive& a);
};

class local_iap_data : public manager<local_iap_data>, public local_json_data::local_data_abstract<iap_data> {
  public:
    local_iap_data() : local_data_abstract("iap") {}
    std::vector<const iap_data*> rows() const;  // in table order
    const iap_data* get_data(std::string_view in_product_id) const;

    iap_terms& terms(const iap_data& in_product) { return terms_[in_product.product_id]; }
    void reset_reward();
    void reset_period();

  private:
    void load_complete() override;

    std::map<std::string, iap_terms> terms_;  // by product id, so that they outlive a reload of the table
};

}  // namespace ns_iap
