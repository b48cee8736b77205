/*
 * Builds a server request by hand from the backend's data, the clock and the game's uid, so
 * callers can edit records directly.
 */
#include "tests/given/on_server.h"

#include "engine/base/clocks.h"
#include "engine/net/http.h"
#include "game/app/game_info_mgr.h"
#include "server/accounts.h"
#include "server/service.h"

bool on_server(const std::function<void(server::request&)>& in_change) {
    auto* service = dynamic_cast<server::service*>(http::backend());
    if (!service) return false;
    const server::request::fields no_fields;
    server::request request(service->data(), no_fields);
    request.now = clocks::true_utc_seconds();
    request.account = server::accounts::find(request.data, game_info_mgr::instance().uid());
    request.data.begin();
    in_change(request);
    // The callback returns nothing, so the result reflects the commit alone, not what the callback
    // found.
    return request.data.commit();
}
