#pragma once
#include "engine/render/drawable.h"

// A rounded box drawn by the shader, sharp at any size: panels, buttons, bars, skies and glows. It fills its
// node's rectangle, including the outline; the lip hangs below it. Templates set the fields of `looks` by
// name: fill="teal" lip="6".
class shape : public drawable {
  public:
    struct looks {
        color fill;
        color fill_below{0, 0, 0, -1};  // the bottom colour of a gradient; alpha -1 for none
        float radius = 0;
        float radius_below = -1;  // of the lower corners; -1: the same; 0 for tabs
        float line = 0;           // width of the outline
        color line_color = color::from_bytes(0x2a1d35);
        float dash = 0;      // dash length of the outline; 0 for solid
        float softness = 0;  // blurs the edge

        float lip = 0;                 // height of the darker edge below a button
        color lip_color{0, 0, 0, -1};  // alpha -1: a shade of the fill
        float gloss = 0;               // strength of the bright band at the top
        float inner_line = 0;          // width of a second line inside the first
        color inner_color;
        float inner_gap = 5;  // between the two
        float shadow = 0;     // the soft shadow's extent
        color shadow_color = color::from_bytes(0x1b1430, 0.35f);
    };

    void bind(binder& b) override;
    void paint(painter& p) override;

    const looks& form() const { return form_; }
    void set_fill(color in_fill);

    // Presses it onto its lip, 0 to 1. Its contents should follow with a shift of {0, -sunk_by()}.
    void set_sunk(float in_part);
    float sunk_by() const { return sunk_ * form_.lip; }

  private:
    looks form_;
    float sunk_ = 0;
};
