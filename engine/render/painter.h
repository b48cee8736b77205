#pragma once
#include <vector>

#include "engine/base/color.h"
#include "engine/base/transform.h"
#include "engine/render/sprite.h"

// What has no rectangle is drawn in the world, this much smaller than on a canvas.
inline constexpr float CANVAS_UNITS_OF_WORLD = 100;

// One textured or shader-drawn rectangle of a drawable.
struct quad {
    enum class kind : int {
        PICTURE,  // a region of an image, multiplied by `fill`
        GLYPH,    // a region of a coverage image
        SHAPE,    // a rounded box with an outline, drawn analytically
        RING,     // a round gauge as wide as `line`: `amount` of a full turn, clockwise from the top
    };

    kind what = kind::SHAPE;
    area box;         // in the node's space
    transform place;  // rotates or shears the box within that space
    color fill;
    color fill_below{0, 0, 0, -1};  // the bottom colour of a gradient; alpha -1 for none
    float light = 0;                // 1 blends additively
    const image* shown = nullptr;
    area uv{0, 0, 1, 1};  // the part of the image, from its upper left

    // Of shapes, and of pictures with round corners
    float radius = 0;
    float radius_below = -1;  // of the lower corners; -1: the same
    float line = 0;           // width of the outline, inside the box
    color line_color;
    float softness = 0;  // a blurred edge: shadows and glows
    float dash = 0;      // dash length of the outline; 0 for solid
    float amount = 1;    // the radial fill, also of pictures
};

// Collects the quads of a drawable.
class painter {
  public:
    // `in_pixels` is the screen pixels per local unit.
    explicit painter(std::vector<quad>& out, float in_pixels = 1) : out_(out), pixels_(in_pixels) {}
    float pixels() const { return pixels_; }

    void add(const quad& in_quad);
    void picture(const sprite& in_sprite, const area& in_box, color in_fill = {},
                 const transform& in_place = {});
    static quad tile_quad(const sprite& in_tile,
                          const area& in_box);  // one of sprite::tiles(), in the whole's box
    // Nine-slice drawing: keeps the sprite's borders and stretches its middle.
    void sliced_picture(const sprite& in_sprite, const area& in_box, color in_fill = {});
    void box(const area& in_box, color in_fill, float in_radius = 0, float in_line = 0,
             color in_line_color = {});

  private:
    void add_dashes(const quad& in_quad);

    std::vector<quad>& out_;
    float pixels_;
};
