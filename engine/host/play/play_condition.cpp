/*
 * Parses a condition of a play file once and tests it against the live tree as often as asked. The
 * words become a list of alternatives, each a list of checks that must hold together. Each test
 * looks its path up again, so a condition can become true as the game goes on. A failed test also
 * says what was seen, for the play's messages.
 */
#include "engine/host/play/play_condition.h"

#include <algorithm>
#include <cmath>

#include "engine/base/format_text.h"
#include "engine/base/numbers.h"
#include "engine/host/live_path.h"
#include "engine/host/play/play_words.h"

namespace {

bool is_comparison(std::string_view in_word) {
    constexpr std::string_view ALL[] = {"<", "<=", "==", "!=", ">=", ">"};
    return std::ranges::count(ALL, in_word) > 0;
}

// A missing number on either side makes every comparison false, "!=" too. Otherwise the relation
// found is looked up in the operator's own characters: 3 against 5 gives '<', which is in "<" and
// "<=". "!=" is handled first because it contains '='.
bool compare_numbers(std::optional<double> in_left, std::string_view in_comparison,
                     std::optional<double> in_right) {
    if (!in_left || !in_right) return false;
    if (in_comparison == "!=") return *in_left != *in_right;
    char relation = *in_left < *in_right ? '<' : *in_left > *in_right ? '>' : '=';
    return in_comparison.find(relation) != std::string_view::npos;
}

}  // namespace

// Reads the first number in a text, with a minus directly before it and a K, M, B or T directly
// after it. "Pay 1.5K now" gives 1.5 and then 1500.
std::optional<double> play_condition::number_in(std::string_view in_text) {
    size_t start = in_text.find_first_of("0123456789");
    if (start == in_text.npos) return {};
    size_t end = std::min(in_text.find_first_not_of("0123456789.,", start), in_text.size());
    // Drops punctuation after the last digit, so "Level 3." is read as 3.
    end = in_text.find_last_of("0123456789", end - 1) + 1;
    if (start > 0 && in_text[start - 1] == '-') --start;
    double number = 0;
    if (!read_number(in_text.substr(start, end - start), number)) return {};
    size_t suffix = end < in_text.size() ? std::string_view("KMBT").find(in_text[end]) : in_text.npos;
    // K is at index 0, hence the + 1: K multiplies by 1000 and M by 1000 squared. Rounding removes
    // the floating-point error of the product.
    return suffix == in_text.npos ? number : std::round(number * std::pow(1000, suffix + 1));
}

// "and" binds tighter than "or": "a and b or c" becomes the alternatives {a, b} and {c}.
play_condition::play_condition(play_words& inout_words) {
    do {
        auto& checks = alternatives_.emplace_back();
        do checks.push_back(parse_check(inout_words));
        while (inout_words.skip("and"));
    } while (inout_words.skip("or"));
}

// The path comes first, and the word after it picks the kind. A path with none of these words
// keeps the check's default kind, and the word is left for the caller.
play_condition::check play_condition::parse_check(play_words& inout_words) {
    check parsed{inout_words.word()};
    if (inout_words.skip("gone")) {
        parsed.what = kind::GONE;
    } else if (inout_words.skip("ready")) {
        parsed.what = kind::READY;
    } else if (inout_words.skip("is")) {
        parsed.what = inout_words.skip("not") ? kind::IS_NOT : kind::IS;
        parsed.value = inout_words.text();
    } else if (inout_words.skip("has")) {
        parsed.what = kind::HAS;
        parsed.value = inout_words.text();
    } else if (bool is_count = inout_words.skip("count"); is_count || is_comparison(inout_words.peek())) {
        parsed.what = is_count ? kind::COUNT : kind::NUMBER;
        if (is_comparison(inout_words.peek())) parsed.comparison = inout_words.word();
        parsed.value = inout_words.text();
        // A value needs a digit or a leading $. What a $ name stands for is known only when the
        // condition is tested.
        if (!parsed.value.starts_with('$') && !number_in(parsed.value)) inout_words.invalidate();
    }
    return parsed;
}

bool play_condition::holds(const variables& in_variables, std::string& out_seen) const {
    out_seen.clear();
    return std::ranges::any_of(alternatives_, [&](auto& in_checks) {
        std::string seen;
        // all_of stops at the first check that fails, so seen describes that one. The failures of
        // the alternatives are joined with "; ".
        if (std::ranges::all_of(in_checks, [&](auto& each) { return each.holds(in_variables, seen); }))
            return true;
        out_seen += (out_seen.empty() ? "" : "; ") + seen;
        return false;
    });
}

bool play_condition::check::holds(const variables& in_variables, std::string& out_seen) const {
    std::string wanted = value;
    // "$gems" names a remembered value, while "$5" has a digit after the sign and is compared as
    // it stands.
    if (value.starts_with('$') && !number_in(value.substr(0, 2))) {
        auto remembered = in_variables.find(value.substr(1));
        out_seen = format_text("{} was never remembered", value);
        if (remembered == in_variables.end()) return false;
        wanted = remembered->second;
    }

    auto found = live_path::all(path);
    out_seen = format_text("{} is shown {} times", path, found.size());
    // These two kinds are settled before the test for an empty list, because no match is a valid
    // answer for them.
    if (what == kind::GONE) return found.empty();
    if (what == kind::COUNT)
        return compare_numbers(static_cast<double>(found.size()), comparison, number_in(wanted));
    // From here on a match exists, so front() can be used. The checks on text fail when nothing is
    // shown, "is not" included.
    if (found.empty() || what == kind::SHOWN) return !found.empty();
    if (what == kind::READY) return live_path::first_touchable(path, &out_seen);

    std::string text = live_path::readable_text(*found.front());
    out_seen = format_text("{} shows \"{}\" (compared with \"{}\")", path, text, wanted);
    if (what == kind::NUMBER) return compare_numbers(number_in(text), comparison, number_in(wanted));
    if (what == kind::HAS) return text.find(wanted) != std::string::npos;
    // Just IS and IS_NOT are left: equal texts satisfy the first and different texts the second.
    return (text == wanted) == (what == kind::IS);
}
