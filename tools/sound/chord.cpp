/*
 * Splits a chord symbol into root, kind and bass, and finds the pitches of its tones above a given
 * low pitch. Pitches count semitones, and notes are compared by their remainder modulo 12. tone()
 * needs a read() that succeeded, since it counts through the tones found there.
 */
#include "tools/sound/chord.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "tools/sound/setting.h"

namespace {

// Semitones above the root. The second and third entries serve as T and F, so their order matters.
// A ninth is stored as 2, not 14, because tones are matched within one octave.
const std::map<std::string_view, std::vector<int>> KINDS = {
    {"", {0, 4, 7}},          {"7", {0, 4, 7, 10}},     {"maj7", {0, 4, 7, 11}},    {"6", {0, 4, 7, 9}},
    {"m", {0, 3, 7}},         {"m7", {0, 3, 7, 10}},    {"mmaj7", {0, 3, 7, 11}},   {"m6", {0, 3, 7, 9}},
    {"add9", {0, 4, 7, 2}},   {"9", {0, 4, 7, 10, 2}},  {"maj9", {0, 4, 7, 11, 2}}, {"7b9", {0, 4, 7, 10, 1}},
    {"madd9", {0, 3, 7, 2}},  {"m9", {0, 3, 7, 10, 2}}, {"m7b5", {0, 3, 6, 10}},    {"aug", {0, 4, 8}},
    {"dim", {0, 3, 6}},       {"dim7", {0, 3, 6, 9}},   {"sus2", {0, 2, 7}},        {"sus4", {0, 5, 7}},
    {"7sus4", {0, 5, 7, 10}},
};

// Consumes a note letter and its accidental. Negative if there is none.
int take_root(std::string_view& inout_name) {
    size_t length = inout_name.size() > 1 && (inout_name[1] == '#' || inout_name[1] == 'b') ? 2 : 1;
    std::string note(inout_name.substr(0, length));
    if (note.empty() || note[0] < 'A' || note[0] > 'G') return -1;
    note[0] = static_cast<char>(note[0] - 'A' + 'a');
    inout_name.remove_prefix(length);
    return static_cast<int>(read_pitch(note + "4")) % 12;
}

}  // namespace

bool chord::read(std::string_view in_name) {
    root_ = bass_ = take_root(in_name);
    // Without a slash the kind runs to the end and the bass stays the root. "F#m7/A" gives root 6,
    // kind "m7" and bass 9.
    size_t slash = std::min(in_name.find('/'), in_name.size());
    auto kind = KINDS.find(in_name.substr(0, slash));
    if (root_ < 0 || kind == KINDS.end()) return false;
    tones_ = kind->second;
    if (slash == in_name.size()) return true;
    in_name.remove_prefix(slash + 1);
    bass_ = take_root(in_name);
    return bass_ >= 0 && in_name.empty();
}

// The first bass note at or above in_low: for G (7) above 40, 1167 modulo 12 is 3, giving 43.
// Adding 1200 keeps the remainder from going negative.
double chord::bass_from(double in_low) const { return in_low + std::fmod(bass_ - in_low + 1200, 12); }

// For C/E, the fifth is 0 + 7 - 4 = 3 semitones above the bass. A tone equal to the bass gives the
// bass itself.
double chord::over_bass(double in_low, size_t in_tone) const {
    return bass_from(in_low) + (root_ + tones_[in_tone] - bass_ + 24) % 12;
}

double chord::tone(std::string_view in_name, double in_low) const {
    if (in_name == "B") return bass_from(in_low);
    if (in_name == "O") return bass_from(in_low) + 12;
    if (in_name == "T") return over_bass(in_low, 1);
    if (in_name == "F") return over_bass(in_low, 2);
    if (in_name == "L") return over_bass(in_low, 2) - 12;
    if (in_name.size() != 1 || in_name[0] < '1' || in_name[0] > '9') return -1;
    // Starts one below, so that in_low itself can count. In C from 60, the names 1 to 4 give 60,
    // 64, 67 and 72.
    double pitch = in_low - 1;
    for (int left = in_name[0] - '0'; left > 0;) {
        int above = (static_cast<int>(++pitch) - root_ + 1200) % 12;
        left -= static_cast<int>(std::ranges::count(tones_, above));
    }
    return pitch;
}
