/*
 * Checks skeletons: figures written as text whose bones are moved by clips and whose drawings are
 * painted in order. The fixture puts a skeleton and a listener on one node and logs the calls and
 * completions raised by the skeleton's state. That state belongs to the figure that was set, so
 * begin() sets the figure and subscribes again whenever a new state is needed. Poses are measured
 * at the tip of a chain from arm to hand to tip, which turns any rotation of the arm into a
 * position easy to work out.
 */
#include "engine/motion/skeleton.h"

#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "engine/base/clocks.h"
#include "engine/motion/motion.h"
#include "engine/render/painter.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"

namespace {

// Positions are in hundredths of a scene unit and relative to the figure, not to the parent: the
// tip at 100 20 is 80 to the right of the arm's joint at 20 20.
constexpr std::string_view SKELETON_TEST_FIGURE = R"(
    part hand  on arm at 60 20      # before its arm, and behind it
    part arm   at 20 20
    bone tip   on hand at 100 20
    picture fist of hand unit/fist
    clip idle loop 0.5
        arm angle   0: 0, 0.25: 90 linear, 0.5: 0 linear
        at 0.125    breathe
    clip attack 0.5
        arm angle   0: 180
        hand shows  0.125: fist
        at 0.25     attack 2
    clip mute 0.5
        arm angle   0: 0)";

struct skeleton_test : testing::Test {
    struct listener : component {};

    manual_clock clock;
    std::vector<std::string> log;
    std::unique_ptr<skeleton_data> data = skeleton_data::read("test", SKELETON_TEST_FIGURE);
    skeleton* figure;
    listener* observer;
    std::function<void()> then;

    skeleton_test() {
        clocks::use(&clock);
        node* top = scenes::root().add_child();
        figure = &top->add<skeleton>();
        observer = &top->add<listener>();
        begin();
    }
    ~skeleton_test() {
        scenes::clear();
        clocks::use(nullptr);
    }
    // set_figure() makes a new state, and subscriptions to the former one don't carry over, so
    // both have to be made here each time.
    void begin() {
        figure->set_figure(data.get());
        observer->on(figure->state()->event_call, [this](const skeleton_state::entry& in_entry,
                                                         const clip::call& in_call) {
            log.push_back(format_text("{} {} {}", in_entry.name(), in_call.name, in_call.number));
            // The callback is taken out before it runs, so it runs once and may itself set another
            // or cause further events.
            if (auto now = std::exchange(then, nullptr)) now();
        });
        observer->on(figure->state()->event_complete, [this](const skeleton_state::entry& in_entry) {
            // The state has no current clip once a clip that doesn't loop has ended, which tells
            // the two cases apart.
            log.push_back(
                format_text("{} {}", in_entry.name(), figure->state()->current() ? "goes on" : "ended"));
            if (auto now = std::exchange(then, nullptr)) now();
        });
    }
    void frame(double in_seconds) {
        clock.pass(in_seconds);
        clocks::begin_frame();
        motion::update();
    }
    std::vector<std::string> take_log() { return std::exchange(log, {}); }
    // Scaled back to the units of the figure's text.
    vec2 tip() const { return figure->bone_position(figure->find_bone("tip")) * 100; }
};
using names = std::vector<std::string>;

}  // namespace

TEST_F(skeleton_test, bones_inherit_their_parents_transforms) {
    EXPECT_NEAR(tip().x, 100, 1e-3);
    EXPECT_NEAR(tip().y, 20, 1e-3);
    figure->body().set_position({1, 2});
    figure->set_flipped(true);
    // Flipping mirrors x around the node: -100, plus 100 for the node's own position. The node's y
    // of 2 adds 200 to the 20.
    EXPECT_NEAR(tip().x, 0, 1e-3);
    EXPECT_NEAR(tip().y, 220, 1e-3);
    figure->set_flipped(false);
    figure->play("idle");
    frame(0.25);
    // A quarter turn swings the tip from 80 right of the joint to 80 above it, at 20, 100. The
    // node's position adds 100 and 200.
    EXPECT_NEAR(tip().x, 120, 1e-3);
    EXPECT_NEAR(tip().y, 300, 1e-3);
    EXPECT_EQ(figure->find_bone("tail"), -1);

    content::put("motion/test_figure.skeleton", std::string(SKELETON_TEST_FIGURE));
    const auto screen = prefab::read("test", R"(<figure figure="test_figure" flipped="true" size="0"/>)");
    auto* standing = screen->make<skeleton>(scenes::root());
    EXPECT_EQ(standing->bone_position(standing->find_bone("tip")).x, -100) << "also while it plays no clip";
    // Content put in by a test is global and would otherwise be found by later ones.
    content::clear_overrides();
}

TEST_F(skeleton_test, clips_crossfade) {
    figure->play("idle");
    frame(0.25);
    EXPECT_NEAR(tip().y, 100, 1e-3);
    figure->play("attack", false, 0.25f);
    frame(0);
    EXPECT_NEAR(tip().y, 100, 1e-3);
    frame(0.125);  // half of idle's 45 degrees, half of 180
    // The arm's angle is read back from the direction of the tip as seen from the joint at 20 20,
    // in degrees.
    EXPECT_NEAR(std::atan2(tip().y - 20, tip().x - 20) * 57.29578f, 112.5f, 0.01f);
    frame(0.125);
    EXPECT_NEAR(tip().x, -60, 1e-3);
    figure->play("mute", false, 0);
    frame(0);
    EXPECT_NEAR(tip().x, 100, 1e-3);
    figure->play("attack", false, 1);
    // The fade lasts 1 second but the clip 0.5, so for the second half of the fade the clip's last
    // pose is blended in.
    for (int i = 0; i < 5; ++i) frame(0.25);
    EXPECT_NEAR(tip().x, -60, 1e-3) << "it fades in beyond its end";
}

TEST_F(skeleton_test, keys_and_completion_fire_exactly_once) {
    EXPECT_EQ(figure->play("missing"), nullptr);
    figure->play("attack");
    EXPECT_EQ(figure->play("missing"), nullptr);
    EXPECT_EQ(figure->state()->current()->name(), "attack") << "an unknown name changes nothing";
    for (int i = 0; i < 20; ++i) frame(0.0625);
    EXPECT_EQ(take_log(), (names{"attack attack 2", "attack ended"}));

    figure->play("mute");
    frame(0.25);
    frame(0.25);
    EXPECT_EQ(take_log(), names{"mute ended"}) << "an attack without its key still completes";

    figure->play("attack");
    frame(0.1875);
    // The attack is at 0.1875 and its call is due at 0.25, which it passes while fading out. A
    // clip that has been replaced moves the bones for a while but raises no calls.
    figure->play("idle");  // the attack fades out beyond its key
    frame(0.125);
    frame(0.125);
    EXPECT_EQ(take_log(), names{"idle breathe 0"});
    // This takes the loop from 0.25 to 0.5625, past its end at 0.5 but short of the next breath at
    // 0.625.
    frame(0.3125);
    EXPECT_EQ(take_log(), names{"idle goes on"}) << "a loop reports every completion and continues";
}

TEST_F(skeleton_test, listeners_may_change_or_destroy_the_figure) {
    figure->play("attack");
    then = [&] { figure->play("idle", true, 0); };
    frame(0.25);
    EXPECT_EQ(figure->state()->current()->name(), "idle");

    then = [&] { begin(); };  // the callback replaces the state that raised it
    // This ref doesn't keep the state alive: it turns null once the replaced state is gone, which
    // has happened by the end of the next frame.
    ref<skeleton_state> former = figure->state();
    frame(0.25);
    EXPECT_FALSE(figure->state() == former.get());
    frame(0.25);
    EXPECT_FALSE(former);
    EXPECT_EQ(take_log(), (names{"attack attack 2", "idle breathe 0"}));

    figure->play("attack");
    // Destroys the skeleton during its own update. The second frame checks that nothing is left to
    // play.
    then = [&] { figure->body().destroy(); };
    frame(0.25);
    frame(0.25);
    EXPECT_EQ(take_log(), names{"attack attack 2"});
}

TEST_F(skeleton_test, draws_its_attachments_back_to_front) {
    // An atlas whose drawings are told apart by their width.
    std::string atlas, pixels;
    int width = 10;
    for (const char* name : {"cape", "body", "hat", "crown", "gold_hat"}) {
        // Widths count up from 10 in the order of the names, which the enumeration of widths below
        // has to repeat.
        atlas += format_text("drawing {} 2 1 1 {} 10 0 0 1 1 0 0 0 0 0\n", name, width++);
        pixels += std::string("\3\0\0\0\0\0\0\0", 8);
    }
    content::put("art/worn.atlas", atlas + "\n" + pixels);
    data = skeleton_data::read("test", R"(
        drawings worn/
        floor 2
        part cape on body at 0 5
        part body at 0 5
        slot hat on body at 0 9 worn/hat
        picture crown of hat at 0 9 worn/crown
        skin gold
        picture hat of hat at 0 9 worn/gold_hat
        clip bow
            hat shows   0.25: crown
            cape order  0: 0, 0.25: 2 hold
            body alpha  0: 1, 0.25: 0 hold)");
    figure->set_figure(data.get());
    // Paints into a list and returns the width of each quad, from the back to the front.
    auto worn = [&] {
        std::vector<quad> quads;
        painter p(quads);
        figure->paint(p);
        std::vector<int> widths;
        for (auto& each : quads) widths.push_back(static_cast<int>(each.box.width));
        return widths;
    };
    enum { CAPE = 10, BODY, HAT, CROWN, GOLD_HAT };
    using widths = std::vector<int>;
    EXPECT_EQ(worn(), (widths{CAPE, BODY, HAT}));
    // Coordinates are in scene units, so this is 11 above the origin in the figure's units.
    EXPECT_TRUE(figure->contains({0, 0.11f})) << "the hat's frame";
    EXPECT_FALSE(figure->contains({0, 0.15f}));
    EXPECT_TRUE(figure->set_skin("gold"));
    EXPECT_FALSE(figure->set_skin("silver"));
    // An unknown skin is refused and leaves the gold one on. The skin replaces the hat's drawing
    // and leaves the others as they were.
    EXPECT_EQ(worn(), (widths{CAPE, BODY, GOLD_HAT}));
    EXPECT_TRUE(figure->show("cape", ""));
    EXPECT_FALSE(figure->show("tail", ""));
    EXPECT_EQ(worn(), (widths{BODY, GOLD_HAT}));
    figure->show("cape", "cape");
    figure->play("bow");
    frame(0.125);
    EXPECT_EQ(worn(), (widths{CAPE, BODY, GOLD_HAT}));
    frame(0.125);
    // At 0.25 all three tracks switch: the hat's slot shows the crown, which the gold skin doesn't
    // replace, the cape moves two places to the front, and the body with an alpha of 0 isn't
    // painted at all.
    EXPECT_EQ(worn(), (widths{CROWN, CAPE}));
    content::clear_overrides();
}
