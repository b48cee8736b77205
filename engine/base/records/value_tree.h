#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// A node of parsed JSON or binary data. Input is parsed and validated completely before a record reads it.
// Nodes are stored flat in preorder; a record's members alternate between name and value.
struct tree_value {
    enum class kind : uint8_t { NONE, FLAG, INTEGER, UNSIGNED, REAL, DIGITS, TEXT, LIST, RECORD };

    union {
        const char* start = nullptr;  // of a string, or of a number's unparsed digits
        int64_t signed_value;         // also holds a bool
        uint64_t unsigned_value;
        double real;
    };
    uint32_t size = 0;  // bytes of a string, items of a list, members of a record
    uint32_t span = 1;  // nodes in its subtree, including itself
    kind what = kind::NONE;

    std::string_view text() const { return {start, size}; }
    const tree_value* next() const { return this + span; }
};

struct value_tree {
    static constexpr int MAX_DEPTH = 100;  // maximum nesting; deeper input is rejected

    // Returns false and an error message unless the input is exactly one valid value.
    bool parse_json(std::string_view in_text, std::string& out_error);
    bool parse_bytes(std::string_view in_bytes, std::string_view in_kind, std::string& out_error);

    std::vector<tree_value> values;
    std::string text;  // what the JSON values point into
};
