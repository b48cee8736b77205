#include "engine/audio/sound.h"

#include <SDL.h>

#include <algorithm>

#include "engine/audio/sound_voice.h"
#include "engine/audio/vorbis_stream.h"
#include "engine/base/clocks.h"
#include "engine/base/log.h"

namespace {
SDL_AudioDeviceID sound_device = 0;
constexpr int GLIDE = 256;  // sample frames of a volume ramp: 6 ms
}  // namespace

bool sound::open_device() {
    if (sound_device != 0) return true;
    SDL_AudioSpec wanted{};
    wanted.freq = RATE;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.callback = [](void*, Uint8* out, int in_bytes) {
        mix(reinterpret_cast<float*>(out), in_bytes / static_cast<int>(2 * sizeof(float)));
    };
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0)
        sound_device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (sound_device == 0) {
        log_error("sound", "no device: {}", SDL_GetError());
        return false;
    }
    SDL_PauseAudioDevice(sound_device, 0);
    return true;
}

void sound::close_device() {
    if (sound_device == 0) return;
    SDL_CloseAudioDevice(std::exchange(sound_device, 0));
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

// Without samples it only advances the voices.
static void add_voices(float* inout_samples, int in_frames) {
    std::lock_guard guard(sound_voices::lock);
    for (int done = 0; done < in_frames; done += GLIDE) {
        for (auto& each : sound_voices::all)
            each.add_to(inout_samples ? inout_samples + done * 2 : nullptr,
                        std::min(GLIDE, in_frames - done));
    }
}

void sound::update() {
    sound_clip::load_more();
    {
        std::lock_guard guard(sound_voices::lock);
        std::erase_if(sound_voices::all, [](auto& each) { return each.is_over; });
    }
    if (sound_device != 0) return;
    add_voices(nullptr, static_cast<int>(clocks::real_frame_time() * RATE));
}

void sound::mix(float* out, int in_frames) {
    std::fill_n(out, in_frames * 2, 0.0f);
    add_voices(out, in_frames);
    // Soft clipping: hard clipping would crackle.
    constexpr float ROUND = 0.8f, REST = 1 - ROUND;
    std::for_each_n(out, in_frames * 2, [](float& each) {
        float loud = std::abs(each);
        if (loud > ROUND) each = std::copysign(ROUND + REST * std::tanh((loud - ROUND) / REST), each);
    });
}

void sound_voice::add_to(float* inout_mix, int in_frames) {
    if (is_over) return;
    float wanted = is_leaving || is_paused ? 0 : volume;
    if (heard < 0) heard = wanted;
    if ((is_leaving || is_paused) && heard == 0) {
        is_over = is_leaving;
        return;
    }
    const int16_t* samples = clip->samples_;
    auto frames = static_cast<ptrdiff_t>(clip->frames_);
    auto end = static_cast<double>(frames);
    int right = clip->channels_ - 1;
    constexpr int16_t SILENCE[2] = {};
    auto frame_at = [&](ptrdiff_t in_frame) {
        if (in_frame >= 0 && in_frame < frames) return samples + in_frame * clip->channels_;
        return is_looping ? samples + (in_frame + frames) % frames * clip->channels_ : SILENCE;
    };
    double step = static_cast<double>(clip->rate_) / sound::RATE * pitch;
    if (!inout_mix) {
        at += step * in_frames;
        is_over = at >= end && !is_looping;
        if (is_looping) at = std::fmod(at, end);
        heard = wanted;
        return;
    }
    constexpr int LOOK_AHEAD = 3;  // frames, for the interpolation
    if (clip->stream_) clip->stream_->decode_up_to(static_cast<size_t>(at + step * in_frames) + LOOK_AHEAD);
    float rise = (wanted - heard) / static_cast<float>(in_frames);
    for (int i = 0; i < in_frames; ++i, at += step, heard += rise) {
        if (at >= end) {
            if (!is_looping) {
                is_over = true;
                return;
            }
            at = std::fmod(at, end);
        }
        // Cubic interpolation; linear interpolation would add hiss to high frequencies.
        auto frame = static_cast<ptrdiff_t>(at);
        auto part = static_cast<float>(at - static_cast<double>(frame));
        const int16_t *before = frame_at(frame - 1), *here = frame_at(frame), *next = frame_at(frame + 1),
                      *after = frame_at(frame + 2);
        float rest = 1 - part, gain = heard / 32768;
        float weights[] = {-0.5f * part * rest * rest, 1 + part * part * (1.5f * part - 2.5f),
                           1 + rest * rest * (1.5f * rest - 2.5f), -0.5f * rest * part * part};
        for (int side = 0, from = 0; side < 2; ++side, from = right) {
            inout_mix[i * 2 + side] += gain * (before[from] * weights[0] + here[from] * weights[1] +
                                               next[from] * weights[2] + after[from] * weights[3]);
        }
    }
    heard = wanted;
}
