/*
 * Parses JSON by recursive descent into one flat array. The text is first copied into the tree,
 * then each value is appended in document order, a container ahead of its contents. Strings are
 * unescaped inside that copy, and strings and non-integer numbers are stored as a pointer and
 * length into it, so the buffer must not move while the values are in use. A step that cannot go
 * on writes the error through fail() and returns false, which its callers pass straight up,
 * leaving the values parsed so far in the tree.
 */
#include <algorithm>
#include <array>
#include <charconv>
#include <cstddef>
#include <utility>

#include "engine/base/records/value_tree.h"
#include "engine/base/utf8.h"

namespace {

// Characters that need special handling inside a JSON string.
constexpr auto IS_SPECIAL_IN_JSON = [] {
    std::array<bool, 256> is_special{};
    // Raw control characters are not allowed in a JSON string, and entry 0 makes the scans in
    // text() stop at the terminating null.
    for (int i = 0; i < 32; ++i) is_special[i] = true;
    is_special['"'] = is_special['\\'] = true;
    return is_special;
}();

class json_parser {
  public:
    json_parser(value_tree& out_tree, std::string_view in_text, std::string& out_error)
        : tree_(out_tree), original_(in_text), error_(out_error) {
        tree_.text = in_text;
        tree_.values.reserve(in_text.size() / 8);
        // Must follow the copy above, because parsing walks the tree's own text and not the
        // caller's.
        at_ = tree_.text.data();
    }

    bool parse() {
        if (original_.starts_with("\xEF\xBB\xBF")) at_ += 3;
        skip_space();
        if (!value(0)) return false;
        skip_space();
        // A null character within the input also stops the parser early and is reported here, as
        // only the true end compares equal to end().
        return at_ == end() || fail("trailing characters after the value");
    }

  private:
    using kind = tree_value::kind;

    const char* end() const { return tree_.text.data() + tree_.text.size(); }

    bool fail(std::string_view in_why) {
        auto passed = original_.substr(0, static_cast<size_t>(at_ - tree_.text.data()));
        error_ = "line " + std::to_string(1 + std::count(passed.begin(), passed.end(), '\n')) + ": ";
        error_ += at_ == end() ? "unexpected end of input" : in_why;
        return false;
    }

    // The text is null-terminated, so the parser needs no end checks.
    void skip_space() {
        while (*at_ == ' ' || *at_ == '\n' || *at_ == '\r' || *at_ == '\t') ++at_;
    }

    // The first character decides the kind. Anything unknown, including the terminating null, goes
    // to number(), which rejects it for having no digits.
    bool value(int in_depth) {
        switch (*at_) {
            case '{':
            case '[': return container(in_depth);
            case '"': return text();
            case 't': return word("true", {.signed_value = 1, .what = kind::FLAG});
            case 'f': return word("false", {.signed_value = 0, .what = kind::FLAG});
            case 'n': return word("null", {});
            default: return number();
        }
    }

    bool word(std::string_view in_word, tree_value in_value) {
        // Only the prefix is compared: "truex" passes here, and the leftover x is then refused by
        // container() or parse().
        if (!std::string_view(at_, end()).starts_with(in_word)) return fail("invalid value");
        at_ += in_word.size();
        tree_.values.push_back(in_value);
        return true;
    }

    bool container(int in_depth) {
        // The outermost value has depth 0, so MAX_DEPTH containers may be nested and one more
        // fails. This bounds the recursion between value() and container().
        if (in_depth == value_tree::MAX_DEPTH) return fail("nesting is too deep");
        bool is_record = *at_ == '{';
        char closing = is_record ? '}' : ']';
        // An index and not a pointer, since appending the contents may reallocate the array.
        size_t place = tree_.values.size();
        tree_.values.push_back({.what = is_record ? kind::RECORD : kind::LIST});
        uint32_t count = 0;
        ++at_;
        skip_space();
        // The terminating null never equals the closing character, so cut-off input fails inside
        // the loop. A comma before the closing character fails too, because a name or value must
        // follow it.
        while (*at_ != closing) {
            if (count++ > 0) {
                if (*at_ != ',') return fail("a comma is missing");
                ++at_;
                skip_space();
            }
            if (is_record) {
                if (*at_ != '"') return fail("a name is missing");
                // The name becomes a TEXT value of its own, directly before the value that it
                // belongs to.
                if (!text()) return false;
                skip_space();
                if (*at_ != ':') return fail("a colon is missing");
                ++at_;
                skip_space();
            }
            if (!value(in_depth + 1)) return false;
            skip_space();
        }
        ++at_;
        tree_.values[place].size = count;
        // The span counts the container itself and everything nested in it, so place + span is the
        // index after its contents. For [1,[2]] the outer list has size 2 and span 4, the inner
        // one size 1 and span 2.
        tree_.values[place].span = static_cast<uint32_t>(tree_.values.size() - place);
        return true;
    }

    bool number() {
        const char* start = at_;
        if (*at_ == '-') ++at_;
        const char* first = at_;
        uint64_t magnitude = 0;
        // May wrap around on long runs of digits, which is harmless because the result is only
        // used below 19 digits.
        for (; is_digit(*at_); ++at_) magnitude = magnitude * 10 + static_cast<uint64_t>(*at_ - '0');
        // Refuses a lone minus sign and leading zeros: "0" passes, "01" does not.
        if (at_ == first || (*first == '0' && at_ - first > 1)) return fail("invalid value");
        // Any 18 digits fit into int64_t, but 19 might not, so longer integers are kept as DIGITS
        // like fractions and exponents.
        if (*at_ != '.' && *at_ != 'e' && *at_ != 'E' && at_ - first < 19) {
            int64_t number = static_cast<int64_t>(magnitude);
            tree_.values.push_back({.signed_value = *start == '-' ? -number : number, .what = kind::INTEGER});
            return true;
        }
        if (*at_ == '.' && !digits()) return false;
        if (*at_ == 'e' || *at_ == 'E') {
            // Moves onto the sign, because digits() starts by stepping over one character: the
            // point, the e or this sign.
            if (at_[1] == '+' || at_[1] == '-') ++at_;
            if (!digits()) return false;
        }
        tree_.values.push_back(
            {.start = start, .size = static_cast<uint32_t>(at_ - start), .what = kind::DIGITS});
        return true;
    }

    static bool is_digit(char in_char) { return in_char >= '0' && in_char <= '9'; }

    // After a point or an exponent's sign.
    bool digits() {
        if (!is_digit(*++at_)) return fail("expected a digit");
        while (is_digit(*at_)) ++at_;
        return true;
    }

    // Unescapes in place: an escape is never shorter than its result.
    bool text() {
        // Steps over the opening quote and turns the read position into a writable pointer.
        char* start = tree_.text.data() + (++at_ - tree_.text.data());
        while (!IS_SPECIAL_IN_JSON[static_cast<unsigned char>(*at_)]) ++at_;
        // Nothing has to move before the first escape, so a string without one is only scanned.
        // From here on, out trails at_ by what the escapes have saved.
        char* out = start + (at_ - start);
        while (*at_ != '"') {
            if (*at_ == '\\') {
                if (!escape(out)) return false;
            } else if (IS_SPECIAL_IN_JSON[static_cast<unsigned char>(*at_)]) {
                // Reached by a raw control character or by the terminating null, for which fail()
                // reports the end of input instead.
                return fail("unterminated string");
            } else {
                *out++ = *at_++;
            }
        }
        ++at_;
        tree_.values.push_back(
            {.start = start, .size = static_cast<uint32_t>(out - start), .what = kind::TEXT});
        return true;
    }

    bool escape(char*& inout_out) {
        // Both lists have the same order: b is at index 3 in the first, and so is the backspace in
        // the second.
        constexpr std::string_view ESCAPES = "nrtbf\"/\\", CHARACTERS = "\n\r\t\b\f\"/\\";
        size_t simple = ESCAPES.find(*++at_);
        if (simple != std::string_view::npos) {
            *inout_out++ = CHARACTERS[simple];
            ++at_;
            return true;
        }
        if (*at_ != 'u') return fail("invalid escape sequence");
        ++at_;
        char32_t code = 0;
        if (!unit(code)) return false;
        if (code >= 0xD800 && code < 0xDC00 && at_[0] == '\\' && at_[1] == 'u') {
            const char* after_first = std::exchange(at_, at_ + 2);
            char32_t second = 0;
            if (!unit(second)) return false;
            if (second >= 0xDC00 && second < 0xE000)
                code = 0x10000 + ((code - 0xD800) << 10) + (second - 0xDC00);
            else
                at_ = after_first;
        }
        std::string letter;
        // Yields at most four bytes, while the escape took at least six characters, so writing
        // never overtakes reading.
        append_code_point(letter, code);
        inout_out = std::copy(letter.begin(), letter.end(), inout_out);
        return true;
    }

    bool unit(char32_t& out_code) {
        uint32_t code = 0;
        // Stops at the first character that is no hex digit, so "12G4" ends after two and fails
        // the check below. The minimum keeps the range within the text.
        auto read = std::from_chars(at_, at_ + std::min<std::ptrdiff_t>(4, end() - at_), code, 16);
        if (read.ptr != at_ + 4) return fail("expected four hex digits");
        at_ += 4;
        out_code = code;
        return true;
    }

    value_tree& tree_;
    std::string_view original_;  // the tree's copy is modified while parsing
    std::string& error_;
    const char* at_ = nullptr;
};

}  // namespace

bool value_tree::parse_json(std::string_view in_text, std::string& out_error) {
    return json_parser(*this, in_text, out_error).parse();
}
