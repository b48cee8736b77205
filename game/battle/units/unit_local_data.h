#pragma once

namespace ns_unit {

// What the tables of heroes, soldiers and monsters tell of each unit.
// to be built with game/battle/units
struct unit_local_data {
    int index = -1;
    std::string filename;  // of its figure and its voice
};

}  // namespace ns_unit
