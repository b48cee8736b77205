#pragma once
#include <optional>

#include "game/economy/gacha/pick_enum.h"
#include "game/economy/rewards/reward_data_list.h"

namespace ns_pick {

// What the player asks for, and what it costs.
struct pick_request {
    pick_enum::index page = pick_enum::index::NONE;
    pick_enum::count_type count_type = pick_enum::count_type::NONE;
    int count = -1;  // for a batch or an ad draw; the result popup shows it as the mileage
    bool is_again = false;
    bool is_goods_key = false;  // paid with keys, not rubies

    int pick_count() const;  // the number of results; below 1 when there are none
    // None for an ad draw, a page that cannot be paid for, and a batch that is no multiple of ten.
    std::optional<ns_reward::reward_data> get_cost() const;
    bool has_cost(bool in_use_shortage_popup) const;
    void choose_currency();  // keys if there are enough, else rubies
};

// A rolled request, with one entry for each result.
struct pick_draw {
    pick_request request;
    ns_reward::reward_data_list results;

    bool is_valid() const {
        return request.page != pick_enum::index::NONE && request.count_type != pick_enum::count_type::NONE &&
               results.is_valid();
    }
};

}  // namespace ns_pick
