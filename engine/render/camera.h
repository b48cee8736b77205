#pragma once
#include "engine/base/transform.h"
#include "engine/scene/component.h"

// Looks at the world from the front. The game's units: 100 canvas units are one unit of the world, so a
// camera of size 6.4 shows a screen of 1280 units' height.
class camera : public component {
  public:
    void bind(binder& b) override;

    // The one with the tag "main_camera"; null while none is active.
    static camera* main();

    float size() const { return size_; }  // half of the visible height
    void set_size(float in_size) { size_ = in_size; }
    static float aspect();                // of the screen: width by height
    area view() const;                    // what it shows of the world

    // Screen points are in pixels from the lower left.
    vec2 to_screen(vec2 in_world) const;
    vec2 to_world(vec2 in_screen) const;

  private:
    float size_ = 6.4f;
};
