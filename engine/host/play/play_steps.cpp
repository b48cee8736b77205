// The built-in steps of play files. Each function parses one line and returns what the line does.
#include <unistd.h>

#include <filesystem>

#include "engine/base/format_text.h"
#include "engine/base/numbers.h"
#include "engine/host/frame_loop.h"
#include "engine/host/game_host.h"
#include "engine/host/live_path.h"
#include "engine/host/play/play_file.h"
#include "engine/host/play/text_check.h"
#include "engine/input/input.h"
#include "engine/net/http.h"
#include "engine/render/canvas.h"
#include "engine/render/renderer.h"
#include "engine/scene/scenes.h"

namespace play_steps {

using action = play_file::action;

constexpr double UNTIL_DEFAULT_SEC = 10;
constexpr double TOUCH_TIMEOUT_SEC = 1;  // a player lets a fade finish before tapping

// Runs frames until the test holds. False if the time runs out or the game quits.
bool wait_for(play_file& play, double in_seconds, const std::function<bool()>& in_test) {
    // Tests before the first frame, so a test that already holds costs no time, and again after
    // the last frame. With 0 seconds it tests once and runs no frame.
    for (double left = in_seconds; !in_test(); left -= game_host::FRAME_SEC) {
        if (left <= 0 || !play.host().frame()) return false;
    }
    return true;
}

// ---- touches

vec2 parse_vector(play_words& words) {
    float x = static_cast<float>(words.number());
    return {x, static_cast<float>(words.number())};
}

// `[over] PATH [offset X Y]`, `at X Y`, or as the end of a move `by X Y`.
struct place {
    // Empty for a bare position, which is how the find methods tell the forms apart.
    std::string path;
    // Canvas units: an offset from the named thing, a distance to move, or a position from the top
    // left.
    vec2 units;
    bool is_relative = false;
    bool may_be_covered = false;

    // `over PATH offset 0 40` gives that path, the units 0 and 40, and may_be_covered. With `at`
    // the path stays empty, and neither `over` nor `offset` is read.
    static place parse(play_words& words) {
        if (words.skip("at")) return {{}, parse_vector(words)};
        bool is_over = words.skip("over");
        std::string path = words.word();
        return {path, words.skip("offset") ? parse_vector(words) : vec2{}, false, is_over};
    }

    // The one source of is_relative, so a place to press is not relative.
    static place parse_destination(play_words& words) {
        if (words.skip("by")) return {{}, parse_vector(words), true};
        words.require("to");
        return parse(words);
    }

    vec2 pixels() const { return units * canvas::pixels_per_unit(); }
    // Pixels count from the bottom, the position in a play file from the top. On a screen 800
    // pixels high with 2 pixels to a unit, `at 100 50` becomes the pixel 200, 700.
    vec2 from_top_left() const { return {pixels().x, renderer::screen().y - pixels().y}; }

    // Where a finger goes down, so the named thing has to be what receives the touch.
    std::optional<vec2> find_touchable(play_file& play) const {
        // A bare position and `over` skip both the wait and the test of what receives the touch.
        // The empty start is unused, since the place isn't relative.
        if (path.empty() || may_be_covered) return find_destination(play, {});
        std::string reason;
        node* found = nullptr;
        // The result is not needed: found stays null if the time runs out or the game quits, and
        // reason then tells what the last attempt met.
        wait_for(play, TOUCH_TIMEOUT_SEC,
                 [&] { return found = live_path::first_touchable(path, &reason, pixels()); });
        if (found) return live_path::on_screen(*found) + pixels();
        play.fail(reason);
        return {};
    }

    // Doesn't wait: a named destination has to be shown at this moment. The offset is added after
    // the thing's place on the screen is known.
    std::optional<vec2> find_destination(play_file& play, vec2 in_from) const {
        if (path.empty()) return is_relative ? in_from + pixels() : from_top_left();
        if (node* found = live_path::first(path)) return live_path::on_screen(*found) + pixels();
        play.fail(format_text("{} is not shown", path));
        return {};
    }
};

// Finger 0 is the one used when a line names none; `hold` and `drag` always use it.
int parse_finger(play_words& words) { return words.skip("finger") ? static_cast<int>(words.number()) : 0; }
touch::tool parse_tool(play_words& words) {
    return words.skip("mouse") ? touch::tool::MOUSE : touch::tool::FINGER;
}

// Searches before it presses, so on failure the finger stays up. The search may run frames for up
// to TOUCH_TIMEOUT_SEC.
bool press_on(play_file& play, int in_finger, const place& in_place,
              touch::tool in_tool = touch::tool::FINGER) {
    if (play.finger(in_finger).is_down()) return play.fail("that finger is already down");
    auto at = in_place.find_touchable(play);
    if (at) play.finger(in_finger).press(*at, in_tool);
    return at.has_value();
}

bool move_to(play_file& play, int in_finger, const place& in_place) {
    auto& finger = play.finger(in_finger);
    if (!finger.is_down()) return play.fail("that finger is not down");
    // The finger's present position is the start for `by X Y`.
    auto to = in_place.find_destination(play, finger.position());
    if (to) finger.move_to(*to);
    return to.has_value();
}

bool lift(play_file& play, int in_finger) {
    if (!play.finger(in_finger).is_down()) return play.fail("that finger is not down");
    play.finger(in_finger).release();
    return true;
}

// Shares press_on() and lift() with the longer gestures. If the press fails, the lift is not tried
// and the failure ends the play.
action tap(play_words& words) {
    return [at = place::parse(words), finger = parse_finger(words)](play_file& play) {
        return press_on(play, finger, at) && lift(play, finger);
    };
}

action hold(play_words& words) {
    auto at = place::parse(words);
    words.require("for");
    return [at, seconds = words.number()](play_file& play) {
        if (!press_on(play, 0, at)) return false;
        // A game that quits meanwhile is noticed before the next step, by run_block().
        play.host().seconds(seconds);
        return lift(play, 0);
    };
}

action drag(play_words& words) {
    auto from = place::parse(words);
    auto to = place::parse_destination(words);
    // The chain stops at the first part that fails. If the destination is not shown, the finger is
    // left down, but the play ends there.
    return [from, to, tool = parse_tool(words)](play_file& play) {
        return press_on(play, 0, from, tool) && move_to(play, 0, to) && lift(play, 0);
    };
}

// The finger stays down over the following steps, until a `release` with the same number lifts it.
// Meanwhile `move` can shift it, and a second `press` with it fails.
action press(play_words& words) {
    auto at = place::parse(words);
    const int finger = parse_finger(words);
    return
        [at, finger, tool = parse_tool(words)](play_file& play) { return press_on(play, finger, at, tool); };
}

action move(play_words& words) {
    auto to = place::parse_destination(words);
    return [to, finger = parse_finger(words)](play_file& play) { return move_to(play, finger, to); };
}

action release(play_words& words) {
    return [finger = parse_finger(words)](play_file& play) { return lift(play, finger); };
}

action key(play_words& words) {
    std::string name = words.text();
    // Tested while parsing, so an unknown key fails the file before the game starts.
    if (!window::has_key(name)) words.invalidate();
    return [name](play_file& play) {
        // Down and up both come before the one frame, so the key is not held over several frames.
        input::key_down(name);
        input::key_up(name);
        play.host().frame();
        return true;
    };
}

action type(play_words& words) {
    // Takes the rest of the line, so a text of several words needs no quotes. Quotes keep repeated
    // blanks, which are otherwise joined into one.
    return [text = words.rest()](play_file& play) {
        input::type(text);
        play.host().frame();
        return true;
    };
}

// ---- waiting and checking

action wait(play_words& words) {
    return [seconds = words.number()](play_file& play) {
        play.host().seconds(seconds);
        return true;
    };
}

action until(play_words& words) {
    // The condition takes its words from the line first; `within` is looked for in what it leaves.
    play_condition condition(words);
    return [condition, seconds = words.skip("within") ? words.number() : UNTIL_DEFAULT_SEC](play_file& play) {
        // Filled by the latest test, so the failure shows the screen as it was when the time ran
        // out.
        std::string seen;
        return wait_for(play, seconds, [&] { return condition.holds(play.variables, seen); }) ||
               play.fail(format_text("after {} s {}", seconds, seen));
    };
}

action expect(play_words& words) {
    return [condition = play_condition(words)](play_file& play) {
        std::string seen;
        // The result of fail() is dropped on purpose: the failure is recorded and the play goes
        // on.
        if (!condition.holds(play.variables, seen)) play.fail(seen);
        return true;
    };
}

action remember(play_words& words) {
    std::string path = words.word();
    bool is_count = words.skip("count");
    words.require("as");
    return [path, is_count, name = words.word()](play_file& play) {
        auto found = live_path::all(path);
        // A count may be 0, but a text has to come from something shown.
        if (!is_count && found.empty()) return play.fail(format_text("{} is not shown", path));
        // Stores the text or count of this moment, and a later `remember` with the same name
        // overwrites it. Counts are stored as text as well, so 3 becomes "3".
        play.variables[name] =
            is_count ? std::to_string(found.size()) : live_path::readable_text(*found.front());
        return true;
    };
}

action allow(play_words& words) {
    words.require("error");
    // Holds from this step to the end of the play; an error logged earlier has already failed it.
    return [text = words.rest()](play_file& play) {
        play.allow_error(text);
        return true;
    };
}

bool check_texts(play_file& play) {
    // Each problem becomes a failure of its own, and the play goes on.
    for (auto& each : text_check::problems()) play.fail(each);
    return true;
}

action check(play_words& words) {
    words.require("texts");
    return check_texts;
}

// Checks the texts too, so a play that takes pictures needs no separate `check texts` for the same
// screens.
action shot(play_words& words) {
    return [file = words.rest()](play_file& play) {
        check_texts(play);
        // An error here can be ignored: if the folder is missing, saving the picture fails and is
        // reported.
        std::error_code ignored;
        std::filesystem::create_directories(std::filesystem::path(file).parent_path(), ignored);
        const bool is_read_only = ::access(".", W_OK) != 0;  // the project of another user
        // Where the working folder can't be written, the step passes without a picture. The texts
        // have been checked by then.
        return is_read_only || renderer::save_png(file) || play.fail("can't write " + file);
    };
}

action dump(play_words& words) {
    // Without a path it prints the outline of whatever "*" matches.
    return [path = words.is_at_end() ? "*" : words.word()](play_file&) {
        for (node* each : live_path::all(path)) std::fputs(live_path::outline(*each).c_str(), stdout);
        return true;
    };
}

// ---- the world around the game

action scene(play_words& words) {
    return [name = words.text()](play_file& play) {
        play.host().open_scene(name);
        return true;
    };
}

action resize(play_words& words) {
    vec2 size;
    // Expects one word such as 1280x720.
    if (std::sscanf(words.word().c_str(), "%fx%f", &size.x, &size.y) != 2) words.invalidate();
    return [size](play_file& play) {
        // Runs a tenth of a second at the new size before the next step looks at the screen.
        return (play.host().resize(size) && play.host().seconds(0.1)) || play.fail("can't resize the window");
    };
}

// "+1d", "-90m"
int64_t parse_duration_ticks(play_words& words) {
    // A letter's index here picks its factor in UNIT_SEC, so both have to keep the same order.
    // "-90m" has the count -90 and the index 1, which gives -90 * 60 = -5400 seconds.
    constexpr std::string_view UNITS = "smhd";
    constexpr int64_t UNIT_SEC[] = {1, 60, 3600, 86400};
    std::string text = words.word();
    size_t unit = text.empty() ? UNITS.npos : UNITS.find(text.back());
    int64_t count = 0;
    if (unit != UNITS.npos && read_number(text.substr(0, text.size() - 1), count))
        return count * UNIT_SEC[unit] * clocks::TICKS_A_SECOND;
    words.invalidate();
    return 0;
}

// With `+1h` the host's clock gains an hour and the device skew gains 0. Adding `client` leaves
// the host's clock alone and adds an hour of skew. Adding `server` moves the host's clock and
// takes an hour off the skew.
action clock(play_words& words) {
    int64_t ticks = parse_duration_ticks(words);
    bool is_client_only = words.skip("client");
    bool is_server_only = !is_client_only && words.skip("server");
    return [=](play_file& play) {
        if (!is_client_only) play.host().clock().ticks += ticks;
        clocks::add_device_skew(is_client_only ? ticks : is_server_only ? -ticks : 0);
        // One frame lets the game see the new time before the next step.
        play.host().frame();
        return true;
    };
}

bool parse_switch(play_words& words) {
    if (words.skip("on")) return true;
    // Anything but `on` or `off` makes the line malformed.
    words.require("off");
    return false;
}

action network(play_words& words) {
    // `slow 2` means reachable with a latency of 2, and no switch is read after it. A plain `on`
    // or `off` sets the latency back to 0.
    const double latency = words.skip("slow") ? words.number() : 0;
    const bool is_on = latency > 0 || parse_switch(words);
    return [=](play_file&) {
        http::set_reachable(is_on);
        http::set_latency(latency);
        return true;
    };
}

action drawing(play_words& words) {
    return [is_on = parse_switch(words)](play_file&) {
        frame_loop::set_drawing(is_on);
        return true;
    };
}

action restart(play_words& words) {
    return [is_new = words.skip("new")](play_file& play) {
        // Fingers must not stay pressed across a restart, so they go first. Remembered variables
        // are kept, so values from before and after can be compared.
        play.release_fingers();
        auto& host = play.host();
        return (is_new ? host.restart_as_new_player() : host.restart()) ||
               play.fail("the game did not start again");
    };
}

// Its initialiser adds the steps during static initialisation. A new step function has to be
// listed here, or its verb counts as malformed.
const bool ARE_REGISTERED = [] {
    const std::pair<std::string_view, play_file::parser> steps[] = {
        {"tap", tap},         {"hold", hold},         {"drag", drag},       {"press", press},
        {"move", move},       {"release", release},   {"key", key},         {"type", type},
        {"wait", wait},       {"until", until},       {"expect", expect},   {"allow", allow},
        {"shot", shot},       {"remember", remember}, {"dump", dump},       {"scene", scene},
        {"clock", clock},     {"resize", resize},     {"network", network}, {"restart", restart},
        {"drawing", drawing}, {"check", check}};
    for (auto [verb, parser] : steps) play_file::add_step(verb, parser);
    return true;
}();

}  // namespace play_steps
