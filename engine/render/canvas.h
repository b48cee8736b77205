#pragma once
#include "engine/scene/component.h"

// The root of a screen's layout: a rectangle that fills the screen in front of camera::of_screens(), 720
// units wide on a phone. Screens wider than 9:16 get more units at the sides, taller ones at the top.
class canvas : public component {
  public:
    static constexpr vec2 REFERENCE{720, 1280};
    static float pixels_per_unit();  // of the screen

    canvas() : component(role::CANVAS) {}

    void bind(binder& b) override;
    void became_active() override;
    void late_update() override;  // follows the camera and the screen

    void set_layer(std::string_view in_name);
    int layer() const { return layer_; }
    int order() const { return order_; }

  private:
    int layer_ = -1;
    int order_ = 0;
};
