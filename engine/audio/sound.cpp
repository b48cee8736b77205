/*
 * Mixes the playing voices into stereo floats. While a device asks for samples, its callback runs
 * mix and so moves playback on. If it hasn't asked for STALL_MS, or there is none, update advances
 * the voices by the frame time instead, and writes them to the recording if one is open. Both ways
 * go through add_voices, which locks the shared list, and update also removes finished voices.
 */
#include "engine/audio/sound.h"

#include <SDL.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <fstream>
#include <future>
#include <thread>

#include "engine/audio/sound_voice.h"
#include "engine/base/clocks.h"

namespace {
using namespace std::chrono_literals;

std::promise<void> close_request;  // to the device's thread
std::future<void> device_closed;   // by that thread

// Requests for samples advance playback. If the device makes none until this time, the frames do.
std::atomic<Uint64> device_stalls_at = 0;  // in SDL's ticks
constexpr Uint64 STALL_MS = 500;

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

// Runs on SDL's audio thread. A stereo frame takes 8 bytes, so 8192 bytes ask for 1024 frames.
void fill_device_buffer(void*, Uint8* out, int in_bytes) {
    device_stalls_at = SDL_GetTicks64() + STALL_MS;
    sound::mix(reinterpret_cast<float*>(out), in_bytes / static_cast<int>(2 * sizeof(float)));
}

// Returns 0 if there is no device. A null driver stands for the first that works.
SDL_AudioDeviceID open_with_driver(const char* in_driver) {
    const SDL_AudioSpec wanted{.freq = sound::RATE,
                               .format = AUDIO_F32SYS,
                               .channels = 2,
                               .samples = 1024,
                               .callback = fill_device_buffer};
    SDL_AudioQuit();  // closes a lost device
    if (SDL_AudioInit(in_driver) != 0) return 0;
    const SDL_AudioDeviceID device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device != 0) SDL_PauseAudioDevice(device, 0);
    return device;
}

// SDL's audio calls block while the sound server hangs, so they have a thread of their own.
void run_device(const std::future<void>& in_close_request) {
    SDL_AudioDeviceID device = open_with_driver(nullptr);
    // No logged error, which would fail a play that is watched on a silent machine.
    if (device == 0) std::fprintf(stderr, "sound: no device: %s\n", SDL_GetError());
    // The sound server may start late or restart. Any other driver could take the hardware away from it.
    const char* driver = device != 0 ? SDL_GetCurrentAudioDriver() : "pulseaudio";
    // The wait is both the pause between two checks and the way to notice a close request at once.
    while (in_close_request.wait_for(2s) == std::future_status::timeout) {
        // A lost device counts as stopped, and so does the 0 of a failed open, so both are tried
        // again.
        if (SDL_GetAudioDeviceStatus(device) == SDL_AUDIO_STOPPED) device = open_with_driver(driver);
    }
    SDL_AudioQuit();
    SDL_TLSCleanup();
}
}  // namespace

bool sound::record(const std::string& in_file) {
    recording.open(in_file, std::ios::binary);
    recorded_sounds.open(in_file + ".txt");
    write_wave_header(recording);
    return recording && recorded_sounds;
}

void sound::open_device() {
    // The future of a packaged_task doesn't wait in its destructor, as one from std::async would,
    // so close_device can give up on a hanging thread.
    std::packaged_task<void(std::future<void>)> thread(run_device);
    device_closed = thread.get_future();
    close_request = {};
    std::thread(std::move(thread), close_request.get_future()).detach();
}

void sound::close_device() {
    // Fulfilling the same promise twice would throw, so a second close returns here.
    if (!device_closed.valid()) return;
    close_request.set_value();
    device_closed.wait_for(500ms);  // a thread that hangs ends with the process
    device_closed = {};
    device_stalls_at = 0;
}

// A voice has a negative heard until its first block, so this must run before add_voices to list a
// new sound, and lists it once.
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
    // A volume ramp spans one block, so 600 frames are done as 256, 256 and 88.
    for (int done = 0; done < in_frames; done += GLIDE) {
        for (auto& each : sound_voices::all)
            each.add_to(inout_samples ? inout_samples + done * 2 : nullptr,
                        std::min(GLIDE, in_frames - done));
    }
}

void sound::update() {
    // Before the lock is taken, because the callbacks may play sounds, which locks the same
    // non-recursive mutex.
    sound_clip::finish_loads();
    {
        std::lock_guard guard(sound_voices::lock);
        for (auto& each : sound_voices::all) {
            if (each.is_over) each.clip->file_.release_memory();
        }
        std::erase_if(sound_voices::all, [](auto& each) { return each.is_over; });
    }
    // The device is advancing the voices, and doing it here too would advance them twice.
    if (SDL_GetTicks64() < device_stalls_at) return;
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
    // The voices add to the buffer, so it has to start at zero.
    std::fill_n(out, in_frames * 2, 0.0f);
    add_voices(out, in_frames);
    // Soft clipping: hard clipping would crackle.
    constexpr float ROUND = 0.8f, REST = 1 - ROUND;
    // Up to 0.8 a sample stays as it is. Above, it bends towards 1 without passing it: 1.0 becomes
    // 0.8 + 0.2 * tanh(1), about 0.95.
    std::for_each_n(out, in_frames * 2, [](float& each) {
        float loud = std::abs(each);
        if (loud > ROUND) each = std::copysign(ROUND + REST * std::tanh((loud - ROUND) / REST), each);
    });
}

void sound::clear() {
    std::lock_guard guard(sound_voices::lock);
    sound_voices::all.clear();
}

// Subtracts in a loop because a silent step can skip several rounds: at 2500 in a looping clip of
// 1000 frames, at becomes 500 and looped grows by 2000. Their sum thus keeps counting up, as the
// stream's window needs. The loop ends only for clips with frames; sound_clip::find refuses
// others.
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
    // Reached in the block after the ramp down to 0. A paused voice stays here and keeps its
    // place, while a leaving one is over.
    if ((is_leaving || is_paused) && heard == 0) {
        is_over = is_leaving;
        return;
    }
    // Clip frames per output frame: a 22050 Hz clip gives 0.5 at pitch 1, and 1 at pitch 2.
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
    // For a mono clip right is 0, so both sides read the same sample.
    const int channels = clip->channels_, right = channels - 1;
    // One frame early, since the interpolation also reads the frame before. At the very start it
    // is -1.
    const int64_t window_first = looped + static_cast<int64_t>(at) - 1;
    const int16_t* window =
        stream ? stream->window(window_first, static_cast<int64_t>(step * in_frames) + EXTRA_FRAMES)
               : nullptr;
    // Beyond its ends, a clip that doesn't loop is silent, and a looping WAV clip continues at its
    // other end: frame -1 is its last. A stream's window already runs across the loops, so looped
    // + in_frame finds the place in it.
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
        // The weights sum to 1. At part 0 they are 0, 1, 0, 0, the exact sample; at 0.5 they are
        // -0.0625, 0.5625, 0.5625, -0.0625.
        float weights[] = {-0.5f * part * rest * rest, 1 + part * part * (1.5f * part - 2.5f),
                           1 + rest * rest * (1.5f * rest - 2.5f), -0.5f * rest * part * part};
        for (int side = 0, from = 0; side < 2; ++side, from = right) {
            inout_mix[i * 2 + side] += gain * (before[from] * weights[0] + here[from] * weights[1] +
                                               next[from] * weights[2] + after[from] * weights[3]);
        }
    }
    // Adding rise many times leaves a rounding error, and the check for a finished fade needs
    // exactly 0.
    heard = wanted;
}
