/*
 * Checks which scenes the game passes through on a change, how long that takes, and what covers
 * the screen meanwhile. scene_mgr decides on the route and refuses changes, loading_helper shows
 * and hides the covers, and the tests watch both frame by frame. scene_world starts the game in a
 * given scene and records the scenes entered after that. Many checks rest on times between two
 * steps, so changing one wait can shift the checks after it.
 */
#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "engine/render/sprite.h"
#include "engine/scene/scenes.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/loading.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_abstract.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/app/scenes/util_loading_flavor.h"
#include "game/device/lang/lang_mgr.h"
#include "tests/world.h"

using ns_loading::loading_helper;
using ns_loading::util_loading_flavor;
using ns_scene::scene_mgr;
using scene = ns_scene::scene_enum::index;

namespace {

// The game, started in a given scene.
struct scene_world : world {
    explicit scene_world(scene in_first) {
        // Loads the scene directly, without scene_mgr, so that no cover or waiting time of an
        // earlier change is left when the test starts. The second that follows lets the scene
        // settle.
        scenes::load(std::string(scene_mgr::get_scene_filename(in_first)));
        seconds(1);
    }
    // The scenes entered within the time, and when the first one was. It stops early at in_goal, because the
    // arena and the tower return to the lobby when they find no run.
    std::string route(float in_seconds, float& out_first, std::string_view in_goal = {}) {
        std::string passed, last = scenes::current();
        double start = clocks::real_time();
        out_first = 0;
        // Measured in real time, so a pause or slow motion in the game can't stretch the wait.
        while (clocks::real_time() - start < in_seconds && (in_goal.empty() || passed != in_goal)) {
            frame();
            // A scene is noticed by its change of name. Entering the current scene again would go
            // unseen, but a battle restart passes through battle_delay and so shows up as two
            // steps.
            if (scenes::current() == last) continue;
            last = scenes::current();
            passed += (passed.empty() ? "" : " ") + last;
            // 0 stands for "none yet", so only the first scene sets the time; if none is entered,
            // the caller gets 0.
            if (out_first == 0) out_first = static_cast<float>(clocks::real_time() - start);
        }
        return passed;
    }
};

}  // namespace

TEST(scenes, every_transition_has_its_relay_scenes_and_duration) {
    // AGAIN restarts a battle: the target is reserved and the change itself goes to BATTLE_DELAY,
    // which then moves on to the reserved scene.
    enum how { STRAIGHT, BY_RELAY, AGAIN };
    struct {
        scene from, to;
        how by;
        std::string route;
        // The time until the first scene of the route is entered, not until the last one.
        float seconds;
        // What counts as the previous scene at the end. The loading scene is skipped, so LOBBY to
        // GAME gives LOBBY, but BATTLE_DELAY and DATA_LOAD do count.
        scene prev;
    } const CASES[] = {
        {scene::LOBBY, scene::GAME, BY_RELAY, "loading game", 0.5f, scene::LOBBY},
        {scene::LOGIN, scene::GAME, BY_RELAY, "loading game", 0.7f, scene::LOGIN},
        {scene::LOBBY, scene::PVP, STRAIGHT, "pvp", 0.2f, scene::LOBBY},
        {scene::LOBBY, scene::DUNGEON_VELL, BY_RELAY, "loading dungeon_vell", 1, scene::LOBBY},
        {scene::PVP, scene::PVP, AGAIN, "battle_delay pvp", 0.2f, scene::BATTLE_DELAY},
        {scene::GAME, scene::GAME, AGAIN, "battle_delay game", 0.5f, scene::BATTLE_DELAY},
        {scene::LOBBY, scene::DATA_LOAD, BY_RELAY, "loading data_load login", 0, scene::DATA_LOAD},
    };
    for (auto& each : CASES) {
        SCOPED_TRACE(each.route);
        scene_world w(each.from);
        auto& changes = scene_mgr::instance();
        ASSERT_EQ(changes.current_scene_index(), each.from);
        EXPECT_FALSE(changes.change_scene(each.from, {.uses_loading_scene = false}))
            << "it is the current scene";
        // Has to come before the change, since BATTLE_DELAY goes to GAME when nothing is reserved.
        if (each.by == AGAIN) changes.set_scene_index_reserved(each.to);
        EXPECT_TRUE(changes.change_scene(each.by == AGAIN ? scene::BATTLE_DELAY : each.to,
                                         {.uses_loading_scene = each.by == BY_RELAY}));
        EXPECT_TRUE(changes.is_changing());
        float first;
        EXPECT_EQ(w.route(2, first, each.route), each.route);
        EXPECT_NEAR(first, each.seconds, 0.05f);
        EXPECT_EQ(changes.prev_scene_index(), each.prev);
        // The reservation is used up by the restart; if it stayed, it could steer a later one.
        EXPECT_EQ(changes.scene_index_reserved(), scene::NONE);
        EXPECT_FALSE(changes.is_changing());
    }
}

TEST(scenes, some_transitions_are_refused) {
    scene_world w(scene::LOBBY);
    auto& changes = scene_mgr::instance();
    float first;
    EXPECT_FALSE(changes.change_scene(static_cast<scene>(3))) << "no such scene";
    changes.change_scene(scene::BATTLE_DELAY, {.uses_loading_scene = false, .covers_first = false});
    EXPECT_EQ(w.route(1, first), "battle_delay game") << "no scene was reserved";
    // Both requests are made before a frame passes. The first is replaced entirely, so the tower
    // never appears in the route.
    changes.change_scene(scene::DUNGEON_VELL, {.uses_loading_scene = false});
    changes.change_scene(scene::PVP, {.uses_loading_scene = false});
    EXPECT_EQ(w.route(2, first, "pvp"), "pvp") << "the last request wins";
    changes.set_scene_index_reserved(scene::DUNGEON_VELL);  // without a change to BATTLE_DELAY
    changes.change_scene(scene::DUNGEON_VELL, {.covers_first = false});
    // A change to LOGIN replaces the one that is running, but after that a change to LOBBY is
    // refused until the login has been reached.
    changes.change_scene(scene::LOGIN, {.shows_gauge = false});
    EXPECT_FALSE(changes.change_scene(scene::LOBBY)) << "the old scene can't undo a relogin";
    EXPECT_EQ(w.route(2, first), "loading login") << "also during a relay scene";
    changes.change_scene(scene::DATA_LOAD, {.shows_gauge = false});
    EXPECT_FALSE(changes.change_scene(scene::LOBBY)) << "nor can the title, if that is the old scene";
    EXPECT_EQ(w.route(2, first), "loading data_load login");
    changes.change_scene(scene::LOBBY, {.uses_loading_scene = false, .shows_gauge = false});
    EXPECT_EQ(w.route(2, first), "lobby");
    EXPECT_NEAR(first, 0.5f, 0.05f) << "an unused battle restart is dropped";

    changes.change_scene(scene::LOBBY);
    // The change was already accepted, yet the error stops it, and new ones are refused as well.
    game_info_mgr::instance().set_is_error(true);
    EXPECT_EQ(w.route(1, first), "") << "the error popup must stay";
    EXPECT_FALSE(changes.change_scene(scene::LOBBY));
    // Cleared first, so that the refusal below can only come from quitting.
    game_info_mgr::instance().set_is_error(false);
    game_mgr::instance().quit();
    EXPECT_FALSE(changes.change_scene(scene::LOBBY));
}

TEST(scenes, a_scene_that_fails_to_load_ends_the_session) {
    scene_world w(scene::LOBBY);
    // Replaces the arena's layout with an unfinished tag, which the parser can't accept.
    content::put("scenes/pvp.xml", "<scene");
    scene_mgr::instance().change_scene(scene::PVP, {.uses_loading_scene = false});
    w.seconds(0.5f);
    EXPECT_TRUE(game_info_mgr::instance().is_error());
    EXPECT_FALSE(loading_helper::instance().is_loading_visible(scene::PVP))
        << "it would hide the error popup";
    EXPECT_FALSE(w.errors.empty());
    w.errors.clear();
    // The replacement is not tied to the world, so without this a later test would get the broken
    // arena too.
    content::clear_overrides();
}

TEST(scenes, a_battle_waits_until_half_a_second_has_passed_since_the_change_began) {
    scene_world w(scene::LOBBY);
    auto& changes = scene_mgr::instance();
    changes.change_scene(scene::PVP, {.uses_loading_scene = false, .shows_gauge = false});
    w.seconds(0.1f);
    // Of the half second, 0.1 has passed, so 0.4 is left. Asking uses the value up: the second
    // call gives a negative number, so an extra call before this one would break the check.
    EXPECT_NEAR(changes.wait_delay(), 0.4f, 0.01f);
    EXPECT_LT(changes.wait_delay(), 0) << "it was requested before";
}

TEST(scenes, a_change_closes_a_cover_that_is_just_opening) {
    scene_world w(scene::LOBBY);
    auto& covers = loading_helper::instance();
    // Shown without a fade and then told to hide, the cover is partly open after 0.1 seconds and
    // no longer counts as covering.
    covers.show_loading_tween(scene::LOBBY, 0, 0);
    covers.hide_when_ready();
    w.seconds(0.1f);
    ASSERT_FALSE(covers.is_covering());
    scene_mgr::instance().change_scene(scene::PVP);
    // The change has closed the cover again. This call comes from the old scene's side and must
    // have no effect while the change is running.
    covers.hide_when_ready();
    EXPECT_TRUE(covers.is_covering()) << "what happens in the old scene doesn't uncover it";
}

TEST(scenes, know_which_are_battle_scenes) {
    world w;
    using list = std::vector<scene>;
    EXPECT_EQ(scene_mgr::battle_scene_index_list(),
              (list{scene::GAME, scene::PVP, scene::DUNGEON_MIMIC, scene::DUNGEON_VELL, scene::INTRO,
                    scene::INTRO_BATTLE}));
    EXPECT_TRUE(scene_mgr::is_scene_dungeon(scene::PVP));
    // The lobby is not a battle scene, so the answer falls back to GAME.
    scene_mgr::instance().reset_scene(scene::LOBBY);
    EXPECT_EQ(scene_mgr::instance().get_current_battle_scene_index(), scene::GAME);
}

TEST(scenes, distinguish_ui_touches_from_world_touches) {
    struct place : ns_scene::scene_abstract {
        void update() override {
            // Keeps only the updates that saw a touch. Exactly two entries are expected for two
            // taps, so a touch may be reported for one update only.
            if (touch_type() != game_enum::touch_type::NONE) touched.push_back(touch_type());
        }
        std::vector<game_enum::touch_type> touched;
    };
    world w;
    auto& here = scenes::root().add<place>();
    w.show_text(R"(<panel name="sign" size="100"/>)");
    // A plain box doesn't take touches, so a tap at its place goes to the world, while the panel
    // catches its own.
    w.show_text(R"(<box name="air" anchor="top" size="100"/>)");
    w.frame();
    w.tap("sign");
    w.tap_over("air");
    using enum game_enum::touch_type;
    EXPECT_EQ(here.touched, (std::vector{UI, INGAME}));
}

TEST(loading, shows_the_cover_of_the_next_scene) {
    world w;
    // The only tip there is, so the text below doesn't depend on a random choice.
    lang_mgr::instance().add_item("LOADING_FLAVOR_COMMON", "Pack light.", false);
    auto& covers = loading_helper::instance();
    game_info_mgr::instance().set_is_pause(true);  // the change continues regardless
    // The gauge fills over 0.5 seconds and the cover fades in over 0.3. After 0.25 the gauge is at
    // 50% and the fade is still running, so a second request is refused.
    EXPECT_TRUE(covers.show_loading_tween(scene::GAME, 0.5f, 0.3f));
    w.seconds(0.25f);
    EXPECT_FALSE(covers.show_loading_tween(scene::GAME, 0, 0)) << "it is fading in";
    EXPECT_FALSE(covers.is_loading_visible(scene::PVP));
    EXPECT_EQ(w.readable_text("gauge"), "50%");
    EXPECT_EQ(w.readable_text("txt_flavor"), "Pack light.");
    w.seconds(0.3f);
    EXPECT_EQ(w.readable_text("gauge"), "100%");

    EXPECT_TRUE(covers.show_loading_tween(scene::LOGIN, 0, 0));
    EXPECT_EQ(w.count("plain/contents"), 0) << "the scene has its own title";
    covers.hide_loading(scene::LOGIN);
    // The cover is already gone, so there is nothing to fade out and the call says so.
    EXPECT_FALSE(covers.hide_loading_tween(scene::LOGIN, 0.5f));
    // Without a time to fill it, the gauge is left out, but this scene does get the contents that
    // LOGIN lacks.
    covers.show_loading_tween(scene::LOBBY, 0, 0);
    EXPECT_EQ(w.count("plain/contents"), 1);
    EXPECT_EQ(w.count("plain/gauge"), 0);

    covers.show_indicator();
    // Removes the indicator at once, while the cover itself starts to fade.
    covers.hide_when_ready();
    EXPECT_EQ(w.count("indicator"), 0);
    w.seconds(0.4f);
    // The fade-out is not over after 0.4 seconds. Showing the cover now must stop it, or the cover
    // would vanish during the second that follows.
    EXPECT_TRUE(covers.show_loading_tween(scene::GAME, 0, 0.1f)) << "it was fading out";
    w.seconds(1);
    EXPECT_TRUE(covers.is_loading_visible(scene::GAME));
    // NONE is no wildcard: it doesn't match the cover that is up.
    EXPECT_FALSE(covers.is_loading_visible(scene::NONE));
    covers.hide_when_ready();
    // The usual fade takes more than 0.4 and at most 0.6 seconds.
    w.seconds(0.4f);
    EXPECT_TRUE(covers.is_loading_visible(scene::GAME));
    w.seconds(0.2f);
    EXPECT_FALSE(covers.is_loading_visible(scene::GAME));
}

TEST(loading, has_a_curtain_that_opens_by_itself) {
    world w;
    auto& covers = loading_helper::instance();
    // The second round shows that the curtain can be used again after it has opened without a call
    // to hide it. It is still there after 0.5 seconds and gone after 0.7.
    for (int i = 0; i < 2; ++i) {
        EXPECT_TRUE(covers.show_transition());
        w.seconds(0.5f);
        EXPECT_EQ(w.count("transition"), 1);
        w.seconds(0.2f);
        EXPECT_EQ(w.count("transition"), 0);
    }
}

TEST(loading, shows_a_different_tip_each_time) {
    world w;
    auto& texts = lang_mgr::instance();
    // The numbers have gaps on purpose: chapter 90 has no tip 2 and chapter 91 no tip 1, and the
    // search must not end there.
    for (auto [key, text] : {std::pair{"LOADING_FLAVOR_CH90_1", "one"},
                             {"LOADING_FLAVOR_CH90_3", "three"},
                             {"LOADING_FLAVOR_CH91_2", "only"},
                             {"LOADING_FLAVOR_COMMON", "common"}})
        texts.add_item(key, text, false);
    util_loading_flavor flavor;
    std::string last = flavor.make_text(90);
    // With two tips, avoiding the last one means that they alternate. A choice that allowed
    // repeats would pass all nine rounds only once in 512 runs.
    for (int i = 0; i < 9; ++i) {
        std::string next = flavor.make_text(90);
        EXPECT_TRUE(next != last && (next == "one" || next == "three")) << next;
        last = next;
    }
    // A chapter with a single tip has to repeat it. Chapters without any, and -1, get the common
    // one.
    for (auto [chapter, text] : {std::pair{91, "only"}, {91, "only"}, {92, "common"}, {-1, "common"}})
        EXPECT_EQ(flavor.make_text(chapter), text);
}

TEST(loading, has_a_silhouette_for_every_chapter) {
    world w;
    auto* common = util_loading_flavor::find_silhouette(-1);
    ASSERT_TRUE(common);
    for (int chapter : {1, 2, 3, 4})
        EXPECT_NE(util_loading_flavor::find_silhouette(chapter), common) << chapter;
    // An unknown chapter gets the very same object as -1, so the caller needs no null check for
    // it.
    EXPECT_EQ(util_loading_flavor::find_silhouette(99), common);
}

TEST(loading, a_negative_fade_time_means_the_usual_one) {
    world w;
    auto& cover = *w.show("loading/covers")->find_below<ns_loading::loading>();
    cover.show_tween(ns_scene::scene_enum::index::LOBBY, 0, 0, {});
    // Taken literally, -1 would hide the cover at once. It is still visible after 0.3 seconds and
    // gone after 0.6, so a default time was used.
    cover.hide_tween(-1);
    w.seconds(0.3f);
    EXPECT_TRUE(cover.is_visible());
    w.seconds(0.3f);
    EXPECT_FALSE(cover.is_visible());
}
