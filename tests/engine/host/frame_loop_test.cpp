/*
 * Checks that one frame step runs updates, then layout, then late updates, so that late updates
 * see final positions.
 */
#include "engine/host/frame_loop.h"

#include <gtest/gtest.h>

#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"

namespace {

// Grows by 100, like a label whose text gets longer.
struct growing : component {
    std::vector<float> seen;
    void update() override { body().rect()->set_width(body().rect()->size().x + 100); }
    void late_update() override { seen.push_back(body().parent()->child("next")->position().x); }
};

}  // namespace

TEST(frame_loop, late_updates_run_after_layout) {
    auto row = prefab::read("test", R"(<row size="900 50"><box name="first" size="100 50"/>
                                                          <box name="next" size="100 50"/></row>)");
    auto& first = row->make(scenes::root())->child("first")->add<growing>();
    for (int i = 0; i < 3; ++i) frame_loop::step();
    // The row starts at -450. After the first step the growing box is 200 wide, so the center of
    // the next is at -450 + 200 + 50 = -200. Without a layout in between it would still be -300.
    EXPECT_EQ(first.seen, (std::vector{-200.0f, -100.0f, 0.0f}));
    scenes::clear();
}
