#pragma once
#include <cstdint>

namespace server {
class request;
}

namespace server::arena {

// The arena keys of the request's account. Each later day fills them up to four.
struct keys {
    int count = 0;
    int64_t day = 0;     // of the last refill
    int64_t ad_day = 0;  // of the last key for an ad

    static keys find(request& in_request);
    void store(request& in_request) const;
};

}  // namespace server::arena
