/*
 * Plays random inputs against the running game and fails if the game can't be started again, can't
 * be resized or gets stuck on a screen. Each turn of run brings the game back if it has quit, now
 * and then follows the tutorial or signs in, and then draws one kind of input by weight and plays
 * it. The inputs pass their own frames, and some leave a state behind for later turns: a second
 * finger that is down, a lost network or a skewed clock. run and check_way_home undo these, and a
 * text in failure_ ends the run.
 */
#include "tests/bot/crawler/monkey.h"

#include <cstdio>

#include "engine/base/format_text.h"
#include "engine/device/device.h"
#include "engine/host/game_host.h"
#include "engine/host/live_path.h"
#include "engine/input/input.h"
#include "engine/net/http.h"
#include "engine/render/renderer.h"
#include "engine/scene/node.h"
#include "engine/ui/pointers.h"
#include "tests/bot/common_moves.h"
#include "tests/bot/crawler/screen.h"
#include "tests/bot/crawler/watchdog.h"
#include "tests/bot/crawler/way_home.h"
#include "tests/bot/tutorial_moves.h"

namespace bot {

namespace {

constexpr int INPUT_CPU_LIMIT_SEC = 120;
// Counted in inputs during which the top screen stayed the same.
constexpr int STALL_INPUTS = 500;  // on one screen, before it checks that there is a way out
constexpr int MAX_OFFLINE_INPUTS = 60;
constexpr int FIRST_FINGER = 0, SECOND_FINGER = 1;
// Zero is in the list twice, to make frames in which no time passes more frequent.
constexpr double FRAME_DELAYS_SEC[] = {0, 0, 0.02, 0.05, 0.1, 0.15, 0.3};
constexpr double TOP_POPUP_CHANCE = 0.8, GUIDANCE_CHANCE = 0.15;
// These end a run or the session, and would keep it from getting far.
constexpr double LEAVE_CHANCE = 0.1;

template <class T, size_t N>
const T& one_of(player& inout_player, const T (&in_choices)[N]) {
    return in_choices[inout_player.pick(N)];
}

// "yes" is a common name, so it counts only while the question about leaving is on top.
bool leaves(const node& in_control) {
    const std::string& name = in_control.name();
    return name == "btn_give_up" || name == "logout" || (name == "yes" && screen::top() == "exit_confirm");
}

}  // namespace

// The weights add up to 10000, so a weight of 6 means about 6 in 10000 inputs. pick_kind sums them
// itself, so a new kind needs only its line here.
const monkey::input_kind monkey::KINDS[] = {
    {"tap", 6000, &monkey::tap},
    {"blind_tap", 800, &monkey::blind_tap},
    {"drag", 1100, &monkey::drag},
    {"hold", 250, &monkey::hold},
    {"second_finger", 1000, &monkey::second_finger},
    {"key", 400, &monkey::key},
    {"typing", 250, &monkey::type},
    {"wheel", 150, &monkey::wheel},
    {"focus_loss", 20, &monkey::lose_focus},
    {"network_loss", 15, &monkey::switch_network},
    {"clock_jump", 6, &monkey::jump_clock},
    {"resize", 5, &monkey::resize},
    {"restart", 4, &monkey::restart},
};

bool monkey::run(int in_inputs) {
    std::string last_top;
    for (int i = 0, stalled = 0; i < in_inputs && failure_.empty(); ++i) {
        // Set anew for each input, so the limit holds for one input and not for the run.
        set_watchdog(INPUT_CPU_LIMIT_SEC);
        if (!player_.host().is_running()) restart();
        // switch_network sets the count. With 1, the network is back before the next input.
        if (offline_inputs_left_ > 0 && --offline_inputs_left_ == 0) http::set_reachable(true);

        const std::string top = screen::top();
        stalled = top == std::exchange(last_top, top) ? stalled + 1 : 0;
        // Checks at 500, 1000 and so on. After a failed check the loop ends by its own condition;
        // if the game has quit, the next turn restarts it. Either way this turn plays no input.
        if (stalled > 0 && stalled % STALL_INPUTS == 0 && (!check_way_home() || !player_.host().is_running()))
            continue;
        if (player_.chance(GUIDANCE_CHANCE)) follow_guidance();

        const input_kind& kind = pick_kind();
        ++inputs_by_kind_[kind.name];
        for (const std::string& each : screen::open()) ++inputs_by_screen_[each];
        if (traces) {
            std::printf("%d %s on %s\n", i, kind.name.data(), top.c_str());
            std::fflush(stdout);
        }
        (this->*kind.play)();
        // A chance and not a quota: with 50 drawn of 1000 inputs, each is drawn with a chance of
        // 5%.
        if (player_.pick(in_inputs) < drawn_inputs && player_.host().is_running()) renderer::draw();
    }
    // The last input may have quit the game, and the way home can only be checked in a running
    // one. Going home may quit it again, so the second restart leaves the steps that follow a
    // running game.
    if (!player_.host().is_running()) restart();
    if (failure_.empty() && check_way_home() && !player_.host().is_running()) restart();
    // The clock is set right even after a failure, so that the skew doesn't reach later steps.
    clocks::add_device_skew(-std::exchange(clock_skew_ticks_, 0));
    set_watchdog(0);
    return failure_.empty();
}

// The counts belong to the class and not to one monkey, so they add up over the runs of a process.
// Shipped screens that no input met are listed with 0.
std::string monkey::report() {
    std::string lines;
    for (const auto& [name, count] : inputs_by_kind_) lines += format_text("input {} {}\n", name, count);
    for (const std::string& name : screen::shipped()) {
        const auto found = inputs_by_screen_.find(name);
        lines += format_text("screen {} {}\n", name, found == inputs_by_screen_.end() ? 0 : found->second);
    }
    return lines;
}

// Lifts the second finger and restores the network first, so that neither can be what blocks the
// way. True also covers a game that has quit, so callers have to ask separately whether it is
// running.
bool monkey::check_way_home() {
    lift_fingers();
    http::set_reachable(true);
    pass_frames(3);  // the last inputs may have quit the game
    if (stays || !player_.host().is_running()) return true;
    if (!find_way_home(player_, traces)) failure_ = "can't be left: " + screen::top();
    return failure_.empty();
}

// ---- choosing

const monkey::input_kind& monkey::pick_kind() {
    int total = 0;
    for (const input_kind& each : KINDS) total += each.weight;
    const input_kind* kind = KINDS;
    // Walks down the weights. A draw of 6900 leaves 900 after tap and 100 after blind_tap, which
    // is less than the 1100 of drag, so drag is played. The draw is below the total, so the walk
    // ends inside the table.
    for (int left = player_.pick(total); left >= kind->weight; ++kind) left -= kind->weight;
    return *kind;
}

vec2 monkey::pick_point() {
    const vec2 size = renderer::screen();
    return {static_cast<float>(player_.pick(static_cast<int>(size.x))),
            static_cast<float>(player_.pick(static_cast<int>(size.y)))};
}

// The less touched of two random controls. Hit tests are costly, so it gives up after a few.
vec2 monkey::pick_control() {
    constexpr int MAX_HIT_TESTS = 10, CANDIDATES = 2;
    const auto controls = screen::controls(player_.chance(TOP_POPUP_CHANCE) ? screen::top_popup() : nullptr);
    // The result if no control passes the tests, so callers get a point in any case.
    vec2 best = pick_point();
    int* least = nullptr;
    for (int tests = 0, found = 0; tests < MAX_HIT_TESTS && found < CANDIDATES && !controls.empty();
         ++tests) {
        const node& control = *controls[player_.pick(std::ssize(controls))];
        if (leaves(control) && !player_.chance(LEAVE_CHANCE)) continue;
        const vec2 centre = live_path::on_screen(control);
        const auto hits = pointers::under(centre);
        // Something else may cover the control's centre, and a touch there would not reach it.
        if (hits.empty() || !hits.front()->is_below(control)) continue;
        ++found;
        int& touches = touches_[live_path::path_of(control)];
        // With counts of 5 and then 2, the second control wins and its count becomes 3. On a tie
        // the first one stays.
        if (least && touches >= *least) continue;
        least = &touches;
        best = centre;
    }
    if (least) ++*least;
    if (traces && least) std::printf("  %s\n", live_path::path_of(*pointers::under(best).front()).c_str());
    return best;
}

// Slow frames are what a weak phone has, and they let game time pass at little cost.
void monkey::pass_frames(int in_count) {
    for (int i = 0; i < in_count; ++i) {
        player_.host().clock().pass(one_of(player_, FRAME_DELAYS_SEC));
        player_.host().frame();
    }
}

void monkey::lift_fingers() {
    // Emptying second_finger_ makes a repeated call harmless: the release is sent once, where the
    // finger was last.
    if (const auto point = std::exchange(second_finger_, {})) input::touch_up(SECOND_FINGER, *point);
}

// Random input alone would spend most of its time on the title screen and in the first lesson.
void monkey::follow_guidance() {
    if (screen::top() == "login") {
        if (const move step = sign_in_move(player_, true)) step.play();
    } else if (player::sees("tutorial")) {
        lift_fingers();
        // Plays one move, and up to three more while the finger is still down, since a lesson may
        // ask for a drag that takes several moves. The release below keeps a finger from staying
        // down after that.
        for (int i = 0; i == 0 || (i < 4 && player_.finger().is_down()); ++i) {
            if (const move step = tutorial_move(player_)) step.play();
            pass_frames(2);
        }
        if (player_.finger().is_down()) player_.finger().release();
    }
}

// ---- the inputs. A finger's release falls into the next input's first frame.

void monkey::tap() {
    const vec2 point = pick_control();
    input::touch_down(FIRST_FINGER, point);
    input::touch_up(FIRST_FINGER, point);
    pass_frames(2);
}

void monkey::blind_tap() {
    const vec2 point = pick_point();
    input::touch_down(FIRST_FINGER, point);
    input::touch_up(FIRST_FINGER, point);
    pass_frames(2);
}

void monkey::drag() {
    vec2 point = pick_control();
    input::touch_down(FIRST_FINGER, point);
    pass_frames(1);
    for (int legs = 2; legs > 0; --legs) {
        point = player_.chance(0.3) ? pick_control() : pick_point();
        input::touch_move(FIRST_FINGER, point);
        // Now and then a key or the second finger comes in the middle of a drag, while the first
        // finger is still down.
        if (player_.chance(0.05)) player_.chance(0.5) ? key() : second_finger();
        pass_frames(1);
    }
    input::touch_up(FIRST_FINGER, point);
    pass_frames(1);
}

void monkey::hold() {
    const vec2 point = pick_control();
    input::touch_down(FIRST_FINGER, point);
    // 3 to 10 frames.
    pass_frames(3 + player_.pick(8));
    input::touch_up(FIRST_FINGER, point);
    pass_frames(1);
}

// It goes down, moves or lifts, and stays so while the first finger goes on. A release may share its frame
// with the first finger's, which clicks two controls at once.
void monkey::second_finger() {
    if (!second_finger_) {
        second_finger_ = pick_control();
        input::touch_down(SECOND_FINGER, *second_finger_);
        // Half of the time it goes down and up before a frame has run.
        if (player_.chance(0.5)) lift_fingers();
    } else if (player_.chance(0.3)) {
        second_finger_ = pick_point();
        input::touch_move(SECOND_FINGER, *second_finger_);
    } else {
        lift_fingers();
    }
}

void monkey::key() {
    constexpr std::string_view KEYS[] = {"escape", "escape", "escape",     "enter", "enter",
                                         "tab",    "space",  "r",          "up",    "down",
                                         "left",   "right",  "right_mouse"};
    const std::string_view name = one_of(player_, KEYS);
    input::key_down(name);
    input::key_up(name);
    // Otherwise no frame runs here, and the key shares one with the next input.
    if (player_.chance(0.7)) pass_frames(1);
}

void monkey::type() {
    // Texts that tend to break input fields: a number too large for 64 bits, markup, placeholders,
    // joined emoji, bytes that are not valid UTF-8, and control characters.
    constexpr std::string_view TEXTS[] = {"Tavi",     "7",
                                          "-1",       "99999999999999999999",
                                          " ",        "@EXIT",
                                          "{0}{1}",   "<size=0><b>",
                                          "</color>", "a|end",
                                          "'\"\\%s",  "한글",
                                          "กี่น้ำ",      "😀👨‍👩‍👧",
                                          "e\u0301",  "\u202e",
                                          "\xff\xc3", "\b\b\b",
                                          "\x7f",     "\n",
                                          "\x10\x14", "\x12",
                                          "\x13",     "\x18"};
    std::string text;
    // One text in ten is made of 200 pieces, to go past length limits; the others have 1 to 4.
    for (int count = player_.chance(0.1) ? 200 : 1 + player_.pick(4); count > 0; --count)
        text += one_of(player_, TEXTS);
    player_.chance(0.8) ? input::type(text) : input::paste(text);
    pass_frames(1);
}

void monkey::wheel() {
    input::turn_wheel(static_cast<float>(player_.pick(41) - 20));
    pass_frames(1);
}

void monkey::lose_focus() {
    constexpr double AWAY_SEC[] = {0.1, 5, 90, 4000};
    // cancel_touches ends the touches, so the finger is only forgotten here. Lifting it later
    // would send a release without a touch.
    second_finger_.reset();
    input::cancel_touches();
    device::set_focus(false);
    pass_frames(1);
    // The time away passes in one jump, with no frame in between.
    player_.host().clock().pass(one_of(player_, AWAY_SEC));
    device::set_focus(true);
    pass_frames(1);
}

void monkey::switch_network() {
    http::set_reachable(false);
    offline_inputs_left_ = 1 + player_.pick(MAX_OFFLINE_INPUTS);
}

// True time only goes forward; the device's clock may be set either way, and is then set right again.
void monkey::jump_clock() {
    constexpr int64_t JUMPS_SEC[] = {70, 3600, 9 * 3600, 86400, 7 * 86400, 40 * 86400};
    const int64_t ticks = one_of(player_, JUMPS_SEC) * clocks::TICKS_A_SECOND;
    // A skew lasts until the next clock jump, which takes it back instead of making a new one. So
    // at most one is in force, and run can undo it with one call.
    if (clock_skew_ticks_ != 0) {
        clocks::add_device_skew(-std::exchange(clock_skew_ticks_, 0));
    } else if (player_.chance(0.3)) {
        clock_skew_ticks_ = player_.chance(0.5) ? ticks : -ticks;
        clocks::add_device_skew(clock_skew_ticks_);
    } else {
        player_.host().clock().ticks += ticks;
    }
    pass_frames(1);
}

void monkey::resize() {
    constexpr vec2 SIZES[] = {{720, 1280}, {720, 1280}, {540, 1200}, {768, 1024}, {1280, 720}, {240, 320}};
    if (!player_.host().resize(one_of(player_, SIZES))) failure_ = "can't resize the window";
    pass_frames(1);
}

void monkey::restart() {
    // The finger belongs to the game that has ended, so it is forgotten and not lifted.
    second_finger_.reset();
    if (!player_.host().restart()) failure_ = "the game did not start again";
    pass_frames(2);
}

}  // namespace bot
