#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// A text or bytes, taken apart and found whole before a record reads any of it: all values in one row, each
// list and record followed by what it holds, a record's members as their names and values in turn.
struct tree_value {
    enum class kind : uint8_t { NONE, FLAG, WHOLE, UNSIGNED, REAL, DIGITS, TEXT, LIST, RECORD };

    union {
        const char* start = nullptr;  // of a text, or of the digits of a number that is still to be read
        int64_t whole;                // also a flag
        uint64_t unsigned_whole;
        double real;
    };
    uint32_t size = 0;  // letters of a text, values of a list, members of a record
    uint32_t span = 1;  // places it takes in the row, with all that it holds
    kind what = kind::NONE;

    std::string_view text() const { return {start, size}; }
    const tree_value* next() const { return this + span; }
};

struct value_tree {
    static constexpr int DEEPEST = 100;  // records inside records; more is damage, or meant to do some

    // False, and why, for anything but one whole value.
    bool parse_json(std::string_view in_text, std::string& out_error);
    bool parse_bytes(std::string_view in_bytes, std::string_view in_kind, std::string& out_error);

    std::vector<tree_value> values;
    std::string text;  // what the JSON values point into
};
