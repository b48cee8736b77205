/*
 * Tests the list of running countdowns and the countdown item shown on screen. The list is driven
 * by hand: entries are added with a duration, update() passes time, and events report whole
 * seconds and ends, which the fixture records by id. Much of it is about handlers that change the
 * list while update() is still going through it. The last test uses a world with its own clock and
 * frames instead.
 */
#include "game/battle/abilities/cooltime/cooltime.h"

#include <gtest/gtest.h>

#include <memory>

#include "engine/host/frame_loop.h"
#include "game/battle/abilities/cooltime/cooltime_item.h"
#include "tests/world.h"

namespace cooltime_tests {

using ns_cooltime::cooltime;
using ns_cooltime::cooltime_item;
using enum cooltime::type;

struct countdowns : testing::Test, owner {
    countdowns() {
        // Listens to the first list alone. A test that puts another one in its place has to
        // subscribe again.
        on(list->event_cooltime_end, [this](cooltime::type, int in_id) { ended.push_back(in_id); });
    }
    std::unique_ptr<cooltime> list = std::make_unique<cooltime>();
    std::vector<int> ended;
};

TEST_F(countdowns, end_oldest_first_and_only_those_that_the_update_selects) {
    // No time means no entry, and -1 instead of an id.
    EXPECT_EQ(list->add_item(ATTACK, 0), -1);
    const int attack = list->add_item(ATTACK, 1);
    const int slow = list->add_item(BUFF_POISON, 2, {.is_buff_type = true});
    const int quick = list->add_item(BUFF_POISON, 1, {.is_buff_type = true});
    EXPECT_EQ(list->get_use_count(BUFF_POISON), 2);

    list->update(2, NONE, true);
    // Both run out in the same update and end in the order they were added, although the quick one
    // was due a second earlier. The attack entry is no buff, so this update passes it by.
    EXPECT_EQ(ended, (std::vector{slow, quick}));
    EXPECT_FALSE(list->is_exist(BUFF_POISON));
    // Selects another type, so the attack entry keeps its full second.
    list->update(5, SKILL);
    EXPECT_EQ(list->remain_time(ATTACK), 1);

    list->sub_current_remain_time(ATTACK, 3);
    EXPECT_TRUE(list->is_exist(ATTACK)) << "a cut ends it in the next update";
    list->update(0);
    EXPECT_EQ(ended.back(), attack);
}

TEST_F(countdowns, a_unique_entry_restarts_only_for_a_longer_time_unless_forced) {
    const int id = list->add_item(BUFF_AGRO, 5, {.is_unique = true});
    list->update(2);
    // Three of the five seconds are left, so 2 is ignored, 4 restarts the entry and a forced 1
    // shortens it. It stays one entry throughout.
    EXPECT_EQ(list->add_item(BUFF_AGRO, 2, {.is_unique = true}), id);
    EXPECT_EQ(list->remain_time(BUFF_AGRO), 3);
    list->add_item(BUFF_AGRO, 4, {.is_unique = true});
    EXPECT_EQ(list->remain_time(BUFF_AGRO), 4);
    list->add_item(BUFF_AGRO, 1, {.is_unique = true, .is_reset_force = true});
    EXPECT_EQ(list->remain_time(BUFF_AGRO), 1);
    EXPECT_EQ(list->get_use_count(BUFF_AGRO), 1);
}

TEST_F(countdowns, every_whole_second_ticks_once_however_long_the_frames_are) {
    for (float frame_sec : {0.016f, 0.7f, 2.5f, 10.0f}) {
        cooltime each;
        int ticks = 0;
        on(each.event_cooltime_1sec_passed, [&](cooltime::type, float, int) { ++ticks; });
        each.add_item(BUFF_POISON, 3.5f, {.use_dispatch_1sec_passed = true});
        // Runs until nothing is left. Time beyond the entry's end must not tick: a single frame of
        // 10 seconds still gives the 3 whole seconds that fit into 3.5.
        while (each.update(frame_sec)) {
        }
        EXPECT_EQ(ticks, 3) << frame_sec;
    }
}

TEST_F(countdowns, ids_skip_the_two_that_stats_reserve_and_wrap_around) {
    std::vector<std::pair<int, int>> jumps;
    // Enough rounds to pass the highest id and start again at 0. Each entry is removed at once, so
    // the list stays small.
    for (int i = 0, last = -1; i < 1'000'005; ++i) {
        const int id = list->add_item(ATTACK, 1);
        list->remove_item_by_id(id);
        if (id != last + 1) jumps.emplace_back(last, id);
        last = id;
    }
    // Each pair is the id before a gap and the one after it: 9992 and 9993 are left out, and 0
    // follows 1'000'000.
    EXPECT_EQ(jumps, (std::vector<std::pair<int, int>>{{9991, 9994}, {1'000'000, 0}}));
    EXPECT_TRUE(ended.empty()) << "removing is no end";
}

TEST_F(countdowns, entries_that_a_handler_adds_wait_for_the_next_pass) {
    on(list->event_cooltime_1sec_passed, [&](cooltime::type, float, int) {
        for (int i = 0; i < 100; ++i) list->add_item(SKILL, 0.5f);  // moves the list
    });
    const int poison = list->add_item(BUFF_POISON, 1, {.use_dispatch_1sec_passed = true});
    list->update(1);
    // The new entries last half a second and would have ended in this update of one second, had it
    // counted them.
    EXPECT_EQ(ended, std::vector{poison});
    EXPECT_EQ(list->get_use_count(SKILL), 100);
    list->update(1);
    EXPECT_EQ(ended.size(), 101u);
}

TEST_F(countdowns, an_entry_that_an_end_handler_restarts_keeps_running) {
    list->add_item(ATTACK, 1);
    list->add_item(BUFF_AGRO, 1, {.is_unique = true});
    struct : owner {
    } other;
    other.on(list->event_cooltime_end,
             [&](cooltime::type, int) { list->add_item(BUFF_AGRO, 4, {.is_unique = true}); });
    // Both entries are due. The end of the attack entry restarts the other before its turn, so it
    // must neither end nor lose this second.
    list->update(1);
    EXPECT_EQ(ended.size(), 1u);
    EXPECT_EQ(list->remain_time(BUFF_AGRO), 4);
}

TEST_F(countdowns, an_entry_that_an_end_handler_removes_is_counted_off_once) {
    list->add_item(BUFF_POISON, 1);
    const int removed = list->add_item(BUFF_POISON, 1);
    list->add_item(BUFF_POISON, 9);
    on(list->event_cooltime_end, [&](cooltime::type, int) { list->remove_item_by_id(removed); });
    list->update(1);
    // Two of the three were due. If the removed one were counted off again at its own turn, 0
    // would be left.
    EXPECT_EQ(list->get_use_count(BUFF_POISON), 1);
}

// The sanitizers watch these.
TEST_F(countdowns, a_handler_may_remove_entries_reset_the_list_or_destroy_it) {
    // The second action resets the list's contents, while the last one resets the pointer and so
    // destroys the list in the middle of its own update.
    const std::function<void()> actions[] = {[&] { list->remove_item(BUFF_POISON); }, [&] { list->reset(); },
                                             [&] { list->reset_buff_cooltime(); }, [&] { list.reset(); }};
    for (const auto& action : actions) {
        for (bool is_at_end : {false, true}) {
            list = std::make_unique<cooltime>();
            if (is_at_end)
                on(list->event_cooltime_end, [&](cooltime::type, int) { action(); });
            else
                on(list->event_cooltime_1sec_passed, [&](cooltime::type, float, int) { action(); });
            // Two entries are due in the update and one is not, so the actions also have to clear
            // an entry that is still running.
            for (float duration : {2.0f, 2.0f, 9.0f})
                list->add_item(BUFF_POISON, duration,
                               {.is_buff_type = true, .use_dispatch_1sec_passed = true});
            list->update(2);
            // The list was destroyed, and getting here is all that can be checked.
            if (!list) continue;
            EXPECT_TRUE(list->items().empty());
            EXPECT_EQ(list->get_use_count(BUFF_POISON), 0);
        }
    }
}

TEST(shown_countdown, keeps_in_step_with_its_timer_and_completes_once) {
    world w;
    cooltime_item item(ns_timer::timer_enum::type::RESET_COOLTIME_DAILY);
    int completions = 0;
    item.on(item.event_complete, [&] { ++completions; });
    EXPECT_FALSE(item.start_timer(0.5f));
    EXPECT_TRUE(item.start_timer(1000));
    // 3300 frames of 0.3 seconds are 990 of the 1000 seconds, which leaves about 10.
    for (int frame = 0; frame < 3300; ++frame) {  // frames that don't divide a second
        w.clock.pass(0.3);
        frame_loop::step();
    }
    EXPECT_NEAR(item.cooltime_remain_sec(), 10, 2);
    // Goes past the end, so a second completion would show.
    w.seconds(12);
    EXPECT_EQ(completions, 1);
    EXPECT_FALSE(item.is_playing());
    // Stands for no running countdown, as 0 could also be a time.
    EXPECT_EQ(item.cooltime_remain_sec(), -1);
}

}  // namespace cooltime_tests
