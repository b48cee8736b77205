/*
 * Turns notes into sound by the settings of an instrument file. read() fills the settings; play()
 * then collects modes, string and noises in one mono buffer, damps and pans it and adds it to the
 * stereo mix. The wave is added to the mix directly, because it has an envelope of its own and
 * pans each player. shape() filters the mix as a whole, so it belongs after the notes. Random
 * values come from the seed of the note, so the same calls give the same sound.
 */
#include "tools/sound/instrument.h"

#include <complex>
#include <fstream>

#include "tools/sound/filters.h"
#include "tools/sound/setting.h"

using std::numbers::pi;

namespace {

constexpr double SILENCE = 1e-4;     // 80 decibels down
// exp(-6.9) is about 0.001, which is -60 dB. A factor of exp(-6.9 / n) for each sample thus gets
// there after n samples.
constexpr double DECAY_60_DB = 6.9;  // decay times are measured to -60 dB
constexpr size_t TABLE_SIZE = 2048;

// Pitch 69 is 440 Hz, and 12 less halves it: 57 is 220 Hz.
double to_hertz(double in_pitch) { return 440 * std::pow(2, (in_pitch - 69) / 12); }

// The left and right gain for a pan position from -1 to 1.
sample_pair pan_gains(double in_pan) {
    // The squares of the two gains always add up to 2, so a sound stays equally loud wherever it
    // is. The middle gives 1 and 1, the far left 1.414 and 0.
    double angle = (std::clamp(in_pan, -1.0, 1.0) + 1) * pi / 4;
    return sample_pair{std::numbers::sqrt2 * std::cos(angle), std::numbers::sqrt2 * std::sin(angle)};
}

}  // namespace

bool instrument::read(const std::string& in_file) {
    std::ifstream file(in_file);
    if (!file) return setting(in_file, "").fail("can't be read");
    std::string text;
    bool is_valid = true;
    for (int number = 1; std::getline(file, text); ++number) {
        setting line(in_file + ":" + std::to_string(number), text);
        const std::string& word = line.word();
        if (word.empty()) continue;
        if (word == "mode") {
            // The values fill the struct in the order of its members, here and in the other lists
            // below, so both must change together.
            modes_.push_back({line.number(0), line.number(1), line.number(2)});
        } else if (word == "shimmer") {
            shimmer_ = line.number(0);
        } else if (word == "string") {
            string_ = {line.number("loudness", 1), line.number("seconds", 2), line.number("bright", 0.5),
                       line.number("pick", 0.2)};
        } else if (word == "wave") {
            for (size_t i = 0; i < line.values().size(); ++i) wave_.harmonics.push_back(line.number(i));
            // A slope appends 40 harmonics that fall with their number, after those listed: slope
            // 1 gives 1, 1/2, 1/3 and so on.
            if (double slope = line.number("slope", 0)) {
                for (int i = 1; i <= 40; ++i) wave_.harmonics.push_back(std::pow(i, -slope));
            }
            wave_.loudness = line.number("loudness", 1);
            wave_.attack = line.number("attack", 0.05);
            wave_.settle = line.number("settle", 0.3);
            wave_.sustain = line.number("sustain", 0.8);
            wave_.release = line.number("release", 0.12);
            wave_.players = static_cast<int>(line.number("players", 1));
            wave_.spread = line.number("spread", 8);
            wave_.dark = line.number("dark", 40);
            // Falls back to dark, which makes the filter independent of the level.
            wave_.open = line.number("open", wave_.dark);
            wave_.breath = line.number("breath", 0);
        } else if (word == "vibrato") {
            wave_.vibrato = line.number(0);
            wave_.vibrato_cents = line.number("cents", 10);
            wave_.vibrato_delay = line.number("delay", 0.3);
        } else if (word == "noise") {
            // Without "to" the band stays at its first frequency.
            double from = line.number(0);
            noises_.push_back({line.number("loudness", 1), from, line.number("to", from),
                               line.number("sweep", 0.1), line.number("width", 1), line.number("rise", 0.001),
                               line.number("seconds", 0.1)});
        } else if (word == "bend") {
            bend_ = line.number(0);
            bend_seconds_ = line.number("seconds", 0.05);
        } else if (word == "damp") {
            damp_ = line.number(0);
        } else if (word == "body") {
            body_.push_back({line.number(0), line.number(1), line.number("width", 1)});
        } else if (word == "below") {
            below_ = line.number(0);
        } else {
            line.fail(word + " is not a known setting");
        }
        // Reading goes on after a bad line, so that the later ones are checked too.
        is_valid &= line.check();
    }
    return is_valid;
}

void instrument::play(const note& in_note, double in_rate, double in_pan, uint32_t in_seed,
                      stereo& inout_sound) {
    std::vector<float> sound;
    // The fade below reaches SILENCE after ln(10000) / 6.9 = 1.33 times damp_, so 1.4 is enough. A
    // negative damp_ lets the note ring on after its end.
    double max_seconds =
        damp_ >= 0 ? in_note.length + damp_ * 1.4 : 1e9;  // upper bound of the duration in seconds
    if (!modes_.empty()) add_modes(in_note, in_rate, in_seed, max_seconds, sound);
    if (string_.loudness > 0) add_string(in_note, in_rate, max_seconds, sound);
    for (auto& each : noises_) add_noise(each, in_note, in_rate, in_seed, sound);

    // A note that begins past the end of the mix leaves end below begin, and the loop doesn't run.
    auto begin = static_cast<size_t>(in_note.time * in_rate);
    size_t end = std::min(begin + sound.size(), inout_sound[0].size());
    sample_pair place = pan_gains(in_pan);
    double damped = damp_ >= 0 ? in_note.length * in_rate : 1e12, gain = 1;
    // With damp_ at 0 the factor is 0, which cuts the sound off at the end of the note.
    double fade = damp_ > 0 ? std::exp(-DECAY_60_DB / (damp_ * in_rate)) : 0;
    for (size_t i = begin; i < end && gain > SILENCE; ++i) {
        auto played = static_cast<double>(i - begin);
        if (played > damped) gain *= fade;
        // The first 0.8 milliseconds fade in, about 35 samples at 44100, so that the start doesn't
        // click.
        double now = sound[i - begin] * gain * std::min(1.0, played / (0.0008 * in_rate));
        for (size_t side = 0; side < 2; ++side) inout_sound[side][i] += static_cast<float>(now * place[side]);
    }
    // Stays outside the damping above, since the wave fades by its own release time.
    if (!wave_.harmonics.empty()) add_wave(in_note, in_rate, in_seed, in_pan, inout_sound);
}

// Each mode is a decaying complex oscillator. Soft notes excite the high modes less.
void instrument::add_modes(const note& in_note, double in_rate, uint32_t in_seed, double in_max_seconds,
                           std::vector<float>& out) const {
    double base = to_hertz(in_note.pitch);
    white_noise random(in_seed);
    for (auto& each : modes_) {
        // shimmer_ is the distance of the second oscillator in cents, 1200 to an octave. Modes
        // near half the sample rate are skipped, as they would fold back to wrong pitches.
        double frequency = base * each.ratio, other = std::pow(2, shimmer_ / 1200);
        if (frequency * other > in_rate * 0.45) continue;
        // Higher notes ring for a shorter time: an octave above 262 Hz leaves 0.76 of the stated
        // seconds.
        double seconds = each.seconds * std::pow(262 / base, 0.4);
        // At loudness 0.5 a mode of ratio 4 gets the exponent 1 + 0.35 * 2 = 1.7, so 0.31 instead
        // of 0.5. Ratios up to 1 follow the loudness directly.
        double loudness = each.loudness * in_note.loudness *
                          std::pow(in_note.loudness, 0.35 * std::log2(std::max(each.ratio, 1.0)));
        // After 1.3 times the decay time a mode is 78 dB down and can stop.
        auto length = static_cast<size_t>(std::min(seconds * 1.3, in_max_seconds) * in_rate);
        if (out.size() < length) out.resize(length);
        double decay = std::exp(-DECAY_60_DB / (seconds * in_rate));
        // Two slightly detuned oscillators, for beating.
        sample_pair x{0, 0.1 * loudness * random()}, y{0.65 * loudness, 0.35 * loudness}, cosine{}, sine{};
        for (size_t i = 0; i < length; ++i) {
            // Sines and cosines are costly, so a bending note renews them every 32 samples, and a
            // steady one computes them only once.
            if (i % 32 == 0 && (i == 0 || bend_ != 1)) {
                double angle = 2 * pi * frequency * bend_at(static_cast<double>(i) / in_rate) / in_rate;
                cosine = sample_pair{std::cos(angle), std::cos(angle * other)} * decay;
                sine = sample_pair{std::sin(angle), std::sin(angle * other)} * decay;
            }
            // Turns the point (x, y) by one sample's angle and shrinks it by the decay included in
            // both factors. The new y needs the old x, hence the temporary.
            sample_pair turned = x * cosine + y * sine;
            y = y * cosine - x * sine;
            x = turned;
            out[i] += static_cast<float>(x[0] + x[1]);
        }
    }
}

// A delay line with a low-pass filter, initialised with the shape of the pluck.
void instrument::add_string(const note& in_note, double in_rate, double in_max_seconds,
                            std::vector<float>& out) const {
    double frequency = to_hertz(in_note.pitch), period = in_rate / frequency;
    double bright = std::clamp(string_.bright * (0.6 + 0.5 * in_note.loudness), 0.05, 1.0);
    // The filter coefficient, scaled so that the damping is the same at every sample rate.
    double soft = 0.5 * (1 - bright) * 0.6 + 0.02;
    // At 44100 this gives back the same value; higher rates get a larger one.
    soft = 0.5 - std::sqrt(0.25 - soft * (1 - soft) * std::pow(in_rate / 44100, 2));
    double seconds = string_.seconds * std::pow(262 / frequency, 0.35);
    // The loop is passed once a period, so the loss is reckoned per period and not per sample.
    double feedback = std::exp(-DECAY_60_DB / (seconds * frequency));
    // The low-pass filter itself delays by about soft samples. Without subtracting them the string
    // would sound flat.
    double delay = period - soft;
    // Leaves 0.5 to 1.5 samples for the allpass filter, which supplies the part a whole number of
    // samples can't. For a delay of 100.06 the ring has 99 samples and the allpass adds 1.06.
    auto whole = static_cast<size_t>(delay - 0.5);
    double part = delay - static_cast<double>(whole), allpass = (1 - part) / (1 + part);

    std::vector<double> ring(whole);
    double slope = 1.9 - 0.9 * bright;
    // Builds the pluck from harmonics that stay clear of half the sample rate. The sine silences
    // those with a node where the string is picked: at 0.2, the fifth, since sin(pi) is 0.
    for (int n = 1; n * frequency < in_rate * 0.42; ++n) {
        double loudness = std::sin(n * pi * string_.pick) * std::pow(n, -slope);
        // Turning a complex number by a fixed step gives the sine along the ring without calling
        // sin for each sample.
        auto now = std::complex<double>(loudness), turn = std::polar(1.0, 2 * pi * n / period);
        for (double& each : ring) {
            each += now.imag();
            now *= turn;
        }
    }
    // Starts just above zero so that a silent ring doesn't divide by zero. The scale then brings
    // plucks of any shape to the same average level.
    double energy = 1e-9;
    for (double each : ring) energy += each * each;
    double scale =
        0.4 * string_.loudness * in_note.loudness / std::sqrt(energy / static_cast<double>(ring.size()));

    auto length = static_cast<size_t>(std::min({seconds * 1.2, 8.0, in_max_seconds}) * in_rate);
    if (out.size() < length) out.resize(length);
    double before = 0, previous_input = 0, previous_output = 0;
    size_t at = 0;
    // Each sample is heard, then filtered and put back in its place, to be heard again one period
    // later. Both filters carry their last values across the end of the ring.
    for (size_t i = 0; i < length; ++i) {
        double now = ring[at];
        double softened = feedback * ((1 - soft) * now + soft * before);
        before = now;
        double passed = allpass * softened + previous_input - allpass * previous_output;
        previous_input = softened;
        previous_output = passed;
        ring[at] = passed;
        at = at + 1 == ring.size() ? 0 : at + 1;
        out[i] += static_cast<float>(now * scale);
    }
}

// Width, sweep, rise and seconds are used as divisors, so they must be above zero.
void instrument::add_noise(const noise& in_noise, const note& in_note, double in_rate, uint32_t in_seed,
                           std::vector<float>& out) const {
    white_noise random(in_seed);
    auto length = static_cast<size_t>((in_noise.rise + in_noise.seconds) * 1.2 * in_rate);
    if (out.size() < length) out.resize(length);
    // A wider band lets more noise through. Dividing by the root of the width evens out the
    // loudness.
    double loudness = 1.5 * in_noise.loudness * in_note.loudness / std::sqrt(in_noise.width);
    double decay = std::exp(-DECAY_60_DB / (in_noise.seconds * in_rate));
    state_filter filter;
    for (size_t i = 0; i < length; ++i) {
        double seconds = static_cast<double>(i) / in_rate;
        if (i % 32 == 0) {
            // The sweep moves by equal ratios, as pitch is heard: halfway from 400 to 1600 Hz it
            // is at 800.
            double progress = std::min(seconds / in_noise.sweep, 1.0);
            filter.set(in_noise.from * std::pow(in_noise.to / in_noise.from, progress), 1 / in_noise.width,
                       in_rate);
        }
        filter.pass(random());
        double rise = std::min(seconds / in_noise.rise, 1.0);
        // The decay begins only once the rise is complete.
        if (rise == 1) loudness *= decay;
        out[i] += static_cast<float>(filter.band() * loudness * rise);
    }
}

// One period of the waveform, without harmonics above the Nyquist frequency.
const std::vector<float>& instrument::table(double in_pitch, double in_rate) {
    // Tables are kept by rounded pitch alone, so an instrument has to stay with one sample rate.
    auto& samples = tables_[static_cast<int>(std::round(in_pitch))];
    if (!samples.empty()) return samples;
    // The additional sample repeats the first, so that interpolation after the last one needs no
    // wrap.
    samples.resize(TABLE_SIZE + 1);
    double highest = in_rate * 0.42 / to_hertz(in_pitch), energy = 1e-9;
    for (size_t n = 1; n <= wave_.harmonics.size() && static_cast<double>(n) < highest; ++n) {
        double loudness = wave_.harmonics[n - 1];
        // A sine of height a has the mean square a * a / 2. The sum lets the scaling below give
        // every table the same average level, whatever its harmonics.
        energy += loudness * loudness / 2;
        for (size_t i = 0; i <= TABLE_SIZE; ++i)
            samples[i] +=
                static_cast<float>(loudness * std::sin(2 * pi * static_cast<double>(n * i) / TABLE_SIZE));
    }
    for (float& each : samples) each *= static_cast<float>(0.3 / std::sqrt(energy));
    return samples;
}

double instrument::wave::level_at(double in_seconds, double in_length) const {
    // played stops at the end of the note. From there on the level is held, and only the release
    // factor changes.
    double played = std::min(in_seconds, in_length), rise = std::min(played / attack, 1.0);
    // After the attack the level falls from 1 towards sustain, with exp(-3), or 5 percent, of the
    // way left after settle seconds: 0.81 for a sustain of 0.8.
    double settled = sustain + (1 - sustain) * std::exp(-3 * std::max(played - attack, 0.0) / settle);
    // The cubic makes the rise start and end without a corner.
    return rise * rise * (3 - 2 * rise) * settled * std::exp(-DECAY_60_DB * (in_seconds - played) / release);
}

// Each player of a section has its own pan, detune and timing.
void instrument::add_wave(const note& in_note, double in_rate, uint32_t in_seed, double in_pan,
                          stereo& inout_sound) {
    struct player {
        sample_pair place;
        double tuning, vibrato_phase, at, step = 0;
    };
    white_noise random(in_seed);
    std::vector<player> players;
    // The first player leads from the middle, in tune. Equally loud players would cancel each other out.
    const double followers_share = 0.6 / std::max(wave_.players - 1, 1);
    // The sum of the squared shares. Dividing by its root keeps a section of any size about as
    // loud as one player.
    double energy = 0;
    for (int i = 0; i < wave_.players; ++i) {
        // Spreads the followers evenly from 1 to -1: with five players they stand at 1, 0.33,
        // -0.33 and -1. The same place sets pan and detune, so the sharper ones are on the right.
        double place = i == 0 ? 0 : 1 - 2.0 * (i - 1) / std::max(wave_.players - 2, 1);
        double cents = place * wave_.spread + 2 * random(), share = i == 0 ? 1 : followers_share;
        energy += share * share;
        players.push_back({pan_gains(in_pan + 0.6 * place) * share, std::pow(2, cents / 1200), 0.3 * random(),
                           TABLE_SIZE / 2 * (1 + random())});
    }

    auto& turn = table(in_note.pitch, in_rate);
    double base = to_hertz(in_note.pitch), level = 0;
    // A note shorter than the attack is held until the attack is complete.
    double length = std::max(in_note.length, wave_.attack);
    double loudness = wave_.loudness * in_note.loudness / std::sqrt(energy);
    state_filter<sample_pair> filter;
    state_filter breath;
    breath.set(base * 2, 1.2, in_rate);
    auto begin = static_cast<size_t>(in_note.time * in_rate);
    // After 1.2 times the release the wave is 72 dB down.
    size_t end = std::min(begin + static_cast<size_t>((length + wave_.release * 1.2) * in_rate),
                          inout_sound[0].size());
    for (size_t i = begin; i < end; ++i) {
        // Level, filter and steps change slowly, so every 16th sample is enough. The first sample
        // always comes through here, which sets them before their first use.
        if ((i - begin) % 16 == 0) {
            double seconds = static_cast<double>(i - begin) / in_rate;
            level = wave_.level_at(seconds, length);
            double bright = std::min(level * (0.4 + 0.6 * in_note.loudness), 1.2);
            // dark and open are multiples of the note's frequency, and louder moments move the
            // filter from one towards the other. The limit of 200 Hz keeps low notes from being
            // muffled.
            double highest = std::max(base * std::lerp(wave_.dark, wave_.open, bright), 200.0);
            filter.set(highest, 0.6, in_rate);
            // Vibrato grows to its full depth over 0.4 seconds once the delay has passed.
            double vibrato =
                wave_.vibrato_cents * std::clamp((seconds - wave_.vibrato_delay) / 0.4, 0.0, 1.0);
            for (auto& each : players) {
                double cents = vibrato * std::sin(2 * pi * (wave_.vibrato * seconds + each.vibrato_phase));
                each.step =
                    base * each.tuning * std::pow(2, cents / 1200) * bend_at(seconds) * TABLE_SIZE / in_rate;
            }
        }
        sample_pair mixed{};
        for (auto& each : players) {
            each.at += each.step;
            // One subtraction is enough while a step is shorter than the table, that is, while the
            // frequency is below the sample rate.
            if (each.at >= TABLE_SIZE) each.at -= TABLE_SIZE;
            auto whole = static_cast<size_t>(each.at);
            double part = each.at - static_cast<double>(whole);
            double now = turn[whole] + part * (turn[whole + 1] - turn[whole]);
            mixed += now * each.place;
        }
        if (wave_.breath > 0) breath.pass(random());
        // Breath joins before the filter, so it darkens along with the tone. It is a single value
        // added equally to both sides.
        filter.pass(mixed + breath.band() * wave_.breath);
        sample_pair now = filter.low() * (level * loudness);
        for (size_t side = 0; side < 2; ++side) inout_sound[side][i] += static_cast<float>(now[side]);
    }
}

// The filters start from rest at each call, so the whole sound has to come in one piece. Both
// sides must have the same length.
void instrument::shape(double in_rate, stereo& inout_sound) const {
    struct ring {
        state_filter<sample_pair> filter;
        double boost;
    };
    std::vector<ring> rings;
    for (auto& each : body_) {
        ring& added = rings.emplace_back();
        added.filter.set(each.frequency, 1 / each.width, in_rate);
        // The band has a gain of 1 at its centre and is added to the signal, hence the minus 1: 6
        // dB is a gain of 2 and adds the band once. Negative decibels give a negative boost and
        // cut.
        added.boost = gain_of(each.decibels) - 1;
    }
    state_filter<sample_pair> low_pass;
    low_pass.set(below_, 0.7, in_rate);
    auto& [left, right] = inout_sound;
    for (size_t i = 0; i < left.size(); ++i) {
        sample_pair now{left[i], right[i]};
        // The resonances work in a row, each on the result of the one before.
        for (ring& each : rings) {
            each.filter.pass(now);
            now += each.filter.band() * each.boost;
        }
        if (below_ > 0) {
            low_pass.pass(now);
            now = low_pass.low();
        }
        left[i] = static_cast<float>(now[0]);
        right[i] = static_cast<float>(now[1]);
    }
}
