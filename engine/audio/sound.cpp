#include "engine/audio/sound.h"

#include <SDL.h>

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <functional>
#include <future>
#include <thread>

#include "engine/audio/sound_voice.h"
#include "engine/base/clocks.h"

namespace {
SDL_AudioDeviceID sound_device = 0;
double next_device_try = 0;  // while there is no device; 0 if none is wanted
constexpr double DEVICE_TRY_SEC = 2;
constexpr int GLIDE = 256;  // sample frames of a volume ramp: 6 ms

std::ofstream recording, recorded_sounds;
double recorded_frames = 0;

void write_wave_header(std::ostream& out) {
    constexpr uint32_t OPEN_END = UINT32_MAX - 64;  // the length isn't known yet
    constexpr uint16_t FLOATS = 3, SIDES = 2, SAMPLE_BYTES = 4;
    auto put = [&](auto in_number) {
        out.write(reinterpret_cast<const char*>(&in_number), sizeof in_number);
    };
    out << "RIFF", put(OPEN_END), out << "WAVEfmt ", put(uint32_t{16}), put(FLOATS), put(SIDES);
    put(uint32_t{sound::RATE}), put(uint32_t{sound::RATE * SIDES * SAMPLE_BYTES});
    put(uint16_t{SIDES * SAMPLE_BYTES}), put(uint16_t{8 * SAMPLE_BYTES}), out << "data", put(OPEN_END);
}

// SDL waits for ever for a sound server that has stopped answering, so a thread asks it. 0 if there is no
// device or no answer yet; then the next call asks nothing new, but returns that answer.
SDL_AudioDeviceID ask_server(const std::function<SDL_AudioDeviceID()>& in_question) {
    static std::future<SDL_AudioDeviceID> answer;
    const auto patience = std::chrono::seconds(answer.valid() ? 0 : 1);
    if (!answer.valid()) {
        std::packaged_task<SDL_AudioDeviceID()> task([in_question] {
            const SDL_AudioDeviceID device = in_question();
            SDL_TLSCleanup();
            return device;
        });
        answer = task.get_future();
        std::thread(std::move(task)).detach();
    }
    return answer.wait_for(patience) == std::future_status::ready ? answer.get() : 0;
}

// Still paused, since a late one may open while the game ends.
SDL_AudioDeviceID open_paused_device() {
    SDL_AudioSpec wanted{};
    wanted.freq = sound::RATE;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.callback = [](void*, Uint8* out, int in_bytes) {
        sound::mix(reinterpret_cast<float*>(out), in_bytes / static_cast<int>(2 * sizeof(float)));
    };
    // A failed start isn't to be ended: each end also counts for SDL's events, which would stop in the end.
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return 0;
    const SDL_AudioDeviceID device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device == 0) SDL_QuitSubSystem(SDL_INIT_AUDIO);  // or the next try would keep this driver
    return device;
}

bool open_sound_device() {
    sound_device = ask_server(open_paused_device);
    if (sound_device != 0) SDL_PauseAudioDevice(sound_device, 0);
    return sound_device != 0;
}

// From now on only this driver is tried: another one could take the hardware away from the sound server.
void wait_for_device(const std::string& in_driver) {
    SDL_SetHint(SDL_HINT_AUDIODRIVER, in_driver.c_str());
    sound::close_device();
    next_device_try = clocks::real_time() + DEVICE_TRY_SEC;
}

// Opens the device again after the sound server restarted or the device was unplugged.
void reopen_sound_device() {
    if (sound_device != 0 && SDL_GetAudioDeviceStatus(sound_device) == SDL_AUDIO_STOPPED) {
        std::fputs("sound: the device was lost; waiting for it\n", stderr);
        wait_for_device(SDL_GetCurrentAudioDriver());
    }
    if (next_device_try == 0 || clocks::real_time() < next_device_try) return;
    next_device_try = open_sound_device() ? 0 : clocks::real_time() + DEVICE_TRY_SEC;
}
}  // namespace

bool sound::record(const std::string& in_file) {
    recording.open(in_file, std::ios::binary);
    recorded_sounds.open(in_file + ".txt");
    write_wave_header(recording);
    return recording && recorded_sounds;
}

bool sound::open_device() {
    if (sound_device != 0 || open_sound_device()) return true;
    // No logged error, which would fail a play that is watched on a silent machine.
    std::fputs("sound: no device; waiting for it\n", stderr);
    wait_for_device("pulseaudio");  // the usual sound server may start later, and asking it is quick
    return false;
}

void sound::close_device() {
    next_device_try = 0;
    if (sound_device == 0) return;
    ask_server([device = std::exchange(sound_device, 0)] {
        SDL_CloseAudioDevice(device);
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return 0;
    });
}

static void list_new_sounds() {
    std::lock_guard guard(sound_voices::lock);
    for (auto& each : sound_voices::all) {
        if (each.heard < 0)
            recorded_sounds << recorded_frames / sound::RATE << ' ' << each.volume << ' ' << each.clip->path()
                            << '\n';
    }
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
    sound_clip::finish_loads();
    {
        std::lock_guard guard(sound_voices::lock);
        for (auto& each : sound_voices::all) {
            if (each.is_over) each.clip->file_.release_memory();
        }
        std::erase_if(sound_voices::all, [](auto& each) { return each.is_over; });
    }
    reopen_sound_device();
    if (sound_device != 0) return;
    const int frames = static_cast<int>(clocks::real_frame_time() * RATE);
    if (!recording.is_open()) return add_voices(nullptr, frames);
    list_new_sounds();
    std::vector<float> samples(static_cast<size_t>(frames) * 2);
    add_voices(samples.data(), frames);
    recording.write(reinterpret_cast<const char*>(samples.data()),
                    static_cast<std::streamsize>(samples.size() * sizeof(float)));
    recorded_frames += frames;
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

void sound::clear() {
    std::lock_guard guard(sound_voices::lock);
    sound_voices::all.clear();
}

bool sound_voice::wrap() {
    const auto end = static_cast<double>(clip->frames_);
    if (at < end) return true;
    is_over = !is_looping;
    for (; is_looping && at >= end; at -= end) looped += static_cast<int64_t>(clip->frames_);
    return !is_over;
}

void sound_voice::add_to(float* inout_mix, int in_frames) {
    if (is_over) return;
    float wanted = is_leaving || is_paused ? 0 : volume;
    if (heard < 0) heard = wanted;
    if ((is_leaving || is_paused) && heard == 0) {
        is_over = is_leaving;
        return;
    }
    double step = static_cast<double>(clip->rate_) / sound::RATE * pitch;
    if (!inout_mix) {
        at += step * in_frames;
        wrap();
        heard = wanted;
        return;
    }

    static constexpr int16_t SILENCE[2] = {};
    constexpr int EXTRA_FRAMES = 5;  // that the interpolation reads before and after
    const auto frames = static_cast<ptrdiff_t>(clip->frames_);
    const int channels = clip->channels_, right = channels - 1;
    const int64_t window_first = looped + static_cast<int64_t>(at) - 1;
    const int16_t* window =
        stream ? stream->window(window_first, static_cast<int64_t>(step * in_frames) + EXTRA_FRAMES)
               : nullptr;
    auto frame_at = [&](ptrdiff_t in_frame) -> const int16_t* {
        const bool is_inside = in_frame >= 0 && in_frame < frames;
        if (!is_inside && !is_looping) return SILENCE;
        if (window) return window + (looped + in_frame - window_first) * channels;
        return clip->samples_ + (is_inside ? in_frame : (in_frame + frames) % frames) * channels;
    };
    float rise = (wanted - heard) / static_cast<float>(in_frames);
    for (int i = 0; i < in_frames; ++i, at += step, heard += rise) {
        if (!wrap()) return;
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
