/*
 * Puts the mimic scene together and picks its background and its music. init_internal makes the
 * brain, fills it with states and creates the controller; each reset then enters SETTING, from
 * where the states and the controller carry the run.
 */
#include "game/modes/dungeons/scenes/mimic/scene_dungeon_mimic.h"

#include "engine/scene/binder.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/scenes/mimic/controller.h"
#include "game/modes/dungeons/scenes/mimic/states.h"

namespace ns_scene_dungeon_mimic {

REGISTER_COMPONENT(ns_scene_dungeon_mimic::scene_dungeon_mimic);

// The next visit's lobby must not show this run's last room.
void scene_dungeon_mimic::destroyed() {
    scene_dungeon::destroyed();
    using ns_dungeon_mimic::dungeon_mimic_info_mgr;
    // The manager may be gone by the time the scene is destroyed, so its existence is checked
    // first.
    if (dungeon_mimic_info_mgr::exists()) dungeon_mimic_info_mgr::instance().end_run();
}

bool scene_dungeon_mimic::init_internal() {
    // The brain has to come first, because states() returns the helper inside it.
    make_brain();
    add_states(states());
    controller_ = std::make_unique<ns_scene_dungeon_mimic::controller>(*this);
    return true;
}

bool scene_dungeon_mimic::set_state_after_reset(bool) {
    refresh_bg_internal(ns_bg::bg_enum::index::DUNGEON_MIMIC);
    return change_state(state_type::SETTING);
}

bool scene_dungeon_mimic::is_battle_music() const {
    const state_type state = current_state_type();
    return state == state_type::MEET_MONSTER || state == state_type::BATTLE_READY ||
           state == state_type::BATTLE;
}

}  // namespace ns_scene_dungeon_mimic
