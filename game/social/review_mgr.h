#pragma once
#include "game/core/manager.h"

namespace ns_review {

// Asks players how they like the game.
// to be built with game/social
class review_mgr : public manager<review_mgr> {
  public:
    bool show_request();
};

}  // namespace ns_review
