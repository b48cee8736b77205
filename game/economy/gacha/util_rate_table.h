#pragma once
#include <functional>
#include <vector>

#include "game/economy/gacha/pick_prob_mgr.h"

// The odds of a draw page as the player reads them: one row for each soldier or jewel tier.
namespace ns_pick::rate {

struct pick_rate_enum {
    enum class content_type : int { NONE = -1, SOLDIER, SOLDIER_PICKUP, JEWEL };
    // SOLDIER_GRADE stands for a grade without drawable soldiers, SOLDIER_PICKUP for the banner's own share.
    enum class row_kind : int { NONE = -1, SOLDIER, SOLDIER_GRADE, SOLDIER_PICKUP, JEWEL_TIER };
};

struct pick_rate_row_data {
    pick_rate_enum::row_kind kind = pick_rate_enum::row_kind::NONE;
    int grade = -1;  // or the jewel tier
    int soldier_index = -1;
    float percent = 0;
    bool is_pickup_target = false;  // the featured soldier, whose percent includes the banner's share
};

struct pick_rate_table_data {
    std::vector<pick_rate_row_data> rows;  // empty: the page has no odds

    void sort_rows();
    float percent_total() const;  // the banner's share counts once
};

namespace util_rate_table {

struct featured_soldier {
    int soldier_index = -1;
    int grade = -1;
};
using soldier_pool = std::function<std::vector<int>(int in_grade)>;

pick_rate_enum::content_type convert_content_type(pick_enum::index in_page);
pick_rate_table_data make(pick_enum::index in_page);
pick_rate_table_data make_table(pick_rate_enum::content_type in_content,
                                const pick_prob_mgr::row_list& in_rows, const soldier_pool& in_pool,
                                featured_soldier in_featured = {});

}  // namespace util_rate_table
}  // namespace ns_pick::rate
