/*
 * Follows cues through signals, timeouts and the destruction of the object that issued them,
 * counting how often their callbacks run.
 */
#include <gtest/gtest.h>

#include <memory>

#include "engine/base/cues.h"

TEST(cues, a_cue_resumes_once_by_signal_or_timeout_and_never_after_cancel) {
    int hits = 0;
    auto open = std::make_unique<cues>();
    auto hit = [&] { ++hits; };

    cue unseen = open->ask(5, hit);
    EXPECT_FALSE(unseen.taken());
    unseen.done();
    EXPECT_EQ(hits, 1);

    // Copies share one state: a signal through either counts, and the second signal or a later
    // timeout does nothing.
    cue seen = open->ask(5, hit), same = seen;
    seen.take();
    EXPECT_TRUE(same.taken());
    open->pass(4);
    EXPECT_EQ(hits, 1);
    same.done();
    seen.done();
    open->pass(4);
    EXPECT_EQ(hits, 2);

    cue forgotten = open->ask(1, hit);
    forgotten.take();
    cue late = open->ask(1, [&] { open.reset(); });
    open->ask(1, hit);
    // Both cues time out, although the first was taken. The second callback destroys the cues
    // while pass is still running.
    open->pass(1.5f);
    EXPECT_EQ(hits, 3) << "the second signal ended the rule, which cancels the third cue";
    late.done();
    forgotten.done();
    EXPECT_EQ(hits, 3);
}
