#pragma once

namespace ns_party_preset {

// The numbers under which lineups are kept: one for each battle mode.
struct party_preset_enum {
    static constexpr int PRESET_STAGE_MIN = 0;
    static constexpr int PRESET_STAGE_MAX = 0;
    static constexpr int PRESET_PVP = 1;
    static constexpr int PRESET_DUNGEON_MIMIC = 2;
    static constexpr int PRESET_DUNGEON_VELL = 3;
    static constexpr int PRESET_COUNT_MAX = 4;
};

}  // namespace ns_party_preset
