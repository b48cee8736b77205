#pragma once
#include <cstddef>
#include <string_view>

#include "engine/net/http.h"

namespace server {

// Parses HTTP requests from a byte stream, including URL-encoded and multipart forms.
struct http_reader {
    enum class state : int { INCOMPLETE, COMPLETE, INVALID };
    struct found {
        state what = state::INCOMPLETE;
        size_t size = 0;  // of the request, once it is complete
    };
    static found find(std::string_view in_bytes);
    // Parses a complete request for a server at that address.
    static http_request read(std::string_view in_bytes, std::string_view in_address);
};

}  // namespace server
