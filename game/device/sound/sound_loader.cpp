/*
 * Hands the effect manager one clip for each entry of EFFECT_NAMES on the first call, and returns
 * false on later ones.
 */
#include "game/device/sound/sound_loader.h"

#include "game/device/sound/sound_effect_mgr.h"

CREATE_MANAGER(ns_sound::sound_loader)

namespace ns_sound {

bool sound_loader::load() {
    if (std::exchange(did_load_, true)) return false;
    for (auto& [type, name] : sound_enum::EFFECT_NAMES)
        sound_effect_mgr::instance().add_effect(type, sound_clip::find("effect/" + std::string(name)));
    return true;
}

}  // namespace ns_sound
