/*
 * Turns a soldier's level and ranks into growth factors, and these into power and scores.
 * calc_lv_mul_value and calc_trans_mul_value hold the formulas, which the BBNumber versions wrap.
 * Power multiplies the two, while the party score pairs the level factor with a table of rank
 * steps and the trait score leaves the level out. Team totals are sums over soldiers, and nothing
 * is kept between calls.
 */
#include "game/roster/soldiers/battle/util_growth_mul.h"

#include <cmath>

#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"

namespace ns_unit::soldier {

namespace {

constexpr float GROWTH_PER_LEVEL = 0.05f;
constexpr float LEVELS_PER_MILESTONE = 10;
constexpr float MILESTONE_FACTOR = 1.05f;
constexpr float GROWTH_PER_RANK = 0.1f;

constexpr float SCORE_BASE_ATK = 10;
constexpr float SCORE_HOLD_BASE = 1;
constexpr int RANKS_PER_SCORE_STEP = 3;
constexpr float TRANS_PARTY_MULS[] = {1.0f, 1.35f, 1.6f, 2.0f, 2.2f, 2.65f};  // by step

}  // namespace

float util_growth_mul::calc_lv_mul_value(float in_lv) {
    if (in_lv < 1) return 1;
    // Milestones fall on levels 11, 21 and so on. Level 21 has passed two, so its factor is (1 +
    // 0.05 * 20) * 1.05^2 = 2.205.
    const float milestones = std::floor((in_lv - 1) / LEVELS_PER_MILESTONE);
    return (1 + GROWTH_PER_LEVEL * (in_lv - 1)) * std::pow(MILESTONE_FACTOR, milestones);
}

float util_growth_mul::calc_trans_mul_value(float in_transcendence) {
    // Negative ranks count as 0; five ranks give 1.5.
    return 1 + GROWTH_PER_RANK * std::max(in_transcendence, 0.0f);
}

BBNumber util_growth_mul::calc_lv_mul(float in_lv) { return BBNumber(calc_lv_mul_value(in_lv)); }

BBNumber util_growth_mul::calc_trans_mul(float in_transcendence) {
    return BBNumber(calc_trans_mul_value(in_transcendence));
}

BBNumber util_growth_mul::calc_growth_mul(float in_lv, float in_transcendence) {
    return BBNumber(calc_trans_mul_value(in_transcendence) * calc_lv_mul_value(in_lv));
}

BBNumber util_growth_mul::calc_buff_ratio_using_transcendence_and_awakening(int in_transcendence,
                                                                            int in_awakening,
                                                                            bool in_is_add_1) {
    // Widened before adding, so the sum of two large ints can't overflow.
    const int64_t ranks = int64_t{in_transcendence} + in_awakening;
    // Without ranks the result is 0 whatever in_is_add_1 says. Three ranks give 0.3, or 1.3 with
    // it.
    if (ranks < 1) return 0;
    return BBNumber(GROWTH_PER_RANK) * ranks + (in_is_add_1 ? 1 : 0);
}

BBNumber util_power::calc_power(const soldier_info& in_info) {
    return util_growth_mul::calc_growth_mul(in_info.lv(), in_info.transcendence_and_awakening());
}

float util_score::calc_trans_party_mul(int in_ranks) {
    // Whole steps only: 7 ranks are step 2 and give 1.6, and from 15 ranks on the last entry
    // holds. The clamp also keeps negative ranks inside the table; its explicit int is needed
    // because std::size returns an unsigned type.
    return TRANS_PARTY_MULS[std::clamp<int>(in_ranks / RANKS_PER_SCORE_STEP, 0,
                                            std::size(TRANS_PARTY_MULS) - 1)];
}

float util_score::calc_party_score(const soldier_info& in_info) {
    if (!in_info.is_alive()) return 0;
    // Level 11 with 3 ranks scores 10 * 1.575 * 1.35, about 21.26.
    return SCORE_BASE_ATK * util_growth_mul::calc_lv_mul_value(in_info.lv()) *
           calc_trans_party_mul(in_info.transcendence_and_awakening());
}

BBNumber util_score::calc_party_score(team_type in_team, const ns_party::party_info& in_lineup) {
    BBNumber score;
    if (auto* store = soldier_info_mgr::get_info_mgr(in_team)) {
        // Only soldiers of the given lineup count here, whereas the team's trait score below takes
        // the whole alive_list.
        for (auto* info : store->alive_list(in_lineup)) score += BBNumber(calc_party_score(*info));
    }
    return score;
}

BBNumber util_score::calc_party_score(team_type in_team) {
    auto* lineup = ns_party::party_info_mgr::get_item(in_team);
    return lineup ? calc_party_score(in_team, *lineup) : BBNumber::Zero;
}

float util_score::calc_trait_score(const soldier_info& in_info) {
    if (!in_info.is_alive()) return 0;
    // Ranks count in full threes: 7 and 8 both make two steps and score 1 + 6 = 7.
    const int full_steps = std::max(in_info.transcendence_and_awakening(), 0) / RANKS_PER_SCORE_STEP;
    return SCORE_HOLD_BASE + static_cast<float>(full_steps * RANKS_PER_SCORE_STEP);
}

BBNumber util_score::calc_trait_score(team_type in_team) {
    BBNumber score;
    if (auto* store = soldier_info_mgr::get_info_mgr(in_team)) {
        for (auto* info : store->alive_list()) score += BBNumber(calc_trait_score(*info));
    }
    return score;
}

}  // namespace ns_unit::soldier
