#pragma once
#include <string_view>

#include "game/battle/abilities/ability_index.h"
#include "tests/game/battle/abilities/ability_conditions.h"

// What the description of each ability kind promises: which number changes, how, and under which conditions.
namespace ability_texts {

using namespace conditions;
using namespace probes;
using enum ability_index;
using ns_ability::ability_stat_data;
using trial = ability_trial;

// With a as the amount shown (20% is 0.2; negative behind a minus sign): what the ability makes of a number
// x.
enum relation {
    SCALES,   // x * (1 + a)
    ADDS,     // x + a
    BECOMES,  // a
    TURNS_ON  // 1; the text shows no amount
};

struct promise {
    std::vector<ability_index> kinds;
    std::vector<probe> numbers;
    relation change = SCALES;
    std::vector<condition> needs;  // each is also tried unmet
    std::vector<condition> given;  // only makes the effect visible
    int times = 1;                 // stacks
    float amount = 20;
    std::function<void(ability_stat_data&)> shape;  // for a record with a second amount or a probability
};

struct promise_group {
    const char* name;
    std::vector<promise> (*make)();
};
std::span<const promise_group> promise_groups();

}  // namespace ability_texts
