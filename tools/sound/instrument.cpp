#include "tools/sound/instrument.h"

#include <complex>
#include <fstream>

#include "tools/sound/filters.h"
#include "tools/sound/setting.h"

using std::numbers::pi;

namespace {

constexpr double SILENCE = 1e-4;  // 80 decibels down
constexpr double FALL = 6.9;      // decay times are measured to -60 dB
constexpr size_t WAVE = 2048;

double hertz(double in_pitch) { return 440 * std::pow(2, (in_pitch - 69) / 12); }

// The left and right gain for a pan position from -1 to 1.
twin ears_at(double in_side) {
    double angle = (std::clamp(in_side, -1.0, 1.0) + 1) * pi / 4;
    return twin{std::numbers::sqrt2 * std::cos(angle), std::numbers::sqrt2 * std::sin(angle)};
}

}  // namespace

bool instrument::read(const std::string& in_file) {
    std::ifstream file(in_file);
    if (!file) return setting(in_file, "").fail("can't be read");
    std::string text;
    bool is_good = true;
    for (int number = 1; std::getline(file, text); ++number) {
        setting line(in_file + ":" + std::to_string(number), text);
        const std::string& word = line.word();
        if (word.empty()) continue;
        if (word == "mode") {
            modes_.push_back({line.number(0), line.number(1), line.number(2)});
        } else if (word == "shimmer") {
            shimmer_ = line.number(0);
        } else if (word == "string") {
            string_ = {line.number("loudness", 1), line.number("seconds", 2), line.number("bright", 0.5),
                       line.number("pick", 0.2)};
        } else if (word == "wave") {
            for (size_t i = 0; i < line.values().size(); ++i) wave_.harmonics.push_back(line.number(i));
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
            wave_.open = line.number("open", wave_.dark);
            wave_.breath = line.number("breath", 0);
        } else if (word == "vibrato") {
            wave_.vibrato = line.number(0);
            wave_.vibrato_cents = line.number("cents", 10);
            wave_.vibrato_delay = line.number("delay", 0.3);
        } else if (word == "noise") {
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
        is_good &= line.check();
    }
    return is_good;
}

void instrument::play(const note& in_note, double in_rate, double in_side, uint32_t in_seed,
                      stereo& inout_sound) {
    std::vector<float> sound;
    double most = damp_ >= 0 ? in_note.length + damp_ * 1.4 : 1e9;  // upper bound of the duration in seconds
    if (!modes_.empty()) add_modes(in_note, in_rate, in_seed, most, sound);
    if (string_.loudness > 0) add_string(in_note, in_rate, most, sound);
    for (auto& each : noises_) add_noise(each, in_note, in_rate, in_seed, sound);

    auto begin = static_cast<size_t>(in_note.time * in_rate);
    size_t end = std::min(begin + sound.size(), inout_sound[0].size());
    twin place = ears_at(in_side);
    double damped = damp_ >= 0 ? in_note.length * in_rate : 1e12, gain = 1;
    double fade = damp_ > 0 ? std::exp(-FALL / (damp_ * in_rate)) : 0;
    for (size_t i = begin; i < end && gain > SILENCE; ++i) {
        auto played = static_cast<double>(i - begin);
        if (played > damped) gain *= fade;
        double now = sound[i - begin] * gain * std::min(1.0, played / (0.0008 * in_rate));
        for (size_t side = 0; side < 2; ++side) inout_sound[side][i] += static_cast<float>(now * place[side]);
    }
    if (!wave_.harmonics.empty()) add_wave(in_note, in_rate, in_seed, in_side, inout_sound);
}

// Each mode is a decaying complex oscillator. Soft notes excite the high modes less.
void instrument::add_modes(const note& in_note, double in_rate, uint32_t in_seed, double in_most,
                           std::vector<float>& out) const {
    double base = hertz(in_note.pitch);
    hiss by(in_seed);
    for (auto& each : modes_) {
        double frequency = base * each.ratio, other = std::pow(2, shimmer_ / 1200);
        if (frequency * other > in_rate * 0.45) continue;
        double seconds = each.seconds * std::pow(262 / base, 0.4);
        double loudness = each.loudness * in_note.loudness *
                          std::pow(in_note.loudness, 0.35 * std::log2(std::max(each.ratio, 1.0)));
        auto length = static_cast<size_t>(std::min(seconds * 1.3, in_most) * in_rate);
        if (out.size() < length) out.resize(length);
        double shrink = std::exp(-FALL / (seconds * in_rate));
        // Two slightly detuned oscillators, for beating.
        twin x{0, 0.1 * loudness * by()}, y{0.65 * loudness, 0.35 * loudness}, cosine{}, sine{};
        for (size_t i = 0; i < length; ++i) {
            if (i % 32 == 0 && (i == 0 || bend_ != 1)) {
                double angle = 2 * pi * frequency * bend_at(static_cast<double>(i) / in_rate) / in_rate;
                cosine = twin{std::cos(angle), std::cos(angle * other)} * shrink;
                sine = twin{std::sin(angle), std::sin(angle * other)} * shrink;
            }
            twin turned = x * cosine + y * sine;
            y = y * cosine - x * sine;
            x = turned;
            out[i] += static_cast<float>(x[0] + x[1]);
        }
    }
}

// A delay line with a low-pass filter, initialised with the shape of the pluck.
void instrument::add_string(const note& in_note, double in_rate, double in_most,
                            std::vector<float>& out) const {
    double frequency = hertz(in_note.pitch), period = in_rate / frequency;
    double bright = std::clamp(string_.bright * (0.6 + 0.5 * in_note.loudness), 0.05, 1.0);
    // The filter coefficient, scaled so that the damping is the same at every sample rate.
    double soft = 0.5 * (1 - bright) * 0.6 + 0.02;
    soft = 0.5 - std::sqrt(0.25 - soft * (1 - soft) * std::pow(in_rate / 44100, 2));
    double seconds = string_.seconds * std::pow(262 / frequency, 0.35);
    double keep = std::exp(-FALL / (seconds * frequency));
    double delay = period - soft;
    auto whole = static_cast<size_t>(delay - 0.5);
    double part = delay - static_cast<double>(whole), across = (1 - part) / (1 + part);

    std::vector<double> ring(whole);
    double slope = 1.9 - 0.9 * bright;
    for (int n = 1; n * frequency < in_rate * 0.42; ++n) {
        double loudness = std::sin(n * pi * string_.pick) * std::pow(n, -slope);
        auto now = std::complex<double>(loudness), turn = std::polar(1.0, 2 * pi * n / period);
        for (double& each : ring) {
            each += now.imag();
            now *= turn;
        }
    }
    double energy = 1e-9;
    for (double each : ring) energy += each * each;
    double scale =
        0.4 * string_.loudness * in_note.loudness / std::sqrt(energy / static_cast<double>(ring.size()));

    auto length = static_cast<size_t>(std::min({seconds * 1.2, 8.0, in_most}) * in_rate);
    if (out.size() < length) out.resize(length);
    double before = 0, in_before = 0, out_before = 0;
    size_t at = 0;
    for (size_t i = 0; i < length; ++i) {
        double now = ring[at];
        double softened = keep * ((1 - soft) * now + soft * before);
        before = now;
        double passed = across * softened + in_before - across * out_before;
        in_before = softened;
        out_before = passed;
        ring[at] = passed;
        at = at + 1 == ring.size() ? 0 : at + 1;
        out[i] += static_cast<float>(now * scale);
    }
}

void instrument::add_noise(const noise& in_noise, const note& in_note, double in_rate, uint32_t in_seed,
                           std::vector<float>& out) const {
    hiss by(in_seed);
    auto length = static_cast<size_t>((in_noise.rise + in_noise.seconds) * 1.2 * in_rate);
    if (out.size() < length) out.resize(length);
    double loudness = 1.5 * in_noise.loudness * in_note.loudness / std::sqrt(in_noise.width);
    double shrink = std::exp(-FALL / (in_noise.seconds * in_rate));
    state_filter filter;
    for (size_t i = 0; i < length; ++i) {
        double seconds = static_cast<double>(i) / in_rate;
        if (i % 32 == 0) {
            double way = std::min(seconds / in_noise.sweep, 1.0);
            filter.set(in_noise.from * std::pow(in_noise.to / in_noise.from, way), 1 / in_noise.width,
                       in_rate);
        }
        filter.pass(by());
        double rise = std::min(seconds / in_noise.rise, 1.0);
        if (rise == 1) loudness *= shrink;
        out[i] += static_cast<float>(filter.band() * loudness * rise);
    }
}

// One period of the waveform, without harmonics above the Nyquist frequency.
const std::vector<float>& instrument::table(double in_pitch, double in_rate) {
    auto& made = tables_[static_cast<int>(std::round(in_pitch))];
    if (!made.empty()) return made;
    made.resize(WAVE + 1);
    double highest = in_rate * 0.42 / hertz(in_pitch), energy = 1e-9;
    for (size_t n = 1; n <= wave_.harmonics.size() && static_cast<double>(n) < highest; ++n) {
        double loudness = wave_.harmonics[n - 1];
        energy += loudness * loudness / 2;
        for (size_t i = 0; i <= WAVE; ++i)
            made[i] += static_cast<float>(loudness * std::sin(2 * pi * static_cast<double>(n * i) / WAVE));
    }
    for (float& each : made) each *= static_cast<float>(0.3 / std::sqrt(energy));
    return made;
}

double instrument::wave::level_at(double in_seconds, double in_length) const {
    double played = std::min(in_seconds, in_length), rise = std::min(played / attack, 1.0);
    double settled = sustain + (1 - sustain) * std::exp(-3 * std::max(played - attack, 0.0) / settle);
    return rise * rise * (3 - 2 * rise) * settled * std::exp(-FALL * (in_seconds - played) / release);
}

// Each player of a section has its own pan, detune and timing.
void instrument::add_wave(const note& in_note, double in_rate, uint32_t in_seed, double in_side,
                          stereo& inout_sound) {
    struct player {
        twin place;
        double tuning, sway, at, step = 0;
    };
    hiss by(in_seed);
    std::vector<player> players;
    for (int i = 0; i < wave_.players; ++i) {
        double place = wave_.players > 1 ? 2.0 * i / (wave_.players - 1) - 1 : 0;
        double cents = place * wave_.spread + 2 * by();
        players.push_back(
            {ears_at(in_side + 0.6 * place), std::pow(2, cents / 1200), 0.3 * by(), WAVE / 2 * (1 + by())});
    }

    auto& turn = table(in_note.pitch, in_rate);
    double base = hertz(in_note.pitch), level = 0;
    double length = std::max(in_note.length, wave_.attack);
    double loudness = wave_.loudness * in_note.loudness / std::sqrt(wave_.players);
    state_filter<twin> filter;
    state_filter breath;
    breath.set(base * 2, 1.2, in_rate);
    auto begin = static_cast<size_t>(in_note.time * in_rate);
    size_t end = std::min(begin + static_cast<size_t>((length + wave_.release * 1.2) * in_rate),
                          inout_sound[0].size());
    for (size_t i = begin; i < end; ++i) {
        if ((i - begin) % 16 == 0) {
            double seconds = static_cast<double>(i - begin) / in_rate;
            level = wave_.level_at(seconds, length);
            double bright = std::min(level * (0.4 + 0.6 * in_note.loudness), 1.2);
            double highest = std::max(base * std::lerp(wave_.dark, wave_.open, bright), 200.0);
            filter.set(highest, 0.6, in_rate);
            double vibrato =
                wave_.vibrato_cents * std::clamp((seconds - wave_.vibrato_delay) / 0.4, 0.0, 1.0);
            for (auto& each : players) {
                double cents = vibrato * std::sin(2 * pi * (wave_.vibrato * seconds + each.sway));
                each.step =
                    base * each.tuning * std::pow(2, cents / 1200) * bend_at(seconds) * WAVE / in_rate;
            }
        }
        twin heard{};
        for (auto& each : players) {
            each.at += each.step;
            if (each.at >= WAVE) each.at -= WAVE;
            auto whole = static_cast<size_t>(each.at);
            double part = each.at - static_cast<double>(whole);
            double now = turn[whole] + part * (turn[whole + 1] - turn[whole]);
            heard += now * each.place;
        }
        if (wave_.breath > 0) breath.pass(by());
        filter.pass(heard + breath.band() * wave_.breath);
        twin now = filter.low() * (level * loudness);
        for (size_t side = 0; side < 2; ++side) inout_sound[side][i] += static_cast<float>(now[side]);
    }
}

void instrument::shape(double in_rate, stereo& inout_sound) const {
    struct ring {
        state_filter<twin> filter;
        double more;
    };
    std::vector<ring> rings;
    for (auto& each : body_) {
        ring& made = rings.emplace_back();
        made.filter.set(each.frequency, 1 / each.width, in_rate);
        made.more = gain_of(each.decibels) - 1;
    }
    state_filter<twin> lid;
    lid.set(below_, 0.7, in_rate);
    auto& [left, right] = inout_sound;
    for (size_t i = 0; i < left.size(); ++i) {
        twin now{left[i], right[i]};
        for (ring& each : rings) {
            each.filter.pass(now);
            now += each.filter.band() * each.more;
        }
        if (below_ > 0) {
            lid.pass(now);
            now = lid.low();
        }
        left[i] = static_cast<float>(now[0]);
        right[i] = static_cast<float>(now[1]);
    }
}
