/*
 * Turns the odds a page rolls on into the rows a player reads. make gathers the page's content
 * type, its ordinary roll rows, the drawable soldiers of each grade and the featured soldier;
 * make_table combines them without asking a manager itself. A grade's percent is split evenly over
 * its soldiers, and the banner's share is both shown as its own row and added to the featured
 * soldier. percent_total therefore has to leave that row out, and sort_rows has to run last, once
 * the percents are final.
 */
#include "game/economy/gacha/util_rate_table.h"

#include <algorithm>
#include <tuple>

#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/economy/gacha/util_roll.h"
#include "game/economy/rewards/reward_type.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_pick::rate {

using content_type = pick_rate_enum::content_type;
using row_kind = pick_rate_enum::row_kind;

// Lower groups come first: the featured soldier, then soldiers and grades, then the banner's
// share, then jewel tiers.
static int sort_group(const pick_rate_row_data& in_row) {
    if (in_row.is_pickup_target) return 0;
    if (in_row.kind == row_kind::SOLDIER || in_row.kind == row_kind::SOLDIER_GRADE) return 1;
    return in_row.kind == row_kind::SOLDIER_PICKUP ? 2 : 3;
}

// "Nearly equal" is not transitive, so it cannot be part of a comparator. The rows are sorted by their exact
// percent first, and then each run of nearly equal ones by grade and soldier.
void pick_rate_table_data::sort_rows() {
    // Relative, because a fixed limit would be too wide for tiny percents: a run that starts at
    // 0.5 takes in rows less than 0.0000005 below it.
    constexpr float RELATIVE_TOLERANCE = 1e-6f;
    using row = pick_rate_row_data;
    std::ranges::sort(rows, {}, [](const row& in) { return std::tuple(sort_group(in), -in.percent); });
    for (auto first = rows.begin(); first != rows.end();) {
        // Compares with the first row of the run and not with the neighbour, so a chain of tiny
        // steps can't stretch it. Starting at first + 1 gives each run at least one row, which
        // keeps the outer loop moving.
        const auto last = std::find_if(first + 1, rows.end(), [&](const row& in) {
            return sort_group(in) != sort_group(*first) ||
                   first->percent - in.percent >= RELATIVE_TOLERANCE * first->percent;
        });
        std::ranges::sort(first, last, {},
                          [](const row& in) { return std::tuple(-in.grade, in.soldier_index); });
        first = last;
    }
}

// With 0.5 of its own and 1.5 from the banner, the featured soldier already stands at 2, so adding
// the 1.5 row as well would count it twice.
float pick_rate_table_data::percent_total() const {
    float total = 0;
    for (const auto& row : rows) total += row.kind == row_kind::SOLDIER_PICKUP ? 0 : row.percent;
    return total;
}

// The pickup test comes first, so a page that passes both tests keeps its banner row in
// make_table.
content_type util_rate_table::convert_content_type(pick_enum::index in_page) {
    if (is_pickup_page(in_page)) return content_type::SOLDIER_PICKUP;
    if (is_type_soldier(in_page)) return content_type::SOLDIER;
    return in_page == pick_enum::index::JEWEL_NORMAL ? content_type::JEWEL : content_type::NONE;
}

pick_rate_table_data util_rate_table::make(pick_enum::index in_page) {
    using namespace ns_unit::soldier;
    const int featured = pickup_soldier_mgr::instance().get_soldier_index(in_page);
    const auto pool = [](int in_grade) {
        return local_data::instance().get_pick_enable_index_list(static_cast<soldier_enum::grade>(in_grade));
    };
    // false asks for the rows of an ordinary draw, so the table doesn't show the odds of a
    // ten-draw's guaranteed last pick.
    return make_table(convert_content_type(in_page), util_roll::get_row_list(in_page, false), pool,
                      {featured, static_cast<int>(soldier_mgr::instance().get_grade(featured))});
}

pick_rate_table_data util_rate_table::make_table(content_type in_content,
                                                 const pick_prob_mgr::row_list& in_rows,
                                                 const soldier_pool& in_pool, featured_soldier in_featured) {
    pick_rate_table_data table;
    auto& rows = table.rows;
    float percent_pickup = 0;
    for (const auto& odds : in_rows) {
        if (!odds.is_valid()) continue;
        if (odds.reward_type == ns_reward::reward_enum::type::JEWEL) {
            rows.push_back({row_kind::JEWEL_TIER, odds.grade, -1, odds.prob_percent});
        } else if (odds.is_pickup()) {
            if (in_content != content_type::SOLDIER_PICKUP) continue;
            rows.push_back({row_kind::SOLDIER_PICKUP, odds.grade, -1, odds.prob_percent});
            percent_pickup += odds.prob_percent;
        } else if (const std::vector<int> pool = in_pool(odds.grade); pool.empty()) {
            // The grade keeps its whole percent in one row; without it the total would fall short.
            rows.push_back({row_kind::SOLDIER_GRADE, odds.grade, -1, odds.prob_percent});
        } else {
            // A grade with 3 percent and 4 soldiers gives four rows of 0.75 each.
            for (const int soldier : pool)
                rows.push_back({row_kind::SOLDIER, odds.grade, soldier, odds.prob_percent / pool.size()});
        }
    }

    if (percent_pickup > 0 && in_featured.soldier_index > 0) {
        auto target = std::ranges::find(rows, in_featured.soldier_index, &pick_rate_row_data::soldier_index);
        // A featured soldier outside the drawable pools has no row yet. It gets one at 0 percent,
        // and the banner's share is then its whole chance. insert can move the rows, so target
        // must be taken from its result.
        if (target == rows.end())
            target = rows.insert(target, {row_kind::SOLDIER, in_featured.grade, in_featured.soldier_index});
        target->percent += percent_pickup;
        target->is_pickup_target = true;
    }
    table.sort_rows();
    return table;
}

}  // namespace ns_pick::rate
