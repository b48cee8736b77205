#include "game/liveops/member_names.h"

#include <algorithm>
#include <string>

#include "engine/base/texts.h"

int find_member_name(std::span<const std::string_view> in_names, std::string_view in_text) {
    std::string name(trimmed(in_text));
    for (char& letter : name) {
        if (letter >= 'a' && letter <= 'z') letter += 'A' - 'a';
    }
    const auto found = std::ranges::find(in_names, name);
    return found == in_names.end() ? -1 : static_cast<int>(found - in_names.begin());
}
