// The pages say where growth helps: talents and awakenings everywhere but in the arena, jewels on adventures
// only, and what a soldier gives "while owned" everywhere.
#include <gtest/gtest.h>

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/units/unit.h"
#include "tests/given/given.h"
#include "tests/support/headless_battle.h"

namespace {

using scene = headless_battle::scene_index;

// Of one soldier, with an upgrade that raises it.
BBNumber hp_in(scene in_scene, std::string_view in_upgrade) {
    world w;
    headless_battle battle(w);
    EXPECT_TRUE(given("cleared 4") && given("gear all 20"));
    if (!in_upgrade.empty()) EXPECT_TRUE(given(in_upgrade));
    ns_scene::scene_mgr::instance().reset_scene(in_scene);
    battle.add_soldier(105, 60);
    if (in_scene == scene::PVP) {
        battle.add_soldier(105, 60, headless_battle::team_type::ENEMY_TEAM);
        battle.start();
    } else {
        battle.start({{1101}});
    }
    return battle.soldier(0).hp_max();
}

TEST(growth, helps_in_the_modes_that_its_page_names) {
    const struct {
        const char* upgrade;
        bool adventure, cellar, tower, arena;
    } CASES[] = {{"talent 3 15", true, true, true, false},
                 {"jewel B1 armor 6 socketed", true, false, false, false},
                 {"gear armor 40", true, true, true, false},
                 {"soldier 301 awakening 5", true, true, true, false},
                 {"soldier 301 transcendence 15", true, true, true, true}};
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.upgrade);
        const auto helps = [&](scene in_scene) {
            return hp_in(in_scene, each.upgrade) > hp_in(in_scene, "");
        };
        EXPECT_EQ(helps(scene::GAME), each.adventure);
        EXPECT_EQ(helps(scene::DUNGEON_MIMIC), each.cellar);
        EXPECT_EQ(helps(scene::DUNGEON_VELL), each.tower);
        EXPECT_EQ(helps(scene::PVP), each.arena);
    }
}

}  // namespace
