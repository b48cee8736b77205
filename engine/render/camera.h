#pragma once
#include "engine/base/transform.h"
#include "engine/scene/component.h"

// Looks at the world from the front; of its node only the place counts. Things on a canvas are seen by the
// canvas's camera, all others by the main one, and a camera of a higher order draws over the others.
//
// The game's units: 100 canvas units are one unit of the world, so a camera of size 6.4 shows a screen of
// 1280 units' height.
class camera : public component {
  public:
    static constexpr float STANDARD_SIZE = 6.4f;

    void bind(binder& b) override;

    // The one with the tag "main_camera"; null while none is active.
    static camera* main();
    // The one with the tag "camera_ui_2d", else the main one.
    static camera* of_screens();

    float size() const { return size_; }  // half of the visible height
    void set_size(float in_size);
    int order() const { return order_; }
    static float aspect();                         // of the screen: width by height
    area view() const { return view_of(this); }    // what it shows of the world
    static area view_of(const camera* in_camera);  // without any, one of standard size in the world's middle

    // Screen points are in pixels from the lower left.
    vec2 to_screen(vec2 in_world) const;
    vec2 to_world(vec2 in_screen) const;

  private:
    float size_ = STANDARD_SIZE;
    int order_ = 0;
};
