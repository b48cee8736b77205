#pragma once
#include <string_view>

#include "engine/render/material.h"
#include "engine/scene/component.h"

class painter;

// Something on a node that is seen: a picture, a text, a shape, a skeleton, particles.
//
// Drawn back to front: by sorting layer, then order, then depth (farther first), then the tree's order, in
// which parents come before their children. What it painted is kept until it changes.
class drawable : public component {
  public:
    void bind(binder& b) override;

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

    // Without a layer of its own it is drawn on that of the nearest canvas or drawable above.
    void set_layer(std::string_view in_name);
    int order() const { return order_; }
    void set_order(int in_order);

    // Whether it catches touches. What lies under it gets none.
    bool takes_touches() const { return takes_touches_; }
    void set_takes_touches(bool in_does) { takes_touches_ = in_does; }
    virtual bool contains(vec2 in_world) const;  // its rectangle, unless a class knows better

  private:
    friend class renderer;

    color tint_;
    material look_;
    float fade_ = 1;
    int layer_ = -1;
    int order_ = 0;
    bool takes_touches_ = true;
};
