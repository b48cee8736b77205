#pragma once

#include <unordered_set>

#include "tests/bot/crawler/screen.h"
#include "tests/bot/player.h"

namespace bot {

// Detects whether a tap had an effect that a player could notice. Construct it before the tap: it first
// watches the screen for a second, to learn what changes by itself.
class effect_watch {
  public:
    explicit effect_watch(player& inout_player);

    bool sees_effect();  // after the tap; runs frames until there is one, or for a second

  private:
    std::vector<const node*> take_changes();

    player& player_;
    screen::snapshot last_;
    std::unordered_set<const node*> self_changing_;  // without a tap, such as a countdown
    std::string outside_;
};

}  // namespace bot
