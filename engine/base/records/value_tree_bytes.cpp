/*
 * Checks a binary record and parses it into flat preorder nodes. parse_bytes compares the mark,
 * the checksum and the class name before a recursive parser appends the nodes. A parse error sets
 * a flag and empties the remaining input, so the callers need no checks of their own and the
 * result is tested once at the end. Text nodes point into the input bytes, which must outlive the
 * tree.
 */
#include <zlib.h>

#include <cstring>

#include "engine/base/records/bytes_form.h"
#include "engine/base/records/value_tree.h"

uint32_t bytes_form::checksum(std::string_view in_bytes) {
    return static_cast<uint32_t>(
        crc32_z(0, reinterpret_cast<const Bytef*>(in_bytes.data()), in_bytes.size()));
}

namespace {

// Parses the binary format. An error consumes the remaining input, so that every loop ends.
class bytes_parser : bytes_form {
  public:
    bytes_parser(std::vector<tree_value>& out_values, std::string_view in_bytes)
        : values_(out_values), rest_(in_bytes) {}

    bool is_done() const { return is_valid_ && rest_.empty(); }

    std::string_view text() { return take(size()); }

    void value(int in_depth) {
        uint8_t what = byte();
        // Undoes the writer's one-byte form: tag 17 is 17 - 16 - 1 = 0.
        if (what >= SMALL)
            return values_.push_back({.signed_value = what - SMALL + SMALL_MIN, .what = kind::INTEGER});
        switch (what) {
            case NONE: return values_.push_back({});
            case NO:
            case YES: return values_.push_back({.signed_value = what == YES, .what = kind::FLAG});
            case INTEGER: {
                uint64_t zigzag = size();
                // Undoes the zigzag step: 3 gives 1 with its bits inverted, which is -2.
                int64_t number = static_cast<int64_t>(zigzag >> 1 ^ -(zigzag & 1));
                return values_.push_back({.signed_value = number, .what = kind::INTEGER});
            }
            case UNSIGNED: return values_.push_back({.unsigned_value = size(), .what = kind::UNSIGNED});
            case FLOAT: return values_.push_back({.real = real<float>(), .what = kind::REAL});
            case DOUBLE: return values_.push_back({.real = real<double>(), .what = kind::REAL});
            case TEXT: return text_value(text());
            case LIST:
            case RECORD:
            // The root is at depth 0, so the outermost container has depth 1 and 100 may be
            // nested.
            case MAP: return container(what, in_depth + 1);
            default: fail();
        }
    }

  private:
    using kind = tree_value::kind;

    void fail() {
        is_valid_ = false;
        rest_.remove_prefix(rest_.size());
    }

    std::string_view take(uint64_t in_size) {
        if (in_size > rest_.size()) fail();
        // After a failure the rest is empty, so the result can be shorter than requested. real
        // copies just the bytes it got and byte substitutes END.
        std::string_view taken = rest_.substr(0, in_size);
        rest_.remove_prefix(taken.size());
        return taken;
    }

    uint8_t byte() {
        std::string_view taken = take(1);
        // END is no valid value tag, so value fails on it, and it is below 128, so size stops.
        return taken.empty() ? uint8_t{END} : static_cast<uint8_t>(taken[0]);
    }

    uint64_t size() {
        uint64_t size = 0;
        // Ten bytes of seven bits cover 64 bits; a tenth byte that announces another is an error.
        // AC 02 gives 44 + (2 << 7) = 300.
        for (int shift = 0; shift < 64; shift += 7) {
            uint8_t part = byte();
            size |= uint64_t{part & 127u} << shift;
            if (part < 128) return size;
        }
        fail();
        return 0;
    }

    template <class T>
    double real() {
        T number = 0;
        std::string_view taken = take(sizeof number);
        std::memcpy(&number, taken.data(), taken.size());
        return number;
    }

    void text_value(std::string_view in_text) {
        auto size = static_cast<uint32_t>(in_text.size());
        values_.push_back({.start = in_text.data(), .size = size, .what = kind::TEXT});
    }

    void container(uint8_t in_what, int in_depth) {
        if (in_depth > value_tree::MAX_DEPTH) return fail();
        // An index rather than a reference, because parsing the content can reallocate values_.
        size_t place = values_.size();
        values_.push_back({.what = in_what == LIST ? kind::LIST : kind::RECORD});
        uint32_t count = 0;
        while (in_what == RECORD ? name() : !is_end()) {
            if (in_what == MAP) key(in_depth);
            value(in_depth);
            ++count;
        }
        // Known after the content has been parsed. A list of 7 and 8 has size 2 and span 3; a map
        // with one plain pair has size 1 and span 3.
        values_[place].size = count;
        values_[place].span = static_cast<uint32_t>(values_.size() - place);
    }

    // Readers expect a key to be one value that is a text or an integer.
    void key(int in_depth) {
        size_t place = values_.size();
        value(in_depth);
        // The count rejects a failed value, which adds no node, and a container with content; the
        // kinds reject an empty container. record_reader relies on this when it looks for the
        // value one node after the key.
        bool is_plain = values_.size() == place + 1 &&
                        (values_[place].what == kind::TEXT || values_[place].what == kind::INTEGER ||
                         values_[place].what == kind::UNSIGNED);
        if (!is_plain) fail();
    }

    bool is_end() {
        if (!rest_.empty() && rest_[0] != END) return false;
        // Consumes the END. If the input has run out instead, byte fails, so a missing END is an
        // error.
        byte();
        return true;
    }

    // False at the record's end.
    bool name() {
        uint64_t number = size();
        if (number == 0 || !is_valid_) return false;
        // The index just past the known names introduces a new one, whose text follows. A higher
        // index is refused.
        if (number == names_.size() + 1) names_.push_back(text());
        if (number > names_.size()) return fail(), false;
        text_value(names_[number - 1]);
        return true;
    }

    std::vector<tree_value>& values_;
    std::string_view rest_;
    std::vector<std::string_view> names_;
    bool is_valid_ = true;
};

}  // namespace

bool value_tree::parse_bytes(std::string_view in_bytes, std::string_view in_kind, std::string& out_error) {
    uint32_t sum = 0;
    if (in_bytes.size() < bytes_form::HEAD || !in_bytes.starts_with(bytes_form::MARK))
        return out_error = "no record", false;
    // Copied because the position in the input need not be aligned for a uint32_t.
    std::memcpy(&sum, in_bytes.data() + bytes_form::MARK.size(), sizeof sum);
    in_bytes.remove_prefix(bytes_form::HEAD);
    if (sum != bytes_form::checksum(in_bytes)) return out_error = "damaged", false;

    bytes_parser parser(values, in_bytes);
    std::string_view kind = parser.text();
    if (kind != in_kind) return out_error = "holds a " + std::string(kind), false;
    values.reserve(in_bytes.size() / 4);
    // Nodes are appended, so values must be empty beforehand: record_reader starts at the first
    // node. After a failure a partial tree can remain.
    parser.value(0);
    // is_done also refuses bytes left over after the value.
    return parser.is_done() || (out_error = "damaged", false);
}
