#pragma once
#include <cstdint>

namespace server {

class request;

// The players' feats that the lobby's news strip shows.
struct news_strip {
    static constexpr int PVP_PERFECT = 3;  // all rounds of an arena run won; its parameter is the league

    static void add(request& in_request, int64_t in_type, int64_t in_param1, int64_t in_param2 = -1);
};

}  // namespace server
