#pragma once
#include <vector>

#include "game/core/numbers/random.h"

// Searches over the rows of a static table, in table order.
namespace ns_unit {

// The first row that passes the test; null for none.
template <class Table, class Test>
auto find_row(const Table& in_table, Test in_test) -> decltype(in_table.get_data_using_list_index(0)) {
    for (int key : in_table.index_list()) {
        if (auto* row = in_table.get_data_using_list_index(key); in_test(*row)) return row;
    }
    return nullptr;
}

template <class Table, class Test>
auto find_rows(const Table& in_table, Test in_test) {
    std::vector<decltype(in_table.get_data_using_list_index(0))> rows;
    for (int key : in_table.index_list()) {
        if (auto* row = in_table.get_data_using_list_index(key); in_test(*row)) rows.push_back(row);
    }
    return rows;
}

// A uniformly random element, or in_none for an empty list.
template <class T>
T random_element(const std::vector<T>& in_list, T in_none = {}) {
    return in_list.empty() ? in_none : in_list[random_value(0, static_cast<int>(in_list.size()))];
}

}  // namespace ns_unit
