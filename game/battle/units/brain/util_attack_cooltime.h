#pragma once

namespace ns_unit {
class unit;
}

// The attack interval: how many seconds a soldier or monster waits between two attacks.
namespace ns_unit::util_attack_cooltime {

inline constexpr float ATK_SPEED_ADD_WHEN_HP_LOW_MYSELF_HP_RATIO = 0.5f;
inline constexpr float ATK_COOLTIME_MIN = 0.1f;  // seconds

struct options {
    bool is_init = false;  // the first interval of a battle
    // Which of the unit's flat reductions apply to this interval.
    bool sub_once = false;
    bool sub_after_attack_multi = false;
    bool sub_after_enemy_kill = false;
};

float calc_cooltime(const unit& in_unit, const options& in_options);  // -1 for a unit that never attacks

}  // namespace ns_unit::util_attack_cooltime
