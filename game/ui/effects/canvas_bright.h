#pragma once
#include "engine/motion/tween.h"
#include "game/core/manager.h"

class drawable;

// A flash over the whole screen. It lies over the scenes, so one may change behind it.
class canvas_bright : public manager<canvas_bright> {
  public:
    void init() override;

    // Comes, stands and goes, each for so many seconds of game time.
    bool start(float in_show_sec, float in_delay_sec, float in_hide_sec);
    bool stop();

  private:
    ref<drawable> img_;
    tween flash_;
};
