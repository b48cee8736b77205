#pragma once
#include "game/battle/units/stat_enum.h"

// The rating formula. CRITICAL, HIT, DEFENSE and DODGE are ratings: a rating is worth an effective level, and
// each effective level above the opponent's level moves the chance away from its anchor by the sensitivity.
namespace ns_unit::util_stat_formula {

inline constexpr float LV_MIN = 1;
inline constexpr float LV_MAX = 300;
inline constexpr float S_MIN = 20;  // rating per effective level at LV_MIN
inline constexpr float S_MAX = 60;  // and at LV_MAX

inline constexpr float SENSITIVITY_CRITICAL_DEFENSE = 0.01f;
inline constexpr float SENSITIVITY_HIT_DODGE = 0.005f;

inline constexpr float ANCHOR_CRITICAL = 0.2f;
inline constexpr float ANCHOR_DAMAGE_REDUCE = 0.2f;
inline constexpr float ANCHOR_HIT = 0.1f;
inline constexpr float ANCHOR_DODGE = 0.1f;
inline constexpr float ANCHOR_CRITICAL_MONSTER = 0;
inline constexpr float ANCHOR_DAMAGE_REDUCE_MONSTER = 0;
inline constexpr float ANCHOR_HIT_MONSTER = 0.1f;
inline constexpr float ANCHOR_DODGE_MONSTER = 0;

inline constexpr float DAMAGE_REDUCE_CAP = 0.9f;
inline constexpr float DODGE_CAP_MONSTER = 0.2f;

float get_anchor(stat_enum::index in_index, bool in_is_monster);
float get_sensitivity(stat_enum::index in_index);
float calc_s(float in_lv);  // the rating that is worth one effective level
float calc_effective_lv(float in_rating, float in_lv);
// Not clamped.
float calc_secondary_ratio(stat_enum::index in_index, float in_anchor, float in_effective_lv,
                           float in_opponent_lv);

}  // namespace ns_unit::util_stat_formula
