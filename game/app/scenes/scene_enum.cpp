/*
 * Pairs each scene with its name as text. The table needs the enum's members, so it includes
 * scene_index.h, while scene_enum.h gets by with a forward declaration.
 */
#include "game/app/scenes/scene_enum.h"

#include "game/app/scenes/scene_index.h"

namespace ns_scene {

std::span<const member_name<scene_enum::index>> names_of(scene_enum::index) {
    // Static storage keeps the returned span valid after the call. NONE and END have no entry.
    static constexpr member_name<scene_enum::index> NAMES[] = {
        {scene_enum::index::LOGIN, "LOGIN"},
        {scene_enum::index::LOADING, "LOADING"},
        {scene_enum::index::DATA_LOAD, "DATA_LOAD"},
        {scene_enum::index::LOBBY, "LOBBY"},
        {scene_enum::index::GAME, "GAME"},
        {scene_enum::index::PVP, "PVP"},
        {scene_enum::index::DUNGEON_MIMIC, "DUNGEON_MIMIC"},
        {scene_enum::index::DUNGEON_VELL, "DUNGEON_VELL"},
        {scene_enum::index::INTRO, "INTRO"},
        {scene_enum::index::INTRO_BATTLE, "INTRO_BATTLE"},
        {scene_enum::index::STORY_CHAPTER_START, "STORY_CHAPTER_START"},
        {scene_enum::index::BATTLE_DELAY, "BATTLE_DELAY"}};
    return NAMES;
}

}  // namespace ns_scene
