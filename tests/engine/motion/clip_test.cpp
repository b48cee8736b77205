/*
 * Checks clips written as text: how they are parsed, and how an animator or a timeline plays them
 * over a small tree of nodes. The clips move a lid below a chest, and the calls they make reach a
 * listener on the node above the chest, which logs them and may then interfere with the player.
 * Time comes from a manual clock, so each frame advances by a known amount and most expected
 * values are exact. Players get plain pointers to parsed clips, so the fixture keeps those alive.
 */
#include "engine/motion/clip.h"

#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "engine/base/clocks.h"
#include "engine/motion/animator.h"
#include "engine/motion/motion.h"
#include "engine/motion/timeline.h"
#include "engine/render/group.h"
#include "engine/scene/binder.h"
#include "engine/scene/scenes.h"

namespace {

struct clip_test : testing::Test {
    struct listener : component {
        std::vector<std::string>* log;
        // Runs after each logged call, in the middle of the player's update, so a test can
        // restart, hide or destroy the player from inside its own event. It stays set until it is
        // replaced.
        std::function<void()> then;
        void record(const std::string& in_what) {
            log->push_back(in_what);
            if (then) then();
        }
        void listen() override {
            for (const char* name : {"onStrike", "onEnd"}) {
                offer_action(name, [this, name](const action_call& in_call) {
                    record(format_text("{} {} {}", name, in_call.text, in_call.number));
                });
            }
        }
    };

    manual_clock clock;
    std::vector<std::string> log, errors;
    listener* observer;
    node* chest;
    node* lid;
    // Owns what read() returns. It outlives the players, since the destructor's body clears the
    // scenes before the members are destroyed.
    std::vector<std::unique_ptr<clips>> kept;

    clip_test() {
        clocks::use(&clock);
        logger::set_reader([this](log_level, std::string_view line) { errors.emplace_back(line); });
        observer = &scenes::root().add_child("observer")->add<listener>();
        observer->log = &log;
        chest = observer->body().add_child("chest");
        lid = chest->add_child("contents")->add_child("lid");
        // The rest position isn't zero, so an offset added by a clip can be told from a value that
        // replaces the position: a y of 2.5 has to give 52.5.
        lid->set_position({5, 50});
    }
    ~clip_test() {
        // The reader captures this and must not outlive the fixture.
        logger::set_reader({});
        motion::clear();
        scenes::clear();
        clocks::use(nullptr);
    }
    const clips* read(std::string_view in_text) {
        return kept.emplace_back(clips::read("test", in_text)).get();
    }
    void frame(double in_seconds) {
        clock.pass(in_seconds);
        clocks::begin_frame();
        motion::update();
    }
    std::vector<std::string> take_log() { return std::exchange(log, {}); }
};
using names = std::vector<std::string>;

}  // namespace

TEST_F(clip_test, parses_valid_lines_and_logs_the_rest) {
    const clips* made = read(R"(
        clip spin loop 2      # a comment
            star angle  0.5: 0, 1: 90 linear
            star tint   0: #ff0000, 0.5: 0 1 0 0.5 hold
            position    0: 1 2, 1: 3 4 out_back 2.5
        clip hit then spin
            at 0.7 onEnd
            at 0.2 onStrike skill_eff
            star active 0: off, 0.4: on
            star plays  0: open, 0.1: closed
            oops
            star angle  0: 0 in_sideways
            star angle  0.5: 0, 0.2: 1
            at soon onEnd
        clip stopped 0.5 then)");
    const clip& spin = *made->get("spin");
    struct moment {
        int curve;
        float time, value;
    };
    // An ease after a value shapes the way to that key, so the way around the loop, from 90 at 1
    // to 0 at 2.5, isn't linear. At time 0 it is two thirds done, which a sine in and out turns
    // into 0.75, leaving 22.5 of the 90.
    for (auto& each : std::vector<moment>{{0, 0.5f, 0},
                                          {0, 0.75f, 45},
                                          {0, 1.75f, 45},  // interpolating to the first key of the next loop
                                          {0, 0, 22.5f},
                                          {1, 0.4f, 1},
                                          {1, 0.5f, 0},
                                          {2, 1, 3}}) {
        float value[4];
        spin.curves[static_cast<size_t>(each.curve)].at(each.time, value);
        EXPECT_NEAR(value[0], each.value, 1e-4) << each.curve << " at " << each.time;
    }
    const clip& hit = *made->get("hit");
    // The clip states no length, so its latest moment, the call at 0.7, sets it.
    EXPECT_EQ(hit.length, 0.7f);
    EXPECT_EQ(hit.next, "spin");
    // Calls are sorted by time: the one at 0.2 comes first although it is written second.
    EXPECT_EQ(hit.calls[0].text, "skill_eff");
    EXPECT_EQ(hit.curves.size(), 2u);
    // One error each for the unknown line, the unknown ease, the keys that go back in time, the
    // time that isn't a number and the "then" without a name.
    ASSERT_EQ(errors.size(), 5u);
    EXPECT_NE(errors[0].find("test:11:"), std::string::npos) << errors[0];
}

TEST_F(clip_test, animators_play_their_states) {
    auto& player = chest->add<animator>();
    player.set_clips(read(R"(
        clip closed
            lid angle 0: 0
        clip open 0.5 then shine
            lid y      0: 0, 0.5: 10 linear
            lid scale  0: 1, 0.25: 2 linear
            at 0       onStrike 3
            at 0.25    onStrike skill_eff
            at 0.5     onEnd
        clip shine loop 0.25
            lid scale  0: 1.5
            at 0.125   onStrike)"));
    EXPECT_FALSE(player.play("missing"));
    EXPECT_FALSE(player.play("open", 0));
    EXPECT_EQ(player.length("open"), 0.5f);
    EXPECT_TRUE(player.play("open", 2));
    // At speed 2 this is 0.125 of clip time, a quarter of the way to 10, so y is 2.5 above its 50.
    frame(0.0625);
    EXPECT_EQ(take_log(), names{"onStrike 3 3"}) << "events at time 0 fire";
    EXPECT_EQ(lid->position(), (vec2{5, 52.5f}));
    lid->set_position({7, 60});  // a layout moves it meanwhile
    // The clip is now at 0.375, so y gets 7.5 on top of the new 60. The position set from outside
    // becomes the new rest, without the offset of the last frame.
    frame(0.125);
    EXPECT_EQ(lid->position(), (vec2{7, 67.5f}));
    EXPECT_EQ(lid->scale().x, 2);
    EXPECT_EQ(take_log(), names{"onStrike skill_eff 0"});
    // This would take "open" from 0.375 to 0.875, past its end at 0.5. "shine" follows within the
    // same frame, but its own strike isn't logged yet.
    frame(0.25);
    EXPECT_EQ(take_log(), names{"onEnd  0"});
    EXPECT_EQ(player.state(), "shine");
    EXPECT_EQ(lid->position(), (vec2{7, 60})) << "properties that the new state doesn't animate are reset";
    EXPECT_EQ(lid->scale().x, 1.5f);
    player.set_speed(1);
    frame(0.25);
    frame(0.3125);
    EXPECT_EQ(take_log().size(), 2u) << "once per loop";

    observer->then = [&] { player.play("closed"); };
    player.play("open");
    frame(0);
    EXPECT_EQ(player.state(), "closed");
    EXPECT_EQ(take_log(), names{"onStrike 3 3"}) << "a state that was left fires no more events";

    // record() appends before it calls this, so log.back() is the call being handled, and the
    // chest hides at the end of "open".
    observer->then = [&] { chest->set_active(log.back() != "onEnd  0"); };
    player.play("open");
    for (int i = 0; i < 3; ++i) frame(0.25);
    EXPECT_FALSE(chest->is_active());
    chest->set_active(true);
    EXPECT_EQ(player.state(), "closed") << "not what follows the state that hid it";
    take_log();

    observer->then = [&] { chest->destroy(); };
    player.play("open");
    // The frame covers the strikes at 0 and at 0.25. Destroying the chest in the first one drops
    // the second.
    frame(0.25);
    EXPECT_EQ(take_log(), names{"onStrike 3 3"});
    EXPECT_TRUE(errors.empty()) << errors[0];
}

TEST_F(clip_test, activating_a_node_from_a_clip_may_start_another_clip) {
    struct beginner : component {
        animator* player = nullptr;
        void became_active() override {
            // Null until the test assigns it after add(), so an activation before that does
            // nothing.
            if (player) player->play("closed");
        }
    };
    auto& player = chest->add<animator>();
    lid->add<beginner>().player = &player;
    player.set_clips(read(R"(
        clip closed
            lid angle 0: 5
        clip open 0.5
            lid y      0: 9
            lid active 0: off, 0.25: on
            at 0.25    onStrike)"));
    player.play("open");
    // The key at 0.25 shows the lid, which calls became_active() during the update and switches to
    // "closed". The strike due at the same moment is dropped, and the y offset of 9 is taken back.
    frame(0.25);
    EXPECT_EQ(player.state(), "closed");
    EXPECT_EQ(lid->position().y, 50);
    EXPECT_EQ(lid->angles().z, 5);
    EXPECT_EQ(take_log(), names{});
}

TEST_F(clip_test, an_animator_starts_when_activated) {
    chest->set_active(false);
    auto& player = chest->add<animator>();
    player.set_clips(read("clip idle\n lid angle 0: 1\n clip open\n lid angle 0: 2"));
    // Accepted while the chest is inactive, but applied when it is activated. The choice holds for
    // one activation: the next begins with the first clip of the set.
    EXPECT_TRUE(player.play("open"));
    EXPECT_EQ(lid->angles().z, 0);
    chest->set_active(true);
    EXPECT_EQ(lid->angles().z, 2);
    chest->set_active(false);
    chest->set_active(true);
    EXPECT_EQ(player.state(), "idle");
}

TEST_F(clip_test, a_loop_plays_the_clips_of_its_nodes_in_every_round) {
    auto& spin = lid->add<animator>();
    spin.set_clips(read("clip rest\n angle 0: 0\n clip spin 0.25\n at 0 onStrike"));
    auto& player = chest->add<animator>();
    for (const char* when : {"0", "0.5"}) {
        player.set_clips(read("clip turn loop 1\n lid plays " + std::string(when) + ": spin"));
        player.play("turn");
        // Seven frames reach 1.75 seconds, so a key at 0 is passed at 0 and 1, and a key at 0.5 at
        // 0.5 and 1.5. That makes two strikes either way, although the track names the same clip
        // in every round.
        for (int i = 0; i < 7; ++i) frame(0.25);
        EXPECT_EQ(take_log().size(), 2u) << when;
    }
}

TEST_F(clip_test, timelines_play_over_nodes_animators_and_activations) {
    const clips* made = read(R"(
        clip reveal
            lid y          0: -40, 0.5: 0 linear
            glow active    0: off, 0.25: on
            box plays      0: idle, 0.25: open
            at 0.25        onStrike)");
    node* glow = chest->add_child("glow");
    node* box = chest->add_child("box");
    auto& box_player = box->add<animator>();
    box_player.set_clips(read("clip idle\n angle 0: 0\n clip open\n angle 0: 0, 0.25: 90 linear"));
    auto& player = chest->add<timeline>();
    player.set_clip(made->get("reveal"));
    int stops = 0;
    observer->on(player.event_stopped, [&](timeline& in_player) {
        ++stops;
        EXPECT_FALSE(in_player.is_playing());
    });

    // The lid is at -40 + 40 * 0.75 = -10 from its rest at 50. The box began "open" at 0.25, so it
    // is 0.125 into a turn of 0.25 seconds. Seeking past the strike doesn't fire it.
    player.set_time(0.375f);
    EXPECT_EQ(lid->position().y, 40);
    EXPECT_TRUE(glow->is_active());
    EXPECT_EQ(box->angles().z, 45) << "seeking applies everything up to that time";
    EXPECT_TRUE(log.empty());
    player.set_time(0);
    EXPECT_FALSE(glow->is_active());
    EXPECT_EQ(box_player.state(), "idle");

    player.set_speed(2);
    player.play();
    EXPECT_TRUE(player.is_playing());
    frame(0);
    frame(0.125);
    EXPECT_EQ(lid->position().y, 30);
    EXPECT_EQ(take_log(), names{"onStrike  0"});
    player.stop();
    EXPECT_EQ(lid->position().y, 50);
    EXPECT_EQ(stops, 1);

    EXPECT_EQ(player.tracks(), (std::vector<std::string_view>{"lid", "glow", "box"}));
    node* boss = scenes::root().add_child("boss");
    player.set_track("lid", boss);
    player.play();
    frame(0.0625);
    EXPECT_EQ(boss->position().y, -40 + 40 * 0.25f);
    EXPECT_EQ(lid->position().y, 50);
    player.set_time(player.duration());  // skipped by the player
    frame(0.0625);
    EXPECT_FALSE(player.is_playing());
    EXPECT_EQ(player.time(), 0.5f);
    EXPECT_TRUE(glow->is_active()) << "the last frame is kept";
    EXPECT_EQ(stops, 2);

    chest->set_active(false);
    chest->set_active(true);
    EXPECT_TRUE(player.is_playing()) << "plays whenever it is activated";
    EXPECT_EQ(player.time(), 0);
    chest->set_active(false);
    EXPECT_EQ(stops, 3);

    player.set_clip(read("clip hit 0.25\n at 0.25 onEnd")->get("hit"));
    // Called from the event at the very end of the clip, so this stop and the natural end fall
    // into the same update.
    observer->then = [&] { player.stop(timeline::then::STAY); };
    chest->set_active(true);
    for (int i = 0; i < 2; ++i) frame(0.25);
    EXPECT_EQ(stops, 4) << "once, although its last event stopped it";
    EXPECT_TRUE(errors.empty()) << errors[0];
}
