/*
 * Puts buttons, tabs, sliders, text fields, dropdowns and gauges on a simulated screen, touches
 * them or types into them, and checks their state after some frames. Templates name the actions
 * that widgets call; a widget_screen on an enclosing node, or on the widget's own, binds those
 * names to handlers that write to one shared log. Since take_log empties the log as it reads it,
 * an expectation covers just what happened since the previous one.
 */
#include "engine/render/drawable.h"
#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "engine/ui/dropdown.h"
#include "engine/ui/gauge.h"
#include "engine/ui/slider.h"
#include "engine/ui/tabs.h"
#include "engine/ui/text_field.h"
#include "engine/ui/toggle.h"
#include "tests/engine/ui/touch_screen_test.h"

namespace {

// Records the actions that a template's widgets call.
struct widget_screen : component {
    // Static, so that tests read it without finding the component, and it outlasts a screen that
    // is destroyed or replaced.
    static inline std::string log;
    void bind(binder& b) override {
        b.action("onNumber", &widget_screen::onNumber);
        b.action("onText", &widget_screen::onText);
        b.action("onClose", &widget_screen::onClose);
    }
    void onNumber(const action_call& in_call) {
        log += format_text("{} {}, ", in_call.sender->name(), in_call.number);
    }
    void onText(const action_call& in_call) { log += format_text("{}, ", in_call.text); }
    // Destroys the screen together with the widget inside it whose callback is still running.
    void onClose() { body().destroy(); }
};
REGISTER_COMPONENT(widget_screen);

struct widget_test : touch_screen_test {
    widget_test() { widget_screen::log.clear(); }
    // The gate applies to buttons in general, so one left in place would also judge the clicks of
    // later tests.
    ~widget_test() { button::set_gate(nullptr); }
    static std::string take_log() { return std::exchange(widget_screen::log, {}); }
};

int widget_taps;
bool is_gate_open;

}  // namespace

TEST_F(widget_test, a_held_button_repeats_faster_while_clicks_are_allowed) {
    show(R"(<touch_area name="buy" component="button" repeats="true" size="100"/>)");
    widget_taps = 0, is_gate_open = true;
    // The gate also checks what the button reports: the first click must not count as a repeat,
    // and later ones must. A wrong report refuses the click, and the counts below come out too
    // low.
    button::set_gate([](button& in_clicked) {
        bool is_reported = widget_taps == 0 ? !in_clicked.is_repeating() : in_clicked.is_repeating();
        return is_gate_open && is_reported;
    });
    button& buy = the<button>("buy");
    buy.on(buy.event_click, [](button&) { ++widget_taps; });
    input::touch_down(0, {360, 640});
    frame();
    EXPECT_EQ(widget_taps, 1);  // at once
    // At 0.016 s a frame, 11 frames after the first click are 0.176 s, still too early, and 13 are
    // 0.208 s, which brings the second. The third is due 0.1 s after that, so it is missing at
    // 0.304 s and there at 0.32 s.
    struct {
        int frames, taps;
    } steps[] = {{11, 1}, {2, 2}, {6, 2}, {1, 3}, {3, 6}};  // after 0.2 s, 0.1 s more, then with every frame
    for (auto& each : steps) {
        frames(each.frames);
        EXPECT_EQ(widget_taps, each.taps);
    }
    is_gate_open = false;
    frames(3);
    EXPECT_EQ(widget_taps, 6);
    is_gate_open = true;
    frame();
    EXPECT_EQ(widget_taps, 7);  // the hold continued
    // The button ends at a height of 690, so the finger is now outside it, and holding on brings
    // no more clicks.
    input::touch_move(0, {360, 900});
    frames(3);
    EXPECT_EQ(widget_taps, 7);
    input::touch_up(0, {360, 900});
    frame();
    buy.set_usable(false);
    tap("buy");
    EXPECT_EQ(widget_taps, 7);
}

TEST_F(widget_test, a_button_applies_its_state_to_unstyled_children) {
    show(R"(
        <touch_area name="buy" component="button" size="100" when_pressed="#00000040" when_disabled="gray 1">
            <touch_area name="icon"/><touch_area name="worn" whiten="1"/>
        </touch_area>)");
    auto look = [](const char* in_name) { return the<drawable>(in_name).look(); };
    input::touch_down(0, {360, 640});
    frame();
    EXPECT_TRUE(look("icon").tint.a > 0);
    the<button>("buy").set_usable(false);
    EXPECT_TRUE(look("buy").gray == 1 && look("icon").gray == 1 && look("icon").tint.a == 0);
    EXPECT_TRUE(look("worn").gray == 0 && look("worn").whiten == 1);
    // This copy still has the gray of the disabled state. Enabling the button must take back the
    // gray but keep the shine, which didn't come from a state.
    material shining = look("icon");
    shining.shine = 0.3f;
    the<drawable>("icon").set_look(shining);
    the<button>("buy").set_usable(true);
    EXPECT_TRUE(look("icon").gray == 0 && look("icon").shine == 0.3f) << "a shine continues in every state";
    the<drawable>("icon").set_look({});
    input::touch_up(0, {360, 640});
    frames(2);
    EXPECT_EQ(look("icon"), material::NORMAL);
}

TEST_F(widget_test, a_widget_may_be_destroyed_by_its_own_callback) {
    // Each widget raises its event during the tap, and the handler destroys it before the call
    // returns. The slider starts at 1 and the tabs start with none chosen, so that a tap in the
    // middle really changes something; without an event the screen would remain and the test fail.
    for (const char* each : {
             R"(<touch_area name="it" component="button" size="100" click="onClose"/>)",
             R"(<touch_area name="it" component="button toggle" size="100" change="onClose"/>)",
             R"(<touch_area name="it" component="slider" value="1" size="100" change="onClose"/>)",
             R"(<box component="tabs" change="onClose" current="-1">
                    <touch_area part="tab" name="it" component="button toggle" size="100"/></box>)",
         }) {
        show(format_text(R"(<box name="screen" component="widget_screen">{}</box>)", each));
        tap("it");
        EXPECT_FALSE(scenes::find_by_name("screen")) << each;
    }
}

TEST_F(widget_test, exactly_one_tab_and_its_page_are_active) {
    show(R"(
        <box component="widget_screen tabs" change="onNumber" name="tabs">
            <touch_area part="tab" name="all" component="button toggle" size="100" at="-200 0"/>
            <touch_area part="tab" name="party" component="button toggle" size="100"/>
            <box part="page" name="page_all"/><box part="page" name="page_party" active="false"/>
        </box>)");
    // Relies on find_by_name passing over inactive nodes. It looks for the first page first, so it
    // would answer "all" if both were active.
    auto shown = [] {
        return scenes::find_by_name("page_all") ? "all" : scenes::find_by_name("page_party") ? "party" : "";
    };
    EXPECT_STREQ(shown(), "all");
    tap("party");
    tap("party");  // stays on
    EXPECT_STREQ(shown(), "party");
    EXPECT_EQ(take_log(), "tabs 1, ");
    EXPECT_FALSE(the<toggle>("all").is_on());
    // show_current switches the page silently, while set_current calls the action. With two tabs,
    // index 7 is out of range and becomes -1: no page is shown.
    the<tabs>("tabs").show_current(0);
    EXPECT_STREQ(shown(), "all");
    EXPECT_EQ(take_log(), "");
    the<tabs>("tabs").set_current(7);
    EXPECT_STREQ(shown(), "");
    EXPECT_EQ(take_log(), "tabs -1, ");
}

TEST_F(widget_test, a_slider_follows_the_finger_and_its_range) {
    show(R"(
        <box component="widget_screen">
            <touch_area name="amount" component="slider" min="0" max="20" value="5" whole="true" size="200 40" change="onNumber">
                <box part="fill" name="fill" anchor="fill" margin="10"/>
                <box part="handle" name="handle" anchor="left" pivot="0.5 0.5" size="40"/>
            </touch_area>
        </box>)");
    slider& amount = the<slider>("amount");
    // The slider spans 260 to 460, so a step of its range is 10 units and 5 stands at 310. The
    // fill is 180 wide inside its margins, and a quarter of that is 45.
    EXPECT_EQ(middle("handle"), vec2(310, 640));
    EXPECT_EQ(the<rectangle>("fill").size(), vec2(45, 20));
    // The finger is 10 units right of the handle. Halfway, at 345, the handle belongs at 335,
    // which is 7.5 and rounds to 8; at 370 it belongs at 360, which is 10.
    drag({320, 640}, {370, 640});  // grabbed off centre, the handle keeps that offset
    EXPECT_EQ(take_log(), "amount 8, amount 10, ");
    tap({440, 640});
    EXPECT_EQ(take_log(), "amount 18, ");
    // The value 18 no longer fits and is cut to 12, which counts as a change. The wider range
    // after it leaves 12 alone and so logs nothing.
    amount.set_range(1, 12);
    EXPECT_EQ(take_log(), "amount 12, ");
    amount.set_range(1, 30);
    amount.show_value(3);
    EXPECT_EQ(take_log(), "");
    drag({310, 640}, {320, 700});  // vertical drags go to an enclosing list
    EXPECT_EQ(amount.value(), 3);

    amount.show_value(15);
    input::touch_down(0, {375, 640});
    // From 375 to 415 the finger goes 40 of the slider's 200 units. In a range of 29 that is 5.8,
    // and 15 + 5.8 rounds to 21. Counting from where the drag was recognized would lose part of
    // the way.
    for (vec2 at : {vec2{375, 620}, {390, 620}, {396, 620}, {415, 620}}) input::touch_move(0, at), frame();
    EXPECT_EQ(amount.value(), 21) << "a finger that slips down first moves the handle equally far";
}

TEST_F(widget_test, a_field_takes_what_is_typed) {
    // The typed string arrives in one go, so several characters make a single change entry. A line
    // break submits a field of one line and drops the rest, hence "hi" twice, once for the change
    // and once for the submit. With lines="true" the break is text.
    struct {
        const char* attributes;
        const char* typed;
        const char* text;
        const char* log;
    } cases[] = {
        {R"(value="Wren")", "s", "Wrens", "Wrens, "},
        {R"(limit="3")", "한국어말", "한국어", "한국어, "},  // in characters, not bytes
        {R"(value="ab" limit="3")", "c\b\bXYZ", "aXY", "aXY, "},
        {R"(kind="number")", "-1a2.5", "125", "125, "},
        {R"(submit="onText")", "hi\nrest", "hi", "hi, hi, "},
        {R"(lines="true")", "a\nb", "a\nb", "a\nb, "},
        {R"(read_only="true" value="x")", "y", "x", ""},
        {R"(kind="password" value="añb")", "\b\b", "a", "a, "},
        {R"(value="<b>@KEY")", "\b", "<b>@KE", "<b>@KE, "},  // neither markup nor a key
        // Of these, the fonts have only the heart.
        {"", "a👨‍👩‍👧❤️😀b", "a❤b", "a❤b, "},
    };
    for (auto& each : cases) {
        show(format_text(R"(
            <box component="widget_screen">
                <touch_area name="field" component="text_field" size="300 50" change="onText" {}><text part="text" align="left" anchor="fill"/></touch_area>
            </box>)",
                         each.attributes));
        // The field reaches from 210 to 510, so this still hits it and puts the caret behind the
        // last letter, where \b deletes.
        tap({505, 640});  // past the end of the text
        input::type(each.typed);
        frame();
        EXPECT_EQ(the<text_field>("field").text(), each.text);
        EXPECT_EQ(take_log(), each.log);
        EXPECT_EQ(input::text_place() != nullptr,
                  the<text_field>("field").has_focus());  // the system's keyboard
    }
}

// The events of an input method, in the order in which methods send them.
TEST_F(widget_test, a_field_shows_what_is_composed_and_keeps_all_of_it) {
    const auto compose = input::compose;
    // The caret stands between a and b. A composition is shown there at once, and a tap elsewhere
    // keeps it as text. The limit of 5 applies only then: with a and b there is room for three
    // characters, so five are shown but three are kept.
    struct {
        const char* name;
        std::function<void()> events;
        const char* shown;
        const char* kept;  // after a tap beside the field
    } cases[] = {
        {"Korean", [&] { compose(""), input::type("한"), compose("글"); }, "a한글b", "a한글b"},
        {"a long candidate", [&] { compose("にほん"), compose(""), input::type("日本"); }, "a日本b",
         "a日本b"},
        {"cancelled", [&] { compose("に"), compose(""); }, "ab", "ab"},
        {"more than fits", [&] { compose("가나다라마"); }, "a가나다라마b", "a가나다b"},
    };
    for (auto& each : cases) {
        show(R"(
            <touch_area name="field" component="text_field" value="ab" limit="5" size="300 50">
                <box part="composed" name="line" anchor="left" size="0 2"/><text part="text" align="left" anchor="fill"/>
            </touch_area>)");
        text_field& field = the<text_field>("field");
        field.focus();
        // Focusing leaves the caret at the end, and one step left brings it between the two
        // letters.
        input::key_down("left"), input::key_up("left");
        frame();
        each.events();
        frame();
        EXPECT_EQ(field.readable_text(), each.shown) << each.name;
        EXPECT_EQ(scenes::find_by_name("line") != nullptr, !input::composed().empty()) << each.name;
        // Copied before the tap, since leaving the field ends the composition.
        const std::string composed = input::composed();
        tap({360, 1000});
        EXPECT_EQ(field.text(), each.kept) << each.name;
        // What the method commits when it is reset goes to no other field.
        field.focus();
        input::type(composed);
        frame();
        EXPECT_EQ(field.text(), each.kept) << each.name;
    }
}

TEST_F(widget_test, a_field_keeps_the_focus_until_a_tap_beside_it) {
    show(R"(
        <box component="widget_screen">
            <touch_area name="field" component="text_field" value="old" size="300 50" end="onText">
                <box part="selection" name="selection" anchor="left"/><text part="text" align="left" anchor="fill"/>
            </touch_area>
        </box>)");
    text_field& field = the<text_field>("field");
    tap("field");
    tap("field");  // a double tap selects all
    EXPECT_TRUE(field.has_focus() && input::text_place());
    EXPECT_FLOAT_EQ(the<rectangle>("selection").world_corners()[0].x, -1.5f);  // from the first letter on
    // The whole text is selected, so typing replaces "old" instead of adding to it. The end action
    // waits until the field loses the focus.
    input::type("new");
    frame();
    EXPECT_EQ(take_log(), "");
    tap({360, 1000});
    EXPECT_FALSE(field.has_focus() || input::text_place());
    EXPECT_EQ(take_log(), "new, ");

    // The handler empties the field and focuses it again while the submit is still under way. If
    // the field gave up its focus afterwards, "more" would be lost.
    field.on(field.event_submit, [&field](const std::string&) { field.set_text(""), field.focus(); });
    field.focus();
    for (const char* each : {"\n", "more"}) {
        input::type(each);
        frames(2);
    }
    EXPECT_EQ(field.text(), "more");
}

TEST_F(widget_test, a_dropdown_opens_on_top_and_closes_on_an_outside_tap) {
    const char* screen = R"(
        <box component="widget_screen">
            <touch_area name="below" component="button toggle" size="720 1280"/>
            <touch_area name="language" component="button dropdown" options="English|Deutsch|日本語" size="200 50" at="0 {}" change="onNumber">
                <text part="caption"/>
                <column part="list" name="list" anchor="bottom_edge" stretch="width">
                    <rows part="option"><touch_area component="button" height="60"><text part="caption"/></touch_area></rows>
                </column>
            </touch_area>
        </box>)";
    // The list is three options of 60 high and keeps 4 units away from the button, whose half
    // height is 25; the second option's middle is 90 further. At 300 it opens downwards. At -560
    // the button's middle is only 80 above the screen's lower edge, so the list opens upwards.
    struct {
        float place;
        float second;  // where the second option then stands
    } cases[] = {{300, 640 + 300 - 25 - 4 - 90}, {-560, 640 - 560 + 25 + 4 + 90}};
    for (auto& each : cases) {
        show(format_text(screen, each.place));
        dropdown& language = the<dropdown>("language");
        tap("language");
        ASSERT_TRUE(language.is_open());
        EXPECT_EQ(the<rectangle>("list").size(), vec2(200, 180));
        tap({360, each.second});
        EXPECT_FALSE(language.is_open());
        EXPECT_EQ(language.readable_text(), "Deutsch");
        tap("language");
        tap({360, each.second});
        EXPECT_EQ(take_log(), "language 1, language 1, ");  // choosing it again raises the event again

        tap("language");
        // The toggle below covers the whole screen, so it would switch on if this tap went
        // through.
        tap({100, 640});
        EXPECT_FALSE(language.is_open() || the<toggle>("below").is_on());  // the tap only closed it
        tap("language");
        renderer::set_screen({720, 1600});
        frame();
        EXPECT_FALSE(language.is_open());  // the list would stay behind
        renderer::set_screen({720, 1280});
        frame();
        tap("language");
        // Destroyed while open, the dropdown must take its list along, and the node around it too.
        language.body().destroy();
        frame();
        EXPECT_FALSE(scenes::find_by_name("list") || scenes::find_by_name("around_list"));
    }
}

TEST_F(widget_test, a_gauge_animates_to_its_value) {
    show(
        R"(<box name="gauge" component="gauge" size="200 20" seconds="0.1"><box part="fill" name="fill" anchor="fill"/></box>)");
    gauge& hp = the<gauge>("gauge");
    auto width = [] { return the<rectangle>("fill").size().x; };
    // A maximum of zero shows an empty gauge instead of dividing by it.
    hp.set_value(3, 0);
    EXPECT_EQ(width(), 0);
    hp.glide_to(0.5f);
    // Three frames are 0.048 s of the 0.1 s, so the fill is on its way to half of 200. Nine are
    // 0.144 s, past the end, where it must stand at exactly 100.
    frames(3);
    EXPECT_TRUE(width() > 0 && width() < 100) << width();
    frames(6);
    EXPECT_EQ(width(), 100);
}
