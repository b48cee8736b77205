#pragma once
#include <functional>

namespace server {
class request;
}

// Runs a change on the embedded server, as a request of the player's would. False without that server.
bool on_server(const std::function<void(server::request&)>& in_change);
