#pragma once
#include <span>

#include "engine/ui/layout.h"

// A row or a column.
//
//     <row spacing="8" padding="16 8" align="left">      also <column>
//         <picture size="40" sprite="common/coin"/>
//         <text text="@GOLD" share="1"/>                  takes the room that the others leave
//     </row>
//
// A child keeps its explicit size, or takes that of its content, as does the layout itself. In a row that is
// too narrow, children without an explicit width shrink. With `stretch` they fill the cross axis, and share
// the main axis equally.
class line_layout : public layout {
  public:
    enum class stretching : int { NONE, WIDTH, HEIGHT, BOTH };
    static constexpr member_name<stretching> STRETCHING_NAMES[] = {{stretching::NONE, "none"},
                                                                   {stretching::WIDTH, "width"},
                                                                   {stretching::HEIGHT, "height"},
                                                                   {stretching::BOTH, "both"}};
    friend constexpr auto names_of(stretching) { return std::span(STRETCHING_NAMES); }

    void bind(binder& b) override;
    stretching stretch() const { return stretch_; }
    void set_stretch(stretching in_stretch);

  protected:
    using axis = float vec2::*;
    line_layout(axis in_along, alignment in_align) : layout(in_align), along_(in_along) {}
    float measure_width() const override;
    float measure_height(float in_width) const override;
    void arrange() override;

  private:
    struct slot {
        rectangle* which;
        vec2 size;
        float share;
    };

    bool is_row() const { return along_ == &vec2::x; }
    bool stretches(axis in_axis) const {
        return stretch_ == stretching::BOTH ||
               stretch_ == (in_axis == &vec2::x ? stretching::WIDTH : stretching::HEIGHT);
    }
    float gaps(size_t in_children) const;
    pooled_vector<slot> slots() const;
    pooled_vector<slot> slots_at(float in_width) const;
    float length_for(const pooled_vector<slot>& in_slots) const;
    void share_out(pooled_vector<slot>& inout_slots, float in_room) const;

    const axis along_;
    stretching stretch_ = stretching::NONE;
};

class row_layout : public line_layout {
  public:
    row_layout() : line_layout(&vec2::x, alignment::LEFT) {}
};

class column_layout : public line_layout {
  public:
    column_layout() : line_layout(&vec2::y, alignment::TOP) {}
};
