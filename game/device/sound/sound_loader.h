#pragma once
#include "game/core/manager.h"

namespace ns_sound {

// Loads the sound effects once at boot.
class sound_loader : public manager<sound_loader> {
  public:
    bool load();  // false if already loaded

  private:
    bool did_load_ = false;
};

}  // namespace ns_sound
