#pragma once
#include "game/core/manager.h"
#include "game/device/sound_enum.h"

namespace ns_sound {

// Plays one track of music, and two while one passes into the other.
// to be built with game/device
class sound_bgm_mgr : public manager<sound_bgm_mgr> {
  public:
    bool play_bgm(sound_enum::bgm_type in_type, sound_enum::bgm_group in_group, bool in_is_force,
                  float in_volume = -1, float in_fade_sec = 0);
    bool play_bgm_after_delay(sound_enum::bgm_type in_type, sound_enum::bgm_group in_group, bool in_is_force,
                              float in_volume, float in_fade_sec, float in_delay_sec);
    bool stop_bgm(float in_fade_sec);
    bool stop_bgm_after_delay(float in_fade_sec, float in_delay_sec);
    void pause();   // while an ad has the screen
    void resume();  // the track begins anew

    sound_enum::bgm_group current_group_type() const;
    sound_enum::bgm_type current_bgm_type() const;
    float volume() const { return volume_; }  // 0 to 1, the player's choice
    void set_volume(float in_volume) { volume_ = in_volume; }

  private:
    float volume_ = 1;
};

}  // namespace ns_sound
