#pragma once
#include <vector>

#include "engine/base/color.h"
#include "engine/base/transform.h"
#include "engine/render/sprite.h"

// One rectangle of a picture. All of them go through one shader, so that things of many looks share a draw
// call.
struct quad {
    enum class kind : int {
        PICTURE,  // a piece of a page, times `fill`
        GLYPH,    // the same of a page that holds only coverage
        SHAPE,    // a box with round corners and an outline, drawn by the shader, sharp at every size
        RING,     // a round gauge as wide as `line`: `amount` of a full turn, clockwise from the top
    };

    kind what = kind::SHAPE;
    area box;         // in the node's space
    transform place;  // turns or shears the box within that space
    color fill;
    color fill_below{0, 0, 0, -1};  // at the lower edge, where it differs: skies; alpha -1: the same
    float light = 0;                // 1: brightens what lies below it in place of covering it
    int page = 0;
    area uv;
    bool is_opaque_picture = false;  // no pixel of that piece is translucent

    // Of shapes, and of pictures with round corners
    float radius = 0;
    float radius_below = -1;  // of the lower corners; -1: the same
    float line = 0;           // width of the outline, inside the box
    color line_color;
    float softness = 0;  // a blurred edge: shadows and glows
    float dash = 0;      // length of a dash of the outline; 0: unbroken
    float amount = 1;    // of a full turn, also of pictures
};

// Takes down what a drawable shows.
class painter {
  public:
    // `in_pixels`: of the screen, for one unit of the drawable's space.
    explicit painter(std::vector<quad>& out, float in_pixels = 1) : out_(out), pixels_(in_pixels) {}
    float pixels() const { return pixels_; }

    void add(const quad& in_quad);
    void picture(const sprite& in_sprite, const area& in_box, color in_fill = {},
                 const transform& in_place = {});
    static quad tile_quad(const sprite& in_tile,
                          const area& in_box);  // one of sprite::tiles(), in the whole's box
    // Keeps the sprite's borders and stretches the middle.
    void sliced_picture(const sprite& in_sprite, const area& in_box, color in_fill = {});
    void box(const area& in_box, color in_fill, float in_radius = 0, float in_line = 0,
             color in_line_color = {});

  private:
    void add_dashes(const quad& in_quad);

    std::vector<quad>& out_;
    float pixels_;
};
