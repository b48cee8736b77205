#pragma once
#include "game/core/manager.h"

namespace ns_sound {

// Brings the effects into memory, once, before anybody plays.
class sound_loader : public manager<sound_loader> {
  public:
    bool load();  // false when it already did

  private:
    bool did_load_ = false;
};

}  // namespace ns_sound
