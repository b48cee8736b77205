/*
 * Keeps the fields in a vector that is searched by name, so names stay unique and the order of
 * insertion survives.
 */
#include "game/net/http/data_list.h"

#include <algorithm>

namespace lib_network {

bool data_list::add_item(std::string_view in_name, std::string_view in_value) {
    // An empty value is refused and leaves an earlier value in place.
    if (in_name.empty() || in_value.empty()) return false;
    auto found = std::ranges::find(items_, in_name, &field::first);
    if (found == items_.end())
        items_.emplace_back(in_name, in_value);
    else
        found->second = in_value;
    return true;
}

std::string_view data_list::get_item(std::string_view in_name) const {
    auto found = std::ranges::find(items_, in_name, &field::first);
    return found == items_.end() ? std::string_view() : found->second;
}

}  // namespace lib_network
