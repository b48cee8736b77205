#pragma once
#include "game/core/manager.h"

namespace ns_lobby_strip {

// Keeps the strip of news in the lobby new.
// to be built with game/scenes/front
class lobby_strip_refresh_mgr : public manager<lobby_strip_refresh_mgr> {
  public:
    void reset();
};

}  // namespace ns_lobby_strip
