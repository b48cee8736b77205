/*
 * Gives the session's calls their bodies. Apart from is_online, those with a result return false
 * and the others do nothing. No event is raised and no callback run here, so a caller has to take
 * the false as its answer. The stored tokens, database index and answer count change only through
 * the inline methods of the class.
 */
#include "game/net/session.h"

#include "engine/net/http.h"
#include "game/net/http_connect_mgr.h"

namespace ns_network {

bool session::receive_access_token(const lib_network::answer&, int) { return false; }
// With this and has_login_secret both false, has_login_credential is false too.
bool session::has_login_ticket() const { return false; }
bool session::has_login_secret() const { return false; }
bool session::add_login_credential(lib_network::data_list&) const { return false; }
bool session::is_online(bool in_is_redis) const {
    // A network connection is needed in either case. An error in http_connect_mgr counts only
    // without in_is_redis: while it lasts, is_online() is false but is_online(true) can still be
    // true.
    return http::online() != online_state::NONE &&
           (in_is_redis || !lib_network::http_connect_mgr::instance().is_error());
}

bool session::uid_get(int, std::string_view) { return false; }
bool session::service_terms_version_get() { return false; }
bool session::service_terms_version_set() { return false; }
bool session::login() { return false; }
bool session::login_count_add() { return false; }
bool session::login_count_add_early() { return false; }
bool session::account_register() { return false; }
bool session::register_account() { return false; }
bool session::platform_add(int, std::string_view) { return false; }
bool session::set_new_user(std::string_view) { return false; }

bool session::account_reset(bool) { return false; }
bool session::account_delete() { return false; }
bool session::is_reset_ing() const { return false; }
bool session::nickname_exist(std::string_view) { return false; }
bool session::nickname_set(std::string_view) { return false; }
bool session::nickname_change(std::string_view) { return false; }

// The callback is dropped without running, which is what a false result tells the caller.
bool session::check_exception(std::string_view, lib_network::callback, bool, bool) { return false; }
bool session::is_exception_type_ing(std::string_view) const { return false; }
// To a caller, false reads as a session that had already ended.
bool session::disconnect(std::string_view, bool, bool, std::string_view) { return false; }
void session::set_error() {}
bool session::show_login_select(std::string_view) { return false; }
void session::receive_basic_info() {}
void session::show_loading(bool, bool) {}
void session::hide_loading(bool) {}
void session::check_add_event() {}
void session::reset() {}

}  // namespace ns_network
