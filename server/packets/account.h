#pragma once
#include "server/request.h"

namespace server {

// A player who begins anew gets another account. The old one goes when that is used for the first time: until
// then the answer may have been lost together with the game.
struct new_beginning {
    static void finish(request& in_request);  // its account has just logged in
};

}  // namespace server
