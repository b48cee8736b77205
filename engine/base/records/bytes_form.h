#pragma once
#include <cstdint>
#include <string_view>

// The binary record format: a magic number, a checksum of the rest, the record's class name, and its value.
//
// A value is a tag byte followed by its content. Sizes and integers are little-endian base-128 varints. Lists
// and maps end with END, and a record with name index 0. A field name is written in full on first use, and by
// its index afterwards.
struct bytes_form {
    enum kind : uint8_t {
        NONE,
        NO,
        YES,
        INTEGER,
        UNSIGNED,
        FLOAT,
        DOUBLE,
        TEXT,
        LIST,
        RECORD,
        MAP,
        END,
        SMALL = 16
    };

    // Integers in this range are encoded in the tag byte, from SMALL on.
    static constexpr int64_t SMALL_MIN = -1;
    static constexpr int64_t SMALL_MAX = SMALL_MIN + 255 - SMALL;

    static constexpr std::string_view MARK = "rec1";
    static constexpr size_t HEAD = MARK.size() + sizeof(uint32_t);
    static uint32_t checksum(std::string_view in_bytes);
};
