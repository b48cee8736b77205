#pragma once
#include "game/core/manager.h"
#include "game/device/sound_enum.h"

namespace ns_sound {

// Plays short sounds, and never too many of them.
// to be built with game/device
class sound_effect_mgr : public manager<sound_effect_mgr> {
  public:
    bool play_effect(sound_enum::effect_type in_type, float in_volume, bool in_is_force);
    void stop_effect();
    void pause();
    void resume();
    float volume() const { return volume_; }  // 0 to 1, the player's choice
    void set_volume(float in_volume) { volume_ = in_volume; }

  private:
    float volume_ = 1;
};

}  // namespace ns_sound
