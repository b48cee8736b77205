#pragma once
#include "server/game_day.h"
#include "server/reply.h"
#include "server/request.h"

namespace server {

// Daily, weekly and monthly resets. Periods start at midnight UTC+9, weeks on Monday. The client is told to
// reset until it confirms, but not again while the same session may still be saving.
struct resets {
    using period = game_day::period;

    // Adds 0 if the reset is due now, the seconds to the next one, and for days the weekday (1 is Sunday).
    static void add_to(reply& inout_response, request& in_request, period in_period);

    // A new session may never have received the last announcement, so it is told again at once.
    static void begin_session(request& in_request);
};

}  // namespace server
