/*
 * Condenses a finished arena battle into one record of plain numbers. collect reads the damage
 * meter, both teams, the two stack counters and the opponent's data, and the helpers bring each
 * value into a fixed range before it is stored in data_. It has to run while the battle's teams
 * and the meter's report still exist, because missing ones are logged as 0.
 */
#include "game/modes/arena/util_battle_log.h"

#include <algorithm>
#include <cmath>

#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/flow/enrage/enrage_mgr.h"
#include "game/battle/flow/enrage/exhaustion_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/unit.h"
#include "game/modes/arena/opponent/util_enemy_info_get.h"
#include "game/modes/arena/pvp_mgr.h"

CREATE_MANAGER(ns_pvp::util_battle_log)

namespace ns_pvp {
namespace {

// Dead units count too, or a team would look healthier with each loss. Two units of 100, one dead
// and one at 50, give 50 / 200 = 0.25.
float calc_team_hp_ratio(ns_team::team_enum::team_type in_team) {
    const auto* team = ns_battle::battle_mgr::instance().get_util_team(in_team);
    if (!team) return 0;
    double hp = 0, hp_max = 0;
    for (const ns_unit::unit* each : team->get_unit_list({.include_dead = true})) {
        hp += std::max(static_cast<double>(each->hp()), 0.0);
        hp_max += std::max(static_cast<double>(each->hp_max()), 0.0);
    }
    return hp_max > 0 ? static_cast<float>(hp / hp_max) : 0;
}

// Limits the value to 0 through 4294967295 before the cast.
int64_t cap_logged_damage(double in_damage) {
    return static_cast<int64_t>(std::clamp(in_damage, 0.0, double{UINT32_MAX}));
}

int calc_enemy_type() {
    if (!pvp_mgr::instance().user_info_enemy.is_npc) return pvp_battle_log_data::ENEMY_TYPE_USER;
    return util_enemy_info_get::instance().is_npc_tuto() ? pvp_battle_log_data::ENEMY_TYPE_NPC_TUTO
                                                         : pvp_battle_log_data::ENEMY_TYPE_NPC_FALLBACK;
}

}  // namespace

int pvp_battle_log_data::to_pct(float in_ratio) {
    // clamp would let a NaN through, and casting that to int is undefined.
    if (!std::isfinite(in_ratio)) return 0;
    return static_cast<int>(std::nearbyint(std::clamp(in_ratio, 0.0f, 1.0f) * 100));
}

void util_battle_log::collect(float in_battle_time_sec) {
    using enum ns_team::team_enum::team_type;
    using log = pvp_battle_log_data;

    double dealt = 0, taken = 0;
    // Without a report both sums stay 0.
    if (const auto* report = ns_damage_meter::damage_meter_mgr::instance().report()) {
        for (const auto& entry : report->entry_list) {
            dealt += static_cast<double>(entry.damage_dealt);
            taken += static_cast<double>(entry.damage_taken_sum());
        }
    }
    const auto& arena = pvp_mgr::instance();
    // Replaces the whole record, so nothing stays from an earlier battle. A time of 12.3456
    // becomes 12346, and a negative one 0. Against a real player npc_weak_ratio is logged as 100.
    data_ = {.enemy_type = calc_enemy_type(),
             .battle_time_ms = static_cast<int>(std::nearbyint(std::max(in_battle_time_sec, 0.0f) * 1000)),
             .my_hp_pct = log::to_pct(calc_team_hp_ratio(MY_TEAM)),
             .enemy_hp_pct = log::to_pct(calc_team_hp_ratio(ENEMY_TEAM)),
             .enrage_stack = ns_battle::enrage_mgr::instance().stack_count(),
             .exhaustion_stack = ns_battle::exhaustion_mgr::instance().stack_count(),
             .my_damage = cap_logged_damage(dealt),
             .enemy_damage = cap_logged_damage(taken),
             .npc_weak_ratio = log::to_pct(arena.user_info_enemy.is_npc ? arena.npc_weak_ratio() : 1)};
}

}  // namespace ns_pvp
