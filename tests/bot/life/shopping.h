#pragma once

#include "tests/bot/pilot.h"

namespace bot {

class player;

// One walk through the category shops. It buys what a careful player wants most, as many as there are.
class shopping {
  public:
    move operator()(player& inout_player);

  private:
    move buy_move(player& inout_player);
    move scroll_move(player& inout_player);

    size_t shop_ = 0, row_ = 0;  // the next wish
    int scrolls_ = 0;            // to reach it
    bool has_chosen_amount_ = false;
};

}  // namespace bot
