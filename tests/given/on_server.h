#pragma once
#include <functional>

namespace server {
class request;
}

// Runs a function on the embedded server, in a transaction and as a request of the player. False without that
// server. The request's account is 0 before the first login.
bool on_server(const std::function<void(server::request&)>& in_change);
