/*
 * Tests events, routines and folded events where callbacks change the objects that are calling
 * them. Listeners append their name and the number to a log, so the log shows who was reached and
 * in which order. A listener can also run a one-time action in the middle of a raise, such as
 * leaving, waking another or destroying the sender. Routines move on only when the test begins a
 * frame and advances them.
 */
#include <gtest/gtest.h>

#include "engine/base/clocks.h"
#include "engine/base/event.h"

namespace {

struct event_listener : owner {
    std::vector<std::string>* log;
    std::string name;
    std::function<void()> then;
    event_listener(std::vector<std::string>& in_log, std::string in_name)
        : log(&in_log), name(std::move(in_name)) {}
    void handle(int in_number) {
        log->push_back(name + std::to_string(in_number));
        // The action is taken out before it runs, so it happens once and a nested call can't
        // repeat it.
        if (auto now = std::exchange(then, nullptr)) now();
    }
    using owner::sleep;
    using owner::wake;
};

}  // namespace

TEST(event, raise_iterates_a_snapshot_of_the_listeners) {
    std::vector<std::string> log;
    event<int> changed;
    event_listener a(log, "a"), leaves(log, "leaves"), joins(log, "joins"), sleeps(log, "sleeps"),
        wakes(log, "wakes");
    auto gone = std::make_unique<event_listener>(log, "gone");
    // Asleep when the raise starts and woken during it, so it is first reached by the second
    // raise.
    wakes.sleep();
    changed.add(a, [&](int n) { a.handle(n); });
    for (auto* each : {&leaves, &sleeps, &wakes, gone.get()}) each->on(changed, &event_listener::handle);
    a.then = [&] {
        leaves.off(changed);
        joins.on(changed, &event_listener::handle);
        sleeps.sleep();
        wakes.wake();
        gone.reset();
    };
    EXPECT_TRUE(changed.raise(1));
    // The one that left is still called, as it was in the snapshot, but those put to sleep or
    // destroyed meanwhile are skipped.
    EXPECT_EQ(log, (std::vector<std::string>{"a1", "leaves1"}));
    log.clear();
    EXPECT_TRUE(changed.raise(2));
    EXPECT_EQ(log, (std::vector<std::string>{"a2", "wakes2", "joins2"}));
}

TEST(routine, may_destroy_its_own_owner) {
    struct self_ender : owner {
        routine end(bool* out, std::shared_ptr<void>) {
            // The coroutine's frame must outlive its owner until the next wait. The line after it
            // uses only a parameter, which lives in that frame, and no member.
            delete this;
            *out = true;  // a step runs to its next wait
            co_await next_frame();
            *out = false;
        }
    };
    struct waiter : owner {
        routine wait() { co_await next_frame(); }
    } next;
    routine_handle started;
    // A shared_ptr with a deleter calls it even for a null pointer. It travels as a parameter of
    // the routine, so the other routine is started while the ended coroutine is being torn down.
    std::shared_ptr<void> last_act(nullptr, [&](void*) { started = next.start(next.wait()); });
    bool is_over = false;
    auto* ends = new self_ender;
    EXPECT_FALSE(ends->start(ends->end(&is_over, std::move(last_act))).is_running());
    EXPECT_TRUE(started.is_running()) << "by a destructor in the coroutine that ended";
    clocks::begin_frame();
    routines::advance();
    // Had the dead owner's routine resumed after its wait, it would have set this back to false.
    EXPECT_TRUE(is_over);
}

TEST(routine, may_be_stopped_by_the_condition_that_it_awaits) {
    struct waiter : owner {
        routine wait(bool* out_went_on) {
            co_await until([this, frames = 0]() mutable {
                // The first check fails, which keeps the routine waiting. The next one stops it
                // from inside its own condition and then reports true, yet the body must not
                // continue.
                if (frames++ == 0) return false;
                stop_all();
                return true;
            });
            *out_went_on = true;
        }
    };
    waiter waits;
    bool went_on = false;
    waits.start(waits.wait(&went_on));
    clocks::begin_frame();
    routines::advance();
    EXPECT_FALSE(went_on);
}

TEST(event, skips_destroyed_and_inactive_listeners) {
    std::vector<std::string> log;
    event<int> changed;
    // raise tells whether a listener was reached: false with none, with one asleep and after its
    // destruction.
    EXPECT_FALSE(changed.raise(1));
    {
        event_listener a(log, "a");
        a.on(changed, &event_listener::handle);
        a.sleep();
        EXPECT_FALSE(changed.raise(1));
        a.wake();
        EXPECT_TRUE(changed.raise(1));
    }
    EXPECT_FALSE(changed.raise(1));
}

TEST(event, a_handler_may_destroy_its_sender) {
    std::vector<std::string> log;
    auto changed = std::make_unique<event<int>>();
    event_listener a(log, "a"), b(log, "b");
    a.then = [&] { changed.reset(); };
    a.on(*changed, &event_listener::handle);
    b.on(*changed, &event_listener::handle);
    // The event is gone once a's action has run, so raise may no longer touch it: b is skipped,
    // and the result is still true.
    EXPECT_TRUE(changed->raise(1));
    EXPECT_EQ(log, std::vector<std::string>{"a1"});
}

TEST(folded_event, reaches_its_listeners_once_with_the_last_arguments) {
    std::vector<std::string> log;
    // Raises are held back until deliver; slow is given a longer delay.
    folded_event<int> plain, keyed, slow{2};
    EXPECT_FALSE(plain.raise(1)) << "no listeners";
    event_listener a(log, "plain"), b(log, "keyed"), c(log, "slow");
    a.on(plain, &event_listener::handle);
    b.on(keyed, &event_listener::handle);
    c.on(slow, &event_listener::handle);

    slow.raise(5);
    EXPECT_TRUE(plain.raise(1));
    // Calls fold per key, so "left" and "right" are delivered separately.
    keyed.raise_as("left", 1);
    keyed.raise_as("right", 2);
    plain.raise(3);
    keyed.raise_as("left", 4);
    EXPECT_TRUE(log.empty());
    folded_calls::deliver();
    // A repeated raise replaces the number and moves the call to the back: plain's 1 became 3
    // behind "right", and "left" came last with 4.
    EXPECT_EQ(log, (std::vector<std::string>{"keyed2", "plain3", "keyed4"}));
    folded_calls::deliver();
    folded_calls::deliver();
    // slow was raised first, but is absent from the first delivery and has arrived, once, by the
    // third.
    EXPECT_EQ(log.size(), 4u);
    EXPECT_EQ(log.back(), "slow5");
}
