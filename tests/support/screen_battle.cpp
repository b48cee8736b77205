/*
 * Adds the real battle scene, camera and background to a headless battle, so that views can be
 * tested. show() builds the scene, meet() makes the teams and waits until the monsters are
 * revealed, and after that frames are stepped as in the base class. Showing another scene first
 * leaves the old one.
 */
#include "tests/support/screen_battle.h"

#include <gtest/gtest.h>

#include "engine/assets/content.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/scene_objects/backgrounds/bg_data_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/core/tag_enum.h"
#include "game/modes/stage/stage_data.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "tests/given/given.h"

screen_battle::screen_battle(world& inout_world, scene_index in_scene)
    : headless_battle(inout_world, in_scene) {
    // Here the views play attacks and deaths, and skipping would cut them short.
    is_animation_skipped = false;
    given("tutorials_off");  // a boss story would hold back the reveal
}

screen_battle::~screen_battle() {
    // Overrides and cached prefabs are shared, and would otherwise reach the next test.
    content::clear_overrides();
    prefab::clear_cache();
}

void screen_battle::put(std::string in_path, std::string in_text) {
    content::put(std::move(in_path), std::move(in_text));
    // A prefab cached earlier would still be built from the old text.
    prefab::clear_cache();
}

void screen_battle::show(std::string_view in_widgets, ns_bg::bg_enum::index in_bg) {
    if (scene_) leave();
    const auto source =
        prefab::read("screen_battle", format_text(R"(<use template="battle/scene"><canvas layer="ui_top">
        <use template="battle/soldier_cards"/><use template="battle/boss_bars"/>{0}</canvas></use>)",
                                                  in_widgets));
    scene_ = source->make(scenes::root());
    ns_camera::camera_mgr::instance().re_init();
    ns_battle::battle_mgr::instance().refresh_transform();
    // The background hangs below a tagged node of the battle scene, so that scene has to be made
    // first.
    prefab::find(ns_bg::bg_data_mgr::str_path(in_bg))->make(*scenes::find_by_tag(tag_enum::BG_ROOT));
}

void screen_battle::leave() {
    scene_->destroy();
    auto& battle = ns_battle::battle_mgr::instance();
    battle.reset();
    battle.dispose_team();
    ns_camera::camera_mgr::instance().reset();
    game_info_mgr::instance().battle_end(false);
    game_info_mgr::instance().set_is_slow(false);
    // The disposed teams are replaced at once, as make_teams() expects them to exist.
    battle.init_team();
}

void screen_battle::meet(const std::vector<monster>& in_monsters) {
    EXPECT_TRUE(make_teams(in_monsters));
    auto& monsters = ns_unit::monster::monster_mgr::instance();
    bool is_revealed = false;
    // Listens before the events are raised, or a reveal during the raise would be missed.
    on(monsters.event_obj_make_succ, [&] { is_revealed = true; });
    ns_unit::soldier::soldier_mgr::instance().event_obj_make.raise(team_type::MY_TEAM);
    monsters.event_obj_make.raise();
    EXPECT_TRUE(play_until([&] { return is_revealed; }));
    // The listener refers to a local variable and must be gone before this returns.
    off(monsters.event_obj_make_succ);
}

void screen_battle::meet_chapter_boss(int in_chapter) {
    const auto& stages = ns_stage::stage_mgr::instance();
    const int stage = stages.find_data_stage_last_in_chapter(in_chapter)->stage;
    enter_cell(stage, stages.find_floor_boss(stage), ns_maze::maze_enum::maze_obj_type::EXIT);
    // Chapters count from 1 and backgrounds from 0: chapter 3 gets index 2.
    show({}, static_cast<ns_bg::bg_enum::index>(in_chapter - 1));
    // Without monsters the enemy comes from the cell entered above.
    meet();
}

void screen_battle::add_hp_to_all() {
    constexpr int EXTRA_HP = 1'000'000;
    make_everybody_sturdy(EXTRA_HP);
}

bool screen_battle::play_until(const std::function<bool()>& in_condition, float in_limit_sec) {
    // Steps through frame(), so the battle advances while waiting.
    for (long left = std::lround(in_limit_sec / frame_sec); left > 0 && !in_condition(); --left) frame();
    return in_condition();
}
