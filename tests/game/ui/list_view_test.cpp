/*
 * Checks the recycling lists in their four layouts against positions worked out independently. The
 * records are plain numbers, and mostly each equals its own index, so a row that shows the wrong
 * record gives itself away. The fixture builds a list from a kind, fills it, and compares the rows
 * shown with what kind::place expects. Positions are measured from the content's upper left corner
 * with y down, whatever the scroll position. A random walk covers the combinations, and the other
 * tests pin down exact numbers for events, scrolling and alignment.
 */
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/scroll_view.h"
#include "game/ui/lists/list_view_recycle_controller.h"
#include "tests/world.h"

// Lists of numbers: a record is its number.
namespace number_lists {

struct row : ns_list_view::list_view_recycle_item<int> {};
struct list_v : ns_list_view::list_view_recycle_controller_v<int> {};
struct list_h : ns_list_view::list_view_recycle_controller_h<int> {};
struct list_hv : ns_list_view::list_view_recycle_controller_hv<int> {};
struct list_vh : ns_list_view::list_view_recycle_controller_vh<int> {};
// The names matter: show builds "number_lists::list_" plus the kind's name and expects to find a
// component registered under it.
REGISTER_COMPONENT(number_lists::row);
REGISTER_COMPONENT(number_lists::list_v);
REGISTER_COMPONENT(number_lists::list_h);
REGISTER_COMPONENT(number_lists::list_hv);
REGISTER_COMPONENT(number_lists::list_vh);

// The expected layout of each kind, worked out by hand.
struct kind {
    // The name completes the component's name, and the layout is the opening tag of the content,
    // whose first word is the tag itself. The numbers below must repeat what the layout says.
    std::string_view name, layout;
    vec2 row, gap;
    float padding;
    // is_down means scrolling vertically with lines that run across; otherwise lines run down and
    // follow one another to the right.
    bool is_down, is_grid;

    vec2 place(int in_index, vec2 in_view) const {
        float room = (is_down ? in_view.x : in_view.y) - 2 * padding;
        float cell = is_down ? row.x : row.y, apart = is_down ? gap.x : gap.y;
        // Starts at 1, so even a view too narrow for one cell gets a line. The last cell needs no
        // gap after it, hence the gap taken off in the condition.
        int in_line = 1;
        while (is_grid && static_cast<float>(in_line + 1) * (cell + apart) - apart <= room) ++in_line;
        int along = in_index / in_line, across = in_index % in_line;
        vec2 at = is_down ? vec2{static_cast<float>(across), static_cast<float>(along)}
                          : vec2{static_cast<float>(along), static_cast<float>(across)};
        return vec2{padding, padding} + at * (row + gap);
    }
};
constexpr kind KINDS[] = {
    {"v", R"(column align="top_left" padding="10" spacing="8")", {300, 100}, {8, 8}, 10, true, false},
    {"h", R"(row align="top_left" padding="20" spacing="0")", {100, 200}, {0, 0}, 20, false, false},
    {"hv", R"(grid padding="10" spacing="4 6")", {120, 90}, {4, 6}, 10, true, true},
    {"vh", R"(grid padding="12" spacing="5")", {70, 110}, {5, 5}, 12, false, true},
};

struct list_view_test : testing::Test, owner {
    world w;
    ns_list_view::list_view_recycle_controller_abstract<int>* list = nullptr;

    void show(const kind& in_kind) {
        // The layout's first word, needed again for the closing tag.
        std::string_view tag = in_kind.layout.substr(0, in_kind.layout.find(' '));
        node* made = w.show_text(format_text(
            R"(<scroll component="number_lists::list_{}" size="640 450" horizontal="{}" vertical="{}">
                        <{} part="content" anchor="{}">
                            <rows part="row"><box component="number_lists::row" size="{} {}"/></rows>
                        </{}>
                    </scroll>)",
            in_kind.name, !in_kind.is_down, in_kind.is_down, in_kind.layout,
            in_kind.is_down ? "top_edge" : "left_edge", in_kind.row.x, in_kind.row.y, tag));
        ASSERT_TRUE(made);
        list = made->get<ns_list_view::list_view_recycle_controller_abstract<int>>();
    }
    void fill_up_to(int in_count) {
        std::vector<int> made;
        // Each record equals its index, which expect_all_in_view relies on.
        for (int i = 0; i < in_count; ++i) made.push_back(i);
        list->set_data_list(made);
    }
    rectangle& content() const { return *list->scroll_rect()->content(); }
    float scrolled() const { return content().anchored_position().y; }

    // Relative to the content's upper left corner, y down.
    vec2 seen_from_content(vec2 in_world) const {
        // World y points up, so the distance is taken downwards from the content's top.
        area all = content().local_area();
        vec2 at = content().body().to_local(in_world);
        return {at.x - all.x, all.top() - at.y};
    }
    // Collects the rows on show first, then goes through all records. A record in view must be
    // there, while one outside may be shown as a spare, but also only in its right place.
    void expect_all_in_view(const kind& in_kind) {
        std::map<int, vec2> shown;
        for (node* each : content().body().children()) {
            // Inactive rows are kept for reuse and show nothing.
            if (!each->is_active_self()) continue;
            auto* item = each->get<row>();
            EXPECT_EQ(item->data(), item->index());
            // emplace does not insert a number that is already there, which is how a record shown
            // twice is noticed.
            bool is_new =
                shown.emplace(item->data(), seen_from_content(each->rect()->world_corners()[1])).second;
            EXPECT_TRUE(is_new) << item->data() << " is shown twice";
        }
        rectangle& view = *list->scroll_rect()->body().rect();
        vec2 first = seen_from_content(view.world_corners()[1]), last = first + view.size();
        for (int i = 0; i < list->data_count(); ++i) {
            vec2 at = in_kind.place(i, view.size()), end = at + in_kind.row;
            // Strict comparisons: a row that only touches the edge of the view need not be shown.
            bool is_seen = at.x < last.x && at.y < last.y && end.x > first.x && end.y > first.y;
            if (is_seen && !shown.contains(i)) ADD_FAILURE() << i << " is missing";
            if (shown.contains(i)) EXPECT_LT((shown[i] - at).length(), 0.01f) << i << " is out of place";
        }
    }
};

TEST_F(list_view_test, every_record_in_view_is_shown_once_and_in_its_place) {
    for (auto& kind : KINDS) {
        SCOPED_TRACE(kind.name);
        show(kind);
        scroll_view& scroll = *list->scroll_rect();
        // To move on through the list the content goes up in a vertical list and to the left in a
        // horizontal one.
        vec2 direction = kind.is_down ? vec2{0, 1} : vec2{-1, 0};
        // Stops at the first failure, as later turns would only repeat it.
        for (int turn = 0; turn < 300 && !HasFailure(); ++turn) {
            switch (rng::random_int(0, 10)) {
                case 0: fill_up_to(rng::random_int(0, 300)); break;
                // The new record is the current count, so it equals its index again. add_data
                // alone does not update the rows.
                case 1: list->add_data(list->data_count()), list->refresh_view(); break;
                // Indices below 0 and past the end are meant to occur: the list has to cope with
                // them, also when it is empty.
                case 2: list->scroll_to_index(rng::random_int(-5, 300)); break;
                case 3: list->scroll_into_view(rng::random_int(0, 300)); break;
                case 4: scroll.set_position({rng::random_float(0, 1), rng::random_float(0, 1)}); break;
                case 5:
                    // No larger than the 640 by 450 that show starts with, because the limit on
                    // rows below is worked out for that size.
                    scroll.body().rect()->set_size(
                        {rng::random_float(300, 640), rng::random_float(300, 450)});
                    break;
                default:  // by hand, also beyond the ends
                    float by = rng::random_float(-500, 500);
                    content().set_anchored_position(content().anchored_position() + direction * by);
            }
            w.frame();
            expect_all_in_view(kind);
        }
        // The rows visible at the largest size, plus one line at each end and a partial one.
        vec2 step = kind.row + kind.gap;
        // For "hv" that is 450 / 96 = 4, plus 4, so 8 lines of 5 and at most 40 rows, even for 300
        // records. Five is the most a line holds in either grid.
        int lines = static_cast<int>(kind.is_down ? 450 / step.y : 640 / step.x) + 4;
        EXPECT_LE(list->item_count(), lines * (kind.is_grid ? 5 : 1));
        scroll.body().destroy();
    }
}

TEST_F(list_view_test, only_scrolling_reports_a_new_first_record) {
    show(KINDS[0]);
    std::vector<std::string> log;
    on(list->event_first_item_changed, [&](int first, int last, bool is_to_first) {
        log.push_back(format_text("{} {} {}", first, last, is_to_first));
    });
    fill_up_to(50);
    list->scroll_to_index(30);
    w.frames(3);
    EXPECT_EQ(log, std::vector<std::string>{});
    // 1 is the top and 0 the bottom. At the top only records 0 to 4 are in view, as record 4
    // begins at 442 of 450, so the reported 0 to 7 include spare rows.
    list->scroll_rect()->set_position_y(1);
    list->scroll_rect()->set_position_y(0);
    EXPECT_EQ(log, (std::vector<std::string>{"0 7 true", "42 49 false"}));

    list->reset_data();
    list->add_data(7);
    EXPECT_EQ(list->get_item_using_index(49)->data(), 49) << "not shown before the refresh";
    list->refresh_view();
    EXPECT_EQ(scrolled(), 0);
    EXPECT_EQ(list->last_index(), 0);
    EXPECT_EQ(list->get_item_using_index(0)->data(), 7);
    EXPECT_EQ(list->get_item_using_index(1), nullptr);
    // Jumping back to the start because of new data is no scrolling and adds no event.
    EXPECT_EQ(log.size(), 2u);
}

TEST_F(list_view_test, a_record_can_be_brought_into_view) {
    show(KINDS[0]);
    fill_up_to(50);
    // A step is a row of 100 and a gap of 8. The whole length is 20 of padding and 50 steps
    // without the last gap, 5412.
    constexpr float STEP = 108, LENGTH = 20 + 50 * STEP - 8;
    // The cases build on one another: each starts where the one before stopped. Record 12 lies at
    // 1306 to 1406 and is in view from 1090, so nothing moves; record 20 ends at 2270, so the view
    // stops at 2270 - 450 = 1820.
    struct {
        const char* what;
        std::function<void()> call;
        float scrolled;
    } const CASES[] = {
        {"to the top", [&] { list->scroll_to_index(10); }, 10 + 10 * STEP},
        {"is seen already", [&] { list->scroll_into_view(12); }, 10 + 10 * STEP},
        {"just so that its end is seen", [&] { list->scroll_into_view(20); }, 10 + 21 * STEP - 8 - 450},
        {"just so that its beginning is seen", [&] { list->scroll_into_view(3); }, 10 + 3 * STEP},
        {"no farther than the end", [&] { list->scroll_to_index(999); }, LENGTH - 450},
        {"back to the start", [&] { list->scroll_to_top(); }, 0},
    };
    for (auto& each : CASES) {
        each.call();
        EXPECT_FLOAT_EQ(scrolled(), each.scrolled) << each.what;
    }
}

TEST_F(list_view_test, a_partial_first_line_follows_the_alignment) {
    show({"hv", R"(grid padding="10" spacing="10" align="top")", {120, 150}, {10, 10}, 10, true, true});
    // At 700 a line holds 5 cells and is 5 * 120 + 4 * 10 = 640 wide, which leaves 30 on either
    // side when centred. Record 7, third in its line, begins at 30 + 2 * 130 = 290.
    list->scroll_rect()->body().rect()->set_width(700);
    auto left_of = [&](int in_index) {
        return seen_from_content(list->get_item_using_index(in_index)->body().rect()->world_corners()[1]).x;
    };
    fill_up_to(23);
    EXPECT_FLOAT_EQ(left_of(7), 290);
    // 23 records need 5 lines: 5 * 150 + 4 * 10 + 20 = 810.
    EXPECT_FLOAT_EQ(content().size().y, 810);
    fill_up_to(3);
    // A lone line of 3 is centred by its own width of 380: (700 - 380) / 2 = 160.
    EXPECT_FLOAT_EQ(left_of(0), 160);
    list->set_child_alignment(alignment::TOP_RIGHT);
    // Aligned right, the last of the three ends at the padding: 700 - 10 - 120 = 570.
    EXPECT_FLOAT_EQ(left_of(2), 570);
}

}  // namespace number_lists
