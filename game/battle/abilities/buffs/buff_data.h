#pragma once
#include <string>

#include "game/battle/abilities/buffs/buff_enum.h"
#include "game/core/enums.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_buff {

// One row of the "buff" table.
struct buff_data {
    buff_enum::index index = buff_enum::index::NONE;
    buff_enum::type buff_type = buff_enum::type::NONE;
    std::string filename;           // icon sprite and icon template; empty for none
    bool is_dps_attack = false;     // deals its damage every second
    bool is_duration_need = false;  // reserved: no kind is accepted without a duration
    logic::enums::ANCHOR_PRESET show_pos = logic::enums::ANCHOR_PRESET::NONE;  // on the unit; NONE: no icon
    logic::enums::ANCHOR_PRESET anchor = logic::enums::ANCHOR_PRESET::NONE;    // within the icon's area

    void fields(archive& a);
};

// One application of a buff.
struct buff_effect_data {
    buff_enum::index buff_index = buff_enum::index::NONE;
    float ratio = 0;     // a fraction: 0.2 is 20%
    float duration = 0;  // seconds
    float prob = 1;
    int stack_max = -1;  // most instances of the kind on one target, from any maker; below 1: no limit
};

// One running buff, for the icon row of a unit.
struct active_buff_data {
    buff_enum::index index = buff_enum::index::NONE;
    BBNumber value;
};

}  // namespace ns_buff
