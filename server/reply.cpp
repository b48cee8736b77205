#include "server/reply.h"

#include <algorithm>

#include "engine/base/numbers.h"

namespace server {

reply reply::plain(std::string in_text) {
    reply made;
    made.text_ = std::move(in_text);
    return made;
}

void reply::put(std::string_view in_element) {
    text_ += '|';
    size_t start = text_.size();
    text_ += in_element;
    std::replace(text_.begin() + static_cast<std::ptrdiff_t>(start), text_.end(), '|', ' ');
    if (in_element == "end") text_ += ' ';
}

void reply::put(double in_fraction) { put(std::string_view(number_text(in_fraction))); }

// Clients strip one trailing bar, which would drop an empty last element.
std::string reply::text() const { return text_.ends_with('|') ? text_ + '|' : text_; }

}  // namespace server
