/*
 * Holds the behaviour both dungeon scenes share: ending a running tutorial on teardown, handling
 * the optional time limit and choosing the music. do_update turns an expired limit into the
 * controller's set_fail.
 */
#include "game/modes/dungeons/scenes/scene_dungeon_abstract.h"

#include "game/app/game_mgr.h"
#include "game/scenes/battle/controller_abstract.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_scene_dungeon {

void scene_dungeon_abstract::destroyed() {
    scene_ingame_abstract::destroyed();
    using ns_tutorial::tutorial_mgr;
    if (tutorial_mgr::exists() && tutorial_mgr::instance().is_playing_anything())
        tutorial_mgr::instance().end(false);
}

bool scene_dungeon_abstract::reset(bool in_use_reset_time) {
    if (time_limit_) time_limit_->reset();
    return scene_ingame_abstract::reset(in_use_reset_time);
}

bool scene_dungeon_abstract::do_update() {
    if (!scene_ingame_abstract::do_update()) return false;
    // The order of the tests matters: outside battle mode the clock is not updated, so lobby and
    // corridor time does not count.
    if (time_limit_ && brain_->is_battle_mode() && time_limit_->update(game_mgr::instance().time_elapsed()))
        controller_->set_fail();
    return true;
}

void scene_dungeon_abstract::refresh_sound() {
    using group = ns_sound::sound_enum::bgm_group;
    if (controller_) play_music(is_battle_music() ? group::BATTLE : group::STAGE);
}

}  // namespace ns_scene_dungeon
