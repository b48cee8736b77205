/*
 * Tests music, effects and voices by mixing real output and telling from the left and right levels
 * what is playing. Most tests replace the shipped files with constant signals, so that one reading
 * shows both how loud the sound is and which clip it comes from; a few check the shipped files
 * themselves. Two clocks matter: frames and seconds of the world move the game on, while a reading
 * pulls samples from the mixer and moves just the clips. The managers are singletons, which the
 * tests reach through the world that they create first.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <set>

#include "engine/assets/content.h"
#include "engine/audio/sound.h"
#include "engine/audio/vorbis_stream.h"
#include "engine/base/hashes.h"
#include "engine/host/live_path.h"
#include "engine/input/input.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/device/sound/bgm_data_mgr.h"
#include "game/device/sound/sound_bgm_mgr.h"
#include "game/device/sound/sound_effect_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/device/sound/sound_loader.h"
#include "game/device/sound/sound_voice_mgr.h"
#include "tests/world.h"

using namespace ns_sound;
using bgm_group = sound_enum::bgm_group;
using effect_type = sound_enum::effect_type;

namespace {

// A constant signal loses nothing at a low rate, and the files stay small: 20 seconds in stereo
// take 640,000 bytes.
constexpr int SOUND_RATE = 8000;

// A constant signal with distinct left and right levels, so that the test can identify it.
std::string even_sound(float in_left, float in_right, float in_seconds) {
    auto frames = static_cast<uint32_t>(in_seconds * SOUND_RATE);
    std::string bytes;
    // Appends the bytes of a number as they lie in memory, so the type of the argument sets the
    // width of the field. WAV numbers are little-endian, and so the host has to be.
    auto add = [&](auto in_number) {
        bytes.append(reinterpret_cast<const char*>(&in_number), sizeof in_number);
    };
    // The four dots fill the place of the file's size, which isn't worked out here.
    bytes += "RIFF....WAVEfmt ";
    // The format chunk: its length, PCM, two channels and the frame rate, then bytes per second,
    // bytes per frame and bits per sample. A frame is two samples of two bytes, hence the factor
    // of 4 here and in the data size.
    add(uint32_t{16}), add(uint16_t{1}), add(uint16_t{2}), add(uint32_t{SOUND_RATE});
    add(uint32_t{SOUND_RATE * 4}), add(uint16_t{4}), add(uint16_t{16});
    bytes += "data";
    add(frames * 4);
    for (uint32_t i = 0; i < frames; ++i) {
        // Nothing clamps the level, so it has to stay below 1: 0.5 becomes 16384, but 1 would
        // become 32768, which an int16_t can't hold.
        for (float each : {in_left, in_right}) add(static_cast<int16_t>(each * 32768));
    }
    return bytes;
}

struct sound_world : world {
    // The replaced files go with the world, so that the next test starts from the shipped ones.
    ~sound_world() { content::clear_overrides(); }

    // The path contains the number of the type, so several effects in one test don't overwrite
    // each other's file. The file has to be put before the clip is looked up by its name.
    void add_effect(effect_type in_type, vec2 in_levels, float in_seconds) {
        const std::string name = "effect_" + std::to_string(static_cast<int>(in_type));
        content::put("sound/" + name + ".wav", even_sound(in_levels.x, in_levels.y, in_seconds));
        sound_effect_mgr::instance().add_effect(in_type, sound_clip::find(name));
    }

    // Listening advances the clips by this many frames, but not the game.
    static constexpr int HEARD_FRAMES = 256;
    // Returns the last of the mixed frames, left in x and right in y. Samples are interleaved, so
    // these are numbers 510 and 511 of 512. A change of level within the stretch is read at its
    // end.
    vec2 heard() const {
        float samples[HEARD_FRAMES * 2];
        sound::mix(samples, HEARD_FRAMES);
        return {samples[HEARD_FRAMES * 2 - 2], samples[HEARD_FRAMES * 2 - 1]};
    }
};

}  // namespace

// ---- music

namespace {

// All tracks have the same level and a different stereo position, close to those of their group.
struct music_world : sound_world {
    // Left and right add up to this at any place, so the sum of the two gives the loudness and the
    // share of the right one gives the place.
    static constexpr float LOUDNESS = 0.4f;
    static constexpr float LENGTH = 20;
    // How far a track may lie from the place of its group. It is half the smallest distance
    // between two groups, that of SHOP and STAGE.
    static constexpr float GROUP_WIDTH = 0.1f;

    music_world() {
        using enum sound_enum::bgm_group;
        constexpr std::pair<bgm_group, float> PLACES[] = {
            {LOBBY, 0}, {BATTLE, 0.25f}, {SHOP, 0.5f}, {STAGE, 0.7f}, {STORY, 1}};
        for (auto [group, place] : PLACES) {
            for (const bgm_data& track : bgm_data_mgr::items()) {
                if (track.group != group) continue;
                for (int take = 0; take < track.takes; ++take)
                    put(bgm_data_mgr::get_path(track, take), place);
                // The next track of the group moves a little to the right, so the second one of
                // BATTLE lies at 0.27. The takes of one track share a place and can't be told
                // apart unless a test puts its own.
                place += 0.02f;
            }
        }
    }
    static void put(std::string_view in_path, float in_place) {
        // It takes the place of the shipped track; the format is told by a file's bytes.
        content::put(format_text("sound/{}.ogg", in_path),
                     even_sound(LOUDNESS * (1 - in_place), LOUDNESS * in_place, LENGTH));
    }

    float loudness() const {
        vec2 now = heard();
        return now.x + now.y;
    }
    // Something has to be playing, since silence would divide 0 by 0. Like every reading, this
    // moves the clips on by 256 frames.
    float place() const {
        vec2 now = heard();
        return now.y / (now.x + now.y);
    }
    // Returns the minimum and maximum level over a stretch of output.
    vec2 listen(float in_seconds) {
        // The minimum starts above any level that occurs and the maximum at silence, so the first
        // reading replaces both.
        vec2 span{10, 0};
        // A turn takes one frame of the game plus the time of the frames that are mixed, because
        // the clips advance by both. The game itself therefore sees less than in_seconds pass.
        for (float passed = 0; passed < in_seconds; passed += 1.0f / 60 + 1.0f * HEARD_FRAMES / sound::RATE) {
            frame();
            float now = loudness();
            span = {std::min(span.x, now), std::max(span.y, now)};
        }
        return span;
    }

    sound_helper& sounds = sound_helper::instance();
    sound_bgm_mgr& music = sound_bgm_mgr::instance();
};

}  // namespace

TEST(music, plays_exactly_the_last_requested_track) {
    // Steps of a row, not groups. The story is started and ended by calls of its own, so it needs
    // two of them.
    enum { LOBBY, BATTLE, SHOP, STORY, STORY_OVER };
    struct {
        std::vector<int> asked;  // one per frame
        float heard;             // in the end
    } const TABLE[] = {
        {{BATTLE}, 0.25f},
        {{BATTLE, SHOP}, 0.5f},
        {{BATTLE, LOBBY}, 0},  // back to what still plays
        {{STORY}, 1},
        {{STORY, BATTLE}, 1},
        {{STORY, STORY_OVER}, 0},
        {{STORY, BATTLE, STORY_OVER}, 0.25f},
        {{STORY, STORY_OVER, BATTLE}, 0.25f},  // while the lobby's was about to come back
        {{BATTLE, STORY, STORY_OVER}, 0.25f},
        {{STORY, STORY_OVER, STORY}, 1},
    };
    // Music that is asked for during the story waits for its end: STORY, BATTLE stays at the
    // story's place of 1, and a STORY_OVER after them leads to 0.25 instead of back to the lobby.
    for (auto& [asked, heard] : TABLE) {
        SCOPED_TRACE(::testing::PrintToString(asked));
        music_world w;
        // Each row starts from the lobby's music at its full level, so the table lists just what
        // follows.
        w.sounds.play_bgm(bgm_group::LOBBY);
        w.seconds(0.1f);
        ASSERT_NEAR(w.loudness(), w.LOUDNESS, 0.01f);
        for (int each : asked) {
            if (each == LOBBY) w.sounds.play_bgm(bgm_group::LOBBY);
            if (each == BATTLE) w.sounds.play_bgm(bgm_group::BATTLE);
            if (each == SHOP) w.sounds.play_bgm(bgm_group::SHOP);
            if (each == STORY) EXPECT_TRUE(w.sounds.play_bgm_story());
            if (each == STORY_OVER) EXPECT_TRUE(w.sounds.stop_bgm_story());
            // A single frame lies between two requests, so a later one can meet a change that is
            // still under way.
            w.frame();
        }
        // Changes to and from the story may dip while one track gives way to the other, down to a
        // quarter of the level, which is 0.1. The others must stay above 0.396 throughout.
        const bool is_crossfade = std::ranges::count(asked, STORY) > 0;
        const vec2 span = w.listen(4);
        EXPECT_GT(span.x, w.LOUDNESS * (is_crossfade ? 0.25f : 0.99f)) << "a gap, or a lost first beat";
        EXPECT_LT(span.y, w.LOUDNESS + 0.02f) << "two tracks at once";
        EXPECT_NEAR(w.place(), heard, w.GROUP_WIDTH);
    }
}

TEST(music, continues_its_group_at_the_same_volume_at_any_game_speed) {
    // At speed 0 the game's clock stands still, but the music has to play and move on to its next
    // track all the same.
    for (float speed : {0.0f, 1.0f, 2.6f}) {
        SCOPED_TRACE(speed);
        music_world w;
        clocks::set_time_scale(speed);
        // No type is given, so the group chooses the track. The volume brings the level from 0.4
        // down to 0.08.
        w.sounds.play_bgm(bgm_group::STAGE, sound_enum::bgm_type::NONE, 0.2f);
        w.seconds(0.1f);
        float first = w.place();
        // This covers 19 of the 20 seconds. The 1.5 seconds after it lead past the end of the
        // track and into the next one.
        EXPECT_NEAR(w.listen(w.LENGTH - 1).x, w.LOUDNESS * 0.2f, 0.01f) << "cut off without a fade";
        w.seconds(1.5f);
        EXPECT_NEAR(w.loudness(), w.LOUDNESS * 0.2f, 0.01f);
        // Neighbouring tracks of a group are 0.02 apart, so half of that tells them from each
        // other.
        EXPECT_GT(std::abs(w.place() - first), 0.01f) << "the same track twice, though there are others";
    }
}

TEST(music, starts_another_take_than_the_last) {
    music_world w;
    const bgm_data& track = *bgm_data_mgr::find(sound_enum::bgm_type::BATTLE);
    // Puts the takes of this track 0.1 apart, so that the place times ten, rounded, tells which
    // one plays: 2 for the first, 3 for the second.
    for (int take = 0; take < track.takes; ++take)
        w.put(bgm_data_mgr::get_path(track, take), 0.2f + 0.1f * static_cast<float>(take));
    std::set<int> heard;
    // No take rounds to -1, so the first round has nothing to repeat.
    int last = -1;
    // Each take has to turn up at least once by the end, so the number of rounds grows with the
    // number of takes.
    for (int i = 0; i < 8 * track.takes; ++i) {
        w.sounds.play_bgm(track.type, track.group, false);
        w.sounds.stop_bgm();  // before it is heard, so it doesn't count
        w.sounds.play_bgm(track.type, track.group, false);
        w.seconds(1);
        const int now = static_cast<int>(std::lround(w.place() * 10));
        EXPECT_NE(now, last);
        heard.insert(last = now);
        // The story interrupts the track for just 0.3 seconds. The same take has to return after
        // it, whereas a new request and a rest both have to bring another one.
        w.sounds.play_bgm_story();
        w.seconds(0.3f);
        w.sounds.stop_bgm_story();  // while the fight's music is still fading out
        w.seconds(3);
        EXPECT_NEAR(w.place() * 10, now, 0.1f) << "it doesn't come back";
        // Nothing wakes the music here: the rest runs out after 2 of the 3 seconds. The take that
        // follows it is the one that the next round must not repeat.
        w.music.rest(2);
        w.seconds(3);
        last = static_cast<int>(std::lround(w.place() * 10));
        EXPECT_NE(last, now) << "a rest ends with the take that it cut off";
        w.sounds.stop_bgm();
        w.seconds(1);
    }
    EXPECT_EQ(static_cast<int>(heard.size()), track.takes);
}

TEST(music, rests_until_a_fanfare_has_rung_out) {
    constexpr float FANFARE_SEC = 4;
    enum { NOTHING, BOSS_FALLS, SHOP, STORY, STORY_OVER, AD };
    for (auto& [asked, heard] : {std::pair{NOTHING, 0.25f},
                                 {BOSS_FALLS, 0.25f},  // the fanfare ends the longer rest
                                 {SHOP, 0.5f},
                                 {STORY, 1.0f},
                                 {STORY_OVER, 0.25f},  // the fanfare comes before the fight's music is back
                                 {AD, 0.25f}}) {       // the fanfare comes while it closes
        SCOPED_TRACE(static_cast<int>(asked));
        music_world w;
        // The fanfare itself is silent, so any level that is read comes from music. Its length of
        // 4 seconds still decides how long the music rests.
        w.add_effect(effect_type::RESULT_WIN, {0, 0}, FANFARE_SEC);
        w.sounds.play_bgm(bgm_group::BATTLE);
        w.seconds(1);
        // The fanfare is asked for in the same frame in which the story ends, when the fight's
        // music is still due to return.
        if (asked == STORY_OVER) {
            w.sounds.play_bgm_story();
            w.seconds(2);
            w.sounds.stop_bgm_story();
        }
        // This asks for 12 seconds of silence, yet the music has to be back soon after the 4
        // seconds of the fanfare.
        if (asked == BOSS_FALLS) w.music.rest(3 * FANFARE_SEC);
        if (asked == AD) w.music.pause();
        EXPECT_TRUE(w.sounds.play_fanfare(effect_type::RESULT_WIN));
        if (asked == AD) w.music.resume();
        w.seconds(1);
        EXPECT_EQ(w.loudness(), 0);
        // Neither new music nor the story may cut the fanfare short. Both are accepted now and
        // heard once it is over.
        if (asked == SHOP) w.sounds.play_bgm(bgm_group::SHOP);
        if (asked == STORY) w.sounds.play_bgm_story();
        EXPECT_NE(w.music.current_group_type(), bgm_group::NONE) << "the track that waits counts";
        // Together with the second before, 3.8 of the 4 seconds have passed, and it must still be
        // silent. The next step leads to 4.2, where the music must be back at its full level.
        w.seconds(FANFARE_SEC - 1.2f);
        EXPECT_EQ(w.loudness(), 0);
        w.seconds(0.4f);
        EXPECT_NEAR(w.loudness(), w.LOUDNESS, 0.01f);
        EXPECT_NEAR(w.place(), heard, w.GROUP_WIDTH);
    }
}

TEST(music, of_another_place_ends_a_rest_without_a_fanfare) {
    music_world w;
    w.sounds.play_bgm(bgm_group::STAGE);
    w.seconds(1);
    w.music.rest(30);
    w.seconds(2);
    EXPECT_EQ(w.loudness(), 0);
    // The rest would last 30 seconds and only some 3 pass in this test, so just a request can end
    // it. This one is for the group that rests already and must not; the one for the lobby below
    // must, and at once.
    w.sounds.play_bgm(bgm_group::STAGE);
    w.seconds(1);
    EXPECT_EQ(w.loudness(), 0) << "it waits already";
    w.sounds.play_bgm(bgm_group::LOBBY);
    w.seconds(0.1f);
    EXPECT_NEAR(w.loudness(), w.LOUDNESS, 0.01f);
}

TEST(music, goes_on_after_a_boss_if_the_sleep_mode_mutes_the_fanfare) {
    music_world w;
    w.show("ui/popup_layers");
    w.sounds.play_bgm(bgm_group::BATTLE);
    w.seconds(1);
    w.music.rest(30);
    game_mgr::instance().show_sleep_mode();
    w.seconds(1);
    EXPECT_EQ(w.loudness(), 0);
    // The refusal has to end the rest as well. Otherwise the music would stay silent for the
    // remainder of the 30 seconds, waiting for a fanfare that doesn't play.
    EXPECT_FALSE(w.sounds.play_effect_stage_success());
    w.seconds(0.1f);
    EXPECT_GT(w.loudness(), 0);
}

TEST(music, that_was_refused_in_the_sleep_mode_plays_after_it) {
    music_world w;
    w.show("ui/popup_layers");
    // The handler is bound to this object, which is declared after the world and therefore
    // destroyed before it.
    struct : owner {
    } scene;
    const auto choose_music = [&] { w.sounds.play_bgm(bgm_group::LOBBY); };
    scene.on(game_event_mgr::instance().event_bgm_set, choose_music);
    game_mgr::instance().show_sleep_mode();
    w.seconds(0.5f);
    // This request stays unheard. The handler lets the scene choose again when the event is
    // raised, and music has to follow within half a second of leaving the sleep mode.
    choose_music();
    w.seconds(0.1f);
    EXPECT_EQ(w.loudness(), 0);
    game_mgr::instance().hide_sleep_mode();
    w.seconds(0.5f);
    EXPECT_GT(w.loudness(), 0);
}

TEST(music, is_muted_by_the_option_and_during_ads) {
    music_world w;
    struct : owner {
    } scene;
    int asked = 0;
    // Adds what play_bgm returns, so this counts the requests that were accepted, not the events.
    scene.on(game_event_mgr::instance().event_bgm_set, [&] { asked += w.sounds.play_bgm(bgm_group::LOBBY); });
    w.sounds.play_bgm(bgm_group::LOBBY);
    w.seconds(0.1f);
    auto& options = game_info_mgr::instance();
    options.set_sound_volume_bgm(0.5f);
    // The new volume applies to the very next samples; no frame of the game has passed.
    EXPECT_NEAR(w.loudness(), w.LOUDNESS * 0.5f, 0.01f);
    options.set_sound_volume_bgm(0);
    EXPECT_GT(w.listen(0.3f).x, 0) << "it fades out";
    w.seconds(0.5f);
    EXPECT_EQ(w.loudness(), 0);
    EXPECT_FALSE(w.sounds.play_bgm(bgm_group::BATTLE));
    EXPECT_EQ(asked, 0);
    // Coming back from 0 has to raise the event, since the music has stopped and the request above
    // was refused. The handler then asks for the lobby's music, exactly once.
    options.set_sound_volume_bgm(1);
    w.seconds(0.1f);
    EXPECT_EQ(asked, 1);
    EXPECT_NEAR(w.loudness(), w.LOUDNESS, 0.01f);

    w.sounds.play_bgm(bgm_group::BATTLE);  // which is still loading when the ad comes
    w.music.pause();
    w.frame();
    // This is longer than the 20 seconds of a track, so it also shows that no other track starts
    // during the pause.
    EXPECT_EQ(w.listen(w.LENGTH + 1).y, 0);
    w.music.resume();
    w.music.pause();  // another ad at once
    EXPECT_EQ(w.listen(1).y, 0);
    w.music.resume();
    w.seconds(0.1f);
    EXPECT_NEAR(w.loudness(), w.LOUDNESS, 0.01f);
    EXPECT_NEAR(w.place(), 0.25f, 0.01f);
    w.seconds(w.LENGTH + 1);
    EXPECT_NEAR(w.loudness(), w.LOUDNESS, 0.01f) << "no track follows";

    // The pause comes 0.1 seconds into the fade. Resuming must not bring back music that was
    // already told to stop.
    w.sounds.stop_bgm();
    w.seconds(0.1f);
    w.music.pause();
    w.music.resume();
    EXPECT_EQ(w.listen(2).y, 0) << "it was fading out";
}

TEST(music, every_track_ships_compressed_and_can_be_heard) {
    constexpr int HEARD_SEC = 4;
    // A plain world replaces no files, so the shipped tracks are read here.
    world w;
    std::vector<std::string> paths;
    for (auto& each : bgm_data_mgr::items()) {
        for (int take = 0; take < each.takes; ++take) paths.push_back(bgm_data_mgr::get_path(each, take));
    }
    for (auto& path : paths) {
        SCOPED_TRACE(path);
        const auto clip = sound_clip::find(path);
        ASSERT_TRUE(clip);
        // Bytes per second of music: the limit is 192 kbit/s, while plain 16-bit stereo at 44,100
        // Hz would take 176,400 bytes.
        EXPECT_LT(content::read(format_text("sound/{}.ogg", path)).value().size() / clip->length(), 24'000);

        sound_source source;
        source.set_clip(clip);
        source.play();
        w.seconds(1);  // without a device this decodes nothing, so the mixer has to catch up
        std::vector<float> heard(2 * HEARD_SEC * sound::RATE);
        sound::mix(heard.data(), HEARD_SEC * sound::RATE);
        // Two samples make a frame, so this looks at the last of the four seconds only and leaves
        // the mixer the first three to catch up.
        EXPECT_GT(*std::max_element(heard.end() - 2 * sound::RATE, heard.end()), 0.01f);
    }
}

TEST(music, a_compressed_track_loops_without_a_seam) {
    world w;
    sound_source source;
    source.set_clip(sound_clip::find("bgm/stage/chapter_boss"));
    source.set_loop(true);
    // Opened to learn the rate and the number of frames of the file.
    const auto stream = source.clip()->open_stream();
    source.set_pitch(1.0f * sound::RATE / stream->rate());  // one frame of the file per output frame
    ASSERT_TRUE(source.play());
    const auto length = static_cast<int>(stream->frames());
    std::vector<float> first(2 * sound::RATE), again(first.size());
    sound::mix(first.data(), sound::RATE);
    // Mixes the rest of the first pass and discards it, as each piece overwrites the one before.
    // The last piece is cut to what is left, so the second that is mixed after the loop begins at
    // the first frame of the file again.
    for (int left = length - sound::RATE; left > 0; left -= sound::RATE)
        sound::mix(again.data(), std::min(left, sound::RATE));
    sound::mix(again.data(), sound::RATE);
    EXPECT_GT(std::ranges::max(first), 0.01f);
    float difference = 0;
    for (size_t i = 0; i < first.size(); ++i)
        difference = std::max(difference, std::abs(first[i] - again[i]));
    EXPECT_LT(difference, 0.02f);  // the pitch is rounded; one frame too many or too few gives 0.08
}

TEST(music, a_stream_skips_hours_without_decoding_them) {
    world w;
    const auto clip = sound_clip::find("bgm/stage/chapter_boss");
    const auto played = clip->open_stream(), skipping = clip->open_stream();
    constexpr int64_t FIRST = 3 * sound::RATE, LOOPS = 1'000'000'000;  // decoding these would take years
    // Whole passes of a loop change nothing, so a billion of them plus FIRST must give the same
    // samples as FIRST alone. The position needs 64 bits, since an int ends near 2.1 billion.
    const int16_t* late =
        skipping->window(LOOPS * static_cast<int64_t>(played->frames()) + FIRST, sound::RATE);
    EXPECT_TRUE(std::equal(late, late + sound::RATE, played->window(FIRST, sound::RATE)));
}

// ---- effects

TEST(effects, every_effect_has_a_file) {
    world w;  // records missing files as errors
    EXPECT_TRUE(sound_loader::instance().load());
    // Only the first load has work to do and reports it.
    EXPECT_FALSE(sound_loader::instance().load());
    EXPECT_TRUE(sound_helper::instance().play_effect_reward());
}

TEST(effects, concurrent_effects_are_limited) {
    sound_world w;
    auto& effects = sound_effect_mgr::instance();
    content::put("sound/short.wav", even_sound(0.001f, 0.001f, 1));
    auto clip = sound_clip::find("short");
    for (effect_type each : {effect_type::BTN_CLICK, effect_type::GOLD_PICK, effect_type::HURT_1,
                             effect_type::HURT_2, effect_type::TRAP})
        effects.add_effect(each, clip);
    // Returns how many of the requests were played. No frame passes between them, so they all
    // compete for the same places.
    auto play = [&](effect_type in_type, int in_times, bool in_is_force = false) {
        int played = 0;
        for (int i = 0; i < in_times; ++i) played += effects.play_effect(in_type, 1, in_is_force);
        return played;
    };
    EXPECT_EQ(play(effect_type::LEVELUP, 1), 0) << "it has no sound";
    EXPECT_EQ(play(effect_type::BTN_CLICK, 12), 10);
    EXPECT_EQ(play(effect_type::GOLD_PICK, 12), 5);
    EXPECT_EQ(play(effect_type::HURT_1, 12), 10);
    // 10, 5 and 10 are playing already, which leaves 5 places. The forced ones below get in
    // although all thirty are taken.
    EXPECT_EQ(play(effect_type::HURT_2, 12), 5) << "thirty in all";
    EXPECT_EQ(play(effect_type::TRAP, 2, true), 2);

    game_info_mgr::instance().set_is_pause(true);
    // Paused effects keep their places: twice the length of the clip passes, and there is still no
    // room until they are stopped.
    w.seconds(2);
    EXPECT_EQ(play(effect_type::TRAP, 1), 0);
    effects.stop_effect();
    EXPECT_EQ(play(effect_type::BTN_CLICK, 12), 10);
    game_info_mgr::instance().set_is_pause(false);
    // These ten clicks were started during the pause, so their one second begins to run just now.
    w.seconds(1);
    EXPECT_EQ(play(effect_type::BTN_CLICK, 1), 0) << "not yet quite over";
    w.seconds(0.2f);
    EXPECT_EQ(play(effect_type::BTN_CLICK, 12), 10);
}

TEST(effects, copies_in_one_moment_are_heard_once_but_a_rapid_series_goes_on) {
    constexpr float LEVEL = 0.1f;
    struct {
        int copies, frames_between;
        // Equal signals add up, so the level counts the copies that are heard. With 2 frames
        // between them they start at 0, 33, 67 and 100 ms, and two of the four are heard, which
        // makes 0.2.
        float heard;
    } constexpr TABLE[] = {{4, 0, LEVEL}, {4, 2, 2 * LEVEL}, {4, 4, 4 * LEVEL}};  // 2 frames are 33 ms
    for (auto& [copies, frames_between, heard] : TABLE) {
        SCOPED_TRACE(frames_between);
        sound_world w;
        w.add_effect(effect_type::HURT_1, {LEVEL, LEVEL}, 1);
        for (int i = 0; i < copies; ++i) {
            // A copy that is left out still counts as played for the caller.
            EXPECT_TRUE(sound_effect_mgr::instance().play_effect(effect_type::HURT_1, 1, false));
            w.frames(frames_between);
        }
        EXPECT_NEAR(w.heard().x, heard, 0.01f);
    }
}

TEST(effects, a_fanfare_replaces_the_previous_one) {
    sound_world w;
    w.add_effect(effect_type::RESULT_LOSE, {0.5f, 0}, 6);
    w.add_effect(effect_type::RESULT_WIN, {0, 0.5f}, 6);
    sound_helper::instance().play_effect_result_lose();
    // Levels can be compared exactly here, because 0.5 is stored as 16384 without rounding.
    EXPECT_EQ(w.heard(), vec2(0.5f, 0));
    // The first fanfare has almost all of its 6 seconds left, so silence on the left can come only
    // from its being replaced.
    sound_helper::instance().play_effect_result_win();
    w.heard();  // the first fades out
    EXPECT_EQ(w.heard(), vec2(0, 0.5f));
}

TEST(effects, buttons_play_a_click_or_their_named_effect) {
    sound_world w;
    w.add_effect(effect_type::BTN_CLICK, {0.5f, 0}, 1);
    w.add_effect(effect_type::EQUIP, {0, 0.5f}, 1);
    w.show_text(R"(<column><button name="quiet" text="A" sound="none"/><button name="plain" text="B"/>
        <button name="strap" text="C" sound="equip"/></column>)");
    w.frame();
    w.tap("quiet");
    EXPECT_EQ(w.heard(), vec2());
    // A button without a sound attribute falls back to the click.
    w.tap("plain");
    EXPECT_NEAR(w.heard().x, 0.5f, 0.001f);
    // The click lasts one second and has to end first, or it would still be heard on the left.
    w.seconds(1);
    w.tap("strap");
    EXPECT_EQ(w.heard(), vec2(0, 0.5f));
}

TEST(effects, a_held_button_clicks_once) {
    sound_world w;
    w.add_effect(effect_type::BTN_CLICK, {0.2f, 0}, 1);
    w.show_text(R"(<button name="plus" text="+" repeats="true"/>)");
    w.frame();
    input::touch_down(0, live_path::on_screen(*live_path::first("plus")));
    w.seconds(0.5f);
    // The finger is still down after half a second. A second click would overlap the first, which
    // lasts a full second, and raise the level to 0.4.
    EXPECT_NEAR(w.heard().x, 0.2f, 0.001f);
}

// ---- voices

namespace {

// One voice is on the left, in a long file that takes some frames to load; the other is on the right.
struct voice_world : sound_world {
    voice_world() {
        // 1,920,000 bytes of samples, against 96,000 in the short file.
        put(LONG, even_sound(0.5f, 0, 60));
        put(SHORT, even_sound(0, 0.5f, 3));
        // The voices lie in a real folder instead of among the overrides, so they are read from
        // the disk. The member has its value by now, since initializers run before this body.
        content::set_folders({folder.string()});
    }
    ~voice_world() {
        // Content has to turn away from the temporary folder before that is deleted.
        content::find_folders();
        std::filesystem::remove_all(folder);
    }
    void put(std::string_view in_path, const std::string& in_bytes) const {
        auto file = folder / format_text("sound/{}.wav", in_path);
        std::filesystem::create_directories(file.parent_path());
        // The stream is a temporary that closes at the end of this statement, so the file is
        // complete when the function returns.
        std::ofstream(file, std::ios::binary) << in_bytes;
    }

    static constexpr std::string_view LONG = "voice/story/as/LONG", SHORT = "voice/ally/ado/ado_2_shout";
    // The random name keeps tests that run at the same time out of each other's files.
    std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / random_guid();
    sound_voice_mgr& voices = sound_voice_mgr::instance();
};

}  // namespace

TEST(voices, play_one_at_a_time_whatever_the_load_order) {
    struct line {
        std::string_view path;
        bool is_forced;
    };
    constexpr auto LONG = voice_world::LONG, SHORT = voice_world::SHORT;
    struct {
        line first, second;
        // With 0, both are requested before a frame has passed; 30 frames are half a second, in
        // which the first one can load and start.
        int frames_between;
        std::string_view heard;
    } const TABLE[] = {
        {{LONG, false}, {SHORT, false}, 0, LONG},  // requested first, loaded last
        {{LONG, true}, {SHORT, true}, 0, SHORT},   // and stays, when the other one comes
        {{LONG, false}, {SHORT, false}, 30, LONG},     {{LONG, false}, {SHORT, true}, 30, SHORT},
        {{SHORT, false}, {LONG, false}, 30, SHORT},    {{SHORT, false}, {LONG, true}, 30, LONG},
        {{SHORT, false}, {"voice/none", true}, 0, ""},
    };
    // Without force, the second request loses to the first even if its file is ready sooner. With
    // force it wins, and this holds for a file that doesn't exist too: the last row ends in
    // silence.
    for (auto& each : TABLE) {
        SCOPED_TRACE(format_text("{} {}, {} {}", each.first.path, each.first.is_forced, each.second.path,
                                 each.second.is_forced));
        voice_world w;
        EXPECT_TRUE(w.voices.play_path(each.first.path, 1, each.first.is_forced));
        w.frames(each.frames_between);
        w.voices.play_path(each.second.path, 1, each.second.is_forced);
        // Forty frames give the long file time to load. The short voice lasts 3 seconds, so it is
        // still playing when the result is read.
        for (int i = 0; i < 40; ++i) {
            w.frame();
            vec2 now = w.heard();
            // Each voice has one side to itself, so the smaller level rises above 0 only if both
            // play.
            EXPECT_EQ(std::min(now.x, now.y), 0) << "both at once";
        }
        EXPECT_EQ(w.heard().x > 0, each.heard == LONG);
        EXPECT_EQ(w.heard().y > 0, each.heard == SHORT);
    }
}

// A forced story voice would replace the boss's own before it is heard.
TEST(voices, the_story_leaves_the_lines_that_a_boss_speaks_itself) {
    world w;
    for (const auto line :
         {"TUTO_BOSS_KALLIOS_ENTER_1", "TUTO_BOSS_KALLIOS_ING_1", "TUTO_BOSS_KALLIOS_CLEAR_1",
          "TUTO_BOSS_MORG_ENTER_1", "TUTO_BOSS_MORG_ING_1", "TUTO_BOSS_AS_ENTER_4", "TUTO_BOSS_AS_ING_5"})
        EXPECT_EQ(sound_voice_mgr::instance().get_path_story("kallios", line), "") << line;
}

TEST(voices, are_stopped_and_unloaded_by_kind) {
    voice_world w;
    w.voices.play_path(w.SHORT, 1, false);
    w.frames(5);
    EXPECT_FALSE(w.voices.stop_story(true)) << "not a story voice";
    EXPECT_GT(w.heard().y, 0);
    w.voices.play_path(w.LONG, 1, true);  // waits for the other one to end
    // Stopping has to cancel a voice that hasn't started yet as well, or it would be heard within
    // the next half second.
    w.voices.stop_story(true);
    w.seconds(0.5f);
    EXPECT_EQ(w.heard(), vec2());
    EXPECT_TRUE(w.voices.unload_story());
    // Nothing is left to unload the second time.
    EXPECT_FALSE(w.voices.unload_story());

    w.voices.play_path(w.LONG, 1, false);  // is loading
    // The same for a voice whose file is still loading: it must not start once the file is there.
    w.voices.stop(true);
    w.seconds(0.5f);
    EXPECT_EQ(w.heard(), vec2());
    // The first request is accepted before the file is known to be missing. The failure is
    // remembered, so the second one is refused at once.
    EXPECT_TRUE(w.voices.play_path("voice/none", 1, false));
    EXPECT_FALSE(w.voices.play_path("voice/none", 1, false)) << "known to be missing";
}
