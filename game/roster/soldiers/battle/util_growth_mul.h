#pragma once
#include "game/battle/flow/team_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_party {
class party_info;
}

// How level and transcendence scale a soldier, and the scores that sum this up for the team's power.
namespace ns_unit::soldier {

class soldier_info;

namespace util_growth_mul {
float calc_lv_mul_value(float in_lv);
float calc_trans_mul_value(float in_transcendence);
BBNumber calc_lv_mul(float in_lv);
BBNumber calc_trans_mul(float in_transcendence);
BBNumber calc_growth_mul(float in_lv, float in_transcendence);
// The bonus of both ranks as a fraction or, with in_is_add_1, as a factor. 0 in both forms without any rank.
BBNumber calc_buff_ratio_using_transcendence_and_awakening(int in_transcendence, int in_awakening,
                                                           bool in_is_add_1);
}  // namespace util_growth_mul

namespace util_power {
BBNumber calc_power(const soldier_info& in_info);
}

// A soldier that is not owned scores 0.
namespace util_score {
using team_type = ns_team::team_enum::team_type;

float calc_trans_party_mul(int in_ranks);  // transcendence plus awakening
float calc_party_score(const soldier_info& in_info);
BBNumber calc_party_score(team_type in_team, const ns_party::party_info& in_lineup);
BBNumber calc_party_score(team_type in_team);  // of the current lineup
float calc_trait_score(const soldier_info& in_info);
BBNumber calc_trait_score(team_type in_team);  // of all owned soldiers
}  // namespace util_score

}  // namespace ns_unit::soldier
