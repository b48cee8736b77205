#pragma once
#include "game/core/manager.h"

// Counts play time, and polls the server for exceptions once a minute.
class play_time_updater : public manager<play_time_updater> {
  public:
    void update();  // once a frame

  private:
    float second_ = 0;  // the elapsed fraction of the current second
    int seconds_unchecked_ = 0;
};
