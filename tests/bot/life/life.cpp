/*
 * Plays a bot through whole days by running one session per task and moving the game's clock ahead
 * in between. A day is two visits with a pause after the first, and a visit alternates between
 * errands, daily modes and stage runs. All of these go through play(), which runs a session for
 * one pilot and stores a failure in failure_. Later steps check that text and do nothing once it
 * is set, so the day's line and the summary are still printed. The sessions call back into watch()
 * and restart(), which keep the ledger in step with the game.
 */
#include "tests/bot/life/life.h"

#include <cmath>
#include <cstdio>

#include "engine/base/format_text.h"
#include "engine/host/game_host.h"
#include "engine/scene/scenes.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "server/service.h"
#include "tests/bot/arena/arena_pilot.h"
#include "tests/bot/dungeons/dungeon_pilot.h"
#include "tests/bot/life/errand_pilot.h"
#include "tests/bot/life/growth_report.h"
#include "tests/bot/stage/stage_pilot.h"

namespace bot {

namespace {

constexpr double FIRST_VISIT_MINUTES = 120, VISIT_MINUTES = 50;  // the run under way is finished
constexpr double EVENING_HOUR = 11, DAY_HOURS = 24;              // after the morning's start
constexpr int LOSSES_THAT_END_A_VISIT = 3;
constexpr int CELLAR_RUNS_A_DAY = 2;  // the other keys are swept
constexpr double PATIENCE_WITH_TIMEOUTS = 10, SIGN_IN_SEC_WITH_TIMEOUTS = 21;
constexpr int GROWTH_ROUNDS_MAX = 6;
constexpr int FIRST_CHAPTER = 1;

const ns_stage::stage_info_mgr& stages() { return ns_stage::stage_info_mgr::instance(); }

// Flushed at once, so that the lines so far can be read while a long life still runs, even through
// a pipe.
void print_line(const std::string& in_line) {
    std::puts(in_line.c_str());
    std::fflush(stdout);
}

std::string seconds_text(std::optional<double> in_time) {
    return in_time ? std::to_string(std::lround(*in_time)) : "-";
}

}  // namespace

// The embedded service must already be the backend, as the cast to a reference throws for any
// other kind. The callbacks capture this object, so it must outlive the sessions that use them.
life::life(player& inout_player, life_options in_options)
    : player_(inout_player),
      options_(std::move(in_options)),
      server_(dynamic_cast<server::service&>(*http::backend())),
      ledger_(inout_player.host(), server_) {
    options_.sessions.plays_tutorials = true;
    options_.sessions.restart = [this] { return restart(); };
    options_.sessions.watch = [this] { watch(); };
    if (!options_.has_faulty_network) return;
    // The faulty network wraps the service and takes its place as the backend. Timeouts cost play
    // time, so the limits grow with it: 30 minutes become 300.
    http::use(&network_.emplace(player_, server_));
    options_.sessions.dead_end_sec *= PATIENCE_WITH_TIMEOUTS;
    options_.sessions.limit_minutes *= PATIENCE_WITH_TIMEOUTS;
    options_.sessions.sign_in_sec = SIGN_IN_SEC_WITH_TIMEOUTS;
}

life::~life() {
    // The network is destroyed along with this object, so the backend must point at the service
    // again.
    if (network_) http::use(&server_);
}

bool life::live() {
    for (day_ = 1; day_ <= options_.days && !is_over(); ++day_) {
        day_start_time_ = player_.now();
        wins_ = losses_ = 0;
        has_played_arena_ = has_played_cellar_ = has_played_tower_ = has_played_on_ = false;
        // Counts from the morning on the game's clock. If the first visit ends 2 hours in, the
        // pause until the evening lasts 9.
        const auto hours_today = [&, start = player_.host().clock().ticks] {
            return static_cast<double>(player_.host().clock().ticks - start) / ledger::TICKS_PER_HOUR;
        };

        visit(day_ == 1 ? FIRST_VISIT_MINUTES : VISIT_MINUTES);
        pause(EVENING_HOUR - hours_today());
        visit(VISIT_MINUTES);
        // The audit wants the lobby, so it runs after the evening's visit and before the night's
        // restart. An earlier failure is kept rather than overwritten.
        if (failure_.empty()) failure_ = ledger_.audit();
        note_goal();
        print_day();
        if (day_ < options_.days) pause(DAY_HOURS - hours_today());
    }
    print_line(format_text(
        "life: intro_fight_at {} own_fight_at {} restarts {} network_faults {} "
        "days_without_goal {} longest_goal_days {}{}",
        seconds_text(intro_fight_time_), seconds_text(own_fight_time_), restarts_,
        network_ ? network_->fault_count() : 0, days_without_goal_, longest_goal_days_, ledger_.report()));
    return failure_.empty();
}

void life::watch() {
    ledger_.compare_once_loaded();
    if (!intro_fight_time_ && scenes::current() == "intro_battle") intro_fight_time_ = player_.now();
    if (!own_fight_time_ && scenes::current() == "game" && player::sees("btn_speed"))
        own_fight_time_ = player_.now();
}

// Restarts take up frames too, and without this they would shorten a visit.
double life::seconds_played() const { return player_.now() - restart_sec_; }

bool life::is_over() const { return !failure_.empty() || stages().did_clear(options_.last_stage); }

// Whether the lobby names a goal, and for how many days it has been the same one.
void life::note_goal() {
    // The exchange stores today's goal and compares it with the last one in a single step. Goals
    // A, A, B give 1, 2 and 1 days, and the longest stays 2. Days without a goal are counted apart
    // and never become the longest.
    const std::string goal = player::text("txt_goal");
    days_without_goal_ += goal.empty();
    goal_days_ = std::exchange(goal_, goal) == goal ? goal_days_ + 1 : 1;
    if (!goal.empty()) longest_goal_days_ = std::max(longest_goal_days_, goal_days_);
}

void life::visit(double in_minutes) {
    if (is_over()) return;
    const double end_time = seconds_played() + in_minutes * 60;
    const auto& chapters = ns_stage::stage_mgr::instance();
    // Both states are taken before anything is played. A story that ends during this visit only
    // stops the loop, and play_on() waits for a later visit. Clearing the first chapter ends the
    // visit in which it happens, but not the ones after it.
    const bool was_in_first_chapter = !chapters.did_clear_chapter(FIRST_CHAPTER);
    const bool was_in_story = !did_clear_story();
    losses_in_a_row_ = 0;
    run_errands(options_.upgrades ? collecting_errands() : std::vector<errand>());
    grow();
    if (!was_in_story) return play_on();
    // Time is checked between runs only, so a run that begins just before the end is still played
    // out.
    while (!is_over() && !did_clear_story() && seconds_played() < end_time &&
           losses_in_a_row_ < LOSSES_THAT_END_A_VISIT) {
        play_daily_modes();
        play_stage();
        grow();
        if (was_in_first_chapter && chapters.did_clear_chapter(FIRST_CHAPTER)) break;
    }
}

void life::play_on() {
    // Only the first call of a day gets past this line. The flag also makes print_run() label the
    // lines as later runs.
    if (std::exchange(has_played_on_, true)) return;
    if (options_.upgrades) run_errands(later_errands());
    play_daily_modes();
    play_stage();
    grow();
}

void life::play_daily_modes() {
    if (!options_.upgrades) return;
    using content_gate = ns_contents_unlock::contents_unlock_mgr;
    // The gate is asked first, so a locked mode is not marked as played and can still come up
    // later the same day. The key checks below stand before this call for the same reason.
    const auto is_due = [](bool& inout_has_played, content_gate::index in_mode) {
        return content_gate::instance().check_use_enable(in_mode, false) &&
               !std::exchange(inout_has_played, true);
    };
    const auto& user = ns_user::user_info_mgr::instance;
    // A guide quest for an arena run allows another one on the same day.
    if (is_quest_for("arena run")) has_played_arena_ = false;
    if (user().key_pvp() > 0 && is_due(has_played_arena_, content_gate::index::PVP)) play_mode<arena_pilot>();
    if (user().key_dungeon_mimic() > 0 && is_due(has_played_cellar_, content_gate::index::DUNGEON_MIMIC)) {
        for (int run = 0; run < CELLAR_RUNS_A_DAY && user().key_dungeon_mimic() > 0; ++run)
            play_mode<mimic_pilot>();
        run_errands({sweep_errand()});
        grow();
    }
    if (is_due(has_played_tower_, content_gate::index::DUNGEON_VELL)) play_mode<tower_pilot>();
}

template <class Pilot>
void life::play_mode() {
    if (is_over()) return;
    Pilot mode(player_, options_.sessions.how);
    print_run(play(mode));
    grow();
}

void life::play_stage() {
    if (is_over()) return;
    const int stage = ns_stage::stage_mgr::instance().get_stage_last_playable();
    // Whether it is a replay has to be known before the run, since winning changes the answer. The
    // strength is also taken now, so that the line shows the lineup that fought.
    const bool is_replay = stages().did_clear(stage);
    const std::string strength = growth_report::strength();
    stage_pilot run(player_, options_.sessions.how);
    const std::string report = play(run);
    // On a replay the stage is cleared already and proves nothing, so the pilot's result decides.
    // On a first clear, the saved progress does.
    const bool is_won = is_replay ? run.result() == "clear" : stages().did_clear(stage);
    if (is_replay) ledger_.note_replay(stage, is_won, options_.sessions.restarts_often);
    ++(is_won ? wins_ : losses_);
    losses_in_a_row_ = is_won ? 0 : losses_in_a_row_ + 1;
    print_run(format_text("{} {}", report, strength));
}

// One errand's reward pays for another, so they go round until nothing changes.
void life::grow() {
    // The goods before each round are compared with those before the previous one, and equal texts
    // end the loop. Round 0 has nothing to compare with, so the errands run at least once unless
    // the life has failed.
    std::string wallet;
    for (int round = 0; round < GROWTH_ROUNDS_MAX && failure_.empty(); ++round) {
        const std::string now = ns_user::user_info_mgr::instance().save_to_log();
        if (std::exchange(wallet, now) == now && round > 0) return;
        run_errands(options_.upgrades ? growing_errands() : recruiting_errands());
    }
}

void life::run_errands(std::vector<errand> in_errands) {
    errand_pilot errands(player_, std::move(in_errands));
    play(errands);
}

// A failed session still adds its restart time. After a failure no session starts, and the report
// is empty.
std::string life::play(pilot& inout_pilot) {
    if (!failure_.empty()) return {};
    session run(player_, inout_pilot, options_.sessions);
    if (!run.run()) failure_ = run.failure();
    restart_sec_ += run.restart_sec();
    return run.report();
}

void life::pause(double in_hours) {
    if (is_over()) return;
    // A negative pause, after a visit that ran past its hour, counts as none, so the clock never
    // goes back. The restart follows in either case.
    player_.host().clock().ticks += static_cast<int64_t>(std::max(in_hours, 0.0) * ledger::TICKS_PER_HOUR);
    if (!restart()) failure_ = "the game did not start again";
    // An empty list still runs a session, and that is what deals with the title screen after the
    // restart.
    run_errands({});
}

// The ledger has to copy the stores while the old game still holds them, so it comes before the
// restart. Afterwards the faulty network is set as the backend again and the ledger listens anew.
// A failed restart skips both and is left to the caller.
bool life::restart() {
    ++restarts_;
    ledger_.before_kill();
    if (!player_.restart_game()) return false;
    if (network_) http::use(&*network_);
    ledger_.after_start();
    return true;
}

void life::print_run(const std::string& in_report) const {
    print_line(format_text("{}: day {} at {} {}", has_played_on_ ? "later_run" : "run", day_,
                           std::lround(player_.now() / 60), in_report));
}

void life::print_day() const {
    print_line(format_text("day: day {} cleared {} {} wins {} losses {} minutes {} quest {} {} goods {}",
                           day_, stages().last_stage() - 1, growth_report::strength(), wins_, losses_,
                           std::lround((player_.now() - day_start_time_) / 60), ledger::quest(),
                           growth_report::paths(server_), ns_user::user_info_mgr::instance().save_to_log()));
}

}  // namespace bot
