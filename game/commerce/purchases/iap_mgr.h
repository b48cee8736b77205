#pragma once
#include "game/commerce/purchases/iap_data.h"

struct sprite;

namespace ns_iap {

// The purchase catalogue: which products are offered, and the step that completes every purchase, however it
// was paid. The contents themselves arrive as mail from the server.
class iap_mgr : public manager<iap_mgr> {
  public:
    folded_event<> event_refresh;  // buy counts or sale periods arrived
    event<int> event_buy_succ;     // the product's index
    event<> event_reward_get_succ;
    event<> event_plugin_init_succ;  // the store has listed its products
    folded_event<> event_package_show_state_refresh;

    const iap_data* get_data(int in_list_index) const;  // null for none
    const iap_data* get_data(std::string_view in_product_id) const;

    bool did_reward_set() const { return did_reward_set_; }  // limits, DIA prices and contents have arrived
    void set_did_reward_set(bool in_did) { did_reward_set_ = in_did; }
    bool did_init_all() const;

    // ---- buying
    bool is_show_enable(const iap_data& in_product) const;
    bool is_purchase_enable(const iap_data& in_product, bool in_need_notice) const;
    bool is_purchase_enable_free(iap_enum::category in_category) const;
    bool is_purchase_enable_free_all() const;
    void buy_complete(const iap_data& in_product, int in_count, bool in_is_cash);

    // ---- the purchase tier, by which milestone offers choose their products
    bool refresh_purchase_tier(const iap_data& in_product);  // true when it rose
    bool set_purchase_tier_down();                           // to the catalogue's next lower tier

    // ---- display
    static const sprite* get_pic_dia(int in_index);
    static std::string str_cost(const iap_data& in_product);
    static std::string str_bonus(float in_bonus);  // "x1.5"; empty for none
    // Empty without a countdown.
    static std::string str_time_reset(ns_shop::shop_enum::reset_type in_reset_type);
    // Of the first skin; -1 for none.
    static int get_skin_index(const ns_reward::reward_data_list& in_contents);
    static bool show_buy_succ_popup(std::string_view in_title);

    // ---- packages
    bool show_package_effect(int /*in_iap_index*/) { return false; }  // no package announces itself
    bool show_package_effect_ad_free();
    bool show_package_effect_soldier();
    static float calc_ratio_gold_add_using_buff_30(int in_buy_count);

  private:
    void show_contents(const iap_data& in_product, int in_count);

    bool did_reward_set_ = false;
};

}  // namespace ns_iap
