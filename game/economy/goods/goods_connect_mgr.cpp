/*
 * Brings the server's DIA amount into the player's goods: goods_dia_get sends the request, and the
 * reply comes to onGoodsDiaGetAns, which overwrites the local amount.
 */
#include "game/economy/goods/goods_connect_mgr.h"

#include "game/app/game_info_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/save/stores/user_info_mgr.h"

CREATE_MANAGER(ns_goods::goods_connect_mgr)

namespace ns_goods {

bool goods_connect_mgr::goods_dia_get() {
    if (game_info_mgr::instance().uid().empty()) return false;
    return lib_network::http_connect_mgr::instance().send(ns_network::packet_enum::GOODS_DIA_GET_REQ,
                                                          ns_network::session::instance().make_fields(),
                                                          {this, &goods_connect_mgr::onGoodsDiaGetAns});
}

void goods_connect_mgr::onGoodsDiaGetAns(const lib_network::response& in_response) {
    // Field 3 counts as an amount only when field 2 is 1. A balance of 0 is stored too; a negative
    // one leaves the local amount as it was.
    const bool has_amount = in_response.is_ok() && in_response.number(2) == 1;
    const int64_t amount = in_response.long_number(3);
    if (has_amount && amount >= 0) ns_user::user_info_mgr::instance().dia_set(amount);
}

}  // namespace ns_goods
