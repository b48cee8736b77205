/*
 * Follows objects from a factory's make call to the callback that receives them, loaded directly
 * or over later frames. The result of make only says that the request was accepted, so success is
 * judged by the list the callback fills.
 */
#include "game/core/containers/factory.h"

#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "engine/scene/scenes.h"
#include "engine/text/label.h"
#include "tests/world.h"

TEST(factory, returns_only_objects_that_initialised) {
    world w;
    content::put("prefab/factory_test.xml", R"(<text text="arrow"/>)");
    node& field = *scenes::root().add_child();
    std::vector<label*> made;
    auto arrows = std::make_unique<ns_factory::factory<label>>([&](label& each) { made.push_back(&each); });
    auto make = [&](bool in_fits, bool in_is_direct, bool in_is_check_loading = false) {
        // in_fits is captured by value because a deferred load calls this after make has returned.
        return arrows->make(
            "factory_test", field, [in_fits](label&) { return in_fits; }, in_is_direct, in_is_check_loading);
    };

    EXPECT_TRUE(make(true, true));
    EXPECT_TRUE(make(false, true));
    EXPECT_EQ(made.size(), 1u);
    EXPECT_EQ(field.children().size(), 1u) << "an object that fails to initialise is destroyed";

    EXPECT_TRUE(make(true, false, true));
    EXPECT_FALSE(make(true, false, true)) << "one is still loading";
    w.frames(2);
    EXPECT_EQ(made.size(), 2u);
    EXPECT_TRUE(make(true, false, true));
    // Destroys the factory during a load; its callback must not run afterwards.
    arrows.reset();
    w.frames(2);
    EXPECT_EQ(made.size(), 2u);
    content::clear_overrides();
}
