/*
 * Feeds made-up SDL events to a headless window and checks what the game sees as input: touches,
 * keys, typed text, focus and pauses. Events go through frame(), which queues them, lets the
 * window read them and then begins an input frame, so results are visible right after it. Several
 * tests rest on the exact order of events within a frame, since SDL reports a key, its text and a
 * composition separately. The window and the input state are global, so the fixture resets both.
 */
#include "engine/host/window.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/audio/sound.h"
#include "engine/input/input.h"
#include "engine/render/renderer.h"

namespace window_cases {

struct pause_listener : owner {
    int pauses = 0;
    void on_pause() { ++pauses; }
};

struct window_test : testing::Test {
    window_test() { EXPECT_TRUE(window::open({.size = {400, 800}, .is_headless = true})); }
    ~window_test() override {
        window::close();
        input::clear();
    }
    // Runs the events as one frame and returns false once the game should quit. Each event is
    // copied because SDL_PushEvent takes a pointer to a non-const one.
    static bool frame(const std::vector<SDL_Event>& in_events) {
        for (SDL_Event each : in_events) SDL_PushEvent(&each);
        bool goes_on = window::read_events();
        input::begin_frame();
        return goes_on;
    }
    // SDL gives finger positions as fractions of the window, with y pointing down.
    static SDL_Event finger(uint32_t in_type, SDL_FingerID in_id, float in_x, float in_y) {
        SDL_Event made{};
        made.tfinger = {.type = in_type, .fingerId = in_id, .x = in_x, .y = in_y};
        return made;
    }
    static SDL_Event key(uint32_t in_type, SDL_Keycode in_key) {
        SDL_Event made{};
        made.key.type = in_type;
        made.key.keysym.sym = in_key;
        return made;
    }
    static SDL_Event text(uint32_t in_type, const char* in_text) {
        SDL_Event made{.type = in_type};  // the text has the same place in both types
        SDL_strlcpy(made.text.text, in_text, sizeof made.text.text);
        return made;
    }
};

TEST_F(window_test, touches_have_small_ids_and_lower_left_coordinates) {
    frame({finger(SDL_FINGERDOWN, 7000, 0.25f, 0.25f), finger(SDL_FINGERDOWN, 12, 0.5f, 1)});
    ASSERT_EQ(input::touches().size(), 2u);
    EXPECT_EQ(input::touches()[0].finger, 0);
    // In a window of 400 by 800, x is 0.25 * 400 = 100 and y is turned around: (1 - 0.25) * 800 =
    // 600.
    EXPECT_EQ(input::touches()[0].position, (vec2{100, 600}));
    EXPECT_EQ(input::touches()[1].finger, 1);
    EXPECT_EQ(input::touches()[1].position, (vec2{200, 0}));
    frame({finger(SDL_FINGERUP, 7000, 0.25f, 0.25f)});
    frame({finger(SDL_FINGERDOWN, 9000, 0, 0)});
    ASSERT_EQ(input::touches().size(), 2u);
    // The finger that stayed down keeps id 1 and moves to the front of the list, while the new one
    // takes the free id 0.
    EXPECT_EQ(input::touches()[1].finger, 0) << "the finger id is reused";
}

TEST_F(window_test, a_wide_window_has_side_bars_that_touches_allow_for) {
    window::close();
    ASSERT_TRUE(window::open({.size = {1600, 800}, .is_headless = true}));
    EXPECT_EQ(renderer::screen(), (vec2{600, 800}));
    frame({finger(SDL_FINGERDOWN, 1, 0.5f, 0.5f)});
    // The screen is 600 wide, which leaves bars of (1600 - 600) / 2 = 500. The touch at 800 in the
    // window is therefore at 300 on the screen.
    EXPECT_EQ(input::touches().at(0).position, (vec2{300, 400}));
}

TEST_F(window_test, keys_have_names) {
    struct named_key {
        SDL_Keycode key;
        const char* name;
    };
    // The Back key of Android and Escape share a name, as do both Enter keys, so a game asks for
    // only one.
    for (auto& each : std::vector<named_key>{{SDLK_AC_BACK, "escape"},
                                             {SDLK_ESCAPE, "escape"},
                                             {SDLK_KP_ENTER, "enter"},
                                             {SDLK_a, "a"},
                                             {SDLK_LSHIFT, "left_shift"}}) {
        frame({key(SDL_KEYDOWN, each.key)});
        EXPECT_TRUE(input::is_pressed(each.name)) << each.name;
        frame({key(SDL_KEYUP, each.key)});
        EXPECT_TRUE(input::is_released(each.name)) << each.name;
    }
}

TEST_F(window_test, shortcuts_work_without_latin_letters) {
    constexpr SDL_Keycode RUSSIAN_F = 0x444, RUSSIAN_M = 0x43C;
    SDL_Event select = key(SDL_KEYDOWN, RUSSIAN_F), paste = key(SDL_KEYDOWN, RUSSIAN_M);
    // Shortcuts go by the place of the key: these two letters lie where A and V are on a Latin
    // keyboard.
    select.key.keysym.scancode = SDL_SCANCODE_A;
    paste.key.keysym.scancode = SDL_SCANCODE_V;
    paste.key.keysym.mod = KMOD_LCTRL;
    const SDL_Event letter = text(SDL_TEXTINPUT, "ф");
    SDL_SetClipboardText("Wren");
    // A letter that arrives while Ctrl is held belongs to the shortcut and is dropped. Only the
    // last one, after Ctrl is released, is typed.
    frame({key(SDL_KEYDOWN, SDLK_LCTRL), select, letter, paste, letter, key(SDL_KEYUP, SDLK_LCTRL), letter});
    EXPECT_EQ(input::typed(), std::string(1, input::SELECT_ALL) + "Wrenф");

    frame({text(SDL_TEXTEDITING, "가")});
    // Ctrl is held here too, but a composition is open, so the text is its commit and has to be
    // kept.
    frame({key(SDL_KEYDOWN, SDLK_LCTRL), text(SDL_TEXTINPUT, "가")});
    EXPECT_EQ(input::typed(), "가") << "Ctrl+Space commits what is composed";
}

TEST_F(window_test, a_key_that_ends_a_composition_comes_after_the_commit) {
    const SDL_Event space = key(SDL_KEYDOWN, SDLK_SPACE), blank = text(SDL_TEXTINPUT, " ");
    const auto compose = [](const char* in_text) { return text(SDL_TEXTEDITING, in_text); };
    const auto commit = [](const char* in_text) { return text(SDL_TEXTINPUT, in_text); };
    // SDL reports the space and its blank before the commit that they caused. Taken in that order,
    // the blank would come before the syllable, so the commit has to be moved ahead of it. The
    // same goes for a caret key.
    struct {
        const char* composed;
        std::vector<SDL_Event> events;  // of the next frame, in SDL's order
        std::string typed, composed_then;
    } cases[] = {
        {"글", {space, blank, commit("글"), compose("")}, "글 ", ""},
        {"글",
         {key(SDL_KEYDOWN, SDLK_LEFT), commit("글"), compose("")},
         std::string("글") + char(input::CARET_LEFT),
         ""},
        {"y", {space, blank, compose(""), commit("y")}, "y ", ""},
        // Two letters in a slow frame, before the blank or after it.
        {"낟", {space, blank, commit("나"), compose("다"), commit("다"), compose("")}, "나다 ", ""},
        {"글", {space, blank, commit("글"), compose("ㄱ")}, "글 ", "ㄱ"},
    };
    for (auto& each : cases) {
        // Opens the composition in a frame of its own, so that the next frame begins with it.
        frame({compose(each.composed)});
        frame(each.events);
        EXPECT_EQ(input::typed(), each.typed);
        EXPECT_EQ(input::composed(), each.composed_then);
    }
}

TEST_F(window_test, input_arrives_after_every_failed_try_to_open_a_sound_device) {
    // SDL counts the users of its subsystems, and audio uses events too. One close too many after
    // a failed open could thus end the events that the window needs, and a few rounds would bring
    // it out.
    for (int i = 0; i < 4; ++i) {
        SDL_SetHint(SDL_HINT_AUDIODRIVER, "missing");
        sound::open_device();
        sound::close_device();
    }
    // The hint applies to the whole process.
    SDL_ResetHint(SDL_HINT_AUDIODRIVER);
    frame({key(SDL_KEYDOWN, SDLK_a)});
    EXPECT_TRUE(input::is_pressed("a"));
}

TEST_F(window_test, losing_the_focus_ends_touches_and_compositions_and_is_reported_like_its_return) {
    std::vector<bool> reports;
    struct : owner {
    } listener;
    listener.on(window::event_focus, [&](bool in_has_focus) { reports.push_back(in_has_focus); });
    SDL_Event press{.type = SDL_MOUSEBUTTONDOWN}, lost{.type = SDL_WINDOWEVENT}, gained = lost;
    press.button.button = SDL_BUTTON_LEFT;
    lost.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
    gained.window.event = SDL_WINDOWEVENT_FOCUS_GAINED;
    frame({press, text(SDL_TEXTEDITING, "가")});
    // SDL clears the composition without a commit here, yet the syllable must not be lost: it is
    // typed as if committed. The touch is still listed in this frame, as canceled, so that a
    // button can let go.
    frame({lost, text(SDL_TEXTEDITING, "")});
    ASSERT_EQ(input::touches().size(), 1u);
    EXPECT_EQ(input::touches()[0].state, touch::phase::CANCELED);
    EXPECT_EQ(input::typed(), "가");
    frame({gained});
    EXPECT_EQ(reports, (std::vector{false, true}));
}

TEST_F(window_test, pausing_cancels_touches_and_quitting_ends_the_loop) {
    pause_listener listener;
    listener.on(window::event_pause, &pause_listener::on_pause);
    frame({finger(SDL_FINGERDOWN, 1, 0, 0)});
    SDL_Event pause{.type = SDL_APP_WILLENTERBACKGROUND}, quit{.type = SDL_QUIT};
    // Pushed without frame(), because the pause has to be reported during the push itself: a phone
    // may stop the app before another frame reads the queue.
    SDL_PushEvent(&pause);
    EXPECT_EQ(listener.pauses, 1);
    // A pause cancels the touch but keeps the loop going; only the quit event ends it.
    EXPECT_TRUE(frame({}));
    EXPECT_EQ(input::touches()[0].state, touch::phase::CANCELED);
    EXPECT_FALSE(frame({quit}));
}

}  // namespace window_cases
