#pragma once
#include "engine/audio/sound_clip.h"

// Where sound comes from. It plays one clip, and any number of short ones over it. Music that passes from one
// track into the next takes two.
class sound_source {
  public:
    sound_source() = default;
    ~sound_source() { stop(); }
    sound_source(const sound_source&) = delete;
    sound_source& operator=(const sound_source&) = delete;

    void set_clip(sound_clip_ptr in_clip);  // stops the one before it
    const sound_clip_ptr& clip() const { return clip_; }
    bool play();  // from the clip's start; false without one
    void stop();  // everything, the short ones too
    void pause() { set_paused(true); }
    void resume() { set_paused(false); }
    bool is_playing() const;  // the clip: neither stopped, nor paused, nor over
    float position() const;   // in the clip, in seconds; 0 when it is over

    // A clip on top, once. False for none, and while too many sound already.
    bool play_once(sound_clip_ptr in_clip, float in_volume = 1);

    float volume() const { return volume_; }
    void set_volume(float in_volume);  // of all that it plays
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
