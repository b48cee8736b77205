#pragma once
#include "engine/base/names.h"

namespace ns_battle {

// Battle modes and results, and the keys of the enrage and exhaustion profiles.
struct battle_enum {
    enum class battle_mode : int { NONE, NORMAL, SKIP };
    enum class result : int { NONE, CLEAR, FAIL, SWEEP };
    enum class content_type : int { NONE = -1, STAGE, MIMIC, TOWER, PVP };
    enum class battle_type : int { NONE = -1, ALL, NORMAL, CHAPTER_BOSS };
    enum class profile_target : int { NONE = -1, MONSTER, HERO, BOTH };

    static constexpr member_name<content_type> CONTENT_NAMES[] = {{content_type::STAGE, "STAGE"},
                                                                  {content_type::MIMIC, "MIMIC"},
                                                                  {content_type::TOWER, "TOWER"},
                                                                  {content_type::PVP, "PVP"}};
    static constexpr member_name<battle_type> BATTLE_TYPE_NAMES[] = {
        {battle_type::ALL, "ALL"},
        {battle_type::NORMAL, "NORMAL"},
        {battle_type::CHAPTER_BOSS, "CHAPTER_BOSS"}};
    static constexpr member_name<profile_target> TARGET_NAMES[] = {
        {profile_target::MONSTER, "MONSTER"}, {profile_target::HERO, "HERO"}, {profile_target::BOTH, "BOTH"}};
    friend constexpr auto names_of(content_type) { return std::span(CONTENT_NAMES); }
    friend constexpr auto names_of(battle_type) { return std::span(BATTLE_TYPE_NAMES); }
    friend constexpr auto names_of(profile_target) { return std::span(TARGET_NAMES); }

    static constexpr int HIT_SHAKE_VIBRATO = 60;  // camera swings a second when a shot or skill lands

    // Players cannot skip battles: the skip button stays hidden.
    static constexpr bool is_battle_skip_enable() { return false; }
};

}  // namespace ns_battle
