/*
 * Sets up the scene of a stage run and links it to the battle. init_internal creates the brain and
 * the controller and gives the battle manager the two icon nodes from bind. set_state_after_reset
 * then picks the background and enters SETTING, from where the states drive the run. next_stage
 * and refresh_sound do nothing useful until the controller exists, so both check for it first.
 */
#include "game/scenes/battle/stage/scene_game.h"

#include "engine/scene/binder.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/steps/util_bg.h"
#include "game/scenes/battle/stage/controller.h"
#include "game/social/mail/message_box_connect_mgr.h"

namespace ns_scene_game {

REGISTER_COMPONENT(ns_scene_game::scene_game);

void scene_game::bind(binder& b) {
    scene_ingame_abstract::bind(b);
    b.part("transform_icon_gold", transform_icon_gold_);
    b.part("transform_icon_food", transform_icon_food_);
}

void scene_game::became_active() {
    scene_ingame_abstract::became_active();
    start(play_ambient_sounds());
}

void scene_game::destroyed() {
    scene_ingame_abstract::destroyed();
    apply_reserved_presets(false);
}

controller& scene_game::controller_concrete() const {
    // The unchecked cast holds because init_internal stores this namespace's controller; before
    // that the pointer is null and must not be dereferenced.
    return static_cast<ns_scene_game::controller&>(*controller_);
}

bool scene_game::init_internal() {
    brain_ = std::make_unique<ns_scene_game::brain>(*this);
    controller_ = std::make_unique<ns_scene_game::controller>(*this);
    auto& battle = ns_battle::battle_mgr::instance();
    battle.set_transform_icon_gold(transform_icon_gold_.get());
    battle.set_transform_icon_food(transform_icon_food_.get());
    // The mailbox's red dot: a run that is carried on hasn't been in the lobby.
    ns_message_box::message_box_connect_mgr::instance().refresh_after_delay();
    return true;
}

bool scene_game::set_state_after_reset(bool) {
    // Requested before SETTING is entered, since that state moves on as soon as is_bg_loading
    // returns false.
    refresh_bg_internal(ns_stage::util_bg::find_bg_index());
    return change_state(state_type::SETTING);
}

bool scene_game::next_stage(bool in_is_scene_reload_force, bool in_is_reset_enemy) {
    if (!controller_) return false;
    if (in_is_reset_enemy) apply_reserved_presets(true);
    controller_->reset_reward();
    return scene_ingame_abstract::next_stage(in_is_scene_reload_force, in_is_reset_enemy);
}

void scene_game::refresh_sound() {
    if (!controller_) return;
    using group = ns_sound::sound_enum::bgm_group;
    using enum enums::state_type;
    const state_type state = current_state_type();

    group music = group::STAGE;
    // The boss floor is tested first, so MEET_MONSTER there plays CHAPTER_BOSS, not BATTLE. CLEAR
    // matches neither test and falls back to STAGE, even on a boss floor.
    if (ns_maze::maze_common_mgr::instance().is_current_floor_boss() && state != CLEAR)
        music = group::CHAPTER_BOSS;
    else if (state == MEET_MONSTER || state == BATTLE_READY || state == BATTLE)
        music = group::BATTLE;
    play_music(music);
}

}  // namespace ns_scene_game
