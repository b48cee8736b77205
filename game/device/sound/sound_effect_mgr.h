#pragma once
#include <map>

#include "engine/audio/sound_source.h"
#include "game/core/manager.h"
#include "game/device/sound/sound_enum.h"

namespace ns_sound {

// Plays sound effects, with a limit on how many sound at once.
class sound_effect_mgr : public manager<sound_effect_mgr> {
  public:
    using effect_type = sound_enum::effect_type;

    static constexpr int MAX_SAME_EFFECT_COUNT = 10;  // at a time; half as many for coins
    static constexpr int MAX_TOTAL_EFFECT_COUNT = 30;

    // Returns false if refused. A forced effect ignores the limits, but counts towards them.
    // A fanfare ends the previous one, whose key may clash.
    bool play_effect(effect_type in_type, float in_volume, bool in_is_force);
    bool add_effect(effect_type in_type, sound_clip_ptr in_clip);  // once for each type
    float length(effect_type in_type) const;                       // in seconds; 0 without a sound
    int total_playing_effect_count();
    void stop_effect() { playing_.clear(); }  // resets the counts; the sounds play on
    void pause();                             // also silences them
    void resume() { is_pause_ = false; }
    bool is_pause() const { return is_pause_; }

    float volume() const { return volume_; }  // the player's setting, 0 to 1
    void set_volume(float in_volume);

  private:
    struct playing {
        effect_type type;
        double end;    // in game time
        double began;  // in real time
        bool is_heard;
    };

    sound_source source_, fanfare_;
    std::map<effect_type, sound_clip_ptr> effect_items_;
    std::vector<playing> playing_;
    float volume_ = 1;
    bool is_pause_ = false;
};

}  // namespace ns_sound
