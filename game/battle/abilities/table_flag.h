#pragma once
#include "engine/base/archive.h"

// A table column that holds a flag as a number: 1 is true, anything else false.
inline void table_flag(archive& a, std::string_view in_key, bool& inout_flag) {
    int number = inout_flag;
    a(in_key, number);
    inout_flag = number == 1;
}
