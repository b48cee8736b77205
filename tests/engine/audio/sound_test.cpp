/*
 * Tests the mixer by pulling samples out of it directly, without a sound card. Clips are built in
 * memory as wave files, registered as content overrides and played by sources; the tests then
 * compare the mixed floats and the playback positions with computed values. Mixing advances
 * playback in most tests, while others advance a manual clock frame by frame. The last test opens
 * a real SDL device that writes into a pipe. Mixer, content, logger and clock are global, so the
 * fixture resets them after each test.
 */
#include <SDL_timer.h>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <numbers>

#include "engine/assets/content.h"
#include "engine/audio/sound.h"
#include "engine/audio/sound_source.h"
#include "engine/base/clocks.h"

namespace {

template <class T>
void append_number(std::string& inout_bytes, T in_number) {
    // Copies the bytes in the host's order. Wave files are little-endian, so the helper relies on
    // a little-endian host.
    inout_bytes.append(reinterpret_cast<const char*>(&in_number), sizeof(T));
}

// Builds a 16-bit PCM file. The RIFF size is left as four dots, so a loader that reads these files
// can't depend on it.
std::string wave_file(const std::vector<int16_t>& in_samples, int in_channels = 1,
                      int in_rate = sound::RATE) {
    std::string bytes = "RIFF....WAVELIST\x03";
    // The \x03 before it and these three zeros form the size 3. The data "abc" is followed by a
    // pad byte, because chunks start at even offsets; a loader that skips only 3 bytes would miss
    // "fmt ".
    bytes += std::string("\0\0\0abc\0", 7);  // an unknown chunk of odd length comes first
    bytes += "fmt ";
    append_number<uint32_t>(bytes, 16);
    append_number<uint16_t>(bytes, 1);
    append_number(bytes, static_cast<uint16_t>(in_channels));
    append_number(bytes, static_cast<uint32_t>(in_rate));
    // Bytes per second, then bytes per frame: two bytes for each channel's sample. Mono at 22050
    // Hz gives 44100 and 2.
    append_number(bytes, static_cast<uint32_t>(in_rate * in_channels * 2));
    append_number(bytes, static_cast<uint16_t>(in_channels * 2));
    append_number<uint16_t>(bytes, 16);
    bytes += "data";
    append_number(bytes, static_cast<uint32_t>(in_samples.size() * 2));
    for (int16_t each : in_samples) append_number(bytes, each);
    return bytes;
}

struct sound_test : testing::Test {
    std::vector<std::string> errors;
    manual_clock clock;
    sound_test() {
        clocks::use(&clock);
        // The reader captures this fixture, so the destructor must remove it before the list of
        // errors goes away.
        logger::set_reader([this](log_level, std::string_view line) { errors.emplace_back(line); });
    }
    ~sound_test() {
        sound::clear();
        content::clear_overrides();
        logger::set_reader({});
        clocks::use(nullptr);
    }
    // A constant signal, one second long by default.
    static sound_clip_ptr level(const std::string& in_name, float in_level, int in_frames = sound::RATE) {
        // A level of 0.5 is stored as 16384. The level must stay below 1, since 32768 doesn't fit
        // in int16_t.
        content::put("sound/" + in_name + ".wav",
                     wave_file(std::vector<int16_t>(static_cast<size_t>(in_frames),
                                                    static_cast<int16_t>(in_level * 32768))));
        return sound_clip::find(in_name);
    }
    // Returns interleaved stereo, two floats per frame, and moves playback on by the same time.
    // Tests that look at positions must count each call.
    static std::vector<float> listen(float in_seconds) {
        int frames = static_cast<int>(in_seconds * sound::RATE);
        std::vector<float> heard(static_cast<size_t>(frames) * 2);
        sound::mix(heard.data(), frames);
        return heard;
    }
    static float now() { return listen(0.02f).back(); }  // after volume ramps have settled
    // Plays one turn of a game loop. The clock has to pass before begin_frame, so that update sees
    // the new time.
    void frame(double in_seconds) {
        clock.pass(in_seconds);
        clocks::begin_frame();
        sound::update();
    }
};

}  // namespace

TEST_F(sound_test, sources_are_mixed_at_their_own_volumes) {
    sound_source out, in;
    out.set_clip(level("a", 0.5f));
    in.set_clip(level("b", 0.25f));
    EXPECT_TRUE(out.play());
    // A muted source still plays and keeps its voice; only its share of the sum is zero, which
    // leaves 0.5 from the other.
    in.set_volume(0);
    EXPECT_TRUE(in.play());
    EXPECT_NEAR(now(), 0.5f, 1e-4);
    // The sum is 0.5 before and after the change, as 0.5 * 0.5 + 0.25 * 1 = 0.5. Only the steps in
    // between can show whether the volumes jump.
    out.set_volume(0.5f);
    in.set_volume(1);
    auto change = listen(0.02f);
    EXPECT_NEAR(change.back(), 0.5f, 1e-4);
    // Samples of one channel are two apart in the interleaved buffer, so each is compared with its
    // predecessor on the same side.
    for (size_t i = 2; i < change.size(); ++i)
        EXPECT_LT(std::abs(change[i] - change[i - 2]), 0.01f) << "a click";
    out.stop();
    EXPECT_FALSE(out.is_playing());
    EXPECT_NEAR(now(), 0.25f, 1e-4);
    {
        // Destroying a source must silence its voice, or the 0.5 of this clip would be added to
        // the 0.25 below.
        sound_source gone;
        gone.set_clip(out.clip());
        gone.play();
    }
    EXPECT_NEAR(now(), 0.25f, 1e-4);
}

TEST_F(sound_test, a_clip_plays_once_or_loops) {
    sound_source source;
    EXPECT_FALSE(source.play()) << "nothing to play";
    source.set_clip(level("a", 0.5f));
    EXPECT_FLOAT_EQ(source.clip()->length(), 1);
    source.play();
    listen(0.25f);
    EXPECT_NEAR(source.position(), 0.25f, 1e-3);
    source.pause();
    // Lets the pause take full effect before the position is noted; from then on it must not move.
    now();
    float rest = source.position();
    EXPECT_EQ(listen(2).back(), 0);
    EXPECT_FALSE(source.is_playing());
    EXPECT_EQ(source.position(), rest);
    source.resume();
    source.set_pitch(2);
    listen(0.25f);
    // At pitch 2, a quarter of a second heard consumes half a second of the clip.
    EXPECT_NEAR(source.position(), rest + 0.5f, 1e-3);
    EXPECT_TRUE(source.is_playing());
    source.set_loop(true);
    // Five seconds at pitch 2 pass the end of the one-second clip about ten times.
    listen(5);
    EXPECT_NEAR(now(), 0.5f, 1e-4);
    source.set_loop(false);
    // Consumes 1.2 seconds of clip, more than its whole length, so the end is reached wherever the
    // loop stood. A finished source rewinds to 0 and can be played again.
    listen(0.6f);
    EXPECT_FALSE(source.is_playing());
    EXPECT_EQ(source.position(), 0);
    EXPECT_TRUE(source.play()) << "again";
    EXPECT_NEAR(now(), 0.5f, 1e-4);
}

TEST_F(sound_test, one_shots_overlap_up_to_a_limit_without_cutting_the_music) {
    sound_source source;
    auto tick = level("tick", 0.001f, sound::RATE / 10);
    source.set_volume(0.5f);
    int played = 0;
    while (played < 1000 && source.play_once(tick, 0.5f)) ++played;
    EXPECT_GE(played, 40) << "thirty battle effects plus the priority ones";
    EXPECT_LT(played, 1000);
    // The source's volume and the shot's own multiply: 0.5 * 0.5 = 0.25 for each tick.
    EXPECT_NEAR(now(), 0.001f * 0.25f * static_cast<float>(played), 1e-3);
    source.set_clip(level("music", 0.5f));
    EXPECT_TRUE(source.play()) << "music has a reserved voice";
    // The ticks last 0.1 seconds, so they have run out and only the music is left, at 0.5 * 0.5.
    listen(0.1f);
    EXPECT_NEAR(now(), 0.25f, 1e-4);
    EXPECT_TRUE(source.play_once(tick));
    // Stopping the source silences its one-shots along with its clip, hence exactly 0 although a
    // tick has just begun.
    source.stop();
    EXPECT_EQ(now(), 0);
}

TEST_F(sound_test, resampling_keeps_pitch_and_channels) {
    std::vector<int16_t> tone;  // 2205 Hz on the left, silence on the right
    // One cycle takes 10 samples and the clip holds 2205 whole cycles, so the wave continues
    // without a jump where the loop wraps.
    for (int i = 0; i < 22050; ++i) {
        tone.push_back(static_cast<int16_t>(16384 * std::sin(i * 2 * std::numbers::pi * 2205 / 22050)));
        tone.push_back(0);
    }
    content::put("sound/tone.wav", wave_file(tone, 2, 22050));
    sound_source source;
    source.set_clip(sound_clip::find("tone"));
    source.set_loop(true);  // so that the resampler has samples at both ends
    source.play();
    // Runs past the wrap at one second, so the seam is compared as well.
    auto heard = listen(1.5f);
    for (size_t i = 0; i < heard.size() / 2; ++i) {
        // The same wave computed at the output rate. Playing the samples without conversion would
        // change its frequency and drift away from this.
        double wanted = 0.5 * std::sin(static_cast<double>(i) * 2 * std::numbers::pi * 2205 / sound::RATE);
        ASSERT_NEAR(heard[i * 2], wanted, 0.003);
        ASSERT_EQ(heard[i * 2 + 1], 0);
    }
}

TEST_F(sound_test, clips_load_asynchronously_and_stay_cached_while_referenced) {
    struct asking : owner {};
    asking asker;
    auto gone = std::make_unique<asking>();
    // The returned clip is dropped at once; only the file's content stays registered, so the load
    // below has to produce the clip anew.
    level("held", 0.5f);
    std::filesystem::create_directories(testing::TempDir() + "/sound");
    std::ofstream(testing::TempDir() + "/sound/on_disk.wav", std::ios::binary) << wave_file({1, 2, 3});
    content::set_folders({testing::TempDir()});
    std::vector<sound_clip_ptr> loaded;
    auto take = [&](sound_clip_ptr clip) { loaded.push_back(std::move(clip)); };
    sound_clip::load(asker, "held", take);
    sound_clip::load(*gone, "held", take);
    sound_clip::load(asker, "missing", take);
    sound_clip::load(asker, "on_disk", take);
    // Destroying the owner before delivery drops its request: four loads are made, but three
    // callbacks come.
    gone.reset();
    EXPECT_TRUE(loaded.empty());
    for (int i = 0; i < 3; ++i) frame(0.1);
    ASSERT_EQ(loaded.size(), 3u);
    EXPECT_TRUE(loaded[0]);
    // A missing clip still calls back, with null, and accounts for the single logged error.
    EXPECT_FALSE(loaded[1]);
    EXPECT_TRUE(loaded[2]);
    EXPECT_EQ(errors.size(), 1u);

    // The file is now empty, so finding the same clip proves that it comes from the cache. Once
    // the last reference is cleared, the lookup reads the empty file and fails.
    content::put("sound/held.wav", {});
    EXPECT_EQ(sound_clip::find("held"), loaded[0]);
    loaded.clear();
    EXPECT_FALSE(sound_clip::find("held")) << "no reference was held";
}

TEST_F(sound_test, broken_files_are_logged_and_silent) {
    std::string whole = wave_file({1, 2, 3});
    std::string eight_bits = whole;
    // The bits per sample are the last two bytes of the format chunk, right before "data"; this
    // turns the low byte from 16 into 8.
    eight_bits[eight_bits.find("data") - 2] = 8;
    size_t format = whole.find("fmt "), data = whole.find("data");
    std::string late_format =
        whole.substr(0, format) + whole.substr(data) + whole.substr(format, data - format);
    std::string long_data = whole;
    long_data.replace(long_data.find("data") + 4, 4, "\xff\xff\xff\xff");
    // The clip found here is a temporary, so it is released at once and the cases below, which
    // reuse the name, really parse their own bytes.
    EXPECT_TRUE((content::put("sound/x.wav", long_data), sound_clip::find("x")))
        << "a header whose writer never finished";
    // Cutting six bytes removes all three samples and leaves a header that promises them. The
    // other cases have an unsupported sample size, chunks in the wrong order, no channels, a rate
    // of zero or six channels.
    for (auto& each :
         {std::string(), std::string("RIFF"), whole.substr(0, whole.size() - 6), eight_bits, late_format,
          wave_file({1, 2, 3}, 0), wave_file({1, 2, 3}, 1, 0), wave_file({1, 2, 3}, 6)}) {
        errors.clear();
        content::put("sound/x.wav", each);
        EXPECT_FALSE(sound_clip::find("x"));
        EXPECT_EQ(errors.size(), 1u);
    }
}

TEST_F(sound_test, playback_advances_without_a_device) {
    sound_source source;
    source.set_clip(level("a", 0.5f));
    source.play();
    // Nothing is mixed here; update alone moves the position by the clock. Nine frames reach 0.9
    // of the one-second clip and two more pass its end.
    for (int i = 0; i < 9; ++i) frame(0.1);
    EXPECT_NEAR(source.position(), 0.9f, 0.01);
    for (int i = 0; i < 2; ++i) frame(0.1);
    EXPECT_FALSE(source.is_playing());
}

TEST_F(sound_test, a_device_plays_on_its_own_thread_and_may_hang) {
    // SDL's driver for files blocks while nobody reads this pipe.
    int ends[2];
    // Non-blocking reads let the test poll. SDL opens the write end anew through its path, so that
    // flag doesn't carry over to the driver.
    ASSERT_EQ(pipe2(ends, O_NONBLOCK), 0);
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", format_text("/dev/fd/{}", ends[1]).c_str(), 1);
    sound::open_device();
    sound_source source;
    source.set_clip(level("a", 0.5f));
    source.set_loop(true);
    source.play();
    float heard = 0;
    for (int i = 0; i < 2000 && heard == 0; ++i) {
        SDL_Delay(1);
        // Alternates between 0.5 and 1, and adds one-shots, to change the source while the
        // device's thread is mixing it.
        source.set_volume(static_cast<float>(1 + i % 2) / 2);
        source.play_once(source.clip());
        frame(0.001);
        // Skips the silence that the device writes at first; an empty pipe makes read return -1
        // and leads to the next try.
        while (heard == 0 && read(ends[0], &heard, sizeof heard) > 0) {
        }
    }
    EXPECT_GT(heard, 0);
    close(ends[1]);  // the device has its own
    const float position = source.position();
    // The clock jumps 0.3 seconds without time for the device to play as much. A position driven
    // by frames would miss the tolerance of 0.2.
    frame(0.3);
    EXPECT_NEAR(source.position(), position, 0.2) << "frames don't advance what the device plays";

    source.set_loop(false);
    // Nobody reads the pipe now, so it fills and the device stalls. Playback must then follow the
    // clock, which passes up to 20 seconds here.
    for (int i = 0; i < 200 && source.is_playing(); ++i) {
        SDL_Delay(10);
        frame(0.1);
    }
    EXPECT_FALSE(source.is_playing()) << "playback advances while the device hangs";
    sound::close_device();

    bool has_ended = false;
    std::vector<char> rest(1 << 20);
    for (int i = 0; i < 2000 && !has_ended; ++i) {
        SDL_Delay(1);
        // Draining the pipe lets the stuck write go on. read returns 0 only when no writer is
        // left, and -1 while the pipe is merely empty.
        has_ended = read(ends[0], rest.data(), rest.size()) == 0;
    }
    EXPECT_TRUE(has_ended) << "the device closes once it goes on";
    close(ends[0]);
}
