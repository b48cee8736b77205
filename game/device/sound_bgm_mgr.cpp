/*
 * Answers requests for music without starting any: playing and stopping return false, and the
 * current group and track are reported as NONE. The volume kept in the class is not read here, so
 * changing it alters none of these answers.
 */
#include "game/device/sound_bgm_mgr.h"

namespace ns_sound {

bool sound_bgm_mgr::play_bgm(sound_enum::bgm_type, sound_enum::bgm_group, bool, float, float) {
    return false;
}

bool sound_bgm_mgr::play_bgm_after_delay(sound_enum::bgm_type, sound_enum::bgm_group, bool, float, float,
                                         float) {
    return false;
}

bool sound_bgm_mgr::stop_bgm(float) { return false; }

bool sound_bgm_mgr::stop_bgm_after_delay(float, float) { return false; }

void sound_bgm_mgr::pause() {}

void sound_bgm_mgr::resume() {}

sound_enum::bgm_group sound_bgm_mgr::current_group_type() const { return sound_enum::bgm_group::NONE; }

sound_enum::bgm_type sound_bgm_mgr::current_bgm_type() const { return sound_enum::bgm_type::NONE; }

}  // namespace ns_sound
