/*
 * Checks how XML templates become nodes: how parts, values and actions reach components, how
 * templates include others, what errors are logged, and how rectangles follow their parents.
 * make() stores a text as the prefab "made", finds it and instantiates it below the scene root.
 * Since found prefabs are cached by name, a test that makes several texts this way clears the
 * cache in between. screen and destroyer are registered so that the templates can name them in
 * their component attribute.
 */
#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "engine/scene/binder.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"

namespace prefab_cases {

enum class side : int { LEFT, RIGHT };
constexpr member_name<side> SIDE_NAMES[] = {{side::LEFT, "left"}, {side::RIGHT, "right"}};
// The argument selects the overload by its type and its value is ignored. A name that is not in
// SIDE_NAMES, such as "up", is logged as an error.
constexpr auto names_of(side) { return std::span(SIDE_NAMES); }

struct screen : component {
    ref<node> title;
    ref<rectangle> close;
    std::vector<ref<node>> stars;
    row_maker row;
    // Stays 1 unless the template gives a speed.
    float speed = 1;
    side where = side::LEFT;
    int taps = 0;
    void bind(binder& b) override {
        b.optional_part("title", title);
        b.optional_part("close", close);
        b.parts("star", stars);
        b.optional_rows("row", row);
        b.value("speed", speed);
        b.value("where", where);
        b.action("onTap", &screen::onTap);
    }
    void init() override { set_up_order.push_back(body().name()); }
    void onTap() { ++taps; }
    // Shared by all screens, so the fixture empties it before each test.
    static inline std::vector<std::string> set_up_order;
};
REGISTER_COMPONENT(screen);

// Destroys something while its template is still being instantiated.
struct destroyer : component {
    std::string takes;
    static inline int set_up = 0;
    void bind(binder& b) override { b.value("takes", takes); }
    void init() override {
        ++set_up;
        // takes must be bound before init() runs, or none of these cases would apply.
        if (takes == "node") body().destroy();
        if (takes == "component") destroy();
        if (takes == "all") body().parent()->destroy();
        if (takes == "order") body().move_last();
    }
    // Going inactive can itself be part of a destruction, so destroy() may be called on a
    // component that is already leaving.
    void became_inactive() override { destroy(); }
};
REGISTER_COMPONENT(destroyer);

struct prefab_test : testing::Test {
    std::vector<std::string> errors;
    prefab_test() {
        screen::set_up_order.clear();
        logger::set_reader([this](log_level, std::string_view line) { errors.emplace_back(line); });
    }
    // The reader goes first, as it captures this and clearing the scene may still log. The cache
    // is emptied so that the next test's "made" is not answered with this one's.
    ~prefab_test() {
        logger::set_reader({});
        scenes::clear();
        content::clear_overrides();
        prefab::clear_cache();
    }
    static node* make(std::string text) {
        content::put("prefab/made.xml", text);
        auto* found = prefab::find("made");
        // Null means either that the text could not be loaded or that the new root was destroyed
        // during set-up.
        return found ? found->make(scenes::root()) : nullptr;
    }
};

TEST_F(prefab_test, parts_bind_to_the_nearest_component_that_claims_them) {
    // The star and close parts of the inner box sit one unnamed node deeper, so the search has to
    // go up past nodes without a component. The content of rows is only a pattern until row.make()
    // is called.
    node* made = make(R"(
        <box name="outer" component="screen" speed="2.5" where="right">
            <node part="title"/> <node part="star"/>
            <box name="inner" component="screen">
                <node><box part="close"/> <node part="star" active="false"/> <node part="star"/></node>
            </box>
            <rows part="row"><box name="line" component="screen"><node part="title"/></box></rows>
        </box>)");
    auto* outer = made->get<screen>();
    auto* inner = made->child("inner")->get<screen>();
    EXPECT_EQ(outer->title.get(), made->child("title"));
    EXPECT_FALSE(outer->close) << "the inner component claimed it";
    EXPECT_TRUE(inner->close);
    EXPECT_EQ(outer->stars.size(), 1u);
    // An inactive node is bound like an active one.
    EXPECT_EQ(inner->stars.size(), 2u);
    EXPECT_EQ(outer->speed, 2.5f);
    EXPECT_EQ(outer->where, side::RIGHT);
    EXPECT_EQ(screen::set_up_order, (std::vector<std::string>{"inner", "outer"})) << "children first";

    EXPECT_EQ(made->child("line"), nullptr);
    // The row maker must keep working without the cached prefab it came from.
    prefab::clear_cache();
    auto* row = outer->row.make<screen>();
    EXPECT_EQ(&row->body(), made->children().back());
    EXPECT_TRUE(row->title);

    EXPECT_TRUE(inner->body().child("title") == nullptr);
    // Both the line and the outer box have a screen above this node; the nearer one takes the
    // action.
    row->title->act("onTap", {});
    EXPECT_EQ(row->taps, 1) << "actions also bind to the nearest component";
    EXPECT_TRUE(errors.empty()) << errors[0];
}

TEST_F(prefab_test, destroying_a_component_during_set_up_does_not_affect_others) {
    struct leaving {
        std::string takes;
        int set_up, awake;
    };
    // The first node has two destroyers and two more nodes have one each, so an undisturbed run
    // sets up 4. "node" stops the second one on its node: 3 set up, 2 awake. "component" removes
    // both, since both get the value: 4 and 2. "order" must neither skip nor repeat one, and "all"
    // ends after the first.
    for (auto& each : {leaving{"node", 3, 2}, {"component", 4, 2}, {"order", 4, 4}, {"all", 1, 0}}) {
        destroyer::set_up = 0;
        node* made = make(format_text(
            R"(<box><node component="destroyer destroyer" takes="{}"/><node component="destroyer"/>
                                  <node component="destroyer"/></box>)",
            each.takes));
        // The next case stores another text under the same name.
        prefab::clear_cache();
        EXPECT_EQ(destroyer::set_up, each.set_up) << each.takes;
        EXPECT_EQ(made != nullptr, each.awake > 0) << each.takes;
        int awake = 0;
        for (auto* one : scenes::root().all_below<destroyer>()) awake += one->is_awake();
        EXPECT_EQ(awake, each.awake) << each.takes;
        while (!scenes::root().children().empty()) scenes::root().children().back()->destroy();
        // The loop above ends because destroy() takes a node out of children() at once. What was
        // put off until the end of the frame is done here, before the next case counts.
        scenes::end_frame();
    }
}

TEST_F(prefab_test, a_template_includes_another_with_style_values_and_content) {
    content::put("prefab/ui/style.xml",
                 R"(<styles><box size="10 20"/><box style="wide" size="90 20"/></styles>)");
    // {look} and {count} are not given by the window below. An empty value selects no named style,
    // fails an if and passes an unless, all without an error.
    content::put("prefab/ui/window.xml", R"(
        <box component="screen"><node name="{title}"/><box name="body" style="{look}"><slot/></box>
        <node name="shown" if="{title}"/><node name="left_out" if="{count}"/>
        <node name="spare" unless="{count}"/><node name="replaced" unless="{title}"/></box>)");
    node* made =
        make(R"(<window title="Shop" style="wide" speed="3"><node part="title"/><box name="x"/></window>)");
    ASSERT_TRUE(made) << errors[0];
    // Attributes on the window element reach the template's root: the style sets its size and
    // speed goes to its screen.
    EXPECT_EQ(made->rect()->size(), (vec2{90, 20}));
    EXPECT_EQ(made->get<screen>()->speed, 3);
    EXPECT_TRUE(made->child("Shop"));
    EXPECT_TRUE(made->child("shown"));
    EXPECT_FALSE(made->child("left_out"));
    EXPECT_TRUE(made->child("spare"));
    EXPECT_FALSE(made->child("replaced"));
    EXPECT_TRUE(made->child("body/x"));
    EXPECT_EQ(made->child("body")->rect()->size(), (vec2{10, 20}));
    // Content placed in the slot binds to the template's component, as if it had been written
    // there.
    EXPECT_TRUE(made->get<screen>()->title);

    content::put("prefab/ui/door.xml", R"(<window height="30" width="{width}"><box name="x"/></window>)");
    auto size_of = [](std::string_view in_text, const char* in_path) {
        // read() takes the text directly, so nothing is stored as "made". An empty path stands for
        // the root itself.
        node* one = prefab::read("test", in_text)->make(scenes::root());
        return (*in_path ? one->child(in_path) : one)->rect()->size();
    };
    // The style gives 90 by 20 and door's own height replaces the 20. Its {width} is empty here
    // and leaves the 90 alone.
    EXPECT_EQ(size_of(R"(<door style="wide"/>)", ""), (vec2{90, 30})) << "through both templates";
    EXPECT_EQ(size_of(R"(<door style="wide"/>)", "body/x"), (vec2{10, 20}));
    // A size from the outermost use overrides both numbers, including the 30 set inside door.
    EXPECT_EQ(size_of(R"(<door size="50 60"/>)", ""), (vec2{50, 60})) << "instead of the template's height";
    EXPECT_TRUE(errors.empty()) << errors[0];
}

TEST_F(prefab_test, errors_are_logged_with_their_line_and_loading_continues) {
    struct wrong {
        std::string text, error;
        bool is_made;
    };
    content::put("prefab/ui/one.xml", "<!-- small -->\n<box/>");
    // Only the unclosed element prevents a node from being made. In the other cases the bad
    // element or attribute is reported and the rest is still built.
    for (auto& each : std::vector<wrong>{
             {"<box>\n<node>\n</box>", ":3:", false},
             {"<box>\n<oops/></box>", ":2: unknown element or template 'ui/oops'", true},
             {"<box>\n\n<box size=\"a\"/></box>", ":3: size=\"a\" expects 2 numbers", true},
             {"<box>\n<box scale=\"a\"/></box>", ":2: scale=\"a\" expects one or two numbers", true},
             {"<box>\n<one/>\n<one oops=\"1\"/></box>", "made.xml:3: no component claims 'oops'", true},
             {"<box\ncolour=\"red\"/>", "no component claims 'colour'", true},
             {"<box component=\"screen\" where=\"up\"/>", "where=\"up\" is not one of the allowed names",
              true},
             {"<box anchor=\"topleft\"/>", "anchor=\"topleft\" is not an anchor", true},
         }) {
        errors.clear();
        prefab::clear_cache();
        EXPECT_EQ(make(each.text) != nullptr, each.is_made) << each.text;
        ASSERT_FALSE(errors.empty()) << each.text;
        // The expected text may stand anywhere in the first line logged; later lines are not
        // checked.
        EXPECT_NE(errors[0].find(each.error), std::string::npos) << errors[0];
    }
}

TEST_F(prefab_test, rectangles_resize_with_their_parents_immediately) {
    node* made = make(R"(
        <box size="200 100" pivot="0 1">
            <box name="filled" anchor="fill" margin="10 20 30 40"/>
            <box name="corner" anchor="top_right" at="-5 -5" size="20 20"/>
        </box>)");
    auto* filled = made->child("filled")->rect();
    auto* corner = made->child("corner")->rect();
    // The margins are left, top, right and bottom: 200 - 10 - 30 = 160 and 100 - 20 - 40 = 40.
    EXPECT_EQ(filled->size(), (vec2{160, 40}));
    // The pivot puts the parent's top left at the origin, so it reaches down to -100; 40 above
    // that is -60. Corner 0 is the lower left and corner 2 the upper right.
    EXPECT_EQ(filled->world_corners()[0], (vec2{10, -60}));
    EXPECT_EQ(corner->world_corners()[2], (vec2{195, -5}));
    made->rect()->set_size({300, 200});
    // No frame has passed: set_size() itself has to update the children.
    EXPECT_EQ(filled->size(), (vec2{260, 140}));
    EXPECT_EQ(filled->world_corners()[2], (vec2{270, -20}));
    EXPECT_EQ(corner->world_corners()[2], (vec2{295, -5}));
    corner->body().set_position({100, -50});
    made->rect()->set_size({400, 200});
    // At x 100 the node was 200 left of the right edge at 300. With the edge at 400 it moves to
    // 200, and y stays because the top edge did not move.
    EXPECT_EQ(corner->body().position(), (vec2{200, -50}))
        << "a node placed by code still follows its anchor";
}

}  // namespace prefab_cases
