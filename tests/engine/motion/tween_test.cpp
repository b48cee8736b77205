/*
 * Checks tweens, which change a property of a node or a number over time, alone, in sequences,
 * from coroutines and through the mover component. Each test starts tweens on one node, advances a
 * manual clock frame by frame and compares the property or the log of callbacks. Callbacks are
 * tied to an owner, here a listener on a separate node, so the moved node can be destroyed while
 * they remain valid. Frame lengths are mostly sums of powers of two, which floats hold exactly, so
 * many results are compared for equality.
 */
#include "engine/motion/tween.h"

#include <gtest/gtest.h>

#include "engine/base/clocks.h"
#include "engine/motion/motion.h"
#include "engine/motion/mover.h"
#include "engine/render/group.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"

namespace {

struct tween_test : testing::Test {
    manual_clock clock;
    node* moved;
    std::vector<std::string> log;
    struct listener : component {};
    listener* observer;

    tween_test() {
        clocks::use(&clock);
        moved = scenes::root().add_child("moved");
        observer = &scenes::root().add_child("observer")->add<listener>();
    }
    ~tween_test() {
        motion::clear();
        scenes::clear();
        clocks::use(nullptr);
    }
    // Routines advance before the tweens do, so a coroutine that waits for a tween goes on in the
    // frame after the one in which the tween ended.
    void frame(double seconds) {
        clock.pass(seconds);
        clocks::begin_frame();
        routines::advance();
        motion::update();
        scenes::end_frame();
    }
    std::function<void()> note(std::string what) {
        // Holds its own copy of the text, since the callback runs long after note() has returned.
        return [this, what] { log.push_back(what); };
    }
    std::vector<std::string> take_log() { return std::exchange(log, {}); }
};
using names = std::vector<std::string>;

}  // namespace

TEST(ease, keeps_its_end_points_and_shape) {
    for (auto& each : names_of(ease{})) {
        EXPECT_EQ(eased(each.value, 0), 0) << each.name;
        EXPECT_EQ(eased(each.value, 1), 1) << each.name;
        // HOLD stays at 0 until it jumps to 1 at the very end, so it can't pass the check for a
        // smooth arrival.
        if (each.value != ease::HOLD) {
            // The tolerance leaves room for the steepest start: a circle is already at sqrt(1 -
            // 0.9999 * 0.9999), about 0.014, after a part of 0.0001.
            EXPECT_NEAR(eased(each.value, 0.0001f), 0, 0.02f) << each.name;
            EXPECT_NEAR(eased(each.value, 0.9999f), 1, 0.02f) << each.name;
        }
    }
    struct moment {
        ease curve;
        float part, done;
    };
    // The "out" curves mirror the "in" curves: OUT_QUAD at 0.5 is 1 - 0.5 * 0.5 = 0.75. Likewise
    // the highest point of OUT_BACK, 1.1 at 0.58, becomes the lowest of IN_BACK, -0.1 at 0.42.
    // OUT_BOUNCE first touches 1 at 1 / 2.75, about 0.3636.
    for (auto& each : std::vector<moment>{{ease::HOLD, 0.99f, 0},
                                          {ease::LINEAR, 0.3f, 0.3f},
                                          {ease::IN_QUAD, 0.5f, 0.25f},
                                          {ease::OUT_QUAD, 0.5f, 0.75f},
                                          {ease::IN_OUT_QUAD, 0.25f, 0.125f},
                                          {ease::OUT_CUBIC, 0.5f, 0.875f},
                                          {ease::IN_OUT_SINE, 0.5f, 0.5f},
                                          {ease::OUT_CIRC, 0.5f, 0.8660254f},
                                          {ease::OUT_BACK, 0.58f, 1.1f},
                                          {ease::IN_BACK, 0.42f, -0.1f},
                                          {ease::OUT_BOUNCE, 0.3636f, 1}}) {
        EXPECT_NEAR(eased(each.curve, each.part), each.done, 0.001f) << name_of(each.curve);
    }
    // The third argument is the strength of the overshoot.
    EXPECT_GT(eased(ease::OUT_BACK, 0.6f, 3), eased(ease::OUT_BACK, 0.6f));
}

TEST_F(tween_test, reaches_the_target_in_its_duration) {
    moved->set_position({10, 5});
    tween::move(moved, {20, 9}, 0.25f).ease(ease::LINEAR).delay(0.125f).only(tween::X);
    tween::turn(moved, 720, 0.5f).ease(ease::LINEAR);
    frame(0.0625);
    moved->set_position({12, 7});  // before it starts, so it starts from here
    frame(0.0625);
    // The delay ended with the frame before, so this is half of the move: from 12 to 20 gives 16,
    // while y keeps the 7 set from outside. The turn had no delay and is at 0.25 of 0.5 seconds.
    frame(0.125);
    EXPECT_EQ(moved->position(), (vec2{16, 7}));
    EXPECT_EQ(moved->angles().z, 360) << "full turns count";
    frame(0.25);
    EXPECT_EQ(moved->position(), (vec2{20, 7}));
    EXPECT_EQ(moved->angles().z, 720);

    moved->set_angle(350);
    // The short way from 350 to 10 leads up through 360 to 370. Without it the tween would go down
    // and be at 180 by now.
    tween::turn(moved, 10, 0.25f).ease(ease::LINEAR).short_way();
    frame(0.125);
    EXPECT_EQ(moved->angles().z, 360);
}

TEST_F(tween_test, a_moving_rectangle_follows_its_anchor_through_a_resize) {
    auto& screen = moved->add<rectangle>();
    screen.set_size({200, 200});
    node* card = moved->add_child("card");
    card->add<rectangle>().set_anchors({0.5f, 1}, {0.5f, 1});
    const vec2 start = card->position();
    tween::move(card, start + vec2{0, -40}, 1);
    // The empty frame starts the tween before the resize. The card hangs on the top edge, which
    // rises by 100 when the height grows by 200, and the target given as a position has to rise
    // with it.
    frame(0), frame(0.3);
    screen.set_size({200, 400});
    for (int i = 0; i < 3; ++i) frame(0.3);
    EXPECT_FLOAT_EQ(card->position().y, start.y + 100 - 40);
}

TEST_F(tween_test, supports_three_time_bases) {
    float game = 0, real = 0, own = 0;
    // Runs from 0 to 10 in 10 seconds, so the number equals the seconds that have passed for this
    // tween.
    auto count = [&](float& out) {
        return tween::number(*observer, 0, 10, 10, [&out](float now) { out = now; }).ease(ease::LINEAR);
    };
    clocks::set_time_scale(2);
    count(game);
    count(real).real_time();
    tween slow = count(own).speed(0.5f);
    frame(0.25);
    // Changes the speed of the running tween and keeps what it has done so far: 0.25 * 2 * 0.5 in
    // the first frame, then 0.25 * 2 * 0.25. Time scale and own speed multiply, while real time
    // ignores the scale.
    slow.speed(0.25f);
    frame(0.25);
    clocks::set_time_scale(0);
    frame(0.25);
    clocks::set_time_scale(1);
    EXPECT_FLOAT_EQ(game, 1);
    EXPECT_FLOAT_EQ(real, 0.75f);
    EXPECT_FLOAT_EQ(own, 0.25f + 0.125f);
}

TEST_F(tween_test, fires_callbacks_in_order_and_stop_only_once) {
    auto make = [this] {
        return tween::move(moved, {1, 0}, 0.25f)
            .delay(0.125f)
            .on_start(*observer, note("start"))
            .on_step(*observer, note("step"))
            .on_end(*observer, note("end"))
            .on_stop(*observer, note("stop"));
    };
    make();
    // Still within the delay, when not even the start is reported.
    frame(0.0625);
    EXPECT_EQ(take_log(), names{});
    frame(0.125);
    frame(0.25);
    EXPECT_EQ(take_log(), (names{"start", "step", "step", "end", "stop"}));

    tween stopped = make();
    frame(0.25);
    tween::stop(moved);
    // The tween was already stopped through its node, so this reports nothing more.
    stopped.stop();
    frame(0.25);
    EXPECT_EQ(take_log(), (names{"start", "step", "stop"}));

    make();
    // Completing a tween that is still in its delay runs through all of its callbacks at once.
    tween::complete(moved);
    EXPECT_EQ(take_log(), (names{"start", "step", "end", "stop"}));

    node* other = moved->add_child();
    tween orphan = make().on_step(other->add<listener>(), note("never"));
    // The tween itself moves another node, but a callback whose owner is gone ends it as well,
    // before it reports a start.
    other->destroy();
    frame(0.25);
    EXPECT_FALSE(orphan.is_running());
    EXPECT_EQ(take_log(), names{"stop"}) << "stops with its callback's owner";
    make();
    moved->destroy();
    frame(0.25);
    EXPECT_EQ(take_log(), names{"stop"}) << "ends with its target";
}

TEST_F(tween_test, callbacks_may_start_and_stop_tweens) {
    // Declared first, because the callback reaches both by reference. They have to outlive the
    // frames below.
    tween first, second;
    first = tween::move(moved, {1, 0}, 0.25f).on_step(*observer, [&] {
        first.stop();
        second.stop();
        moved->destroy();
        // These are added while the update is still going through the running tweens. They all
        // scale the same node, so each takes over from the one before, and still each reports its
        // end.
        for (int i = 0; i < 100; ++i) tween::scale(observer, 2, 0.25f).on_end(*observer, note("new"));
    });
    second = tween::fade(moved, 0, 0.25f).on_step(*observer, note("stopped before"));
    frame(0.25);
    EXPECT_FALSE(first.is_running() || second.is_running());
    frame(0.25);
    EXPECT_EQ(take_log(), names(100, "new")) << "a tween started during an update begins in the next frame";

    node* other = scenes::root().add_child();
    tween::move(other, {1, 0}, 0.25f)
        .on_start(*observer, [&] { other->destroy(); })
        .on_end(*observer, note("never"));
    frame(0.25);
    tween ended = tween::sequence();
    ended.stop();
    // A stopped sequence accepts further steps but never plays them.
    ended.append(tween::scale(observer, 2, 0)).call(*observer, note("never"));
    frame(0.25);
    EXPECT_EQ(take_log(), names{});

    tween dropped = tween::scale(observer, 2, 0.25f);
    motion::clear();
    EXPECT_FALSE(dropped.is_running());
}

TEST_F(tween_test, the_latest_tween_takes_over_the_property) {
    tween::move(moved, {100, 100}, 0.25f).on_end(*observer, note("end"));
    frame(0.125);
    // Taking over works for each axis: the first tween loses y to this one and still brings x to
    // 100.
    tween::move(moved, {5, 5}, 0.0625f).only(tween::Y);
    frame(0.0625);
    frame(0.25);
    EXPECT_EQ(moved->position(), (vec2{100, 5}));
    EXPECT_EQ(take_log(), names{"end"}) << "the replaced tween's waiter is still resumed";
}

TEST_F(tween_test, repeats) {
    struct round {
        int times;
        bool turns_back;
        std::vector<float> x;  // sampled every half loop
    };
    // At the end of a round that isn't the last, the value is already that of the next round's
    // start: 0 when it starts over, 10 when it turns back. The number of repeats counts all
    // rounds, including the first.
    for (auto& each : std::vector<round>{{2, false, {5, 0, 5, 10, 10}},
                                         {2, true, {5, 10, 5, 0, 0}},
                                         {tween::FOREVER, true, {5, 10, 5, 0, 5}},
                                         {tween::FOREVER, false, {5, 0, 5, 0, 5}}}) {
        moved->set_position({});
        tween made = tween::move(moved, {10, 0}, 0.25f).ease(ease::LINEAR).repeat(each.times);
        if (each.turns_back) made.back_and_forth();
        for (float x : each.x) {
            frame(0.125);
            EXPECT_EQ(moved->position().x, x) << each.times << each.turns_back;
        }
        EXPECT_EQ(made.is_running(), each.times == tween::FOREVER);
        // The endless ones would otherwise still move the node in the next round of the test.
        made.stop();
    }
}

TEST_F(tween_test, sequences_replay_their_steps_in_every_loop) {
    auto& seen = moved->add<group>();
    tween::sequence()
        .append(tween::move(moved, {8, 0}, 0.25f).ease(ease::LINEAR))
        .join(tween::fade(moved, 0, 0.125f).ease(ease::LINEAR))
        .call(*observer, note("there"))
        .wait(0.25f)
        .append(tween::move(moved, {16, 0}, 0.25f).ease(ease::LINEAR))
        .repeat(2)
        .on_end(*observer, note("end"));
    struct moment {
        float x, alpha;
        names calls;
    };
    for (auto& each : std::vector<moment>{{2, 0.5f, {}},  // every sixteenth of a second
                                          {4, 0, {}},
                                          {6, 0, {}},
                                          {8, 0, {"there"}},
                                          {8, 0, {}},
                                          {8, 0, {}},
                                          {8, 0, {}},
                                          {8, 0, {}},
                                          {10, 0, {}},
                                          {12, 0, {}},
                                          {14, 0, {}},
                                          {0, 1, {}},
                                          {2, 0.5f, {}}}) {
        frame(0.0625);
        EXPECT_EQ(moved->position().x, each.x);
        EXPECT_EQ(seen.alpha(), each.alpha);
        EXPECT_EQ(take_log(), each.calls);
    }
    // Jumps to the end of the second round, whose call hadn't been reached yet and so is still
    // made.
    tween::complete(moved);
    EXPECT_EQ(moved->position().x, 16);
    EXPECT_EQ(take_log(), (names{"there", "end"}));

    tween::sequence().wait(0.7f).append(
        tween::move(moved, {0, 0}, 0.2f).ease(ease::HOLD).on_end(*observer, note("last step")));
    // HOLD changes x only at the very end of the last step, so a step that stopped a rounding
    // error short of it would leave x at 16.
    for (int i = 0; i < 10; ++i) frame(0.1);
    EXPECT_EQ(moved->position().x, 0);
    EXPECT_EQ(take_log(), names{"last step"}) << "although the float nearest to 0.7f + 0.2f is less";
}

TEST_F(tween_test, sequences_can_play_in_reverse) {
    tween::sequence()
        .call(*observer, note("bottom"))
        .append(tween::move(moved, {8, 0}, 0.25f).ease(ease::LINEAR))
        .append(tween::move(moved, {8, 8}, 0.25f).ease(ease::LINEAR))
        .call(*observer, note("top"))
        .back_and_forth()
        .repeat();
    // One way takes 0.5 seconds. The third frame is at 0.5625, which is 0.0625 into the way back,
    // or 0.4375 from the start: x is 8 and y is 6. The way forward begins again at 1.0, so the
    // fifth frame is still going back and the sixth, at 1.125, is at 4, 0.
    for (vec2 place : {vec2{6, 0}, {8, 4}, {8, 6}, {8, 0}, {2, 0}, {4, 0}, {8, 2}, {8, 8}, {8, 2}}) {
        frame(0.1875);
        EXPECT_EQ(moved->position(), place);
    }
    EXPECT_EQ(take_log(), (names{"bottom", "top", "bottom", "top"}))
        << "callbacks fire only when playing forward";
    tween::stop(moved);
    frame(0.25);
    EXPECT_EQ(moved->position(), (vec2{8, 2}));
}

TEST_F(tween_test, punches_and_shakes_follow_outside_moves) {
    tween::punch(moved, 0.5f, 0.25f);
    frame(0.03125);
    EXPECT_GT(moved->scale().x, 1.2f);
    // The first punch has the scale above 1 right now. If the second took that for its rest, the
    // node would stay enlarged.
    tween::punch(moved, 0.5f, 0.25f);  // tapped again before its end
    frame(0.0625);
    frame(0.25);
    EXPECT_EQ(moved->scale(), (vec2{1, 1}));

    tween shaking = tween::shake(moved, 8, 1).steady().repeat();
    float farthest = 0;
    for (int i = 0; i < 200; ++i) {
        frame(0.02);
        // Measured from where the node would rest, which the test moves to x = 50 after frame 99
        // has been measured.
        farthest = std::max(farthest, (moved->position() - vec2{i < 100 ? 0.0f : 50.0f, 0}).length());
        if (i == 99) moved->set_position({50, 0});  // layouts ignore it
    }
    EXPECT_GT(farthest, 4);
    // The strength limits the length of the offset; the rest is room for rounding.
    EXPECT_LE(farthest, 8.001f);
    tween::move(moved, {80, 0}, 0.125f);
    frame(0.125);
    EXPECT_TRUE(shaking.is_running()) << "it continues around the new position";
    tween next = tween::shake(moved, 8, 1).steady().repeat();
    frame(0.02);
    frame(0.02);
    EXPECT_FALSE(shaking.is_running()) << "the next tween replaced it";
    // Stopping a shake takes its offset away, so the node is back exactly where the move left it.
    next.stop();
    EXPECT_EQ(moved->position(), (vec2{80, 0}));

    tween::shake(moved, 8, 0.25f);
    // Ends while the shake still runs. Its target has to become the new rest for x, and y has to
    // find back to 0.
    tween::move(moved, {90, 0}, 0.125f).only(tween::X);
    for (int i = 0; i < 10; ++i) frame(0.03125);
    EXPECT_EQ(moved->position(), (vec2{90, 0})) << "each axis comes to rest for itself";
}

TEST_F(tween_test, paths_pass_their_points_at_constant_speed) {
    tween::path(moved, {{10, 10}, {20, 0}}, 1).ease(ease::LINEAR);
    vec2 before;
    float longest = 0, shortest = 100, nearest = 100;
    // Starts at the origin, where both the node and the last position are, so the first step is
    // measured like the others.
    for (int i = 0; i < 50; ++i) {
        frame(0.02);
        float step = (moved->position() - before).length();
        before = moved->position();
        longest = std::max(longest, step);
        shortest = std::min(shortest, step);
        nearest = std::min(nearest, (before - vec2{10, 10}).length());
    }
    EXPECT_LT(longest / shortest, 1.1f);
    // The path is about 30 long, or 0.6 a frame, so if it goes through the point, some frame is
    // within about half of that.
    EXPECT_LT(nearest, 0.4f);
    EXPECT_NEAR(before.x, 20, 1e-3);
}

TEST_F(tween_test, coroutines_can_await_it) {
    struct walker : component {
        int steps = 0;
        routine walk() {
            co_await tween::move(body(), {1, 0}, 0.25f);
            ++steps;
            co_await tween::move(ref<node>(), {1, 0}, 0.25f);
            ++steps;
        }
    };
    auto& one = moved->add<walker>();
    one.start(one.walk());
    frame(0.125);
    frame(0.125);
    // The tween ended in the second frame, but the routines had already advanced by then. In the
    // third the walker goes on, and the second wait doesn't suspend it for another frame.
    EXPECT_EQ(one.steps, 0);
    frame(0.125);
    EXPECT_EQ(one.steps, 2) << "a tween without a target completes at once";
}

TEST_F(tween_test, movers_are_configured_by_templates) {
    auto made = prefab::read("test", R"(
        <node position="3 100" component="mover" by="0 -40" to_alpha="0" arrives="true" seconds="0.25" ease="linear"/>)");
    node* card = made->make(scenes::root());
    auto* moves = card->get<mover>();
    // With arrives, the values are where it comes from: it starts 40 below its place with an alpha
    // of 0 and ends at the position and alpha of the template.
    EXPECT_EQ(card->position().y, 60) << "the start value applies before the first frame";
    frame(0.125);
    EXPECT_EQ(card->position().y, 80);
    // The template asks for no group, so the mover's alpha brings one along.
    EXPECT_EQ(card->get<group>()->alpha(), 0.5f);
    moves->pause();
    // Long enough to finish the move if pausing didn't hold it.
    frame(0.25);
    EXPECT_EQ(card->position().y, 80);
    moves->resume();
    frame(0.125);
    EXPECT_EQ(card->position(), (vec2{3, 100}));
    EXPECT_FALSE(moves->is_playing());
    moves->play();
    EXPECT_EQ(card->position().y, 60);
    // Hiding the node in the middle of a move puts it back to its own place instead of leaving it
    // at the offset.
    card->set_active(false);
    EXPECT_EQ(card->position().y, 100);
}
