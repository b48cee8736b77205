#pragma once
#include "engine/render/drawable.h"

// Panels, buttons, frames, bars, skies and glows, drawn by the shader and sharp at every size. Fills its
// node's rectangle, outline included; the lip hangs below it, so that what stands in the rectangle's middle
// stands in the middle of the face. Templates write the fields of `looks` by their names: fill="teal"
// lip="6".
class shape : public drawable {
  public:
    struct looks {
        color fill;
        color fill_below{0, 0, 0, -1};  // at the lower edge, for skies and glows; alpha -1: one flat colour
        float radius = 0;
        float radius_below = -1;  // of the lower corners; -1: the same, 0 for tabs, which stand on something
        float line = 0;           // width of the outline
        color line_color = color::from_bytes(0x2a1d35);
        float dash = 0;      // length of the outline's dashes; 0: unbroken
        float softness = 0;  // blurs the whole form

        float lip = 0;                 // height of the darker edge on which a button stands
        color lip_color{0, 0, 0, -1};  // alpha -1: the fill's own shade
        float gloss = 0;               // strength of the bright band at the top
        float inner_line = 0;          // width of a second line inside the first
        color inner_color;
        float inner_gap = 5;  // between the two
        float shadow = 0;     // how far the soft shadow reaches
        color shadow_color = color::from_bytes(0x1b1430, 0.35f);
    };

    void bind(binder& b) override;
    void paint(painter& p) override;

    const looks& form() const { return form_; }
    void set_form(const looks& in_form);
    void set_fill(color in_fill);

    // Pressed onto its lip, by 0 to 1 of it. What is drawn on top goes along by a shift of {0, -sunk_by()}.
    void set_sunk(float in_part);
    float sunk_by() const { return sunk_ * form_.lip; }

  private:
    looks form_;
    float sunk_ = 0;
};
