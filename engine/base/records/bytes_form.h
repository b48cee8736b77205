#pragma once
#include <cstdint>
#include <string_view>

// How the bytes of a record stand, for their writer and their reader: a mark, a check sum of what follows,
// the record's kind as a text, its value.
//
// A value is a byte that says what it is, and its content. Sizes and whole numbers go in sevens of bits, the
// lowest first, the eighth telling that more follow. Lists and maps end with END; a record ends with 0 where
// the number of a name would stand. A name comes as the next free number, with its text, where it is new.
struct bytes_form {
    enum kind : uint8_t {
        NONE,
        NO,
        YES,
        WHOLE,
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

    // These stand in the first byte itself, from SMALL on.
    static constexpr int64_t LEAST_SMALL = -1;
    static constexpr int64_t MOST_SMALL = LEAST_SMALL + 255 - SMALL;

    static constexpr std::string_view MARK = "rec1";
    static constexpr size_t HEAD = MARK.size() + sizeof(uint32_t);
    static uint32_t check_sum(std::string_view in_bytes);
};
