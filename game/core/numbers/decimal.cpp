/*
 * Keeps a price exact as a 128-bit integer of digits and a count of decimal places. Reading builds
 * a local number and hands it over only once the whole text has passed; writing and rounding take
 * digits off the low end.
 */
#include "game/core/numbers/decimal.h"

#include <algorithm>

#include "engine/base/texts.h"

bool decimal::read(std::string_view in_text, decimal& inout_number) {
    auto is_sign = [](char each) { return each == '+' || each == '-'; };
    std::string_view rest = trimmed(in_text);
    char sign = '+';
    if (!rest.empty() && is_sign(rest.front())) {
        sign = rest.front();
        rest.remove_prefix(1);
    } else if (!rest.empty() && is_sign(rest.back())) {
        sign = rest.back();
        rest.remove_suffix(1);
    }

    // 28 digits stay far below the 128-bit limit of about 1.7e38, which leaves rounded room to
    // double a remainder. Leading zeros count too.
    constexpr int MOST_DIGITS = 28;
    decimal number;
    int digit_count = 0;
    bool has_point = false;
    for (char each : rest) {
        if (each == '.' && !has_point) {
            has_point = true;
        } else if (each >= '0' && each <= '9') {
            if (++digit_count > MOST_DIGITS) return false;
            number.digits_ = number.digits_ * 10 + (each - '0');
            // Adds 1 for each digit after the point: "1.50" becomes 150 with 2 places.
            number.decimals_ += has_point;
        } else if (each != ',' || has_point || digit_count == 0) {
            return false;
        }
    }
    if (digit_count == 0) return false;
    if (sign == '-') number.digits_ = -number.digits_;
    inout_number = number;
    return true;
}

std::string decimal::text() const {
    std::string text;
    __int128 rest = digits_ < 0 ? -digits_ : digits_;
    // Digits come out last first. Running on to i == decimals_ pads small values: 5 with 2 places
    // gives "50.0", reversed to "0.05".
    for (int i = 0; rest > 0 || i <= decimals_; ++i, rest /= 10) {
        if (i > 0 && i == decimals_) text += '.';
        text += static_cast<char>('0' + static_cast<int>(rest % 10));
    }
    if (digits_ < 0) text += '-';
    std::reverse(text.begin(), text.end());
    return text;
}

decimal decimal::rounded(int in_decimals) const {
    decimal made = *this;
    if (int to_drop = decimals_ - std::max(in_decimals, 0); to_drop > 0) {
        __int128 power = 1;
        for (int i = 0; i < to_drop; ++i) power *= 10;
        int sign = digits_ < 0 ? -1 : 1;
        __int128 rest = digits_ % power * 2 * sign;
        made.digits_ /= power;
        made.decimals_ -= to_drop;
        // rest is twice the dropped part, so rest == power is an exact half: 2.5 stays at 2, while
        // 3.5 goes from 3 to 4.
        if (rest > power || (rest == power && made.digits_ % 2 != 0)) made.digits_ += sign;
    }
    for (; made.decimals_ > 0 && made.digits_ % 10 == 0; --made.decimals_) made.digits_ /= 10;
    return made;
}
