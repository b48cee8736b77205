#pragma once
#include "engine/device/billing.h"
#include "game/commerce/iap_enum.h"
#include "game/commerce/platform_enum.h"
#include "game/net/http/response.h"

namespace ns_platform::iap {

// Joins the catalogue to the device's store and the pay server. A purchase is pre-checked by the pay server,
// paid in the store, verified by the pay server, and only then confirmed with the store. The store reports an
// unconfirmed order again at the next start, so a purchase that is interrupted anywhere is still delivered.
class iap_controller_abstract : public owner {
  public:
    using init_state_type = ns_iap::iap_enum::init_state;

    static constexpr int INIT_RETRY_COUNT_MAX = 3;
    static constexpr float INIT_RETRY_DELAY_SEC = 5;

    void init();  // connects and lists the products, unless that is done or in progress
    bool init_complete() { return false; }
    init_state_type init_state() const { return init_state_; }
    void set_init_state(init_state_type in_state) { init_state_ = in_state; }

    // On each arrival in the lobby: asks the store again for unconfirmed orders, such as one that the pay
    // server couldn't verify.
    void check_orders();
    bool check_buy(std::string_view in_product_id);  // starts a purchase; true when its pre-check was queued
    bool restore() { return false; }                 // every product is consumed

  protected:
    struct store_protocol {
        std::string_view log_tag, verify_packet, credential_field;
        std::string store_order::* credential;
    };
    explicit iap_controller_abstract(store_protocol in_protocol) : owner(true), protocol_(in_protocol) {}

  private:
    void listen();
    void onProducts(const std::vector<store_product>& in_products);
    void retry_init();
    routine init_later();
    routine check_orders_in_lobby();

    void onBuyEnableAns(const lib_network::response& in_response);
    routine buy(std::string in_product_id);
    void onPurchasePending(const store_order& in_order);
    void onPurchaseDeferred();
    void onVerifyAns(const store_order& in_order, const lib_network::response& in_response);
    void buy_succ(const std::string& in_product_id);

    const store_product* find_product(std::string_view in_id) const;
    void show_fail_notice(std::string_view in_lang_key, bool in_is_force);
    void fail(bool in_is_cancel = false);
    void send_log_force(std::string_view in_text) const;

    store_protocol protocol_;
    billing* store_ = nullptr;
    std::vector<store_product> product_list_;  // our definitions, then the store's listing of them
    init_state_type init_state_ = init_state_type::NONE;
    platform_enum::iap_state iap_state_ = platform_enum::iap_state::NONE;
    int init_retry_count_ = 0;
    routine_handle init_retry_, buy_delay_, order_check_;
};

class iap_controller_play_store : public iap_controller_abstract {
  public:
    iap_controller_play_store();
};

class iap_controller_app_store : public iap_controller_abstract {
  public:
    iap_controller_app_store();
};

}  // namespace ns_platform::iap
