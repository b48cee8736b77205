/*
 * Drives a scroll view through its drag, wheel and position calls on a manual clock, then checks
 * where the list stands and which moves were reported. The fixture bypasses the input system:
 * press_and_pull starts a drag, pull moves the finger and passes one frame, and the test itself
 * calls end_drag. Gliding and springing back need further frames to show. The last test measures
 * heights in a layout, without the fixture.
 */
#include <gtest/gtest.h>

#include "engine/base/clocks.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "engine/ui/layouts.h"
#include "engine/ui/scroll_view.h"

namespace scroll_cases {

// A view 100 wide and 200 high on a list of 1000, and a finger.
struct scroll_test : testing::Test, owner {
    manual_clock clock;
    scroll_view* view = nullptr;
    rectangle* list = nullptr;
    pointer finger;
    std::vector<vec2> moves;

    scroll_test() {
        clocks::use(&clock);
        clocks::begin_frame();
        auto read = prefab::read("test", R"(
            <scroll size="100 200"><box part="content" anchor="top_edge" height="1000"/></scroll>)");
        node* made = read->make(scenes::root());
        view = made->get<scroll_view>();
        list = view->content();
        on(view->event_moved, [this](vec2 at) { moves.push_back(at); });
    }
    ~scroll_test() {
        scenes::clear();
        clocks::use(nullptr);
    }
    void frames(int in_count) {
        for (int i = 0; i < in_count; ++i) {
            clock.pass(1.0 / 60);
            clocks::begin_frame();
            scenes::update();
            scenes::late_update();
            layouts::update();
            scenes::end_frame();
        }
    }
    // The finger jumps by in_by before the drag begins, and place_before jumps with it, so this
    // first stretch doesn't scroll: after a start of 20 and ten pulls of 10 the list stands at
    // 100, not 120.
    bool press_and_pull(vec2 in_by) {
        finger = {.pressed = &list->body()};
        view->potential_drag(finger);
        finger.position = finger.place = finger.place_before = in_by;
        return view->begin_drag(finger);
    }
    void pull(vec2 in_by) {
        finger.place_before = finger.place;
        finger.place += in_by;
        view->drag(finger);
        frames(1);
    }
    float scrolled() const { return list->anchored_position().y; }
};

TEST_F(scroll_test, dragging_scrolls_with_inertia) {
    ASSERT_TRUE(press_and_pull({0, 20}));
    EXPECT_TRUE(scroll_view::is_any_dragged());
    for (int i = 0; i < 10; ++i) pull({3, 10});
    EXPECT_FLOAT_EQ(scrolled(), 100);
    EXPECT_EQ(list->anchored_position().x, 0) << "it doesn't scroll horizontally";
    EXPECT_EQ(moves.size(), 10u);
    EXPECT_FLOAT_EQ(moves.back().y, 1 - 100 / 800.0f);

    view->end_drag(finger);
    EXPECT_FALSE(scroll_view::is_any_dragged());
    // The pulls went at 10 units a frame. Ten more frames at that speed would reach 200; a glide
    // that slows down must still pass 150, with one event per frame.
    frames(10);
    EXPECT_GT(scrolled(), 150);
    EXPECT_EQ(moves.size(), 20u);
    view->stop();
    float at = scrolled();
    frames(10);
    EXPECT_EQ(scrolled(), at);
    EXPECT_EQ(moves.size(), 20u) << "nothing moves";
}

TEST_F(scroll_test, entries_inserted_during_a_drag_give_it_no_speed) {
    view->set_position_y(0.5f);
    ASSERT_TRUE(press_and_pull({0, -20}));
    for (int i = 0; i < 5; ++i) pull({0, -10});
    list->set_height(3000);  // an older page of a chat arrived, and the same messages stay in view
    // The list grows and shifts by the same 2000 units. Counted as the finger's motion, that jump
    // would send the list up after the release, against the finger.
    list->set_anchored_position({0, scrolled() + 2000});
    pull({0, -10});
    const float at = scrolled();
    view->end_drag(finger);
    frames(30);
    EXPECT_LT(scrolled(), at) << "it glides on the way that the finger went";
}

TEST_F(scroll_test, a_long_frame_during_a_drag_gives_it_no_speed) {
    ASSERT_TRUE(press_and_pull({0, 20}));
    // This time belongs to the pull that follows. Measured over a single frame of 1/60 s, its 60
    // units would mean 3600 a second and a far longer glide.
    clock.pass(0.3);
    clocks::begin_frame();
    pull({0, 60});  // 200 units a second
    const float at = scrolled();
    view->end_drag(finger);
    frames(120);
    EXPECT_NEAR(scrolled() - at, 80, 5);
}

TEST_F(scroll_test, overscroll_springs_back) {
    ASSERT_TRUE(press_and_pull({0, -20}));
    for (int i = 0; i < 30; ++i) pull({0, -50});
    EXPECT_LT(scrolled(), -20);
    EXPECT_GT(scrolled(), -110);
    view->end_drag(finger);
    frames(40);
    EXPECT_FLOAT_EQ(scrolled(), 0);
    EXPECT_EQ(view->position(), (vec2{0, 1}));
}

TEST_F(scroll_test, handlers_may_scroll_and_change_the_list) {
    on(view->event_moved, [this](vec2 at) {
        if (at.y < 0.3f) list->set_height(2000);  // another page was appended
    });
    // Three quarters of the 800 units that can be scrolled are 600. The handler then doubles the
    // list, which keeps the 600 although the relative position becomes 1 - 600 / 1800.
    view->set_position_y(0.25f);
    EXPECT_EQ(moves, (std::vector<vec2>{{0, 0.25f}}));
    EXPECT_FLOAT_EQ(scrolled(), 600);
    frames(5);
    EXPECT_EQ(moves.size(), 1u) << "the handler's own change raises no event";

    list->set_anchored_position({0, 90});
    frames(1);
    EXPECT_EQ(moves.size(), 2u) << "scrolling by code raises the event too";

    view->set_position_y(0);
    list->set_height(150);
    frames(60);
    EXPECT_FLOAT_EQ(scrolled(), 0) << "a list that became short returns to its start";
    EXPECT_EQ(view->position().y, 1);
    // Just 0.0005 units overhang here, and 0.0003 of them are scrolled, which taken literally
    // would be a position of 0.4.
    list->set_height(200.0005f);
    list->set_anchored_position({0, 0.0003f});
    EXPECT_EQ(view->position().y, 1) << "one that fits but for rounding is at its start";
}

TEST_F(scroll_test, the_wheel_scrolls_in_steps_and_cross_drags_pass_through) {
    EXPECT_FALSE(view->turn_wheel(1)) << "it is at its top";
    // A step is 200 units here, so two of them lead to 400, and nine more would pass the end at
    // 800.
    EXPECT_TRUE(view->turn_wheel(-2));
    frames(12);
    EXPECT_NEAR(scrolled(), 400, 12) << "it arrives within 0.2 s";
    EXPECT_TRUE(view->turn_wheel(-9));
    frames(30);
    EXPECT_NEAR(scrolled(), 800, 1) << "it stops at the end of the list";
    view->set_position_y(0.5f);

    node* above = prefab::read("test", R"(
        <scroll size="50 50" vertical="false" horizontal="true"><box part="content" size="90 50"/></scroll>)")
                      ->make(scenes::root());
    // With no outer list, 30 across to 20 along the list is accepted, but 30 to 10 isn't. Inside a
    // list that scrolls sideways, 30 to 20 is refused as well, and 15 to 20 is taken.
    EXPECT_FALSE(press_and_pull({30, 10})) << "a tap that slips sideways";
    EXPECT_TRUE(press_and_pull({30, 20})) << "no outer list scrolls in that direction";
    view->body().set_active(false);
    EXPECT_FALSE(scroll_view::is_any_dragged());
    view->body().set_active(true);
    view->body().set_parent(*above);
    EXPECT_FALSE(press_and_pull({30, 20}));
    EXPECT_TRUE(press_and_pull({15, 20}));
    view->end_drag(finger);
    list->set_height(200);
    EXPECT_FALSE(press_and_pull({0, 20})) << "all of it is visible";
}

TEST(scroll_height, in_a_layout_it_is_as_high_as_its_content_up_to_a_limit) {
    auto read = prefab::read("test", R"(
        <column width="100">
          <scroll max_height="200"><column part="content" anchor="top_edge"><box height="150"/></column></scroll>
        </column>)");
    node* made = read->make(scenes::root());
    node* content = made->find_below<scroll_view>()->content()->body().children()[0];
    layouts::update();
    EXPECT_EQ(made->rect()->size().y, 150);
    content->rect()->set_height(900);
    // The first height came from the box's 150. With 900 the content outgrows max_height, so the
    // column gets 200 and the rest has to be scrolled.
    layouts::settle();
    EXPECT_EQ(made->rect()->size().y, 200);
    scenes::clear();
}

}  // namespace scroll_cases
