/*
 * Plays one run as a loop of looks with a quarter of a second between them. Each look checks
 * whether the run is over, notes progress and then makes a random gesture or picks one move, which
 * is played only after it has stayed the choice for a while. With frequent restarts the pause
 * between looks also watches the saved files, and the next move with a view waits until that view
 * has been compared across a restart. A result or a failure ends the loop.
 */
#include "tests/bot/session.h"

#include <malloc.h>

#include <cstdio>

#include "engine/base/format_text.h"
#include "engine/host/game_host.h"
#include "engine/storage/storage.h"
#include "tests/bot/common_moves.h"
#include "tests/bot/tutorial_moves.h"

namespace bot {

namespace {

constexpr double LOOK_INTERVAL_SEC = 0.25;
constexpr double REACTION_SEC = 0.9;  // with the gesture, about one tap a second
constexpr double SETTLE_SEC = 1.5;    // lets the counters finish before a screen is compared
// Random taps that get nowhere for this long hand over to the pilot, which has to find a way on.
constexpr double RANDOM_PATIENCE_SEC = 15;
constexpr double KILL_AT_ONCE_CHANCE = 0.5;

// Adds the blocks that malloc maps separately to those in use on its heap, so that large
// allocations count too.
size_t heap_kilobytes() {
    const struct mallinfo2 heap = mallinfo2();
    return (heap.uordblks + heap.hblkhd) / 1024;
}

}  // namespace

session::session(player& inout_player, pilot& inout_pilot, session_options in_options)
    : player_(inout_player),
      pilot_(inout_pilot),
      options_(in_options),
      start_time_(inout_player.now()),
      progress_time_(start_time_) {}

bool session::run() {
    if (options_.restarts_often) has_saved_change();  // the set-up's changes don't count
    for (pilot_.watch(); !is_over(); pilot_.watch()) {
        if (options_.watch) options_.watch();
        note_progress();
        if (is_random_turn())
            play_random_gesture(player_);
        else
            play_when_due(next_move());
        wait_a_moment();
    }
    return failure_.empty();
}

std::string session::report() const {
    char minutes[16];
    std::snprintf(minutes, sizeof minutes, "%.1f", (player_.now() - start_time_) / 60);
    return format_text("result {} minutes {} {} restarts {} heap_kb {}",
                       failure_.empty() ? result_ : "FAILED", minutes, pilot_.report(), restarts_,
                       heap_kilobytes());
}

// For a random player, quitting and running out of time are ordinary results, while a dead end is
// a failure under every policy.
bool session::is_over() {
    const bool is_random = options_.how == policy::RANDOM;
    result_ = pilot_.result();
    if (!result_.empty() || !failure_.empty()) return true;

    if (!player_.host().is_running()) {
        (is_random ? result_ : failure_) = "quit";
    } else if (player_.now() - progress_time_ >
               options_.dead_end_sec + (is_random ? RANDOM_PATIENCE_SEC : 0)) {
        // With the default limit a random player gets here after 60 + 15 = 75 s: the first 15 go
        // to random gestures, which leaves the pilot its full 60.
        failure_ =
            format_text("no way on for {} s; the last move was '{}'", options_.dead_end_sec, pending_move_);
    } else if (player_.now() - start_time_ - restart_sec_ > options_.limit_minutes * 60) {
        (is_random ? result_ : failure_) = "cut_off";
    }
    return !result_.empty() || !failure_.empty();
}

// Only a non-empty text that differs from the last one resets the dead-end clock, so screens where
// nothing is reported leave it running.
void session::note_progress() {
    std::string progress = pilot_.progress();
    if (options_.plays_tutorials) progress += player::text("tutorial/txt_desc");
    if (progress.empty() || progress == progress_) return;
    progress_ = std::move(progress);
    progress_time_ = player_.now();
}

// Random taps begin inside the mode; the lobby and the title are crossed by the pilot.
bool session::is_random_turn() const {
    return options_.how == policy::RANDOM && !pilot_.progress().empty() &&
           player_.now() - progress_time_ < RANDOM_PATIENCE_SEC;
}

// The order is a priority: signing in and a lost connection come before the pilot's own move, and
// dismissing is left for when the pilot has none.
move session::next_move() {
    if (move sign_in = sign_in_move(player_, options_.plays_tutorials)) return sign_in;
    if (player::can_tap("btn_relogin")) return tap_move(player_, {"btn_relogin"});
    if (player::sees("disconnect")) return {"quit and start again", [this] { restart(); }};
    if (player::sees("tutorial")) {
        // Without tutorials this is the intro, which a random player can watch again from the options.
        return options_.plays_tutorials ? tutorial_move(player_)
                                        : tap_move(player_, {"common_popup/yes", "tutorial/btn_skip"});
    }
    if (player_.finger().is_down()) return {"let go", [this] { player_.finger().release(); }};
    if (move close = close_device_screen_move(player_)) return close;
    if (move own = pilot_.next_move()) return own;
    return dismiss_move(player_);
}

// The wait starts anew when the choice changes its name and after each play. Without extra
// patience it is 0.9 - 0.25 = 0.65 s, so with a look every 0.25 s the move is played on the third
// look after the first, at 0.75 s.
void session::play_when_due(const move& in_move) {
    if (in_move.name != pending_move_) {
        pending_move_ = in_move.name;
        pending_since_ = player_.now();
    }
    const double settle_sec = is_view_unchecked_ && in_move.view ? SETTLE_SEC : 0;
    const double due_sec = in_move.patience_sec + settle_sec + REACTION_SEC - LOOK_INTERVAL_SEC;
    if (!in_move || player_.now() - pending_since_ < due_sec) return;
    if (is_view_confirmed(in_move)) {
        trace(in_move.view ? in_move.name + ": " + in_move.view() : in_move.name);
        in_move.play();
    }
    pending_since_ = player_.now();
}

// Works over two calls. The first stores the view, restarts and holds the move back; the next move
// with a view then has to show the same text. Moves without a view pass in between and leave the
// stored text alone.
bool session::is_view_confirmed(const move& in_move) {
    if (!in_move.view) return true;
    if (expected_view_) {
        const std::string view = in_move.view();
        if (view != *expected_view_)
            failure_ = format_text("a restart changed\n  {}\ninto\n  {}", *expected_view_, view);
        expected_view_.reset();
        is_view_unchecked_ = false;
        return failure_.empty();
    }
    if (!is_view_unchecked_ || options_.how == policy::RANDOM) return true;
    expected_view_ = in_move.view();
    restart();
    return false;
}

void session::wait_a_moment() {
    if (!options_.restarts_often) return player_.wait(LOOK_INTERVAL_SEC);
    const double until = player_.now() + LOOK_INTERVAL_SEC - game_host::FRAME_SEC / 2;
    while (player_.now() < until && player_.host().is_running()) {
        // The files are not checked while the finger is down, so a change saved during a drag
        // still counts as new once it lifts.
        if (!player_.finger().is_down() && has_saved_change()) {
            is_view_unchecked_ = true;
            if (player_.chance(KILL_AT_ONCE_CHANCE)) restart();
        }
        player_.host().frame();
    }
}

// An unchanged job count saves reading the files. Otherwise the contents decide, so a job that
// wrote the same bytes again is no change. Each change is reported once, because the call replaces
// what it compares with.
bool session::has_saved_change() {
    if (std::exchange(seen_job_count_, storage::job_count()) == storage::job_count()) return false;
    storage::wait();
    std::map<std::string, std::string> files;
    for (const std::string& name : storage::list()) {
        if (pilot_.is_saved_in(name)) files[name] = storage::read(name).value_or("");
    }
    return std::exchange(saved_files_, files) != files;
}

void session::restart() {
    trace("restart");
    ++restarts_;
    // Both clocks get the allowance for signing in: three restarts at 12 s stretch a limit of 1800
    // s to 1836 s.
    restart_sec_ += options_.sign_in_sec;
    progress_time_ += options_.sign_in_sec;
    pending_move_.clear();
    if (!(options_.restart ? options_.restart() : player_.restart_game()))
        failure_ = "the game did not start again";
}

void session::trace(std::string_view in_text) const {
    if (options_.traces)
        std::printf("%7.1f  %.*s\n", player_.now() - start_time_, static_cast<int>(in_text.size()),
                    in_text.data());
}

}  // namespace bot
