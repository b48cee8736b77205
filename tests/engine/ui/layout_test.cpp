/*
 * Checks where rows, columns and grids put their children, and when they do it. Templates are
 * built under the scene root and laid out by layouts::update(), after which places() writes the
 * result as text measured from the upper left corner. A fake label with fixed glyph sizes makes
 * wrapped heights predictable, and a counting arranger shows how often a node is arranged. Changes
 * wait for the next update, while layouts::rebuild() works at once.
 */
#include <gtest/gtest.h>

#include "engine/base/clocks.h"
#include "engine/render/renderer.h"
#include "engine/scene/binder.h"
#include "engine/scene/measured.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/ui/layouts.h"
#include "engine/ui/line_layout.h"

namespace layout_cases {

// A fake label: glyphs of 10 x 20 that wrap to the width.
struct letters : component, measured {
    int count = 0;
    void bind(binder& b) override { b.value("letters", count); }
    void set_count(int in_count) {
        count = in_count;
        // Without this notice the layouts above would keep the size they measured before.
        body().notify_measure_changed();
    }
    float preferred_width() const override { return 10.0f * count; }
    float preferred_height(float in_width) const override {
        // At least one glyph per line, so that a width below 10 doesn't lead to a division by
        // zero.
        int a_line = std::max(1, static_cast<int>(in_width / 10));
        // The integer division rounds up: 20 glyphs at a width of 100 make (20 + 9) / 10 = 2
        // lines, 40 high.
        return 20.0f * ((count + a_line - 1) / a_line);
    }
};
REGISTER_COMPONENT(letters);
REGISTER_ELEMENT("letters", "rectangle letters");

struct counting : arranger {
    // Added to a node that has a layout, this counts how often the node is arranged without moving
    // anything.
    int calls = 0;
    void arrange() override { ++calls; }
};

struct layout_test : testing::Test {
    std::vector<std::string> errors;
    layout_test() {
        logger::set_reader([this](log_level, std::string_view line) { errors.emplace_back(line); });
    }
    ~layout_test() {
        logger::set_reader({});
        scenes::clear();
        // An error logged during a test makes it fail here. errors[0] is evaluated only when the
        // check fails, so an empty list isn't indexed.
        EXPECT_TRUE(errors.empty()) << errors[0];
    }
    // Returns null if the template can't be read. Otherwise the layouts have already run once.
    static node* make(std::string_view in_text) {
        auto read = prefab::read("test", in_text);
        node* made = read ? read->make(scenes::root()) : nullptr;
        layouts::update();
        return made;
    }
    // Of each child: left and top from the parent's upper left corner, width and height.
    static std::string places(const node& in_parent) {
        std::string all;
        // Positions point up from the parent's origin, while the text counts down from its top. In
        // a row of 200 x 60 around its origin, a box of 40 x 20 at (-80, 0) has its corner at
        // (-100, 10), which gives "0 20 40 20".
        area around = in_parent.rect()->local_area();
        for (node* each : in_parent.children()) {
            area own = each->rect()->local_area();
            vec2 corner = each->position() + vec2{own.x, own.top()};
            all += format_text("{}{} {} {} {}", all.empty() ? "" : "|", corner.x - around.x,
                               around.top() - corner.y, own.width, own.height);
        }
        return all;
    }
};

TEST_F(layout_test, children_are_positioned_as_configured) {
    struct arranged {
        const char *what, *layout, *children, *places;
    };
    // The second box has its pivot in a corner, so a layout that mixed up a child's position with
    // its middle would misplace it.
    const char* two = R"(<box size="40 20"/><box size="60 50" pivot="0 0"/>)";
    const char* five = "<box/><box/><box/><box/><box/>";
    // The places can be worked out by hand. Equal shares of 210 less the spacing of 10 are 100
    // each. Of 200, a box of 50 leaves 150, which shares of 1 and 2 split into 50 and 100. Three
    // cells of 30 in a grid 100 wide leave a margin of 5, and a last row of two begins at 20.
    for (auto& each : std::vector<arranged>{
             {"sizes are kept", R"(row size="200 60" spacing="10")", two, "0 20 40 20|50 5 60 50"},
             {"at the other end, inside the padding",
              R"(row size="200 60" align="bottom_right" padding="1 2 3 4")", two, "97 36 40 20|137 6 60 50"},
             {"equal shares", R"(row size="210 60" spacing="10" stretch="width")", two,
              "0 20 100 20|110 5 100 50"},
             {"filled across", R"(column size="200 100" spacing="10" stretch="width")", two,
              "0 0 200 20|0 30 200 50"},
             {"shares of what is left", R"(row size="200 20" align="top_left")",
              R"(<box size="50 20"/><box height="20" share="1"/><box height="20" share="2"/>)",
              "0 0 50 20|50 0 50 20|100 0 100 20"},
             {"who doesn't count", R"(column size="100 100" align="top_left")",
              R"(<box size="10 10"/><box size="10 10" ignore_layout="true" anchor="bottom_right"/>
                 <box size="10 10" active="false" anchor="bottom_right"/><box size="10 10"/>)",
              "0 0 10 10|90 90 10 10|90 90 10 10|0 10 10 10"},
             {"texts give way and go on below", R"(row size="150 60" align="top_left")",
              R"(<box size="50 20"/><letters letters="20"/>)", "0 0 50 20|50 0 100 40"},
             {"as wide as the widest, as high as all", R"(column padding="5")",
              R"(<letters letters="4"/><letters letters="8"/>)", "25 5 40 20|5 25 80 20"},
             {"as many cells as fit", R"(grid size="100 100" cell="30 20" spacing="5 2")", five,
              "0 0 30 20|35 0 30 20|70 0 30 20|0 22 30 20|35 22 30 20"},
             {"two rows, column by column", R"(grid size="100 100" cell="30 20" rows="2" fills="columns")",
              five, "0 0 30 20|0 20 30 20|30 0 30 20|30 20 30 20|60 0 30 20"},
             {"a short last row is centred", R"(grid size="100 100" cell="30 20" align="center")", five,
              "5 30 30 20|35 30 30 20|65 30 30 20|20 50 30 20|50 50 30 20"},
             {"from below and the right, in the middle",
              R"(grid size="100 100" cell="30 20" columns="2" corner="bottom_right"
              align="center")",
              five, "50 60 30 20|20 60 30 20|50 40 30 20|20 40 30 20|50 20 30 20"},
         }) {
        // The closing tag needs only the name, which is the layout text up to its first space.
        std::string tag(each.layout, strcspn(each.layout, " "));
        node* made = make(format_text("<{}>{}</{}>", each.layout, each.children, tag));
        ASSERT_TRUE(made) << each.what;
        EXPECT_EQ(places(*made), each.places) << each.what;
    }
}

TEST_F(layout_test, changes_propagate_up_while_sizes_depend_on_them) {
    // The outer column has no height of its own and takes it from its content. Its pivot is at the
    // top edge, so it grows downwards.
    node* list = make(R"(
        <column width="200" spacing="10" stretch="width" pivot="0.5 1">
            <row padding="10" stretch="width">
                <column stretch="width"><letters name="text" letters="10"/><box name="line" height="5"/></column>
            </row>
            <box name="end" size="30 30"/>
        </column>)");
    auto& watch = list->add<counting>();
    layouts::update();
    // The padding leaves the text 180 units, or 18 glyphs a line. One line of 20, the box of 5 and
    // twice 10 of padding make 45; with the spacing and the last box, the list is 85 high.
    EXPECT_EQ(places(*list), "0 0 200 45|0 55 200 30");
    EXPECT_EQ(list->rect()->size(), (vec2{200, 85}));
    vec2 top = list->position();

    auto* text = list->find_below<letters>();
    // (40 + 17) / 18 = 3 lines are 60 high, so the row becomes 60 + 15 + 20 = 95.
    text->set_count(40);  // three lines
    text->body().parent()->child("line")->rect()->set_height(15);
    layouts::update();
    EXPECT_EQ(places(*list), "0 0 200 95|0 105 200 30");
    EXPECT_EQ(list->rect()->size(), (vec2{200, 135}));
    EXPECT_EQ(list->position(), top);

    list->child("end")->destroy();
    layouts::rebuild(*list);
    EXPECT_EQ(list->rect()->size(), (vec2{200, 95})) << "at once";
    // From now on the height is fixed at 1, whatever the text holds: 1 + 15 + 20 = 36.
    text->body().rect()->set_height(1);
    text->set_count(1000);
    layouts::update();
    EXPECT_EQ(list->rect()->size(), (vec2{200, 36})) << "an explicit size ends the fitting";

    int calls = watch.calls;
    layouts::update();
    EXPECT_EQ(watch.calls, calls) << "nothing changed";
    layouts::refresh();
    for (int frame = 0; frame < 4; ++frame) layouts::update();
    // Four updates follow the refresh, but only two of them arrange again.
    EXPECT_EQ(watch.calls, calls + 2) << "this frame and the next";
}

TEST_F(layout_test, a_disabled_layout_leaves_its_children_alone) {
    node* row = make(R"(<row size="100 20"><box name="a" size="20 20"/><box name="b" size="20 20"/></row>)");
    auto* own = row->get<line_layout>();
    own->set_stretch(line_layout::stretching::WIDTH);
    layouts::update();
    EXPECT_EQ(places(*row), "0 0 50 20|50 0 50 20");
    own->set_stretch(line_layout::stretching::NONE);
    layouts::update();
    // The stretched width of 50 must not have replaced the 20 that the children asked for.
    EXPECT_EQ(places(*row), "0 0 20 20|20 0 20 20") << "they still report their sizes";

    own->set_enabled(false);
    vec2 home = row->child("b")->position();
    row->child("b")->set_position({70, 7});
    // An active row would now move "b" into the gap, so its unchanged position below shows that
    // the disabled one did nothing.
    row->child("a")->set_active(false);
    layouts::rebuild(*row);
    EXPECT_EQ(row->child("b")->position(), (vec2{70, 7}));
    row->child("a")->set_active(true);
    own->set_enabled(true);
    layouts::update();
    EXPECT_EQ(row->child("b")->position(), home);
    row->child("b")->set_position({70, 7});
    layouts::rebuild(*row);
    EXPECT_EQ(row->child("b")->position(), home) << "a rebuild also restores moved children";
}

TEST_F(layout_test, a_safe_area_follows_the_screen) {
    node* clear = make(R"(<box size="720 1440"><safe_area anchor="fill" margin="10"/></box>)")->children()[0];
    // The screen belongs to the whole process, so its values are kept here and put back at the
    // end.
    vec2 screen = renderer::screen();
    area safe = renderer::safe_area();
    renderer::set_screen({1080, 2160});
    renderer::set_safe_area({0, 30, 1080, 2010});  // a bar below and a notch above
    clocks::begin_frame();
    for (int frame = 0; frame < 2; ++frame) scenes::update(), scenes::late_update();
    // 1080 pixels on 720 units are 1.5 pixels per unit. The bar takes 30 / 1.5 = 20 units below
    // and the notch (2160 - 2040) / 1.5 = 80 above, so 1440 - 100 - 20 of margin leaves 1320.
    EXPECT_EQ(clear->rect()->size(), (vec2{700, 1320}));
    EXPECT_EQ(clear->rect()->world_corners()[0], (vec2{-350, -690}));
    renderer::set_screen(screen);
    renderer::set_safe_area(safe);
}

}  // namespace layout_cases
