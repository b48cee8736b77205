#pragma once
#include <map>

#include "engine/audio/sound_source.h"
#include "game/core/manager.h"
#include "game/device/sound/sound_enum.h"

namespace ns_sound {

// Plays short sounds, and never so many that they drown each other.
class sound_effect_mgr : public manager<sound_effect_mgr> {
  public:
    using effect_type = sound_enum::effect_type;

    static constexpr int MAX_SAME_EFFECT_COUNT = 10;  // at a time; of coins half as many
    static constexpr int MAX_TOTAL_EFFECT_COUNT = 30;

    // False when refused. A forced one is heard however many there are; it counts, too.
    bool play_effect(effect_type in_type, float in_volume, bool in_is_force);
    bool add_effect(effect_type in_type, sound_clip_ptr in_clip);  // once for each type
    int total_playing_effect_count();
    void stop_effect() { playing_.clear(); }  // counts none any more; they sound on
    void pause();                             // silences them, too
    void resume() { is_pause_ = false; }
    bool is_pause() const { return is_pause_; }

    float volume() const { return volume_; }  // 0 to 1, the player's choice
    void set_volume(float in_volume);

  private:
    struct playing {
        effect_type type;
        double end;  // in game time: a paused game counts on
    };

    sound_source source_;
    std::map<effect_type, sound_clip_ptr> effect_items_;
    std::vector<playing> playing_;
    float volume_ = 1;
    bool is_pause_ = false;
};

}  // namespace ns_sound
