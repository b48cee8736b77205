#pragma once

class archive;

// A cell of a grid: the maze, the minimap or the backpack.
struct row_col_data {
    int row = -1;
    int col = -1;

    bool is_valid() const { return row >= 0 && col >= 0; }
    void reset() { *this = {}; }
    bool operator==(const row_col_data&) const = default;
    void fields(archive& a);
};
