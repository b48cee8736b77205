/*
 * Runs a scripted battle stage as a chain of states. set_state_after_reset() asks for the
 * background and enters SETTING; from there the states move the scene on themselves through
 * change_state(), first to build the player's team and then to let the loading screen go. The
 * chain stops in READY, and later moves come from outside, either at once or after a wait in
 * BRIDGE. init_internal() has to run first, since it creates the brain that these calls use.
 */
#include "game/scenes/front/intro/scene_story_chapter_start.h"

#include "engine/scene/component_kind.h"
#include "game/app/scenes/loading_helper.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/device/sound/sound_helper.h"
#include "game/scenes/battle/shared_states.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_scene_story_chapter_start {

REGISTER_COMPONENT(ns_scene_story_chapter_start::scene_story_chapter_start);

namespace {

using scene_type = scene_story_chapter_start;
using chapter_brain = ns_scene_story_ingame::story_brain<scene_type, state_type>;
using state_bridge = ns_scene_ingame::state_bridge<scene_type, state_type>;

class state_setting : public state<scene_type> {
    void execute(scene_type& in_scene, float) override {
        // Checked again on each update while SETTING is current, so the team is not built before
        // the background has loaded.
        if (!in_scene.is_bg_loading()) in_scene.change_state(state_type::MAKE_MY_TEAM);
    }
};

class state_make_my_team : public state<scene_type> {
    void enter(scene_type&) override {
        // Reserved once on entering; execute() then works the reservation off. Reserving there
        // instead would ask for the team again on each update.
        ns_scene_ingame::reserve_team(ns_team::team_enum::team_type::MY_TEAM);
    }
    void execute(scene_type& in_scene, float in_time_elapsed) override {
        auto& team = *ns_battle::battle_mgr::instance().team_my();
        // False means that the batch is not finished: the state stays and the next update goes on
        // with it.
        if (!team.make_reserved_batch(in_time_elapsed)) return;
        // Waits for the whole team, so that the reset reaches the units of every batch.
        team.util_team().reset_units();
        in_scene.change_state(state_type::READY);
    }
};

class state_ready : public state<scene_type> {
    // The loading screen stays up until the team stands, which keeps half-built units out of
    // sight.
    void enter(scene_type&) override { ns_loading::loading_helper::instance().hide_when_ready(); }
};

}  // namespace

void scene_story_chapter_start::listen() {
    scene_story_ingame_abstract::listen();
    // A script shows or hides the background by raising BG_VISIBLE with a bool as its first
    // argument. Other states are ignored here.
    on(ns_tutorial::tutorial_mgr::instance().event_state_change,
       [this](ns_tutorial::tutorial_enum::state in_state, const args& in_args) {
           if (in_state == ns_tutorial::tutorial_enum::state::BG_VISIBLE)
               set_bg_visible(convert_to_type<bool>(in_args, 0));
       });
}

void scene_story_chapter_start::destroyed() {
    scene_story_ingame_abstract::destroyed();
    // The tutorial manager is shared and outlives this scene, so the script is ended along with
    // its stage.
    ns_tutorial::tutorial_mgr::instance().end();
}

void scene_story_chapter_start::refresh_sound() {
    ns_sound::sound_helper::instance().play_bgm(ns_sound::sound_enum::bgm_group::TITLE);
}

bool scene_story_chapter_start::init_internal() {
    auto states = std::make_unique<chapter_brain>(*this);
    states->add_state(state_type::IDLE, std::make_unique<state<scene_type>>());
    states->add_state(state_type::BRIDGE, std::make_unique<state_bridge>());
    states->add_state(state_type::SETTING, std::make_unique<state_setting>());
    states->add_state(state_type::MAKE_MY_TEAM, std::make_unique<state_make_my_team>());
    states->add_state(state_type::READY, std::make_unique<state_ready>());
    // The base pointer hides the real type. The casts in the methods below rely on a chapter_brain
    // being stored here.
    brain_ = std::move(states);
    controller_ = std::make_unique<ns_scene_story_ingame::controller_story_ingame>(*this);
    return true;
}

bool scene_story_chapter_start::set_state_after_reset(bool) {
    refresh_bg_internal(ns_bg::bg_enum::index::INTRO);
    return change_state(state_type::SETTING);
}

bool scene_story_chapter_start::change_state(state_type in_type) {
    // False before init_internal() has made the brain, as well as when the brain refuses the
    // change.
    return brain_ && static_cast<chapter_brain&>(*brain_).change_state(in_type);
}

state_type scene_story_chapter_start::current_state_type() const {
    return brain_ ? static_cast<const chapter_brain&>(*brain_).current_type() : state_type::NONE;
}

bool scene_story_chapter_start::set_bridge_state(state_type in_next_type, float in_seconds,
                                                 bool in_use_origin_time) {
    if (!brain_) return false;
    // This cast holds because init_internal() registers a state_bridge under BRIDGE; another class
    // there would break it.
    auto& bridge =
        static_cast<state_bridge&>(*static_cast<chapter_brain&>(*brain_).get_state(state_type::BRIDGE));
    // Target and time are set before BRIDGE is entered, so that it does not start with those of an
    // earlier wait.
    bridge.set(in_next_type, in_seconds, in_use_origin_time);
    return change_state(state_type::BRIDGE);
}

}  // namespace ns_scene_story_chapter_start
