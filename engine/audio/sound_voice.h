#pragma once
#include <mutex>
#include <vector>

#include "engine/audio/sound_clip.h"

class sound_source;

// One clip that sounds: what the sources on the main thread say and the device's thread plays. The inside of
// `sound` and `sound_source`.
struct sound_voice {
    const sound_source* source;
    sound_clip_ptr clip;
    bool is_once = false;  // on top of the source's own clip
    bool is_looping = false;
    bool is_paused = false;
    bool is_leaving = false;
    bool is_over = false;
    float own_volume = 1;
    float volume = 1;  // with its source's
    float pitch = 1;

    double at = 0;     // frames into the clip
    float heard = -1;  // the volume that it has reached: changes glide, else they would click

    double seconds() const { return at / clip->rate_; }
    void add_to(float* inout_mix, int in_frames);
};

struct sound_voices {
    static inline std::mutex lock;                            // for all of them
    static inline auto& all = *new std::vector<sound_voice>;  // sources may still stop while the process ends
};
