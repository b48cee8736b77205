/*
 * Draws an entry by comparing one random number with the running sum of the weights, each divided
 * by their total. The draw and the normalizing share that total, in which negative weights count
 * as 0.
 */
#include "game/app/game_etc_mgr.h"

#include "game/battle/abilities/records/tier_prob_data.h"
#include "game/core/numbers/random.h"

namespace {
float sum_of_probs(const std::vector<tier_prob_data>& in_list) {
    float sum = 0;
    for (auto& each : in_list) sum += std::max(each.prob, 0.0f);
    return sum;
}
}  // namespace

const tier_prob_data* game_etc_mgr::find_random_data(const std::vector<tier_prob_data>& in_list) {
    float whole = sum_of_probs(in_list);
    float draw = random_value(0.0f, 1.0f);
    float reached = 0;
    for (auto& each : in_list) {
        // A skipped entry still counts in the total. With weights 1, 1 and 2, the second without a
        // tier, the sum reaches 0.25 and then 0.75, so a draw of 0.9 returns null.
        if (each.tier < 0 || each.prob <= 0) continue;
        reached += each.prob / whole;
        if (is_prob_ok(draw, reached)) return &each;
    }
    return nullptr;
}

bool game_etc_mgr::normalize_prob_list(std::vector<tier_prob_data>& inout_list) {
    float whole = sum_of_probs(inout_list);
    if (whole <= 0) return false;
    for (auto& each : inout_list) each.prob /= whole;
    return true;
}

std::vector<tier_prob_data> game_etc_mgr::make_prob_list_normalize(std::vector<tier_prob_data> in_list) {
    normalize_prob_list(in_list);
    return in_list;
}

bool game_etc_mgr::is_normalized(const std::vector<tier_prob_data>& in_list) {
    return sum_of_probs(in_list) == 1;
}
