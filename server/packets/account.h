#pragma once
#include "server/request.h"

namespace server {

// Account reset: the player gets a new account. The old one is deleted when the new one first logs in,
// because the response may be lost if the game is killed before then.
struct account_reset {
    static void finish(request& in_request);  // called when the new account logs in
};

}  // namespace server
