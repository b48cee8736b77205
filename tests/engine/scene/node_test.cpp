/*
 * Drives a scene of nodes and components by hand and checks when hooks and coroutines run, above
 * all when a hook changes the tree that is being walked. hook_recorder writes each hook as
 * "name.hook" to node_log, which tests empty with take_log() before the next step. Time moves only
 * through frame(), which passes it on a manual clock and then runs the engine's phases in a fixed
 * order.
 */
#include <gtest/gtest.h>

#include "engine/base/clocks.h"
#include "engine/scene/scenes.h"

namespace {

std::vector<std::string> node_log;

struct hook_recorder : component {
    std::function<void()> on_active, on_change, on_end;
    void record(const char* what) { node_log.push_back(body().name() + "." + what); }
    void init() override { record("init"); }
    void became_active() override {
        record("active");
        if (on_active) on_active();
    }
    void started() override { record("started"); }
    void update() override { record("update"); }
    void became_inactive() override { record("inactive"); }
    void destroyed() override {
        record("destroyed");
        if (on_end) on_end();
    }
    void children_changed() override {
        // The function is cleared before it is called, so it runs once even if it changes the
        // children again and this hook is entered anew.
        if (on_change) std::exchange(on_change, nullptr)();
    }
};

struct node_test : testing::Test {
    manual_clock clock;
    node_test() { clocks::use(&clock), node_log.clear(); }
    // The scene is cleared while the clock is still in use, because hooks may run then. The engine
    // must let go of the clock before this member is destroyed.
    ~node_test() { scenes::clear(), clocks::use(nullptr); }
    static std::vector<std::string> take_log() { return std::exchange(node_log, {}); }
    void frame(double seconds = 0.1) {
        // The clock has to move before begin_frame() for the new time to count in this frame.
        clock.pass(seconds);
        clocks::begin_frame();
        scenes::update();
        routines::advance();
        scenes::late_update();
        scenes::end_frame();
    }
};
using lines = std::vector<std::string>;

}  // namespace

TEST_F(node_test, hooks_run_in_order) {
    node* a = scenes::root().add_child("a");
    a->add<hook_recorder>();
    EXPECT_EQ(take_log(), (lines{"a.init", "a.active"}));
    frame();
    EXPECT_EQ(take_log(), (lines{"a.started", "a.update"}));
    a->set_active(false);
    frame();
    a->set_active(true);
    frame();
    // The frame spent inactive adds no update, and waking up again repeats neither init nor
    // started.
    EXPECT_EQ(take_log(), (lines{"a.inactive", "a.active", "a.update"}));
    // References become empty as soon as destroy() is called, while the destroyed hook waits for
    // the next frame().
    ref<node> held = a;
    a->destroy();
    EXPECT_FALSE(held);
    EXPECT_EQ(take_log(), lines{"a.inactive"});
    frame();
    EXPECT_EQ(take_log(), lines{"a.destroyed"});
}

TEST_F(node_test, hooks_may_modify_the_list_being_iterated) {
    node* top = scenes::root().add_child("top");
    top->set_active(false);
    for (const char* name : {"a", "b", "c", "d"}) top->add_child(name)->add<hook_recorder>();
    // When b wakes, a is already awake and c and d are still to come. The hook removes its own
    // node while it runs, so the component has to outlive the call.
    top->child("b")->get<hook_recorder>()->on_active = [top] {
        top->child("a")->destroy();
        top->child("b")->destroy();
        top->child("d")->set_active(false);
        top->add_child("e")->add<hook_recorder>();
    };
    take_log();
    top->set_active(true);
    EXPECT_TRUE(top->child("c")->is_active());
    EXPECT_FALSE(top->child("d")->is_active());
    EXPECT_TRUE(top->child("e")->get<hook_recorder>()->is_awake());
    // c, d and e: destroyed nodes leave the list at once, inactive ones stay.
    EXPECT_EQ(top->children().size(), 3u);
}

TEST_F(node_test, a_node_reparented_in_a_hook_belongs_to_its_new_parent) {
    node* from = scenes::root().add_child();
    node* to = scenes::root().add_child();
    node* other = scenes::root().add_child();
    node* moved = from->add_child("moved");
    moved->add<hook_recorder>();
    // Leaving from triggers this hook inside set_parent(*to). The inner move has to win, and the
    // outer one must not put the node into to afterwards.
    from->add<hook_recorder>().on_change = [=] { moved->set_parent(*other); };
    moved->set_parent(*to);
    EXPECT_EQ(moved->parent(), other);
    EXPECT_TRUE(to->children().empty());

    // Moved into a parent that is about to be destroyed: it is destroyed too and gets no more updates.
    other->add<hook_recorder>().on_end = [=] { other->add_child("late")->add<hook_recorder>(); };
    ref<node> held = moved;
    other->destroy();
    EXPECT_FALSE(held);
    frame();
    take_log();
    frame();
    // The nodes here have no name except moved and late, which would log theirs. The one line is
    // from the recorder on from, with an empty name before the dot.
    EXPECT_EQ(take_log(), lines{".update"}) << "only the nodes that remain";
}

TEST_F(node_test, coroutines_stop_with_their_component) {
    struct walker : component {
        std::vector<int> steps;
        routine walk() {
            steps.push_back(1);
            co_await seconds(0.25f);
            steps.push_back(2);
            body().set_active(false);
            steps.push_back(3);
            co_await next_frame();
            steps.push_back(4);
        }
        routine outer() {
            co_await walk();
            steps.push_back(5);
        }
    };
    auto& one = scenes::root().add_child()->add<walker>();
    auto steps = one.start(one.outer());
    EXPECT_EQ(one.steps, std::vector{1}) << "start() runs up to the first wait";
    // Steps of 0.1 pass the 0.25 wait in the third frame. Steps 2 and 3 run there, and the
    // remaining frames would reach 4 and 5 if the coroutine were still alive.
    for (int i = 0; i < 6; ++i) frame();
    EXPECT_EQ(one.steps, (std::vector{1, 2, 3}))
        << "a stopped coroutine runs to its next wait, and no further";
    EXPECT_FALSE(steps.is_running());
    EXPECT_FALSE(one.start(one.walk()).is_running()) << "asleep, nothing begins";
    // A fourth entry would mean that walk() had run up to its first wait.
    EXPECT_EQ(one.steps.size(), 3u);
}

TEST_F(node_test, reparenting_keeps_the_world_position) {
    node* from = scenes::root().add_child();
    node* to = scenes::root().add_child();
    node* moved = from->add_child();
    from->set_position({3, 1});
    from->set_angle(90);
    from->set_scale(2);
    to->set_position({-1, 5});
    to->set_scale(0.5f);
    moved->set_position({1, 0});
    // Turned by 90 degrees and doubled, (1, 0) becomes (0, 2); added to (3, 1) it gives (3, 3).
    EXPECT_NEAR(moved->world_position().x, 3, 1e-5);
    EXPECT_NEAR(moved->world_position().y, 3, 1e-5);
    // To stay in place below to, the node needs the local position (8, -4), an angle of 90 and a
    // scale of 4.
    moved->set_parent(*to, node::keep::WORLD);
    EXPECT_NEAR(moved->world_position().y, 3, 1e-5);
    EXPECT_NEAR(moved->to_world({1, 0}).y, 5, 1e-5) << "turned and scaled as before";
}
