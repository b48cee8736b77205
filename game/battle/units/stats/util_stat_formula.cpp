/*
 * Turns a rating into a chance in three steps. calc_s gives the rating that one effective level
 * costs at the owner's level, calc_effective_lv divides by it, and calc_secondary_ratio shifts the
 * anchor by the gap to the opponent's level.
 */
#include "game/battle/units/stats/util_stat_formula.h"

#include <algorithm>

namespace ns_unit::util_stat_formula {

float get_anchor(stat_enum::index in_index, bool in_is_monster) {
    switch (in_index) {
        case stat_enum::index::CRITICAL: return in_is_monster ? ANCHOR_CRITICAL_MONSTER : ANCHOR_CRITICAL;
        case stat_enum::index::DEFENSE:
            return in_is_monster ? ANCHOR_DAMAGE_REDUCE_MONSTER : ANCHOR_DAMAGE_REDUCE;
        case stat_enum::index::HIT: return in_is_monster ? ANCHOR_HIT_MONSTER : ANCHOR_HIT;
        case stat_enum::index::DODGE: return in_is_monster ? ANCHOR_DODGE_MONSTER : ANCHOR_DODGE;
        default: return 0;
    }
}

float get_sensitivity(stat_enum::index in_index) {
    const bool is_hit_or_dodge = in_index == stat_enum::index::HIT || in_index == stat_enum::index::DODGE;
    return is_hit_or_dodge ? SENSITIVITY_HIT_DODGE : SENSITIVITY_CRITICAL_DEFENSE;
}

float calc_s(float in_lv) {
    // Linear between the ends: level 1 gives 20, level 150.5 gives 40, and level 300 or above
    // gives 60.
    return (std::clamp(in_lv, LV_MIN, LV_MAX) - LV_MIN) * (S_MAX - S_MIN) / (LV_MAX - LV_MIN) + S_MIN;
}

float calc_effective_lv(float in_rating, float in_lv) { return std::max(in_rating, 0.0f) / calc_s(in_lv); }

float calc_secondary_ratio(stat_enum::index in_index, float in_anchor, float in_effective_lv,
                           float in_opponent_lv) {
    // For CRITICAL, 20 effective levels against level 10 with anchor 0.2 give 0.01 * 10 + 0.2 =
    // 0.3.
    return get_sensitivity(in_index) * (in_effective_lv - std::max(in_opponent_lv, LV_MIN)) + in_anchor;
}

}  // namespace ns_unit::util_stat_formula
