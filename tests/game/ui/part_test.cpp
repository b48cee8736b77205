/*
 * Tests tabbed pages that are filled when they are viewed, and alarm marks that combine the
 * results of several checkers. The small components below count the calls they get, and
 * registering them lets the markup in the tests create them by name. The tests tap tabs or raise
 * refresh events, let frames pass, and compare the counts and the visible nodes.
 */
#include <gtest/gtest.h>

#include "engine/host/live_path.h"
#include "engine/scene/binder.h"
#include "game/ui/alarms/alarm_checker_abstract.h"
#include "game/ui/alarms/alarm_using_checker.h"
#include "game/ui/tabs/part_base.h"
#include "tests/world.h"

using ns_alarm::alarm_checker_abstract;
using ns_alarm::alarm_enum;

namespace {

struct counting_part : part_abstract {
    int fills = 0;
    void refresh_contents(const args&) override { ++fills; }
};
REGISTER_COMPONENT(counting_part);

struct tabbed_screen : component {
    enum class type : int { MAIL, RECORD, LOCKED };
    part_base<type> parts;

    void init() override {
        for (auto [which, name] :
             {std::pair{type::MAIL, "mail"}, {type::RECORD, "record"}, {type::LOCKED, "locked"}}) {
            // The callback copies `which`, because it runs on a later tap, when the loop variable
            // is gone.
            parts.add_tab(
                which, body().child("tabs"), name, *this, [this, which = which] { open(which); }, name);
            parts.add_part(which, body().child("pages"), name);
        }
        open(type::MAIL);
    }
    void open(type in_type) {
        // Returns before set_type, so a tap on the locked tab leaves the current page and the tab
        // states as they were.
        if (in_type == type::LOCKED) return;
        parts.set_type(in_type);
        parts.refresh_current_part();
    }
};
REGISTER_COMPONENT(tabbed_screen);

struct set_checker : alarm_checker_abstract {
    alarm_enum::type result = alarm_enum::type::NONE;
    mutable int checks = 0;
    alarm_enum::type alarm_type() const override { return ++checks, result; }
};
REGISTER_COMPONENT(set_checker);

}  // namespace

TEST(parts, pages_are_filled_on_first_view_and_locked_tabs_do_not_open) {
    world w;
    auto* screen = w.show_text(R"(<box component="tabbed_screen" anchor="fill">
        <row name="tabs"><tab name="mail"/><tab name="record"/><tab name="locked"/></row>
        <box name="pages">
            <box name="mail" component="counting_part"/>
            <box name="record" component="counting_part"/>
            <box name="locked" component="counting_part"/>
        </box>
    </box>)")
                       ->get<tabbed_screen>();
    using type = tabbed_screen::type;
    auto* mail = static_cast<counting_part*>(screen->parts.get_part(type::MAIL));
    auto* record = static_cast<counting_part*>(screen->parts.get_part(type::RECORD));
    w.frame();
    record->force_refresh();  // hidden: later
    EXPECT_EQ(mail->fills, 1);
    EXPECT_EQ(record->fills, 0);

    w.tap("tabs/record");
    w.tap("tabs/mail");
    w.tap("tabs/record");
    // Mail is hidden again here, so its refresh is put off: the count stays at 1 and becomes 2
    // when the tab is next opened.
    mail->force_refresh();
    EXPECT_EQ(mail->fills, 1);
    EXPECT_EQ(record->fills, 1);
    w.tap("tabs/mail");
    EXPECT_EQ(mail->fills, 2);

    EXPECT_TRUE(screen->parts.set_tab_color(type::LOCKED, {1, 0, 0}));
    w.tap("tabs/locked");
    EXPECT_EQ(screen->parts.current_type(), type::MAIL);
    EXPECT_EQ(w.readable_text("tabs/mail"), "on");
    EXPECT_EQ(w.readable_text("tabs/locked"), "off");
    EXPECT_EQ(w.count("pages/*"), 1);
}

TEST(alarms, refresh_once_per_batch_and_prefer_claimable_rewards) {
    world w;
    w.show_text(R"(<box component="ns_alarm::alarm_using_checker">
        <box part="normal"/><box part="reward"/>
        <node name="one" part="checker" component="set_checker"/>
        <node name="two" part="checker" component="set_checker"/>
    </box>)");
    auto* one = live_path::first("one")->get<set_checker>();
    auto* two = live_path::first("two")->get<set_checker>();
    w.seconds(0.2f);
    EXPECT_EQ(w.count("normal") + w.count("reward"), 0);

    int checks = one->checks;
    one->result = alarm_enum::type::NORMAL;
    for (int i = 0; i < 10; ++i) one->event_refresh.raise();
    w.frames(2);
    // The ten events have caused no check after two frames. They are gathered and handled within
    // the next 0.2 s, at a cost of at most two checks instead of ten.
    EXPECT_EQ(one->checks, checks);
    w.seconds(0.2f);
    EXPECT_EQ(w.count("normal"), 1);
    EXPECT_LE(one->checks, checks + 2);

    // `one` still reports NORMAL, so both results compete and the reward mark must replace the
    // normal one.
    two->result = alarm_enum::type::REWARD;
    two->event_refresh.raise();
    w.seconds(0.2f);
    EXPECT_EQ(w.count("normal"), 0);
    EXPECT_EQ(w.count("reward"), 1);
}
