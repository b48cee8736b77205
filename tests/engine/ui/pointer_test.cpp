/*
 * Checks which view gets the presses, clicks and drags of a finger, and which clicks are ignored
 * because the screen has just changed. Recorders placed by templates append what they receive to
 * one shared log, and the tests compare that log as text. play() shows a template and runs a list
 * of finger steps, one per frame; later tests send touches and frames themselves to control the
 * timing. Focus, screen changes and time all decide whether a click counts, so the order of these
 * calls matters.
 */
#include "engine/render/group.h"
#include "engine/render/shape.h"
#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "engine/ui/drag_target.h"
#include "engine/ui/press_target.h"
#include "engine/ui/scroll_view.h"
#include "tests/engine/ui/touch_screen_test.h"

namespace {

// Shared by all recorders, so the log also keeps the order of events between views. A test has to
// clear it after its setup.
std::string pointer_log;

// Records the pointer events that it receives; its attributes configure its behaviour.
struct pointer_recorder : component, press_target, drag_target {
    std::string drags, on_press, on_click, on_drag;

    void bind(binder& b) override {
        b.value("drags", drags);  // "always", "upright", or "held" long enough
        b.value("on_press", on_press);
        b.value("on_click", on_click);
        b.value("on_drag", on_drag);
    }
    // Entries look like "card.press" and are separated by single spaces, with none in front of the
    // first.
    void record(const char* in_what) {
        pointer_log += format_text("{}{}.{}", pointer_log.empty() ? "" : " ", body().name(), in_what);
    }
    // Carries out what an attribute orders in the middle of an event; other words do nothing.
    // "vanish" destroys the recorder's own node, so callers do this last.
    void take(const std::string& in_order) {
        if (in_order == "vanish") body().destroy();
        if (in_order == "let_through") body().get<group>()->set_takes_touches(false);
    }
    // The record comes first because it reads the node's name, and the node may be gone after
    // take().
    void press(const pointer&) override { record("press"), take(on_press); }
    // Tells whether letting go now would click: "lost" when the finger no longer would, "back"
    // when it would again.
    void aim(bool in_would_click) override { record(in_would_click ? "back" : "lost"); }
    void release(const pointer&) override { record("release"); }
    void click(const pointer&) override { record("click"), take(on_click); }
    bool begin_drag(const pointer& in_finger) override {
        // The offset is measured from the press, not from the last frame. A finger that first goes
        // 20 sideways and then 40 up counts as upright at the second step.
        vec2 offset = in_finger.position - in_finger.press;
        // An equal movement both ways isn't upright. A refusal isn't recorded, so the log shows
        // only who took the drag.
        bool wants = drags == "always" || (drags == "upright" && std::abs(offset.y) > std::abs(offset.x)) ||
                     (drags == "held" && in_finger.seconds >= 0.15f);
        if (wants) record("begin");
        return wants;
    }
    void drag(const pointer&) override { record("drag"), take(on_drag); }
    void end_drag(const pointer&) override { record("end"); }
};
REGISTER_COMPONENT(pointer_recorder);

// One step of a scripted finger; it takes one frame in play().
struct hand_step {
    enum class kind : int { DOWN, MOVE, UP, WAIT } what;
    vec2 place;  // screen position; for a wait, x is the duration
    int finger = 0;
};
hand_step down(float x, float y, int finger = 0) { return {hand_step::kind::DOWN, {x, y}, finger}; }
hand_step move(float x, float y, int finger = 0) { return {hand_step::kind::MOVE, {x, y}, finger}; }
hand_step up(float x, float y, int finger = 0) { return {hand_step::kind::UP, {x, y}, finger}; }
hand_step hold(float seconds) { return {hand_step::kind::WAIT, {seconds, 0}}; }

struct pointer_test : touch_screen_test {
    // A template that can't be shown gives a text that matches no expected log, so the case fails
    // with a clear reason.
    std::string play(std::string_view in_template, const std::vector<hand_step>& in_steps) {
        if (!show(in_template)) return "broken template";
        // Cleared after the screen is shown, so nothing recorded while it is built gets in.
        pointer_log.clear();
        for (auto& each : in_steps) {
            if (each.what == hand_step::kind::DOWN) input::touch_down(each.finger, each.place);
            if (each.what == hand_step::kind::MOVE) input::touch_move(each.finger, each.place);
            if (each.what == hand_step::kind::UP) input::touch_up(each.finger, each.place);
            // A wait advances the clock by its own length in a single frame; the other steps take
            // 16 ms.
            frame(each.what == hand_step::kind::WAIT ? each.place.x : 0.016);
        }
        return pointer_log;
    }
};

// A vertical list from (160, 440) to (560, 840), with a card on the left that can be dragged after a hold,
// and a button on the right.
constexpr const char* LIST = R"(
    <touch_area name="list" component="pointer_recorder" drags="upright" size="400 400">
        <touch_area name="card" component="pointer_recorder" drags="held" size="200 400" at="-100 0"/>
        <touch_area name="button" component="pointer_recorder" size="100 100" at="100 0"/>
    </touch_area>)";
// The list is centred at x = 360, which puts the card's middle at 260 and the button's at 460. The
// button reaches from 410 to 510 across and from 590 to 690 up.
constexpr float CARD = 260, BUTTON = 460, MIDDLE = 640;

}  // namespace

// A drag is offered from the touched view outwards. The card wants it only after 0.15 s, so a
// quick swipe goes to the list around it: the card loses its click but still gets its release, and
// the list gets the end. After a hold of 0.2 s the card takes the drag itself and keeps it, even
// far outside the list.
TEST_F(pointer_test, each_finger_is_routed_to_what_it_touched) {
    // The distance decides between trembling and leaving: from 412 to 405 the finger crosses the
    // button's edge at 410 and still clicks, while at 600 the click is lost until the finger
    // returns. A second finger on a button that is already pressed records nothing, neither when
    // it goes down nor when it lifts.
    struct {
        const char* what;
        const char* screen;
        std::vector<hand_step> steps;
        // An empty log is a result too: a view on top without a recorder swallows the touch, and
        // nothing below hears of it.
        const char* log;
    } cases[] = {
        {"a tap",
         LIST,
         {down(BUTTON, MIDDLE), up(BUTTON, MIDDLE)},
         "button.press button.release button.click"},
        {"a tap that trembles over the edge",
         LIST,
         {down(412, MIDDLE), move(405, MIDDLE), up(405, MIDDLE)},
         "button.press button.release button.click"},
        {"a quick swipe over a card scrolls",
         LIST,
         {down(CARD, 600), move(CARD, 640), move(CARD, 700), up(CARD, 700)},
         "card.press list.begin card.lost list.drag card.release list.end"},
        {"a swipe that begins sideways scrolls, too",
         LIST,
         {down(CARD, 600), move(CARD + 20, 600), move(CARD + 20, 640), up(CARD + 20, 640)},
         "card.press list.begin card.lost card.release list.end"},
        {"held first, the card itself is dragged, and leaves the list",
         LIST,
         {down(CARD, 600), hold(0.2f), move(CARD, 640), move(CARD, 1200), up(CARD, 1200)},
         "card.press card.begin card.lost card.drag card.release card.end"},
        {"nobody takes the drag: the finger may come back",
         LIST,
         {down(BUTTON, MIDDLE), move(600, MIDDLE), move(BUTTON, MIDDLE), up(BUTTON, MIDDLE)},
         "button.press button.lost button.back button.release button.click"},
        {"two fingers, each with its own",
         LIST,
         {down(BUTTON, MIDDLE, 1), down(CARD, 600, 2), down(BUTTON, MIDDLE, 3), up(BUTTON, MIDDLE, 3),
          hold(0.2f), move(CARD, 640, 2), up(BUTTON, MIDDLE, 1), up(CARD, 640, 2)},
         "button.press card.press card.begin card.lost button.release button.click card.release card.end"},
        {"two fingers swipe a list, and neither taps",
         LIST,
         {down(CARD, 600, 1), move(CARD, 640, 1), down(BUTTON, MIDDLE, 2), move(BUTTON, MIDDLE + 20, 2),
          up(CARD, 640, 1), up(BUTTON, MIDDLE + 20, 2)},
         "card.press list.begin card.lost button.press button.lost card.release list.end button.release"},
        {"the topmost takes it, though it does nothing with it",
         R"(<touch_area name="below" component="pointer_recorder" size="200"/><touch_area size="200"/>)",
         {down(360, 640), up(360, 640)},
         ""},
        {"what a mask cuts off is not there",
         R"(<touch_area name="below" component="pointer_recorder" size="400"/>
            <box component="mask" size="100"><touch_area name="cut" component="pointer_recorder" size="400"/></box>)",
         {down(450, 640), up(450, 640), down(360, 640), up(360, 640)},
         "below.press below.release below.click cut.press cut.release cut.click"},
        {"what isn't usable swallows the tap, and the list around it scrolls",
         R"(<touch_area name="list" component="pointer_recorder" drags="upright" size="400">
                <box component="group" usable="false" size="200">
                    <touch_area name="button" component="pointer_recorder" drags="always" size="200"/>
                </box>
            </touch_area>)",
         {down(360, 640), up(360, 640), down(360, 640), move(360, 700), up(360, 700)},
         "list.begin list.end"},
        {"a press keeps its drag and release when its view lets touches through",
         R"(<touch_area name="below" component="pointer_recorder" size="400"/>
            <touch_area name="item" component="pointer_recorder group" drags="always" on_press="let_through" size="100"/>)",
         {down(360, 640), move(360, 660), up(360, 660), down(360, 640), up(360, 640)},
         "item.press item.begin item.lost item.release item.end below.press below.release below.click"},
        {"gone in its own click",
         R"(<touch_area name="below" component="pointer_recorder" size="400"/>
            <touch_area name="top" component="pointer_recorder" on_click="vanish" size="400"/>)",
         {down(360, 640), up(360, 640), down(360, 640), up(360, 640)},
         "top.press top.release top.click below.press below.release below.click"},
        {"gone in the midst of its drag",
         R"(<touch_area name="item" component="pointer_recorder" drags="always" on_drag="vanish" size="400"/>)",
         {down(360, 640), move(360, 700), move(360, 710), move(360, 720), up(360, 720)},
         "item.press item.begin item.lost item.drag"},
    };
    // Each case shows its own screen, so views that vanished or let touches through in one case
    // don't affect the next.
    for (auto& each : cases) EXPECT_EQ(play(each.screen, each.steps), each.log) << each.what;
}

TEST_F(pointer_test, a_hit_test_returns_everything_at_the_point) {
    // No steps: this only shows the screen.
    play(LIST, {});
    auto names = [](const std::vector<node*>& in_nodes) {
        std::string all;
        for (node* each : in_nodes) all += each->name() + " ";
        return all;
    };
    // The topmost view comes first, followed by the one that contains it.
    EXPECT_EQ(names(pointers::under({BUTTON, MIDDLE})), "button list ");
    EXPECT_TRUE(pointers::is_on_ui({BUTTON, MIDDLE}));
    EXPECT_FALSE(pointers::is_on_ui({20, 20}));
    vec2 place = pointers::place_for(*scenes::find_by_name("list"), {360, 1280});
    EXPECT_NEAR(place.x, 0, 1e-4);
    // The point lies 640 pixels above the middle of the list, and 100 of them make one world unit.
    EXPECT_NEAR(place.y, 6.4, 1e-4);
}

TEST_F(pointer_test, a_new_screen_ignores_clicks_that_go_on_from_the_last_one) {
    // The cases vary what makes a click part of a series: the time since the last one, the
    // distance from it, and whether the series began before the screen changed. The first clicks
    // of a row are the ignored ones: of five clicks 0.25 s apart, three are ignored and two count.
    struct {
        const char* what;
        bool has_clicked_before;
        double gap;
        float distance;
        int clicks, counted;
    } cases[] = {
        {"the second click of a double click", true, 0.15, 0, 1, 0},
        {"a slow double click that trembles", true, 0.49, 40, 1, 0},
        {"a click after a short pause", true, 0.6, 0, 1, 1},
        {"a click elsewhere", true, 0.15, 100, 1, 1},
        {"clicking on for more than a second", true, 0.25, 0, 5, 2},
        {"quick clicks that began on the new screen", false, 0.15, 0, 3, 3},
    };
    struct : owner {
    } page;
    int page_presses = 0;
    // This listener hears presses wherever they land, so it shows whether an ignored press is also
    // kept from the page.
    page.on(pointers::event_press, [&](const pointer&) { ++page_presses; });
    for (auto& each : cases) {
        show(R"(<touch_area name="button" component="pointer_recorder" size="400"/>)");
        // This click belongs to the old screen. The series that it begins is what the new screen
        // has to ignore.
        if (each.has_clicked_before) tap({360, 640});
        pointers::screen_changed();
        // The first tap has left its traces in both, and they would spoil the comparison.
        pointer_log.clear(), page_presses = 0;
        for (int i = 0; i < each.clicks; ++i) {
            frame(each.gap - 0.016);
            tap({360 + each.distance, 640});
        }
        std::string expected;
        // Ignored clicks come first. With 5 clicks and 2 counted, i from 0 to 2 gives a press that
        // is lost, and 3 and 4 give a click.
        for (int i = 0; i < each.clicks; ++i)
            expected += format_text("{}button.press {}", i > 0 ? " " : "",
                                    i < each.clicks - each.counted ? "button.lost button.release"
                                                                   : "button.release button.click");
        EXPECT_EQ(pointer_log, expected) << each.what;
        // A press that is ignored isn't announced to the page either.
        EXPECT_EQ(page_presses, each.counted) << each.what;
    }
}

TEST_F(pointer_test, an_ignored_press_does_not_click_a_button_that_repeats_but_may_become_a_drag) {
    show(R"(<touch_area name="list" component="pointer_recorder" drags="upright" size="600">
                <button name="plus" size="400" repeats="true"/>
            </touch_area>)");
    tap({360, 640});
    pointers::screen_changed();
    int clicks = 0;
    auto& plus = the<button>("plus");
    plus.on(plus.event_click, [&](button&) { ++clicks; });
    pointer_log.clear();
    // A slip sideways is nothing that the list wants, so it leaves no trace; the upright one
    // becomes its drag. That is why the log holds a single begin and end.
    for (const vec2 slip : {vec2{20, 0}, vec2{0, 20}}) {
        input::touch_down(0, {360, 640});
        frame();
        input::touch_move(0, vec2{360, 640} + slip);
        // Long enough for a held button that repeats to click, if it had taken the press.
        frames(20);
        EXPECT_EQ(plus.now(), button::state::NORMAL);
        input::touch_up(0, vec2{360, 640} + slip);
        frame();
    }
    EXPECT_EQ(clicks, 0);
    EXPECT_EQ(pointer_log, "list.begin list.end");
}

TEST_F(pointer_test, a_touch_that_stops_a_list_does_not_press_its_buttons) {
    show(R"(<scroll size="600"><column part="content" anchor="top_edge">
                <button name="plus" size="600 9000" repeats="true"/>
            </column></scroll>)");
    // A fast swipe of 50 pixels per frame, released while moving, leaves the list gliding when the
    // finger comes down again.
    input::touch_down(0, {360, 500});
    for (float y = 500; y < 800; y += 50) input::touch_move(0, {360, y}), frame();
    input::touch_up(0, {360, 800});
    frames(10);
    int clicks = 0;
    auto& plus = the<button>("plus");
    // Connected after the swipe, so only the second touch could be counted.
    plus.on(plus.event_click, [&](button&) { ++clicks; });
    input::touch_down(0, {360, 640});
    frame();
    EXPECT_EQ(clicks, 0);
    EXPECT_EQ(plus.body().get<shape>()->sunk_by(), 0) << "it doesn't move either";
}

TEST_F(pointer_test, a_flick_moves_a_list_equally_far_at_any_frame_rate) {
    // The finger travels 4000 * 0.06 = 240 pixels, whatever the frame rate.
    const float speed = 4000, seconds = 0.06f;
    // It goes down so long before a frame.
    auto moved_by_flick = [&](float in_frame_sec, float in_before_sec, float in_rest_sec) {
        show(R"(<scroll name="list" size="600">
                    <box part="content" anchor="top_edge" height="9000"/>
                </scroll>)");
        input::touch_down(0, {360, 400});
        frame(in_frame_sec);
        // Time begins with the part of a frame that had passed since the finger came down. Once
        // now exceeds the flick's duration, min() holds the finger still, and the remaining frames
        // are its rest.
        for (float now = in_before_sec + in_frame_sec; now < seconds + in_rest_sec; now += in_frame_sec) {
            input::touch_move(0, {360, 400 + speed * std::min(now, seconds)});
            frame(in_frame_sec);
        }
        input::touch_up(0, {360, 400 + speed * seconds});
        for (float now = 0; now < 3; now += in_frame_sec) frame(in_frame_sec);
        // The position is 1 at the top and falls towards 0. The content is 9000 high in a window
        // of 600, so the whole way is 8400.
        return (1 - the<scroll_view>("list").position().y) * 8400;
    };
    // At 30 Hz the flick spans only about two frames, so its measured speed could easily depend on
    // where the frames fall. The phases shift them to find out.
    for (const float rate : {30, 60, 144}) {
        for (const float phase : {0.1f, 0.3f, 0.5f, 0.7f, 0.9f}) {
            EXPECT_NEAR(moved_by_flick(1 / rate, phase / rate, 0), 1350, 50) << rate << " Hz, " << phase;
            // After a rest of 0.1 s there is no glide: the list has moved only about as far as the
            // finger, 226 of its 240 pixels.
            EXPECT_NEAR(moved_by_flick(1 / rate, phase / rate, 0.1f), 226, 1)
                << "the finger rests before it lifts";
        }
    }
}

TEST_F(pointer_test, what_only_leads_back_counts_even_in_a_series) {
    for (const bool leads_back : {false, true}) {
        show(format_text(R"(<button name="cross" size="400" leads_back="{}"/>)", leads_back));
        tap({360, 640});
        pointers::screen_changed();
        int clicks = 0;
        auto& cross = the<button>("cross");
        cross.on(cross.event_click, [&](button&) { ++clicks; });
        // This follows the first tap at once and in the same place, so an ordinary button ignores
        // it as part of the series.
        tap({360, 640});
        // The bool converts to the expected count: 0 for an ordinary button, 1 for one that leads
        // back.
        EXPECT_EQ(clicks, leads_back);
    }
}

TEST_F(pointer_test, a_tap_where_a_drag_ended_answers_no_screen_that_came_up_meanwhile) {
    // The hold lets the card take the drag, and the finger is still down when the screen changes.
    play(LIST, {down(CARD, 600), hold(0.2f), move(CARD, 700)});
    pointers::screen_changed();
    input::touch_up(0, {CARD, 700});
    frame();
    pointer_log.clear();
    // The lift that ended the drag wasn't a click, yet a tap right after it in the same place is
    // ignored as if it had been one.
    tap({CARD, 700});
    EXPECT_EQ(pointer_log, "card.press card.lost card.release");
}

TEST_F(pointer_test, the_click_that_brings_the_window_back_answers_nothing_unread) {
    // Values of in_seen that aren't durations. BEHIND brings the new screen up while the window is
    // in the background; NEVER_LEFT skips the loss of focus.
    constexpr double BEHIND = -1, NEVER_LEFT = 0;
    // in_seen: for how many seconds the player saw the new screen before leaving, or BEHIND the other window
    const auto click = [this](double in_seen, double in_pause, bool in_focus_is_late) {
        show(R"(<touch_area name="button" component="pointer_recorder" size="400"/>)");
        pointer_log.clear();
        // A long pause first, so that a click from the previous call can't count as the start of a
        // series.
        frame(5);
        if (in_seen != BEHIND) {
            pointers::screen_changed();
            frame(in_seen);
        }
        if (in_seen != NEVER_LEFT) pointers::set_focus(false);
        frame(5);
        if (in_seen == BEHIND) pointers::screen_changed();
        frame(5);
        if (!in_focus_is_late) pointers::set_focus(true);
        frame(in_pause);
        input::touch_down(0, {360, 640});
        frame();
        // Some clicks reach the game before the focus does. Here it arrives between the press and
        // the release, and the click must still be recognized as the one that brought the window
        // back.
        if (in_focus_is_late) pointers::set_focus(true);
        input::touch_up(0, {360, 640});
        frame();
        return pointer_log.ends_with("click");
    };
    EXPECT_TRUE(click(NEVER_LEFT, 0, false)) << "the window opened without the focus";
    EXPECT_TRUE(click(2, 0, false)) << "nothing new came up";
    // Half a second isn't enough to have read the new screen, while two seconds in the check
    // before are.
    EXPECT_FALSE(click(0.5, 0, false)) << "the player left as it came up";
    EXPECT_FALSE(click(BEHIND, 0, true)) << "the click arrives before the focus";
    EXPECT_TRUE(click(BEHIND, 0.6, false)) << "the player came back another way, and has read it";
    EXPECT_FALSE(click(BEHIND, 0, false));
    // The log still holds the ignored click from the call above, and these taps add to it. No
    // click may be found in all three.
    for (int i = 0; i < 2; ++i) {
        frame(0.3);
        tap({360, 640});
    }
    EXPECT_EQ(pointer_log.find("click"), std::string::npos) << "nor do the next of a quick series";

    const auto leave = [this] { pointers::set_focus(false), frame(5); };
    leave();
    pointers::set_focus(true);
    tap({360, 640});
    EXPECT_TRUE(pointer_log.ends_with("click")) << "a short visit costs one click, not the next visit's, too";
    leave();
    // The new screen comes up behind, and the focus comes and goes without a frame in between. No
    // time has passed for reading, so the screen is still unread at the next return.
    pointers::screen_changed();
    pointers::set_focus(true);
    leave();
    pointers::set_focus(true);
    tap({360, 640});
    EXPECT_FALSE(pointer_log.ends_with("click")) << "the mouse had only passed over the window";
}

TEST_F(pointer_test, only_changed_content_takes_the_click_from_a_finger_that_is_down) {
    const auto tap_during = [this](void (*in_change)()) {
        // The steps end without lifting the finger, so the change happens during the press.
        play(LIST, {down(BUTTON, MIDDLE)});
        in_change();
        input::touch_up(0, {BUTTON, MIDDLE});
        frame(0.016);
        return pointer_log;
    };
    // A new screen leaves a press that is already down its click, while changed content takes it
    // away. The button gets its release in both cases.
    EXPECT_EQ(tap_during(pointers::screen_changed), "button.press button.release button.click");
    EXPECT_EQ(tap_during(pointers::content_changed), "button.press button.lost button.release");
}
