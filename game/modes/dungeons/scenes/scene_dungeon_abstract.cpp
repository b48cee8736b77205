#include "game/modes/dungeons/scenes/scene_dungeon_abstract.h"

#include "game/app/game_mgr.h"
#include "game/device/sound/sound_helper.h"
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
    if (time_limit_ && brain_->is_battle_mode() && time_limit_->update(game_mgr::instance().time_elapsed()))
        controller_->set_fail();
    return true;
}

bool scene_dungeon_abstract::next_stage(bool, bool in_is_reset_enemy) {
    if (!controller_) return false;
    if (in_is_reset_enemy) controller_->reset_team(ns_team::team_enum::team_type::ENEMY_TEAM);
    reset_basic_info(true);
    refresh_sound();
    return set_state_after_reset(false);
}

void scene_dungeon_abstract::refresh_sound() {
    constexpr float QUIET_VOLUME = 0.2f;
    using group = ns_sound::sound_enum::bgm_group;
    if (!controller_) return;
    ns_sound::sound_helper::instance().play_bgm(is_battle_music() ? group::BATTLE : group::STAGE,
                                                ns_sound::sound_enum::bgm_type::NONE,
                                                is_battle_music() ? 1 : QUIET_VOLUME);
}

}  // namespace ns_scene_dungeon
