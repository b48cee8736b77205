#pragma once
#include <string_view>

#include "engine/render/material.h"
#include "engine/scene/component.h"

class camera;
class painter;

// Something on a node that is seen: a picture, a text, a shape, a skeleton, particles.
//
// Drawn back to front: by camera, sorting layer, order, depth (farther first), then the tree's order, in
// which parents come before their children. What it painted is kept until it changes or moves.
//
// Templates write  tint="#ffffff" alpha="0.5" layer="popup" order="1" touches="false"  and the looks by their
// names, gray="1".
class drawable : public component {
  public:
    drawable() : component(role::DRAWABLE) {}

    void bind(binder& b) override;

    // Asked for again whenever it moved, so what takes long (a text's lines) is kept by the class itself.
    virtual void paint(painter& p) = 0;
    void repaint();  // what it shows has changed
    // Letters are drawn for one size on the screen. What is made of them is painted again once a new size
    // stands still, and as long as it is upright the renderer puts its origin on a whole pixel.
    virtual bool is_of_letters() const { return false; }

    const color& tint() const { return tint_; }  // times everything that it paints
    void set_tint(color in_tint);
    void set_alpha(float in_alpha) { set_tint(tint_.with_alpha(in_alpha)); }
    // A second alpha, for fades of whole screens: it never touches the first.
    float fade() const { return fade_; }
    void set_fade(float in_fade);
    const material& look() const { return look_; }
    void set_look(const material& in_look);
    // Shows it beside its place, in its own units, while the node stays: a pressed button's label goes down
    // with the button's face.
    vec2 shift() const { return shift_; }
    void set_shift(vec2 in_shift);

    // Without a layer of its own it is drawn on that of the nearest canvas or drawable above, and its order
    // counts from theirs.
    void set_layer(std::string_view in_name);
    int order() const { return order_; }
    void set_order(int in_order);
    camera* view() const;  // the one that shows it: its canvas's, else the main one

    // Whether it catches touches. What lies under it gets none.
    bool takes_touches() const { return takes_touches_; }
    void set_takes_touches(bool in_does) { takes_touches_ = in_does; }
    virtual bool contains(vec2 in_world) const;  // its rectangle, unless a class knows better
    bool is_seen_at(vec2 in_world) const;        // contains it, and no mask above cuts it off there

  private:
    friend class renderer;
    friend class drawing_order;

    // Where the renderer keeps what it painted.
    struct kept {
        uint32_t pack = 0;  // the frame's packing that `first` counts in; 0: nothing is kept
        uint32_t first = 0, count = 0;
        uint32_t moves = 0;
        int surroundings = -1;
        float alpha = 1;  // and the others as the tree above had them
        int camera = 0, cut = -1;
        // The size on the screen that its letters were drawn for, and their last one.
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
