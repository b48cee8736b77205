/*
 * Builds the arena scene's brain and controller and connects the scene's life cycle to them. A
 * reset starts the state machine at SETTING, and refresh_sound picks the music by the current
 * state.
 */
#include "game/modes/arena/scene/scene_pvp.h"

#include "engine/scene/binder.h"
#include "game/modes/arena/opponent/util_enemy_info_get.h"
#include "game/modes/arena/scene/controller.h"

namespace ns_scene_pvp {

REGISTER_COMPONENT(ns_scene_pvp::scene_pvp);

void scene_pvp::became_active() {
    scene_ingame_abstract::became_active();
    start(play_ambient_sounds());
}

void scene_pvp::destroyed() {
    scene_ingame_abstract::destroyed();
    apply_reserved_presets(false);
    // exists() is asked first, as there may have been no search to cancel.
    if (ns_pvp::util_enemy_info_get::exists()) ns_pvp::util_enemy_info_get::instance().cancel();
}

bool scene_pvp::init_internal() {
    brain_ = std::make_unique<ns_scene_pvp::brain>(*this);
    controller_ = std::make_unique<ns_scene_pvp::controller>(*this);
    return true;
}

bool scene_pvp::set_state_after_reset(bool) {
    // The background's load is started first, since SETTING goes on as soon as none is running.
    refresh_bg_internal(ns_bg::bg_enum::index::PVP);
    return change_state(state_type::SETTING);
}

void scene_pvp::refresh_sound() {
    using group = ns_sound::sound_enum::bgm_group;
    const state_type state = current_state_type();
    const bool is_battle = state == state_type::BATTLE_READY || state == state_type::BATTLE;
    play_music(is_battle ? group::BATTLE : group::STAGE);
}

}  // namespace ns_scene_pvp
