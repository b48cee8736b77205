#pragma once
#include "engine/audio/sound_clip.h"

// Plays one main clip, plus any number of one-shots. A music crossfade needs two sources.
class sound_source {
  public:
    sound_source() = default;
    ~sound_source() { stop(); }
    sound_source(const sound_source&) = delete;
    sound_source& operator=(const sound_source&) = delete;

    void set_clip(sound_clip_ptr in_clip);  // stops the previous clip
    const sound_clip_ptr& clip() const { return clip_; }
    bool play();  // from the start; false without a clip
    void stop();  // also stops the one-shots
    void pause() { set_paused(true); }
    void resume() { set_paused(false); }
    bool is_playing() const;  // of the main clip
    float position() const;   // in seconds; 0 after the end

    // Plays a one-shot. False for a null clip, or if too many are playing.
    bool play_once(sound_clip_ptr in_clip, float in_volume = 1, float in_pitch = 1);

    float volume() const { return volume_; }
    void set_volume(float in_volume);  // also applies to the one-shots
    void set_loop(bool in_is_looping);
    void set_pitch(float in_pitch);  // 2: an octave higher and twice as fast

  private:
    void set_paused(bool in_is_paused);
    void stop_clip();

    sound_clip_ptr clip_;
    float volume_ = 1;
    float pitch_ = 1;
    bool is_looping_ = false;
};
