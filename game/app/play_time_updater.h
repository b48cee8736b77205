#pragma once
#include "game/core/manager.h"

// Counts the time that the player plays, and asks every minute whether the servers let the game go on.
class play_time_updater : public manager<play_time_updater> {
  public:
    void update();  // once a frame

  private:
    float second_ = 0;  // of which so much has passed
    int seconds_unchecked_ = 0;
};
