#pragma once
#include "game/app/scenes/scene_enum.h"

namespace ns_scene {

enum class scene_enum::index : int {
    NONE = -1,
    LOGIN = 0,
    LOADING = 1,
    DATA_LOAD = 2,
    LOBBY = 10,
    GAME = 100,  // the run through a stage
    PVP = 200,
    DUNGEON_MIMIC = 201,
    DUNGEON_VELL = 202,  // the floor tower
    INTRO = 400,
    INTRO_BATTLE = 401,
    STORY_CHAPTER_START = 402,
    BATTLE_DELAY = 500,
    END = 501
};

}  // namespace ns_scene
