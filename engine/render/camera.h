#pragma once
#include "engine/base/transform.h"
#include "engine/scene/component.h"

// An orthographic camera that uses only its node's position. A canvas is shown by its own camera and
// everything else by the main one; a higher order draws on top.
//
// 100 canvas units are one world unit, so a camera of size 6.4 shows a screen 1280 units high.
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
    static float aspect();                         // the screen's width divided by its height
    area view() const { return view_of(this); }    // the visible world rectangle
    static area view_of(const camera* in_camera);  // for null: a standard camera at the origin

    // Screen points are in pixels from the lower left. A null camera counts as in view_of().
    static vec2 to_screen(const camera* in_camera, vec2 in_world);
    static vec2 to_world(const camera* in_camera, vec2 in_screen);
    vec2 to_screen(vec2 in_world) const;
    vec2 to_world(vec2 in_screen) const;

  private:
    float size_ = STANDARD_SIZE;
    int order_ = 0;
};
