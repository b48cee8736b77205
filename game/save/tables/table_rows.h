#pragma once
#include <vector>

// Searches over the rows of a static table, in table order.
namespace local_json_data {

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

}  // namespace local_json_data
