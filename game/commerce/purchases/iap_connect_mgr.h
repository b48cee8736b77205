#pragma once
#include <optional>

#include "game/commerce/shop_enum.h"
#include "game/core/manager.h"
#include "game/liveops/pass/parade_enum.h"
#include "game/net/http/http_connect_mgr.h"

namespace ns_iap {

// A purchase paid in DIA: of a catalogue product, or of the shop or reward-track row that names it.
struct dia_purchase {
    std::string product_id;
    int count = 1;
    std::string detail;  // for the server's log; the product id when empty
    ns_shop::shop_enum::category shop_category = ns_shop::shop_enum::category::NONE;
    int shop_index = -1;
    ns_parade::parade_enum::type parade_type = ns_parade::parade_enum::type::NONE;
    int parade_index = -1;
};

// The game server's side of the catalogue: buy counts, sale periods and contents, and the purchases that need
// no store. Each call returns whether its request was queued.
class iap_connect_mgr : public manager<iap_connect_mgr> {
  public:
    using response = lib_network::response;

    static constexpr double PURCHASE_INFO_GET_TIME_MAX = 10;  // seconds between unforced requests

    bool purchase_info_get(bool in_is_force);  // the buy counts, and then the sale periods
    bool purchase_info_get_after_delay();
    bool purchase_reward_get();  // until it has succeeded once

    // The pay server's pre-check alone, to try a deployment out: it buys nothing, and reports a refusal.
    bool check_buy_for_test_buy(std::string_view in_product_id);
    bool purchase_free(std::string_view in_product_id, bool in_is_force);
    // With a confirmation, true when that has opened.
    bool purchase_using_dia(const dia_purchase& in_purchase, bool in_is_show_confirm);

    static bool send_to_pay_server(std::string_view in_packet, const lib_network::data_list& in_fields,
                                   lib_network::callback_with_obj in_callback);

  private:
    bool send_purchase_using_dia(const dia_purchase& in_purchase, int in_cost_dia);
    void onPurchaseInfoGetAns(const response& in_response);
    void onProductInfoPeriodGetAns(const response& in_response);
    void onPurchaseRewardGetAns(const response& in_response);
    void onPurchaseFreeAns(const response& in_response);
    void onPurchaseUsingDiaAns(const response& in_response);

    std::optional<double> purchase_info_get_time_;  // real time
};

}  // namespace ns_iap
