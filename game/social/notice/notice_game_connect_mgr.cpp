#include "game/social/notice/notice_game_connect_mgr.h"

#include "game/app/game_info_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/net/session/util_network.h"
#include "game/social/notice/notice_game_info_mgr.h"
#include "game/social/notice/notice_game_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_notice_game::notice_game_connect_mgr)

namespace ns_notice_game {

using lib_network::response;
using ns_popup::popup_enum;
using ns_popup::popup_mgr;

namespace {

bool is_web_shop_notice(int in_type) { return in_type == 3 || in_type == 4; }

bool send_with_language(std::string_view in_packet, lib_network::data_list in_fields,
                        lib_network::callback_with_obj in_callback, bool in_is_unique) {
    in_fields.add_item("lang_type", static_cast<int>(game_info_mgr::instance().lang_type()));
    return lib_network::http_connect_mgr::instance().send(in_packet, in_fields, std::move(in_callback),
                                                          {.unique = in_is_unique, .resend = true});
}

}  // namespace

bool notice_game_connect_mgr::notice_get() {
    notice_game_info_mgr::instance().reset();
    ns_network::session::instance().show_loading({.show_block = false});  // the board can be closed meanwhile
    // Refused while the last opening's request is under way, whose response serves this one, too.
    return send_with_language(ns_network::packet_enum::NOTICE_GET_REQ, {},
                              {this, &notice_game_connect_mgr::onNoticeGetAns}, true);
}

void notice_game_connect_mgr::onNoticeGetAns(const response& in_response) {
    ns_network::session::instance().hide_loading_unless_blocking();
    if (!in_response) return;
    if (!in_response.is_ok()) {
        popup_mgr::instance().hide(popup_enum::index::NOTICE_GAME_MANAGE);
        return;
    }
    int cursor = 1;
    notice_retrieve(in_response, cursor);
    notice_game_mgr::instance().event_refresh.raise();
}

void notice_game_connect_mgr::notice_retrieve(const response& in_response, int& inout_index) {
    auto& notices = notice_game_info_mgr::instance();
    notices.reset();
    for (const response& row : util_network::retrieve_packet(in_response, 2, inout_index)) {
        const int type = row.number(0);
        if (!is_web_shop_notice(type) || ns_shop::shop_mgr::instance().is_web_shop_enable())
            notices.add_item(type, row.text(1));
    }
}

bool notice_game_connect_mgr::detail_get(int in_type) {
    lib_network::data_list fields;
    fields.add_item("type", in_type);
    // The player may open another notice before the first has arrived.
    return in_type >= 0 && send_with_language(ns_network::packet_enum::NOTICE_DETAIL_GET_REQ, fields,
                                              {this, &notice_game_connect_mgr::onDetailGetAns}, false);
}

void notice_game_connect_mgr::onDetailGetAns(const response& in_response) {
    constexpr int SHORTEST_RESPONSE = 4;  // the link may be missing
    if (in_response.size() < SHORTEST_RESPONSE) return;
    auto* notice = notice_game_info_mgr::instance().get_item(in_response.number(2));
    if (!in_response.is_ok() || !notice) {
        if (popup_mgr::instance().hide(popup_enum::index::NOTICE_GAME_DETAIL))
            ns_notice::notice_mgr::instance().show_error_notice("ERROR_NONE");
        return;
    }
    notice->str = in_response.text(3);
    notice->url = in_response.text(4);
    notice_game_mgr::instance().event_detail_refesh.raise(notice->type);
}

}  // namespace ns_notice_game
