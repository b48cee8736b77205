/*
 * Drives state_helper with a small owner whose states write each call into a string, so the order
 * of enter, execute and exit can be compared as text. The cases run on one object, and each starts
 * in the state the previous one left, so their order matters.
 */
#include "game/app/state_helper.h"

#include <gtest/gtest.h>

namespace {

enum class mood : int { CALM, ANGRY, ASLEEP, LOST };

struct beast {
    std::string log;
    state_helper<beast, mood> moods{*this};
};

// Writes "+c" on enter, "c" on execute and "-c" on exit for the letter c. With leads_to at -1,
// which is no registered state, the change asked for in enter does nothing.
struct logged_state : state<beast> {
    logged_state(char in_letter, mood in_leads_to = mood(-1)) : letter(in_letter), leads_to(in_leads_to) {}
    void enter(beast& b) override {
        (b.log += '+') += letter;
        // A change from within enter is carried out at once: going to ASLEEP logs "+s", then
        // "-s+c", and leaves ASLEEP as the previous state.
        b.moods.change_state(leads_to);
    }
    void execute(beast& b, float) override { b.log += letter; }
    void exit(beast& b) override { (b.log += '-') += letter; }
    char letter;
    mood leads_to;
};

}  // namespace

TEST(state_helper, changes_immediately_and_only_from_the_expected_state) {
    beast b;
    auto& moods = b.moods;
    EXPECT_TRUE(moods.add_state(mood::CALM, std::make_unique<logged_state>('c')));
    moods.add_state(mood::ANGRY, std::make_unique<logged_state>('a'));
    moods.add_state(mood::ASLEEP, std::make_unique<logged_state>('s', mood::CALM));
    EXPECT_FALSE(moods.add_state(mood::CALM, std::make_unique<logged_state>('x'))) << "it exists already";

    // A refused change must leave both the log and prev untouched. As a condition, ASLEEP (2)
    // blocks a change while ANGRY is current, but CALM (0) in the last row lets one through from
    // ANGRY, just as -1 does.
    struct {
        mood to, from;
        bool is_done;
        std::string log;
        mood prev;
    } const CASES[] = {
        {mood::ANGRY, mood(-1), true, "+a", mood(-1)},
        {mood::ANGRY, mood(-1), false, "", mood(-1)},     // already current
        {mood::LOST, mood(-1), false, "", mood(-1)},      // unknown transition
        {mood::CALM, mood::ASLEEP, false, "", mood(-1)},  // stale expected state
        {mood::CALM, mood::ANGRY, true, "-a+c", mood::ANGRY},
        {mood::ANGRY, mood::CALM, true, "-c+a", mood::CALM},
        {mood::ASLEEP, mood::CALM, true, "-a+s-s+c", mood::ASLEEP},  // the first one is no condition
    };
    for (auto& each : CASES) {
        b.log.clear();
        EXPECT_EQ(moods.change_state(each.to, each.from), each.is_done);
        EXPECT_EQ(b.log, each.log);
        EXPECT_EQ(moods.prev_type(), each.prev);
    }
    b.log.clear();
    // The first update logs the global state's "a" before the current state's "c". After the reset
    // neither runs, so the second update adds nothing.
    moods.set_global_state(mood::ANGRY);
    moods.update(1);
    moods.reset();
    moods.update(1);
    EXPECT_EQ(b.log, "ac") << "a reset calls no exit handler";
    // With no current state an expected one can't match, but the registered states outlive the
    // reset and can be entered again.
    EXPECT_FALSE(moods.change_state(mood::ANGRY, mood::ASLEEP));
    EXPECT_TRUE(moods.change_state(mood::ANGRY));
}
