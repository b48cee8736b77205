#pragma once
#include "game/core/manager.h"

namespace ns_review {

// Asks players how they like the game.
// to be built with game/social
class review_mgr : public manager<review_mgr> {
  public:
    bool show_request();
    bool check_show_request(bool /*in_is_direct*/) { return false; }
};

}  // namespace ns_review
