/*
 * Puts the tower scene together from brain, states and controller, and starts it in SETTING on
 * each reset. It also adjusts the base's view of when a run is going and applies reserved presets
 * when the scene is destroyed.
 */
#include "game/modes/dungeons/scenes/tower/scene_dungeon_vell.h"

#include "engine/scene/binder.h"
#include "game/modes/dungeons/scenes/tower/controller.h"
#include "game/modes/dungeons/scenes/tower/states.h"

namespace ns_scene_dungeon_vell {

REGISTER_COMPONENT(ns_scene_dungeon_vell::scene_dungeon_vell);

void scene_dungeon_vell::destroyed() {
    scene_dungeon::destroyed();
    apply_reserved_presets(false);
}

// The monster is made before the lobby, when there is no try to give up yet.
scene_dungeon_vell::phase scene_dungeon_vell::current_phase() const {
    // The base singles out SETTING, LOBBY and the result mode, so without this case it would
    // report RUN while the monster is made.
    return current_state_type() == state_type::MAKE_ENEMY_TEAM ? phase::SETTING
                                                               : scene_dungeon::current_phase();
}

bool scene_dungeon_vell::init_internal() {
    // states() reads the brain, so it must be made before the states are added.
    make_brain();
    add_states(states());
    controller_ = std::make_unique<ns_scene_dungeon_vell::controller>(*this);
    return true;
}

bool scene_dungeon_vell::set_state_after_reset(bool) {
    refresh_bg_internal(ns_bg::bg_enum::index::DUNGEON_VELL);
    return change_state(state_type::SETTING);
}

bool scene_dungeon_vell::is_battle_music() const {
    return current_state_type() == state_type::BATTLE_READY || current_state_type() == state_type::BATTLE;
}

}  // namespace ns_scene_dungeon_vell
