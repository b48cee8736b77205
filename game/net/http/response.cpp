/*
 * Splits a body at "|" once, in the constructor, and turns an element into a number each time it
 * is asked for.
 */
#include "game/net/http/response.h"

#include "engine/base/numbers.h"
#include "engine/base/texts.h"
#include "game/core/text/util_string.h"

namespace lib_network {

response::response(std::string_view in_body) {
    std::string_view body = util_string::check_exception_string(in_body);
    if (!body.empty()) elements_ = split(body, "|");
}

const std::string& response::text(int in_index) const {
    // Static, so the reference returned for an index out of range stays valid.
    static const std::string NONE;
    return in_index >= 0 && in_index < size() ? elements_[in_index] : NONE;
}

int response::number(int in_index, int in_default) const {
    // read_number overwrites in_default on success, so the line below returns either the number
    // read or the caller's default.
    read_number(text(in_index), in_default);
    return in_default;
}

int64_t response::long_number(int in_index, int64_t in_default) const {
    read_number(text(in_index), in_default);
    return in_default;
}

}  // namespace lib_network
