/*
 * Holds the fixed table that ties a scene index to its type, file name and fade time, and hands it
 * out whole or one row at a time. Rows are keyed by index, because several scenes share the type
 * ETC. Both accessors point into the same constant table, so nothing is copied.
 */
#include "game/app/scenes/util_scene_info.h"

#include <algorithm>

#include "game/app/scenes/scene_index.h"

namespace ns_scene {
namespace {

using index = scene_enum::index;
using type = scene_enum::type;

// clang-format off
constexpr scene_info SCENES[] = {
    {index::LOGIN,               type::LOGIN,               "login",               scene_enum::TRANSITION_TIME_DEFAULT},
    {index::LOADING,             type::ETC,                 "loading",             scene_enum::TRANSITION_TIME_DEFAULT},
    {index::DATA_LOAD,           type::ETC,                 "data_load",           scene_enum::TRANSITION_TIME_NONE},
    {index::BATTLE_DELAY,        type::ETC,                 "battle_delay",        scene_enum::TRANSITION_TIME_DEFAULT},
    {index::INTRO,               type::INTRO,               "intro",               scene_enum::TRANSITION_TIME_DEFAULT},
    {index::INTRO_BATTLE,        type::INTRO_BATTLE,        "intro_battle",        scene_enum::TRANSITION_TIME_DEFAULT},
    {index::STORY_CHAPTER_START, type::STORY_CHAPTER_START, "story_chapter_start", scene_enum::TRANSITION_TIME_NONE},
    {index::LOBBY,               type::LOBBY,               "lobby",               scene_enum::TRANSITION_TIME_DEFAULT},
    {index::GAME,                type::GAME,                "game",                scene_enum::TRANSITION_TIME_DEFAULT},
    {index::PVP,                 type::PVP,                 "pvp",                 scene_enum::TRANSITION_TIME_FAST},
    {index::DUNGEON_MIMIC,       type::DUNGEON_MIMIC,       "dungeon_mimic",       scene_enum::TRANSITION_TIME_DUNGEON},
    {index::DUNGEON_VELL,        type::DUNGEON_VELL,        "dungeon_vell",        scene_enum::TRANSITION_TIME_DUNGEON_VELL},
};
// clang-format on

}  // namespace

// The table has static storage, so the span stays valid for the whole run and callers may keep it.
std::span<const scene_info> util_scene_info::items() { return SCENES; }

// A linear search from the top, so the first row would win if an index were listed twice. The
// caller doesn't own the result and must test it for null before reading a field.
const scene_info* util_scene_info::get_item(scene_enum::index in_index) {
    auto* found = std::ranges::find(SCENES, in_index, &scene_info::index);
    return found == std::end(SCENES) ? nullptr : found;
}

}  // namespace ns_scene
