#include <filesystem>
#include <fstream>
#include <iostream>
#include <set>

#include "tools/sound/picture.h"
#include "tools/sound/recording.h"

namespace {

constexpr int RATE =
    22050;  // samples a second: half of what the game mixes, and no more than its sounds need
constexpr double AGAIN = 0.13;  // seconds that the game takes to play a track anew

// Plays at twice the rate, where nothing folds back into what is heard, and thins it out at the end.
stereo thinned(const stereo& in_sound, size_t in_size) {
    constexpr int REACH = 24;
    double weights[REACH * 2 + 1];
    for (int i = -REACH; i <= REACH; ++i) {
        double x = i * 0.46, window = 0.5 + 0.5 * std::cos(std::numbers::pi * i / (REACH + 1));
        weights[i + REACH] =
            0.46 * window * (i == 0 ? 1 : std::sin(std::numbers::pi * x) / (std::numbers::pi * x));
    }
    stereo thin(in_size);
    for (auto side : {&stereo::left, &stereo::right}) {
        const auto& from = in_sound.*side;
        for (size_t i = 0; i < in_size; ++i) {
            double sum = 0;
            for (int n = -REACH; n <= REACH; ++n) {
                auto at = static_cast<int64_t>(i) * 2 + n;
                if (at >= 0 && at < static_cast<int64_t>(from.size()))
                    sum += weights[n + REACH] * from[static_cast<size_t>(at)];
            }
            (thin.*side)[i] = static_cast<float>(sum);
        }
    }
    return thin;
}

bool render(const std::string& in_score, const std::filesystem::path& in_instruments,
            const std::string& in_wave, bool in_is_told) {
    score music;
    if (!music.read(in_score)) return false;
    double rate = RATE * 2, tail = music.room + 3;
    stereo dry(static_cast<size_t>((music.seconds + tail) * rate)), sent(dry.left.size());
    std::set<std::string> used;
    uint32_t seed = 1;
    for (auto& each : music.parts) {
        std::string file = in_instruments / (each.instrument + ".instrument");
        instrument plays;
        if (!plays.read(file)) return false;
        used.insert(file);
        stereo alone(dry.left.size());
        for (auto& note : each.notes) plays.play(note, rate, each.side, seed += 16, alone);
        plays.shape(rate, alone);
        if (in_is_told)
            std::cout << each.name << " "
                      << std::lround(loudness_of(alone, rate) + 20 * std::log10(each.volume)) << " dB\n";
        for (auto side : {&stereo::left, &stereo::right}) {
            for (size_t i = 0; i < dry.left.size(); ++i) {
                float now = (alone.*side)[i] * static_cast<float>(each.volume);
                (dry.*side)[i] += now;
                (sent.*side)[i] += now * static_cast<float>(each.room);
            }
        }
    }
    add_room(sent, music.room, rate, dry);

    // What still rings at the end is heard over the beginning, fades, or makes the file longer.
    double seconds = music.seconds + tail;
    if (music.how == score::ending::TURNS) {
        auto end = static_cast<size_t>(music.seconds * rate);
        for (auto side : {&stereo::left, &stereo::right}) {
            for (size_t i = end; i < dry.left.size(); ++i) (dry.*side)[i - end] += (dry.*side)[i];
            std::copy_n((dry.*side).begin(), dry.left.size() - end,
                        (dry.*side).begin() + static_cast<int64_t>(end));
        }
        seconds = music.seconds;
    } else if (music.how == score::ending::BREATHES) {
        seconds = music.seconds - AGAIN;
    }
    stereo done = thinned(dry, static_cast<size_t>(seconds * RATE));
    balance(music.bright, RATE, done);
    level(music.loudness, RATE, done);
    if (music.how != score::ending::TURNS) {
        size_t end = done.left.size();
        while (end > 1 && std::abs(done.left[end - 1]) + std::abs(done.right[end - 1]) < 0.004f) --end;
        if (music.how == score::ending::RINGS) done.left.resize(end), done.right.resize(end);
        size_t fade =
            std::min(end, static_cast<size_t>((music.how == score::ending::RINGS ? 0.02 : 0.35) * RATE));
        for (size_t i = 0; i < fade; ++i) {
            float part = static_cast<float>(i) / static_cast<float>(fade);
            done.left[done.left.size() - 1 - i] *= part;
            done.right[done.left.size() - 1 - i] *= part;
        }
    }

    // Tells the build when to do this again.
    std::ofstream needs(in_wave + ".d");
    auto name = [](std::string in_file) {
        for (size_t at = 0; (at = in_file.find(' ', at)) != in_file.npos; at += 2) in_file.insert(at, "\\");
        return in_file;
    };
    needs << name(in_wave) << ":";
    for (auto& each : used) needs << " " << name(each);
    needs << "\n";
    return write_wave(in_wave, done, RATE, music.sides);
}

bool list_notes(const std::string& in_score) {
    score music;
    if (!music.read(in_score)) return false;
    std::cout << "seconds " << music.seconds << "\n";
    for (auto& part : music.parts) {
        for (auto& each : part.notes)
            std::cout << part.name << " " << each.time << " " << each.length << " " << each.pitch << " "
                      << each.loudness << "\n";
    }
    return true;
}

}  // namespace

// sound SCORE INSTRUMENTS FILE.wav      plays a score into a file
// sound look FILE.wav PICTURE.png       shows how it came out, to whom can't listen
// sound notes SCORE                     lists what is played
int main(int in_count, char** in_words) {
    std::vector<std::string> words(in_words + 1, in_words + in_count);
    if (words.size() == 3 && words[0] == "look") return look(words[1], words[2]) ? 0 : 1;
    if (words.size() == 2 && words[0] == "notes") return list_notes(words[1]) ? 0 : 1;
    if (words.size() == 3) return render(words[0], words[1], words[2], false) ? 0 : 1;
    if (words.size() == 4 && words[0] == "tell") return render(words[1], words[2], words[3], true) ? 0 : 1;
    std::cerr << "sound SCORE INSTRUMENTS FILE.wav\nsound look FILE.wav PICTURE.png\nsound notes SCORE\n";
    return 2;
}
