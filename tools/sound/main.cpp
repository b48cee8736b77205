/*
 * Turns a score into an audio file, and also lists a score's notes or plots a WAV file. To render,
 * it reads the score, plays the parts one after another into a shared mix, adds the reverb, and
 * then equalizes, cuts or wraps the ending, normalizes and fades. The ending is applied before
 * normalizing, so that the limiter also sees the tail that was added to the start of a loop.
 * Failures travel up as false and become exit code 1.
 */
#include <filesystem>
#include <fstream>
#include <iostream>

#include "tools/sound/instrument.h"
#include "tools/sound/picture.h"
#include "tools/sound/vorbis_writer.h"

namespace {

constexpr int RATE = 32000;           // covers up to 15 kHz; a higher rate would cost a third more
constexpr double RESTART_SEC = 0.13;  // seconds that the game takes to restart a track

// Mixes all parts, including the reverb tail.
bool play(const score& in_score, const std::filesystem::path& in_instruments, bool in_is_verbose,
          stereo& out) {
    // The extra time holds notes that ring on and the reverb. A score of 60 s with a room of 2 s
    // gets 65 s, or 2,080,000 frames.
    size_t frames = static_cast<size_t>((in_score.seconds + in_score.room + 3) * RATE);
    out = silence(frames);
    stereo sent = silence(frames);
    uint32_t seed = 0;
    for (auto& part : in_score.parts) {
        instrument sound_source;
        if (!sound_source.read(in_instruments / (part.instrument + ".instrument"))) return false;
        stereo dry = silence(frames);
        // The seed keeps counting across parts, so notes differ in their noise, yet the same score
        // renders the same way again. An inserted note shifts the seeds of those after it.
        for (auto& note : part.notes) sound_source.play(note, RATE, part.side, ++seed, dry);
        sound_source.shape(RATE, dry);
        for (size_t side = 0; side < 2; ++side) {
            for (size_t i = 0; i < frames; ++i) {
                // Scales the dry sound in place, because the level printed below must include the
                // part's volume. The reverb share is taken after the volume, so it follows it.
                float now = dry[side][i] *= static_cast<float>(part.volume);
                out[side][i] += now;
                sent[side][i] += now * static_cast<float>(part.room);
            }
        }
        if (in_is_verbose) std::cout << part.name << " " << std::lround(loudness_of(dry, RATE)) << " dB\n";
    }
    add_reverb(sent, in_score.room, RATE, out);
    return true;
}

void apply_ending(const score& in_score, stereo& inout_sound) {
    auto frames = static_cast<size_t>(in_score.seconds * RATE);
    if (in_score.how == score::ending::TURNS) {  // the tail wraps around to the start of the loop
        for (auto& side : inout_sound) {
            for (size_t i = frames; i < side.size(); ++i) side[i - frames] += side[i];
        }
    } else if (in_score.how == score::ending::BREATHES) {
        // Drops 0.13 s * 32000 = 4160 frames, so that the file and the restart gap together last
        // as long as the score.
        frames -= static_cast<size_t>(RESTART_SEC * RATE);
    } else {
        frames = inout_sound[0].size();
    }
    for (auto& side : inout_sound) side.resize(frames);
}

// Removes both sides together to keep them equally long. The threshold is absolute, so this runs
// after normalize.
void cut_silence(stereo& inout_sound) {
    auto& [left, right] = inout_sound;
    while (!left.empty() && std::abs(left.back()) + std::abs(right.back()) < 0.004f)
        left.pop_back(), right.pop_back();
}

bool render(const std::string& in_score, const std::string& in_instruments, const std::string& in_wave,
            bool in_is_verbose) {
    score music;
    stereo sound;
    if (!music.read(in_score) || !play(music, in_instruments, in_is_verbose, sound)) return false;
    equalize(music.bright, RATE, sound);
    apply_ending(music, sound);
    normalize(music.loudness, RATE, sound);
    if (music.how == score::ending::BREATHES) fade_end(0.35, RATE, sound);
    // Cut first: the short fade must act on the new end.
    if (music.how == score::ending::RINGS) cut_silence(sound), fade_end(0.02, RATE, sound);
    return in_wave.ends_with(".ogg") ? write_vorbis(in_wave, sound, RATE)
                                     : write_wave(in_wave, sound, RATE, music.sides);
}

// Writes a makefile-style dependency file for the build.
bool write_dependencies(const std::string& in_score, const std::string& in_instruments,
                        const std::string& in_wave) {
    score music;
    if (!music.read(in_score)) return false;
    auto name = [](std::string in_file) {
        for (size_t at = 0; (at = in_file.find(' ', at)) != in_file.npos; at += 2) in_file.insert(at, "\\");
        return in_file;
    };
    std::ofstream file(in_wave + ".d");
    file << name(in_wave) << ":";
    for (auto& each : music.parts)
        file << " " << name(in_instruments + "/" + each.instrument + ".instrument");
    if (!music.base.empty()) file << " " << name(music.base);
    return bool(file << "\n");
}

bool list_notes(const std::string& in_score) {
    score music;
    if (!music.read(in_score)) return false;
    std::cout << "seconds " << music.seconds << "\n";
    for (auto& part : music.parts) {
        for (auto& [time, length, pitch, loudness] : part.notes)
            std::cout << part.name << " " << time << " " << length << " " << pitch << " " << loudness << "\n";
    }
    return true;
}

constexpr char HELP[] =
    "sound SCORE INSTRUMENTS FILE.wav         renders a score to a file; FILE.ogg is compressed\n"
    "sound tell SCORE INSTRUMENTS FILE.wav    the same, and prints the level of each part\n"
    "sound notes SCORE                        lists the notes: time, duration, pitch, velocity\n"
    "sound look FILE.wav PICTURE.png          plots the level and the spectrogram\n";

}  // namespace

int main(int in_count, char** in_args) {
    std::vector<std::string> args(in_args + 1, in_args + in_count);
    bool is_done = false;
    // Tested before the plain render, which takes three arguments too.
    if (args.size() == 3 && args[0] == "look")
        is_done = plot(args[1], args[2]);
    else if (args.size() == 2 && args[0] == "notes")
        is_done = list_notes(args[1]);
    else if (args.size() == 4 && args[0] == "tell")
        is_done = render(args[1], args[2], args[3], true);
    else if (args.size() == 3)
        is_done = render(args[0], args[1], args[2], false) && write_dependencies(args[0], args[1], args[2]);
    else
        std::cerr << HELP;
    return is_done ? 0 : 1;
}
