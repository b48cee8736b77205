#pragma once
#include <cstddef>
#include <string_view>

#include "engine/net/http.h"

namespace server {

// Requests as they come over a connection: plain ones, and forms in both ways of writing them.
struct http_reader {
    enum class state : int { UNFINISHED, WHOLE, REFUSED };
    struct found {
        state what = state::UNFINISHED;
        size_t size = 0;  // of the request, when it is whole
    };
    static found find(std::string_view in_bytes);
    // Of a whole request, for a server at that address.
    static http_request read(std::string_view in_bytes, std::string_view in_address);
};

}  // namespace server
