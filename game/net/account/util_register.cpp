/*
 * Registers an account with the game server and, on success, stores the index, token and login
 * count that come back. The request carries the same device and credential fields as a login, plus
 * the client version and server type. The boot then goes on as after a login, through a platform
 * link or straight to the success event.
 */
#include "game/net/account/util_register.h"

#include "game/app/game_enum.h"
#include "game/app/game_info_mgr.h"
#include "game/device/ab_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/net/session/version_mgr.h"

using lib_network::response;
using ns_version::version_mgr;

namespace ns_network {

bool util_register::register_account() {
    lib_network::data_list fields = session_.make_uid_fields();
    fields.add_item("version", version_mgr::instance().version_client());
    fields.add_item("server_type", static_cast<int>(game_enum::server_type::KR));
    lib_orv::orv_mgr::instance().add_device(fields);
    session_.add_login_credential(fields);
    return lib_network::http_connect_mgr::instance().send(
        packet_enum::REGISTER_REQ, fields, {this, &util_register::onRegisterAns}, {.unique = true});
}

void util_register::onRegisterAns(const response& in_response) {
    // The length is checked in two steps, because a refusal may be shorter than a success. One
    // with just its result still reaches the log with that number.
    if (in_response.size() < 2) {
        session_.disconnect("onRegisterAns obj_list");
        return;
    }
    if (!in_response.is_ok()) {
        session_.disconnect("onRegisterAns", {.log_reason = format_text("onRegisterAns. result : {0}",
                                                                        in_response.number(1))});
        return;
    }
    if (in_response.size() < 4) {
        session_.disconnect("onRegisterAns obj_list short");
        return;
    }
    const int db_index = in_response.number(2), login_count = in_response.number(3);
    const std::string& access_token = in_response.text(4);
    // Index and token are checked before either is stored, so a bad answer changes nothing.
    if (db_index < 0) {
        session_.disconnect("onRegisterAns. db idx");
        return;
    }
    if (access_token.empty()) {
        session_.disconnect("onRegisterAns. token");
        return;
    }
    session_.set_db_index(db_index);
    session_.set_access_token(access_token);
    auto& info = game_info_mgr::instance();
    info.set_login_count_from_server(login_count);
    // The account starts with this version, so the next login does not take it for one with
    // pre-release progress.
    info.set_version_last(version_mgr::instance().version_client());
    ns_ab::ab_mgr::assign_if_needed();
    // A guest has no platform id, so platform_add returns false and the event is raised here.
    // Otherwise the answer to the link raises it.
    if (!session_.platform_add()) session_.event_login_succ.raise();
}

}  // namespace ns_network
