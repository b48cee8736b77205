/*
 * Rolls the draws of a request one after another. For each draw, make_results first lets
 * is_pick_confirmed judge the results so far, which decides whether get_row_list supplies the
 * normal or the confirmed odds; make_reward_pick then picks a row by weight, and make_reward turns
 * it into a soldier or a jewel. Duplicates are converted only when the list is full, because the
 * guarantee check reads the soldiers themselves. util_rate_table uses the same get_row_list, so a
 * change there moves both the roll and the displayed odds.
 */
#include "game/economy/gacha/util_roll.h"

#include <set>

#include "game/app/game_etc_mgr.h"
#include "game/battle/abilities/records/tier_prob_data.h"
#include "game/core/numbers/random.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/tables/table_rows.h"

namespace ns_pick::util_roll {

using ns_jewel::jewel_enum;
using ns_jewel::jewel_mgr;
using ns_reward::reward_data;
using ns_reward::reward_data_list;
using ns_unit::soldier::soldier_mgr;
using grade = ns_unit::soldier::soldier_enum::grade;
using reward_type = ns_reward::reward_enum::type;

namespace {

float sum_percent(const pick_prob_mgr::row_list& in_rows) {
    float sum = 0;
    for (const auto& row : in_rows) sum += row.prob_percent;
    return sum;
}

// Whether a result is as good as what a ten-draw guarantees on that page.
bool meets_guarantee(pick_enum::index in_page, const reward_data& in_result) {
    if (is_type_soldier(in_page)) {
        if (in_result.type() != reward_type::SOLDIER) return false;
        return soldier_mgr::instance().get_grade(in_result.index()) >=
               ns_unit::soldier::soldier_enum::TIER_PICK_10_CONFIRMED;
    }
    const auto jewel = jewel_mgr::instance().make_jewel_info_using_reward_index(in_result.index());
    return !jewel || jewel->tier >= jewel_enum::TIER_PICK_10_CONFIRMED;
}

// Holds just for the last draw of a ten-draw, and only when none of the earlier ones met the
// guarantee. One good result among them leaves the last draw on the normal odds.
bool is_pick_confirmed(const pick_request& in_request, const reward_data_list& in_results) {
    return in_request.count_type == pick_enum::count_type::COUNT_10 &&
           in_results.count() == pick_enum::PICK_COUNT_MULTI - 1 &&
           std::ranges::none_of(in_results.items(), [&](const reward_data& result) {
               return meets_guarantee(in_request.page, result);
           });
}

reward_data make_reward(const pick_prob_row_data& in_row, pick_enum::index in_page) {
    if (in_row.reward_type == reward_type::JEWEL)
        return jewel_mgr::instance()
            .make_jewel_random(static_cast<jewel_enum::tier>(in_row.grade))
            .value_or(reward_data{});
    return {reward_type::SOLDIER, make_random_index_soldier(static_cast<grade>(in_row.grade), in_page), 1};
}

// A row that gives nothing, such as a grade without soldiers, is dropped and the roll repeated.
reward_data make_reward_pick(pick_enum::index in_page, bool in_is_confirmed) {
    const auto rows = get_row_list(in_page, in_is_confirmed);
    std::vector<tier_prob_data> weights;
    // Each weight carries its row's position in the tier field, so it still finds the right row
    // after others have been erased. Percents become fractions: 2.5 turns into 0.025.
    for (int i = 0; const auto& row : rows) weights.push_back({i++, 0, row.prob_percent * 0.01f});

    while (const tier_prob_data* picked = game_etc_mgr::find_random_data(weights)) {
        const reward_data result = make_reward(rows[picked->tier], in_page);
        if (result.is_valid()) return result;
        // picked points into weights, so the subtraction gives its position. Each failed round
        // removes one entry, so the loop can't run forever.
        weights.erase(weights.begin() + (picked - weights.data()));
    }
    return {};
}

}  // namespace

reward_data_list make_results(const pick_request& in_request) {
    reward_data_list results;
    while (results.count() < in_request.pick_count()) {
        if (!results.add_item(make_reward_pick(in_request.page, is_pick_confirmed(in_request, results))))
            return {};
    }
    // Has to stay behind the loop: meets_guarantee accepts only SOLDIER results on a soldier page,
    // so a top soldier already turned into pieces would no longer count.
    convert_duplicates(results);
    return results;
}

pick_prob_mgr::row_list get_row_list(pick_enum::index in_page, bool in_is_confirmed) {
    using channel = pick_enum::prob_channel;
    const auto& odds = pick_prob_mgr::instance();
    if (in_page == pick_enum::index::JEWEL_NORMAL)
        return odds.get_row_list(in_is_confirmed ? channel::JEWEL_CONFIRMED : channel::JEWEL_NORMAL,
                                 reward_type::JEWEL);
    if (!is_type_soldier(in_page)) return {};

    auto rows = odds.get_row_list(in_is_confirmed ? channel::SOLDIER_CONFIRMED : channel::SOLDIER_NORMAL);
    if (pickup_soldier_mgr::instance().get_item(in_page)) return rows;

    // Taken before the banner rows go, so the others can be scaled back up to the same sum. With 2
    // for the banner and 18 and 80 for the rest, the factor is 100 / 98, which gives about 18.37
    // and 81.63.
    const float total = sum_percent(rows);
    std::erase_if(rows, [](const pick_prob_row_data& row) { return row.is_pickup(); });
    const float remaining = sum_percent(rows);
    for (auto& row : rows) row.prob_percent *= total / remaining;
    return rows;
}

int make_random_index_soldier(grade in_grade, pick_enum::index in_page) {
    if (in_grade == grade::NONE) return -1;
    // The one grade that depends on the page: it names a single featured soldier and isn't a pool
    // to roll in.
    if (in_grade == grade::PICKUP) return pickup_soldier_mgr::instance().get_soldier_index(in_page);
    return random_element(ns_unit::soldier::local_data::instance().get_pick_enable_index_list(in_grade), -1);
}

void convert_duplicates(reward_data_list& inout_list) {
    std::set<int> seen;
    for (reward_data& reward : inout_list.items()) {
        const int soldier = reward.index();
        if (reward.type() != reward_type::SOLDIER) continue;
        // A soldier who isn't owned stays a soldier the first time and becomes pieces after that:
        // three copies in one list give one soldier and two entries of pieces. insert reports
        // false for an index already seen.
        if (ns_unit::soldier::soldier_info_mgr_my::instance().is_alive(soldier) ||
            !seen.insert(soldier).second)
            reward = {reward_type::SOLDIER_PIECE, soldier,
                      std::max(soldier_mgr::instance().get_soul_stone_count(soldier), 1)};
    }
}

}  // namespace ns_pick::util_roll
