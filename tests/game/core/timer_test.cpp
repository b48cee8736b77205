/*
 * Runs the two timer managers against a simulated clock and records the frame or the order in
 * which callbacks fire. timer_helper keys its timers by type and can hold several of one type,
 * while delay_timer_helper keys them by a string id. A test builds a world, then an owner, starts
 * timers for that owner and steps the clock. The owner's destruction drops its timers, so it has
 * to outlive the callbacks a test expects.
 */
#include <gtest/gtest.h>

#include "game/app/game_info_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/core/time/timer_helper.h"
#include "tests/world.h"

using ns_delay_timer::delay_timer_helper;
using ns_timer::timer_helper;
using timer_type = ns_timer::timer_enum::type;

namespace {

// Collects the names of fired callbacks in order. The callbacks made by logs() hold a pointer to
// this object and must not run after it is gone, so it is also passed as the owner of their
// timers.
struct timer_owner : owner {
    std::vector<std::string> log;
    std::function<void()> logs(std::string in_what) {
        return [this, in_what] { log.push_back(in_what); };
    }
};

}  // namespace

TEST(timers, count_frames_game_seconds_and_real_seconds) {
    struct {
        const char* what;
        std::function<void(game_info_mgr&)> set;
        int frames, game_seconds, real_seconds;  // frames of 1/60 s until each timer ends; 0: never
    } const CASES[] = {
        {"normal", [](game_info_mgr&) {}, 10, 120, 120},
        {"fast", [](game_info_mgr& info) { info.set_game_speed(2.6f); }, 10, 47, 120},
        {"slow", [](game_info_mgr& info) { info.set_is_slow(true); }, 10, 600, 120},
        {"paused", [](game_info_mgr& info) { info.set_is_pause(true); }, 0, 0, 0},
    };
    // Two seconds are 120 frames. At speed 2.6 game time needs 120 / 2.6 = 46.2, hence 47 frames,
    // and the 600 frames of the slow case mean a fifth of normal speed. Real-time timers ignore
    // both settings but stop with the pause, and frame timers count 10 frames at each of these
    // speeds.
    for (auto& each : CASES) {
        SCOPED_TRACE(each.what);
        // The expected numbers assume that the speed, slow or pause setting of the previous case
        // is gone, so each case gets its own world.
        world w;
        each.set(game_info_mgr::instance());
        timer_owner caller;
        // Raised before each frame runs, so callbacks record the frame in progress, counted from
        // 1. The loop goes on to 610 to get past the 600 frames of the slow case.
        int frame = 0;
        // Slots 0 to 2 belong to timer_helper and 3 to 5 to delay_timer_helper, both in the order
        // frames, game seconds, real seconds. A slot stays 0 if its timer doesn't end.
        int over[6] = {};
        auto ends = [&](int in_which) { return [&, in_which] { over[in_which] = frame; }; };
        auto& timers = timer_helper::instance();
        auto& delays = delay_timer_helper::instance();
        timers.start_using_frame(timer_type::SKILL_SUB, 10, caller, ends(0));
        timers.start_using_sec(timer_type::SKILL_SUB, 2, false, caller, ends(1));
        timers.start_using_sec(timer_type::SKILL_SUB, 2, true, caller, ends(2));
        delays.start_using_frame("frames", 10, caller, ends(3));
        delays.start_using_sec("game", 2, false, caller, ends(4));
        delays.start_using_sec("real", 2, true, caller, ends(5));
        while (frame < 610) ++frame, w.frame();
        for (int i : {0, 3}) {
            EXPECT_EQ(over[i], each.frames);
            // Summing float steps can shift the end by a frame, while counted frames have to match
            // exactly.
            EXPECT_NEAR(over[i + 1], each.game_seconds, 1);
            EXPECT_NEAR(over[i + 2], each.real_seconds, 1);
        }
    }
}

// Callbacks modify the running timers, at full battle speed and across a pause.
TEST(timers, callbacks_start_replace_and_cancel_others) {
    world w;
    game_info_mgr::instance().set_game_speed(2.6f);
    timer_owner caller;
    auto& timers = timer_helper::instance();

    // Due in the same frame: the first cancels the second, which still fires.
    timers.start_using_frame(timer_type::BULLET, 2, caller, [&] {
        caller.log.push_back("bullet");
        EXPECT_TRUE(timers.remove_items(timer_type::BULLET));
        EXPECT_FALSE(timers.is_exist(timer_type::BULLET));
    });
    timers.start_using_frame(timer_type::BULLET, 2, caller, caller.logs("second bullet"));
    // Restarts under its own type and counts from the next frame.
    timers.start_using_frame(timer_type::SAVE_AUTO, 2, caller, [&] {
        caller.log.push_back("save");
        // One frame from here is the third running frame, the first after the pause, so this comes
        // first in the second log.
        timers.start_using_frame(timer_type::SAVE_AUTO, 1, caller, caller.logs("save again"), true);
    });
    // Second timers that report progress, and cancel and replace others during iteration.
    int updates = 0;
    timers.start_using_sec(timer_type::ENERGY_COOLTIME, 0.5f, false, caller, caller.logs("energy"),
                           [&](float) {
                               // The third update falls into the first frames after the pause,
                               // before either of the two timers below has ended.
                               if (++updates != 3) return;
                               timers.remove_items(timer_type::DELAY_NOTICE);
                               timers.start_using_sec(timer_type::DEAD_DELAY, 0.1f, true, caller,
                                                      caller.logs("late death"), true);
                           },
                           {});
    // 0.13 game seconds at speed 2.6 last 0.05 real seconds, about three frames, and the death
    // below takes about four. Neither is logged, since the third update removes this one and
    // replaces the other.
    timers.start_using_sec(timer_type::DELAY_NOTICE, 0.05f * 2.6f, false, caller, caller.logs("notice"));
    timers.start_using_sec(timer_type::DEAD_DELAY, 0.06f, true, caller, caller.logs("death"));

    w.frames(2);
    EXPECT_EQ(caller.log, (std::vector<std::string>{"bullet", "second bullet", "save"}));
    caller.log.clear();
    game_info_mgr::instance().set_is_pause(true);
    // Much longer than the real-time death timer has left, so this also shows that the pause holds
    // real-time timers.
    w.seconds(1);
    EXPECT_TRUE(caller.log.empty());
    game_info_mgr::instance().set_is_pause(false);
    w.seconds(1);
    // The replacement runs 0.1 s from the third update, about six more frames, while energy takes
    // 0.5 / 2.6 = 0.19 s, about twelve frames in total; hence this order.
    EXPECT_EQ(caller.log, (std::vector<std::string>{"save again", "late death", "energy"}));
}

TEST(timers, of_a_type_are_replaced_completed_and_dropped_together) {
    world w;
    timer_owner caller;
    auto& timers = timer_helper::instance();
    auto start = [&](std::string in_what, int in_frames, bool in_is_unique) {
        return timers.start_using_frame(timer_type::PICK_DELAY, in_frames, caller, caller.logs(in_what),
                                        in_is_unique);
    };
    start("a", 1, false);
    start("b", 1, false);
    EXPECT_TRUE(start("at once", 0, true));  // which replaces nothing
    // Runs "a" on the spot, ahead of its frame, without running "b" along with it.
    EXPECT_TRUE(timers.complete_force(timer_type::PICK_DELAY));
    // A unique start displaces waiting timers of its type, so "b" can't fire later and is absent
    // from the log below.
    start("c", 1, true);
    {
        // The inner scope destroys this owner before a frame has passed, and its timer has to go
        // with it.
        timer_owner gone;
        timers.start_using_frame(timer_type::PICK_DELAY, 1, gone,
                                 [&] { FAIL() << "its owner is destroyed"; });
    }
    w.frames(2);
    EXPECT_EQ(caller.log, (std::vector<std::string>{"at once", "a", "c"}));
    EXPECT_FALSE(timers.is_exist(timer_type::PICK_DELAY));
    // NONE is not a usable type: the start is refused and the callback isn't run.
    EXPECT_FALSE(timers.start_using_frame(timer_type::NONE, 1, caller, caller.logs("none")));
}

TEST(timers, completed_while_due_run_once) {
    world w;
    timer_owner caller;
    auto& timers = timer_helper::instance();
    // Both timers are due in the same frame. Completing the second from within the first runs it
    // on the spot, so the pass over the due timers must skip it afterwards, unlike a removed
    // timer, which still fires once it is due.
    timers.start_using_frame(timer_type::SAVE_AUTO, 1, caller, [&] {
        EXPECT_TRUE(timers.complete_force(timer_type::TUTORIAL));
        EXPECT_FALSE(timers.is_exist(timer_type::TUTORIAL));
    });
    timers.start_using_frame(timer_type::TUTORIAL, 1, caller, caller.logs("next step"));
    w.frames(2);
    EXPECT_EQ(caller.log, std::vector<std::string>{"next step"});
}

TEST(timers, report_every_second) {
    world w;
    timer_owner caller;
    int seconds = 0;
    timer_helper::instance().start_using_sec(
        timer_type::ENERGY_COOLTIME, 10, true, caller, [] {}, {}, [&] { ++seconds; });
    std::vector<int> log;
    for (int i = 0; i < 10; ++i) {
        // The clock is stepped by hand to get steps of 0.25 s, which floating point adds without
        // error. begin_frame comes before update so that the timers see the new step.
        w.clock.pass(0.25);
        clocks::begin_frame();
        timer_helper::instance().update();
        log.push_back(seconds);
    }
    // The count rises on the fifth step, at 1.25 s, and not at exactly 1 s. Counting then starts
    // from zero again, so the next rise takes five more steps and comes at 2.5 s.
    EXPECT_EQ(log, (std::vector<int>{0, 0, 0, 0, 1, 1, 1, 1, 1, 2}));
}

TEST(delays, restart_under_the_same_id_unless_kept) {
    world w;
    timer_owner caller;
    auto& delays = delay_timer_helper::instance();
    EXPECT_TRUE(delays.start_using_sec("retry", 0.1f, true, caller, caller.logs("first")));
    delays.start_using_frame("retry", 5, caller, caller.logs("frame delays have their own ids"));
    w.seconds(0.05f);
    EXPECT_FALSE(delays.start_using_sec("retry", 0.1f, true, caller, caller.logs("refused"), false));
    // Replaces "first", which was due at 0.1 s, and moves the end to 0.05 + 0.1 = 0.15 s.
    EXPECT_TRUE(delays.start_using_sec("retry", 0.1f, true, caller, caller.logs("pushed back")));
    // A zero delay runs within the call and leaves the waiting one in place.
    EXPECT_TRUE(delays.start_using_sec("retry", 0, true, caller, caller.logs("at once")));
    // Now at about 0.12 s: past the end of "first" and the five frames (0.083 s), but before 0.15
    // s.
    w.seconds(0.07f);
    EXPECT_EQ(caller.log, (std::vector<std::string>{"at once", "frame delays have their own ids"}));
    w.seconds(0.05f);
    EXPECT_EQ(caller.log.back(), "pushed back");
    EXPECT_FALSE(delays.remove_item_using_sec("retry"));
}

TEST(delay_timer, a_one_frame_delay_started_by_a_folded_event_waits_a_frame) {
    world w;
    struct : owner {
    } listener;
    folded_event<> changed;
    bool has_fired = false;
    listener.on(changed, [&] {
        ns_delay_timer::delay_timer_helper::instance().start_using_frame("next", 1, listener,
                                                                         [&] { has_fired = true; });
    });
    changed.raise();
    // The handler starts the delay while this frame is under way. If the frame were counted, the
    // delay would end at once instead of lasting until the next one.
    w.frame();
    EXPECT_FALSE(has_fired);
    w.frame();
    EXPECT_TRUE(has_fired);
}
