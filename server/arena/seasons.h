#pragma once
#include <cstdint>

namespace server {
class request;
}

// A season is a week of the game's calendar. No run can start in its last hour, the settlement.
namespace server::arena {

constexpr int64_t SEASON_SEC = 7 * 24 * 3600, SETTLEMENT_SEC = 3600;

struct season {
    int number = 1;  // from 1, in the week of the server's first arena request
    int64_t seconds_left = 0;

    static season current(request& in_request);  // the first call begins the calendar
    bool is_settling() const { return seconds_left <= SETTLEMENT_SEC; }
};

// An account's standing in one season. One that has not fought in it yet has the score that it carries over.
struct season_record {
    int score = 0;
    int wins = 0, losses = 0;  // battles
    bool is_ranked = false;    // it has fought

    static season_record find(request& in_request, int64_t in_account, int in_season);
    void store(request& in_request, int in_season) const;  // for the request's own account
};

}  // namespace server::arena
