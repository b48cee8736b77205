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
    void hear(int in_number) {
        log->push_back(name + std::to_string(in_number));
        if (auto now = std::exchange(then, nullptr)) now();
    }
    using owner::sleep;
    using owner::wake;
};

}  // namespace

TEST(event, raise_iterates_a_snapshot_of_the_listeners) {
    std::vector<std::string> log;
    event<int> told;
    event_listener a(log, "a"), leaves(log, "leaves"), joins(log, "joins"), sleeps(log, "sleeps"),
        wakes(log, "wakes");
    auto gone = std::make_unique<event_listener>(log, "gone");
    wakes.sleep();
    told.add(a, [&](int n) { a.hear(n); });
    for (auto* each : {&leaves, &sleeps, &wakes, gone.get()}) each->on(told, &event_listener::hear);
    a.then = [&] {
        leaves.off(told);
        joins.on(told, &event_listener::hear);
        sleeps.sleep();
        wakes.wake();
        gone.reset();
    };
    EXPECT_TRUE(told.raise(1));
    EXPECT_EQ(log, (std::vector<std::string>{"a1", "leaves1"}));
    log.clear();
    EXPECT_TRUE(told.raise(2));
    EXPECT_EQ(log, (std::vector<std::string>{"a2", "wakes2", "joins2"}));
}

TEST(routine, may_destroy_its_own_owner) {
    struct self_ender : owner {
        routine end(bool* out) {
            delete this;
            *out = true;  // a step runs to its next wait
            co_await next_frame();
            *out = false;
        }
    };
    bool is_over = false;
    auto* ends = new self_ender;
    EXPECT_FALSE(ends->start(ends->end(&is_over)).is_running());
    clocks::begin_frame();
    routines::advance();
    EXPECT_TRUE(is_over);
}

TEST(event, skips_destroyed_and_inactive_listeners) {
    std::vector<std::string> log;
    event<int> told;
    EXPECT_FALSE(told.raise(1));
    {
        event_listener a(log, "a");
        a.on(told, &event_listener::hear);
        a.sleep();
        EXPECT_FALSE(told.raise(1));
        a.wake();
        EXPECT_TRUE(told.raise(1));
    }
    EXPECT_FALSE(told.raise(1));
}

TEST(event, a_handler_may_destroy_its_sender) {
    std::vector<std::string> log;
    auto told = std::make_unique<event<int>>();
    event_listener a(log, "a"), b(log, "b");
    a.then = [&] { told.reset(); };
    a.on(*told, &event_listener::hear);
    b.on(*told, &event_listener::hear);
    EXPECT_TRUE(told->raise(1));
    EXPECT_EQ(log, std::vector<std::string>{"a1"});
}

TEST(folded_event, reaches_its_listeners_once_with_the_last_arguments) {
    std::vector<std::string> log;
    folded_event<int> plain, keyed, slow{2};
    EXPECT_FALSE(plain.raise(1)) << "no listeners";
    event_listener a(log, "plain"), b(log, "keyed"), c(log, "slow");
    a.on(plain, &event_listener::hear);
    b.on(keyed, &event_listener::hear);
    c.on(slow, &event_listener::hear);

    slow.raise(5);
    EXPECT_TRUE(plain.raise(1));
    keyed.raise_as("left", 1);
    keyed.raise_as("right", 2);
    plain.raise(3);
    keyed.raise_as("left", 4);
    EXPECT_TRUE(log.empty());
    folded_calls::deliver();
    EXPECT_EQ(log, (std::vector<std::string>{"keyed2", "plain3", "keyed4"}));
    folded_calls::deliver();
    folded_calls::deliver();
    EXPECT_EQ(log.size(), 4u);
    EXPECT_EQ(log.back(), "slow5");
}
