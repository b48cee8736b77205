#pragma once
#include "engine/motion/tween.h"
#include "game/core/manager.h"

class drawable;

// A full-screen flash that survives scene changes.
class canvas_bright : public manager<canvas_bright> {
  public:
    void init() override;

    // Fades in, holds and fades out, each for the given game seconds.
    bool start(float in_show_sec, float in_delay_sec, float in_hide_sec);
    bool stop();

  private:
    ref<drawable> img_;
    tween flash_;
};
