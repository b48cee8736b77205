#pragma once
#include <span>

#include "engine/ui/layout.h"

// Lays out children in equal cells.
//
//     <grid cell="74 74" spacing="4" columns="5"/>
//
// Without a number of columns or rows a line holds as many cells as fit. The cells fill row by row, or column
// by column with `fills="columns"`, and begin at the given corner.
class grid_layout : public layout {
  public:
    enum class filling : int { ROWS, COLUMNS };
    static constexpr member_name<filling> FILLING_NAMES[] = {{filling::ROWS, "rows"},
                                                             {filling::COLUMNS, "columns"}};
    friend constexpr auto names_of(filling) { return std::span(FILLING_NAMES); }

    grid_layout() : layout(alignment::TOP_LEFT) {}
    void bind(binder& b) override;
    void resized() override { measure_changed(); }  // its height may decide its width

    vec2 cell() const { return cell_; }
    void set_cell(vec2 in_size);
    int columns() const { return columns_; }  // 0: as many as fit
    int rows() const { return rows_; }
    filling fills() const { return fills_; }
    alignment corner() const { return corner_; }

  protected:
    float measure_width() const override;
    float measure_height(float in_width) const override;
    void arrange() override;

  private:
    struct shape {
        int columns, rows;
    };
    shape shape_in(vec2 in_room, int in_children) const;
    vec2 size_of(const shape& in_shape) const;

    vec2 cell_{100, 100};
    int columns_ = 0, rows_ = 0;
    filling fills_ = filling::ROWS;
    alignment corner_ = alignment::TOP_LEFT;
};
