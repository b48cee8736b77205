#pragma once
#include "engine/base/names.h"

namespace ns_scene {

// The scenes and their transition times. Saves and tables store these numbers.
struct scene_enum {
    enum class index : int {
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
    static constexpr member_name<index> NAMES[] = {{index::LOGIN, "LOGIN"},
                                                   {index::LOADING, "LOADING"},
                                                   {index::DATA_LOAD, "DATA_LOAD"},
                                                   {index::LOBBY, "LOBBY"},
                                                   {index::GAME, "GAME"},
                                                   {index::PVP, "PVP"},
                                                   {index::DUNGEON_MIMIC, "DUNGEON_MIMIC"},
                                                   {index::DUNGEON_VELL, "DUNGEON_VELL"},
                                                   {index::INTRO, "INTRO"},
                                                   {index::INTRO_BATTLE, "INTRO_BATTLE"},
                                                   {index::STORY_CHAPTER_START, "STORY_CHAPTER_START"},
                                                   {index::BATTLE_DELAY, "BATTLE_DELAY"}};
    friend constexpr auto names_of(index) { return std::span(NAMES); }

    enum class type : int {
        NONE = -1,
        LOGIN,
        LOBBY,
        GAME,
        PVP,
        DUNGEON_MIMIC,
        DUNGEON_VELL,
        INTRO,
        INTRO_BATTLE,
        STORY,
        STORY_CHAPTER_START,
        ETC,
        END
    };

    // Seconds.
    static constexpr float TRANSITION_TIME_DEFAULT = 0.5f;
    static constexpr float TRANSITION_TIME_FAST = 0.2f;
    static constexpr float TRANSITION_TIME_DUNGEON = 0.2f;
    static constexpr float TRANSITION_TIME_DUNGEON_VELL = 1;
    static constexpr float TRANSITION_TIME_GOLEM_FALL = 0.7f;
    static constexpr float TRANSITION_TIME_NONE = 0;
};

}  // namespace ns_scene
