/*
 * Plain values of one skill slot. It starts out invalid, because the NONE and -1 defaults fail
 * is_valid() until index, ratio, probability and target_type are filled in.
 */
#pragma once
#include "game/battle/flow/skills/skill_enum.h"

namespace ns_unit {

// One skill slot of a unit. Times are in seconds.
struct unit_skill_data {
    ns_skill::skill_enum::index index = ns_skill::skill_enum::NONE;
    float ratio = -1;
    float probability = -1;
    float cooltime = -1;
    float duration = -1;
    float range_circle = -1;
    ns_skill::skill_enum::target_type target_type = ns_skill::skill_enum::target_type::NONE;
    float remain_cooltime = -1;
    int use_count = 0;
    int use_count_max = -1;  // 0 or less: no limit

    bool is_valid() const {
        return index != ns_skill::skill_enum::NONE && ratio > 0 && probability > 0 &&
               target_type != ns_skill::skill_enum::target_type::NONE;
    }
    // With a use_count_max of 3, a use_count of 2 passes and 3 fails.
    bool has_enough_skill_count() const { return use_count_max <= 0 || use_count < use_count_max; }
    // Clears the limit along with the count, so a limit has to be set again afterwards.
    void reset_use_count() { use_count = 0, use_count_max = -1; }
};

}  // namespace ns_unit
