#include "server/request.h"

#include "engine/base/numbers.h"

namespace server {

std::string_view request::text(std::string_view in_field) const {
    for (auto& [name, value] : fields_) {
        if (name == in_field) return value;
    }
    return {};
}

std::string_view request::short_text(std::string_view in_field) const {
    constexpr size_t LONGEST = 300;
    return text(in_field).substr(0, LONGEST);
}

int64_t request::number(std::string_view in_field, int64_t in_default) const {
    read_number(text(in_field), in_default);
    return in_default;
}

}  // namespace server
