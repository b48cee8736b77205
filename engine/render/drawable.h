#pragma once
#include <string_view>

#include "engine/render/material.h"
#include "engine/scene/component.h"

class camera;
class painter;

// The base of visible components: pictures, labels, shapes, skeletons and particles.
//
// Drawn back to front by camera, sorting layer, order, depth (farther first) and tree order. Its quads are
// cached until it changes or moves.
//
// Template attributes: tint="#ffffff" alpha="0.5" layer="popup" order="1" touches="false", and the material's
// properties, such as gray="1".
class drawable : public component {
  public:
    drawable() : component(role::DRAWABLE) {}

    void bind(binder& b) override;

    // Called again after every move, so subclasses cache expensive work such as text layout.
    virtual void paint(painter& p) = 0;
    void repaint();  // invalidates the cached quads
    // Glyphs are rasterised for one screen size. Text is repainted once a new size is stable, and is snapped
    // to whole pixels while it is not rotated.
    virtual bool is_text() const { return false; }

    const color& tint() const { return tint_; }  // multiplies everything that it paints
    void set_tint(color in_tint);
    void set_alpha(float in_alpha) { set_tint(tint_.with_alpha(in_alpha)); }
    // A second alpha, independent of the tint, for screen fades.
    float fade() const { return fade_; }
    void set_fade(float in_fade);
    const material& look() const { return look_; }
    void set_look(const material& in_look);
    // A visual offset in local units that leaves the node in place: a pressed button's label sinks with its
    // face.
    vec2 shift() const { return shift_; }
    void set_shift(vec2 in_shift);

    // Without its own layer it inherits that of the nearest canvas or drawable above, and its order is
    // relative to theirs.
    void set_layer(std::string_view in_name);
    int order() const { return order_; }
    void set_order(int in_order);
    camera* view() const;  // its canvas's camera, or the main one

    // Whether it is hit by touches, which then don't reach what is below it.
    bool takes_touches() const { return takes_touches_; }
    void set_takes_touches(bool in_does) { takes_touches_ = in_does; }
    virtual bool contains(vec2 in_world) const;  // tests its rectangle by default
    bool is_seen_at(vec2 in_world) const;        // contains() and not clipped by a mask

  private:
    friend class renderer;
    friend class drawing_order;

    // The renderer's cache entry for it.
    struct kept {
        uint32_t pack = 0;  // the packing that `first` indexes; 0 if nothing is cached
        uint32_t first = 0, count = 0;
        uint32_t moves = 0;
        int surroundings = -1;
        float alpha = 1;  // the inherited values that it was painted with
        int camera = 0, mask_index = -1;
        // The scale that its glyphs were rasterised for, and the last frame's scale.
        float pixels = 0, last_pixels = 0;
        bool is_unsettled = false;
    };

    color tint_;
    material look_;
    vec2 shift_;
    float fade_ = 1;
    int layer_ = -1;
    int order_ = 0;
    kept kept_;
    bool takes_touches_ = true;
};
