/*
 * Accepts no requests: each send returns false at once, keeps nothing and does not call its
 * callback, so a caller has to go by the return value. The queries match this, with no packet
 * found and no error reported.
 */
#include "game/net/http_connect_mgr.h"

namespace lib_network {

void http_connect_mgr::update() {}
bool http_connect_mgr::send(std::string_view, const data_list&, callback_with_obj, bool, bool) {
    return false;
}
bool http_connect_mgr::send_redis(std::string_view, const data_list&, callback_with_obj, bool, bool) {
    return false;
}
bool http_connect_mgr::send_with_url_direct(std::string_view, std::string_view, const data_list&,
                                            callback_with_obj, bool, bool) {
    return false;
}
bool http_connect_mgr::is_exist(std::string_view) const { return false; }
bool http_connect_mgr::remove_item_using_packet_name(std::string_view) { return false; }
void http_connect_mgr::reset() {}
bool http_connect_mgr::is_error() const { return false; }
std::string_view http_connect_mgr::str_fail_reason_direct() const { return {}; }

}  // namespace lib_network
