#pragma once
#include "game/core/manager.h"

namespace ns_sound {

// Lets one speak at a time.
// to be built with game/device
class sound_voice_mgr : public manager<sound_voice_mgr> {
  public:
    bool play_path(std::string_view in_path, float in_volume, bool in_is_force);
    bool preload_path(std::string_view in_path);
    bool stop(bool in_use_fade);
    bool stop_story(bool in_use_fade);
    bool unload_story();
    float volume_setting() const { return volume_setting_; }  // 0 to 1, the player's choice
    void set_volume_setting(float in_setting) { volume_setting_ = in_setting; }

  private:
    float volume_setting_ = 1;
};

}  // namespace ns_sound
