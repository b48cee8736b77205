/*
 * Asks the server for the show type of each shop and passes the answer on to shop_mgr. A request
 * goes out at once through config_get, or through the same method when a randomly chosen delay has
 * run out. The answer comes back to onConfigGetAns, which clears the old types, stores the new
 * ones and then raises event_config_refresh.
 */
#include "game/commerce/shops/shop_connect_mgr.h"

#include "game/commerce/shops/shop_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/util_network.h"

CREATE_MANAGER(ns_shop::shop_connect_mgr)

namespace ns_shop {

bool shop_connect_mgr::config_get() {
    return lib_network::http_connect_mgr::instance().send(ns_network::packet_enum::SHOP_CONFIG_GET_REQ, {},
                                                          {this, &shop_connect_mgr::onConfigGetAns},
                                                          {.unique = true, .resend = true});
}

bool shop_connect_mgr::config_get_after_delay() {
    using ns_delay_timer::delay_timer_helper;
    return delay_timer_helper::instance().start_using_sec(
        "shop_config_get", delay_timer_helper::delay_random(), true, *this, [this] { config_get(); });
}

void shop_connect_mgr::onConfigGetAns(const lib_network::response& in_response) {
    auto& shops = shop_mgr::instance();
    // Cleared before the answer is checked, so after a failure only rows without a show type stay
    // visible, and no refresh event is raised.
    shops.reset_show_type();
    if (!in_response.is_ok()) return;
    int cursor = 1;
    for (const auto& pair : util_network::retrieve_packet(in_response, 2, cursor))
        shops.set_show_type(static_cast<shop_enum::category>(pair.number(0)), pair.number(1));
    // Raised after the whole loop, so listeners see the complete set of types.
    shops.event_config_refresh.raise();
}

}  // namespace ns_shop
