#pragma once
#include "server/request.h"

namespace server {

// Account reset: the player gets a new account. The old one is deleted when the new one first logs in,
// because the response may be lost. If the old one logs in before that, the reset is void: it gets its
// sign-ins back, and both go on as accounts of their own.
struct account_reset {
    static void finish(request& in_request);  // called when an account logs in
};

}  // namespace server
