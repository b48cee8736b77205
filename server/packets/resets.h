#pragma once
#include "server/game_day.h"
#include "server/reply.h"
#include "server/request.h"

namespace server {

// Days, weeks and months of the game, which begin at midnight in UTC+9, weeks on a Monday. With each of them
// a client resets what belongs to it. It is told so until it says that it has done it, and not again while it
// is still saving.
struct resets {
    using period = game_day::period;

    // Whether the client has to do it now (0), the seconds to the next one, and for days the weekday, 1 for
    // Sunday.
    static void add_to(reply& inout_response, request& in_request, period in_period);
};

}  // namespace server
