#pragma once
#include <cstdint>

// A key made of a type and an index within that type.
struct type_index_data {
    int type = -1;
    int index = -1;

    bool operator==(const type_index_data&) const = default;
};

// An amount of one kind of thing.
template <class Type>
struct type_count_data {
    Type type{};
    int64_t count = 1;
};

// Two bounds. Nothing checks that they are in order.
template <class Type>
struct minmax_data {
    Type min{};
    Type max{};
};
