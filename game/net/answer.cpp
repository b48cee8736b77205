#include "game/net/answer.h"

#include "engine/base/numbers.h"
#include "engine/base/texts.h"

namespace lib_network {

// Scripts on the server may leave empty lines around what they say, and end it with one mark too many.
answer::answer(std::string_view in_body) {
    auto drop_first = [&](char in_letter) {
        if (in_body.starts_with(in_letter)) in_body.remove_prefix(1);
    };
    auto drop_last = [&](char in_letter) {
        if (in_body.ends_with(in_letter)) in_body.remove_suffix(1);
    };
    drop_first('\r');
    drop_first('\n');
    drop_first('\n');
    drop_last('\n');
    drop_last('\r');
    drop_last('|');
    if (!in_body.empty()) elements_ = split(in_body, "|");
}

const std::string& answer::text(int in_index) const {
    static const std::string NONE;
    return in_index >= 0 && in_index < size() ? elements_[in_index] : NONE;
}

int answer::number(int in_index, int in_default) const {
    read_number(text(in_index), in_default);
    return in_default;
}

int64_t answer::long_number(int in_index, int64_t in_default) const {
    read_number(text(in_index), in_default);
    return in_default;
}

}  // namespace lib_network
