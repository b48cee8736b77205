/*
 * Parses a score text and turns it into timed notes for its parts. Reading has two phases: first
 * all lines are collected into settings, parts and sections of still unparsed bars, then the
 * sections are played in order. Playing a section first records its tempos, then its chords, and
 * then writes the notes of one part after another, because note times depend on the tempos and
 * note names may refer to the chords. Positions are counted in beats from the start of the piece,
 * and time_of alone converts them to seconds.
 */
#include "tools/sound/score.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <map>
#include <random>
#include <string_view>
#include <utility>

#include "tools/sound/chord.h"
#include "tools/sound/setting.h"

namespace {

using bars = std::vector<std::string>;

// A section of the piece, keyed by part name.
struct line {
    // Unparsed text, one string per bar.
    bars music;
    bool is_copied = false;  // inherited through `like`, until it is overridden
};
using section = std::map<std::string, line>;

class reader {
  public:
    reader(const std::string& in_file, score& out) : file_(in_file), out_(out) {}
    bool read();

  private:
    // Converts one part's bars into timed notes.
    struct cursor {
        // Lives for one part in one section, so the dynamic returns to its default and no note is
        // held over into the next section.
        part& to;
        const std::vector<std::pair<double, chord>>& chords;
        std::mt19937& random;
        double dynamic = 0.75;
        size_t held = 0;  // notes started by the last step and still held
    };

    bool read_lines(const std::string& in_file);
    bool read_line(const std::string& in_location, std::string_view in_line);
    bool read_bars(const std::string& in_location, const std::string& in_name, std::string_view in_line);
    bool play(const std::string& in_section, double& inout_bar);
    bool write(cursor& inout_cursor, std::string_view in_steps, double in_beat, double in_beats);
    bool write_step(cursor& inout_cursor, std::string_view in_step, double in_beat, double in_beats);
    double time_of(double in_beat) const;
    bool read_tempos(const bars& in_music, size_t in_length, double in_bar);
    static const chord* chord_at(const cursor& in_cursor, double in_beat);
    bool fail(std::string_view in_message);

    // Remains the score that was asked for, even while the lines of its base are read.
    std::string file_;
    score& out_;
    double tempo_ = 60, swing_ = 0.5;
    int beats_ = 4;
    std::map<std::string, section> sections_;
    std::string section_;
    bars order_;
    struct tempo_change {
        // The seconds are the time at which the beat is reached; times after it are measured from
        // there.
        double beat, seconds, tempo;  // from there on
    };
    // In order of beats. time_of needs at least one entry, so read_tempos must run before it.
    std::vector<tempo_change> tempo_changes_;
};

// Factors on a note's loudness; accents multiply them further.
constexpr std::pair<std::string_view, double> DYNAMICS[] = {{"pp", 0.35}, {"p", 0.5},  {"mp", 0.62},
                                                            {"mf", 0.75}, {"f", 0.95}, {"ff", 1.2}};

// Steps are separated by spaces; a bracketed group is one step.
bars steps_of(std::string_view in_text) {
    bars steps;
    std::string step;
    int depth = 0;
    for (char each : in_text) {
        bool is_space = each == ' ' || each == '\t';
        if (is_space && depth == 0) {
            // Several spaces in a row make no empty step, and the exchange leaves the string empty
            // for the next one.
            if (!step.empty()) steps.push_back(std::exchange(step, {}));
            continue;
        }
        // Counts nesting, so "a (b (c d)) e" has three steps.
        depth += (each == '(') - (each == ')');
        step += each;
    }
    if (!step.empty()) steps.push_back(step);
    return steps;
}

// Plays only after the whole file is read, so a play line may stand before the sections it names.
// The bar count runs on through all sections, and the final one gives the length of the piece.
bool reader::read() {
    if (!read_lines(file_)) return false;
    if (order_.empty()) order_ = {""};
    double bar = 0;
    for (auto& each : order_) {
        if (!play(each, bar)) return false;
    }
    out_.seconds = time_of(bar * beats_);
    return true;
}

bool reader::read_lines(const std::string& in_file) {
    std::ifstream file(in_file);
    if (!file) return setting(in_file, "").fail("can't be read");
    std::string line;
    bool is_valid = true;
    // Goes on after a bad line, so that one run reports errors from several lines.
    for (int number = 1; std::getline(file, line); ++number)
        is_valid &= read_line(in_file + ":" + std::to_string(number), line);
    return is_valid;
}

bool reader::read_line(const std::string& in_location, std::string_view in_line) {
    // A line with a bar sign holds music, unless a # comes before the sign. Without any # the
    // search gives the largest value, which passes the comparison.
    if (size_t bar = in_line.find('|'); bar != in_line.npos && in_line.find('#') > bar) {
        setting name(in_location, in_line.substr(0, bar));
        return read_bars(in_location, name.word(), in_line.substr(bar + 1));
    }
    setting line(in_location, in_line);
    const std::string& word = line.word();
    if (word.empty()) return true;
    if (word == "like") {
        if (!out_.base.empty()) return line.fail("a score can be like one other only");
        // Takes the rest of the line after the word and one separator as the name. In
        // "music/calm.score", "like storm" leads to "music/storm.score" in the same directory.
        std::string_view name = in_line.substr(in_line.find("like") + 5);
        out_.base = std::filesystem::path(file_).replace_filename(std::string(name) + ".score").string();
        // The base is read into this same reader, so its settings, parts and sections become
        // starting values that later lines override. Its name is stored before that, which makes a
        // like line inside the base fail instead of recursing.
        if (!read_lines(out_.base)) return false;
        // The base's playing order is not inherited.
        order_.clear();
    } else if (word == "tempo") {
        tempo_ = line.number(0);
    } else if (word == "beats") {
        beats_ = static_cast<int>(line.number(0));
    } else if (word == "swing") {
        swing_ = line.number(0);
    } else if (word == "loudness") {
        out_.loudness = line.number(0);
    } else if (word == "room") {
        out_.room = line.number(0);
    } else if (word == "bright") {
        out_.bright = line.number(0);
    } else if (word == "sides") {
        out_.sides = static_cast<int>(line.number(0));
    } else if (word == "ending") {
        std::string how = line.text(0);
        if (how == "turns")
            out_.how = score::ending::TURNS;
        else if (how == "breathes")
            out_.how = score::ending::BREATHES;
        else
            line.fail("the ending must be turns or breathes");
    } else if (word == "part") {
        auto found = std::ranges::find(out_.parts, line.text(0), &part::name);
        part& added = found == out_.parts.end() ? out_.parts.emplace_back() : *found;
        // Naming a part again starts it from the defaults but keeps its place in the list. The
        // fallbacks below therefore are the defaults and not the previous values.
        added = {};
        added.name = line.text(0);
        added.instrument = line.text(1);
        added.volume = line.number("volume", added.volume);
        added.side = line.number("side", added.side);
        added.room = line.number("room", added.room);
        added.low = line.pitch("low", added.low);
        added.loose = line.number("loose", added.loose);
        added.strum = line.number("strum", added.strum);
    } else if (word == "section") {
        section_ = line.text(0);
        if (line.text(1) == "like") sections_[section_] = sections_[line.text(2)];
        // Also marks the lines of a section that is opened again, such as one from the base score.
        // New bars for a part then replace its old ones instead of following them.
        for (auto& [name, each] : sections_[section_]) each.is_copied = true;
    } else if (word == "play") {
        order_.insert(order_.end(), line.values().begin(), line.values().end());
    } else {
        line.fail(word + " is not a known setting");
    }
    return line.check();
}

bool reader::read_bars(const std::string& in_location, const std::string& in_name, std::string_view in_line) {
    auto is_part = [&](const part& each) { return each.name == in_name; };
    // Parts must be declared before their bars; chords and tempo are lines of their own that need
    // no part.
    if (in_name != "chords" && in_name != "tempo" && std::ranges::none_of(out_.parts, is_part))
        return setting(in_location, "").fail("there is no part " + in_name);
    line& to = sections_[section_][in_name];
    // Only the first line after copying clears the bars. It also resets the mark, so further lines
    // for the same part append.
    if (std::exchange(to.is_copied, false)) to.music.clear();
    // What follows the last bar sign may be blank, including a carriage return. " c d | e |" gives
    // two bars, while " c d | e" fails.
    while (in_line.find_first_not_of(" \t\r") != in_line.npos) {
        size_t end = in_line.find('|');
        if (end == in_line.npos) return setting(in_location, "").fail("the last bar has no end");
        to.music.emplace_back(in_line.substr(0, end));
        in_line.remove_prefix(end + 1);
    }
    return true;
}

bool reader::play(const std::string& in_section, double& inout_bar) {
    auto found = sections_.find(in_section);
    if (found == sections_.end()) return fail("there is no section " + in_section);
    // A copy, because the lookups below insert empty entries for missing names, which must not end
    // up in the stored section.
    section lines = found->second;
    size_t length = 0;
    // The longest line sets the section's length and shorter ones repeat: over 4 bars, a line of 2
    // bars plays as 0, 1, 0, 1.
    for (auto& [name, each] : lines) length = std::max(length, each.music.size());
    // Must come before any note is written, as the notes take their times from these tempos.
    if (!read_tempos(lines["tempo"].music, length, inout_bar)) return false;
    std::vector<std::pair<double, chord>> chords;
    const bars& names = lines["chords"].music;
    for (size_t bar = 0; bar < length && !names.empty(); ++bar) {
        bars steps = steps_of(names[bar % names.size()]);
        for (size_t i = 0; i < steps.size(); ++i) {
            if (steps[i] == "-") continue;
            chord parsed;
            if (!parsed.read(steps[i])) return fail(steps[i] + " is not a chord");
            // The steps of a bar share it equally. With 4 beats, the second of two chords in bar
            // 2, counted from 0, starts at (2 + 0.5) * 4 = beat 10. A dash adds no entry, so the
            // chord before it goes on.
            double beat = (inout_bar + static_cast<double>(bar) +
                           static_cast<double>(i) / static_cast<double>(steps.size())) *
                          beats_;
            chords.emplace_back(beat, parsed);
        }
    }
    for (part& each : out_.parts) {
        auto& music = lines[each.name].music;
        // Seeded by the starting bar and the part's index, so a score gives the same deviations on
        // every run while parts differ from each other: bar 8 and part 2 give 8 * 64 + 2 = 514.
        // Moving a part in the list changes its deviations.
        std::mt19937 random(
            static_cast<uint32_t>(inout_bar * 64 + static_cast<double>(&each - out_.parts.data())));
        cursor cursor{each, chords, random};
        for (size_t bar = 0; bar < length && !music.empty(); ++bar) {
            double beat = (inout_bar + static_cast<double>(bar)) * beats_;
            if (!write(cursor, music[bar % music.size()], beat, beats_))
                return fail("in section " + in_section + ", bar " + std::to_string(bar + 1) + " of " +
                            each.name);
        }
    }
    inout_bar += static_cast<double>(length);
    return true;
}

// Every section starts at the score's tempo.
bool reader::read_tempos(const bars& in_music, size_t in_length, double in_bar) {
    auto begin = [this](double in_beat, double in_tempo) {
        // Computes the time from the earlier changes before adding the new one, so the time runs
        // on without a jump. The first entry has nothing to measure from and starts at 0.
        tempo_changes_.push_back({in_beat, tempo_changes_.empty() ? 0 : time_of(in_beat), in_tempo});
    };
    begin(in_bar * beats_, tempo_);
    for (size_t bar = 0; bar < in_length && !in_music.empty(); ++bar) {
        bars steps = steps_of(in_music[bar % in_music.size()]);
        for (size_t i = 0; i < steps.size(); ++i) {
            if (steps[i] == "-") continue;
            double tempo = 0;
            const char* step_end = steps[i].data() + steps[i].size();
            auto [read_end, error] = std::from_chars(steps[i].data(), step_end, tempo);
            // The number must fill the whole step, and it must be positive because time_of divides
            // by it.
            if (error != std::errc() || read_end != step_end || tempo <= 0)
                return fail(steps[i] + " is not a tempo");
            double place = static_cast<double>(i) / static_cast<double>(steps.size());
            begin((in_bar + static_cast<double>(bar) + place) * beats_, tempo);
        }
    }
    return true;
}

bool reader::write(cursor& inout_cursor, std::string_view in_steps, double in_beat, double in_beats) {
    bars steps = steps_of(in_steps);
    // Removed before the steps are counted, so they take no time: "f c d" in 4 beats gives two
    // steps of 2 beats.
    std::erase_if(steps, [&](auto& each) {  // dynamics stand between steps and apply from there on
        auto* found = std::ranges::find(DYNAMICS, each, &std::pair<std::string_view, double>::first);
        if (found != std::end(DYNAMICS)) inout_cursor.dynamic = found->second;
        return found != std::end(DYNAMICS);
    });
    double step = in_beats / static_cast<double>(steps.size());
    for (size_t i = 0; i < steps.size(); ++i) {
        if (!write_step(inout_cursor, steps[i], in_beat + static_cast<double>(i) * step, step)) return false;
    }
    return true;
}

bool reader::write_step(cursor& inout_cursor, std::string_view in_step, double in_beat, double in_beats) {
    // A group divides its own step: as one of four steps in a bar of 4 beats, "(c d)" gives two
    // notes of half a beat. Groups can be nested, as write calls this method again.
    if (in_step.starts_with('(') && in_step.ends_with(')'))
        return write(inout_cursor, in_step.substr(1, in_step.size() - 2), in_beat, in_beats);
    part& to = inout_cursor.to;
    // The difference of two times, so the length includes swing and tempo changes.
    double time = time_of(in_beat), length = time_of(in_beat + in_beats) - time;
    if (in_step == "-") {
        // Lengthens all notes of the last step. They are the last ones in the list, since a part's
        // notes are added one step after another. After a rest nothing is held, and the dash
        // prolongs the silence.
        for (size_t i = 0; i < inout_cursor.held; ++i) to.notes[to.notes.size() - 1 - i].length += length;
        return true;
    }
    inout_cursor.held = 0;
    if (in_step == ".") return true;

    // Accents follow the position in the bar.
    double place = in_beat - std::floor(in_beat / beats_) * beats_;
    bool is_on_beat = std::abs(place - std::round(place)) < 0.01;
    // With 4 beats, beat 8 opens a bar and gets 1.08, beat 6 gets 1.0, and beat 6.5 falls between
    // beats and gets 0.88.
    double loudness = inout_cursor.dynamic * (place < 0.01 ? 1.08 : is_on_beat ? 1.0 : 0.88);
    // Takes marks off the end in any order, and they add up: "c'!" is shorter and louder. The last
    // character stays, so a step can't become empty.
    for (; in_step.size() > 1; in_step.remove_suffix(1)) {
        if (in_step.back() == '!')
            loudness *= 1.35;
        else if (in_step.back() == '?')
            loudness *= 0.6;
        else if (in_step.back() == '\'')
            length *= 0.45;
        else
            break;
    }
    if (in_step == "*") in_step = "1+2+3";
    const chord* now = chord_at(inout_cursor, in_beat);
    std::vector<double> pitches;
    // Without another plus sign the end is the size, and the next start lies past it, which ends
    // the loop. "1+2+3" is read at 0, 2 and 4.
    for (size_t at = 0, end; at <= in_step.size(); at = end + 1) {
        end = std::min(in_step.find('+', at), in_step.size());
        std::string_view name = in_step.substr(at, end - at);
        double pitch = name == "x" ? to.low : read_pitch(name);
        // A name that isn't a pitch by itself is looked up in the current chord, counted from the
        // part's lowest pitch. If that fails too, the step fails before any of its notes is added.
        if (pitch < 0 && now) pitch = now->tone(name, to.low);
        if (pitch < 0) return false;
        pitches.push_back(pitch);
    }
    std::uniform_real_distribution<double> jitter(-1, 1);
    for (size_t i = 0; i < pitches.size(); ++i) {
        // The strum delays the notes of a chord one after another: at 0.02 the third starts 0.04 s
        // late. The random shift goes both ways, so the time is kept from falling below zero.
        double late = to.loose * jitter(inout_cursor.random) + to.strum * static_cast<double>(i);
        to.notes.push_back({std::max(time + late, 0.0), length, pitches[i],
                            loudness * (1 + 0.06 * jitter(inout_cursor.random))});
    }
    inout_cursor.held = pitches.size();
    return true;
}

// Finds the last chord that starts at or before the beat, relying on the list being in order. The
// margin absorbs rounding from divided steps. Before the first chord the result is null, and chord
// tones can't be resolved.
const chord* reader::chord_at(const cursor& in_cursor, double in_beat) {
    const chord* found = nullptr;
    for (auto& [beat, each] : in_cursor.chords) {
        if (beat <= in_beat + 0.001) found = &each;
    }
    return found;
}

// Swing makes the first half of a beat longer.
double reader::time_of(double in_beat) const {
    double whole = std::floor(in_beat + 1e-9), rest = std::max(in_beat - whole, 0.0);
    // Moves the middle of a beat to the swing value and stretches both halves evenly, leaving
    // whole beats in place. With a swing of 0.6, beat 2.5 becomes 2.6 and 2.75 becomes 2.8; 0.5
    // changes nothing.
    double swung = rest < 0.5 ? rest * 2 * swing_ : swing_ + (rest - 0.5) * 2 * (1 - swing_);
    const tempo_change* now = &tempo_changes_.front();
    // Of several changes at the same beat the last one wins, so a tempo on a section's first step
    // replaces the score's tempo there.
    for (auto& each : tempo_changes_) {
        if (each.beat <= in_beat + 1e-9) now = &each;
    }
    // If 120 beats per minute begin at beat 8 and second 4, beat 10 falls on 4 + 2 * 60 / 120 = 5
    // s.
    return now->seconds + (whole + swung - now->beat) * 60 / now->tempo;
}

bool reader::fail(std::string_view in_message) { return setting(file_, "").fail(in_message); }

}  // namespace

bool score::read(const std::string& in_file) { return reader(in_file, *this).read(); }
