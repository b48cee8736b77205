#pragma once
#include "engine/motion/tween.h"

// A flash over the whole screen: <panel component="canvas_bright" anchor="fill" fill="white"/> on a canvas of
// its own, which may outlive the scenes.
class canvas_bright : public component {
  public:
    void init() override { stop(); }

    // Comes, stands and goes, each for so many seconds of game time.
    void start(float in_show_sec, float in_delay_sec, float in_hide_sec);
    void stop();

  private:
    tween flash_;
};
