#pragma once
#include <mutex>
#include <vector>

#include "engine/audio/sound_clip.h"
#include "engine/audio/vorbis_stream.h"

class sound_source;

// One playing clip: the state shared by a sound_source on the main thread and the mixer on the audio thread.
struct sound_voice {
    const sound_source* source;
    sound_clip_ptr clip;
    std::unique_ptr<vorbis_stream> stream;  // of a compressed clip
    bool is_once = false;                   // a one-shot
    bool is_looping = false;
    bool is_paused = false;
    bool is_leaving = false;
    bool is_over = false;
    float own_volume = 1;
    float volume = 1;  // including the source's volume
    float own_pitch = 1;
    float pitch = 1;  // including the source's pitch

    double at = 0;       // frames into the clip
    int64_t looped = 0;  // frames of the finished rounds
    float heard = -1;    // the current volume, ramped to avoid clicks

    double seconds() const { return at / clip->rate_; }
    void add_to(float* inout_mix, int in_frames);  // without a mix it only advances
    bool wrap();  // at the clip's end, loops or ends the voice; false if it ended
};

struct sound_voices {
    static inline std::mutex lock;  // guards every voice
    // Never destroyed: sources may stop during process exit.
    static inline auto& all = *new std::vector<sound_voice>;
};
