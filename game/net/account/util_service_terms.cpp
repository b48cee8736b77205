/*
 * Compares the version of the terms that the player accepted with the current one, and either
 * shows the terms or raises the success event. version_get asks the server, and version_set
 * reports an acceptance.
 */
#include "game/net/account/util_service_terms.h"

#include "game/app/game_info_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"

using lib_network::http_connect_mgr;
using lib_network::response;

namespace ns_network {

bool util_service_terms::version_get() {
    auto& uid = game_info_mgr::instance().uid();
    if (uid.empty()) return session_.show_service_terms_popup();
    lib_network::data_list fields;
    fields.add_item("uid", uid);
    session_.add_login_credential(fields);
    return http_connect_mgr::instance().send(packet_enum::SERVICE_TERMS_GET_REQ, fields,
                                             {this, &util_service_terms::onGetAns}, {.unique = true});
}

bool util_service_terms::version_set() {
    // A new player has no account under which the server could record the acceptance.
    if (game_info_mgr::instance().is_new_user()) return false;
    lib_network::data_list fields = session_.make_uid_fields();
    session_.add_login_credential(fields);
    return http_connect_mgr::instance().send(packet_enum::SERVICE_TERMS_SET_REQ, fields, {},
                                             {.unique = true});
}

// Elements 1 and 2 are the current version of the terms and the one that the player accepted.
void util_service_terms::onGetAns(const response& in_response) {
    // Holds the current version of the terms, not a date. With 3 current, an accepted 2 brings up
    // the popup and an accepted 3 passes. A negative value has to be caught before that
    // comparison: with -1, even an accepted 0 would pass.
    int today = in_response.number(1);
    if (in_response.size() < 3)
        session_.disconnect("onServiceTermsGetAns obj_list");
    else if (today < 0)
        session_.disconnect("onServiceTermsGetAns",
                            {.log_reason = format_text("onServiceTermsGetAns. server_version : {0}", today)});
    else if (in_response.number(2) < today)
        session_.show_service_terms_popup();
    else
        session_.event_service_terms_succ.raise();
}

}  // namespace ns_network
