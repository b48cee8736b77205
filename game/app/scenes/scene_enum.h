#pragma once
#include <span>

#include "engine/base/names.h"

namespace ns_scene {

// The scenes and their transition times. Saves and tables store these numbers.
struct scene_enum {
    enum class index : int;  // its members are in scene_index.h
    static constexpr index NONE{-1};
    friend std::span<const member_name<index>> names_of(index);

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
