/*
 * Works out how many results a request gives, what they cost and whether the player can pay.
 * pick_count feeds get_cost, has_cost compares that cost with the player's goods, and
 * choose_currency uses has_cost to settle on keys or rubies.
 */
#include "game/economy/gacha/pick_request.h"

#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"

namespace ns_pick {

int pick_request::pick_count() const {
    switch (count_type) {
        case pick_enum::count_type::COUNT_1: return 1;
        case pick_enum::count_type::COUNT_10: return pick_enum::PICK_COUNT_MULTI;
        case pick_enum::count_type::COUNT_BATCH:
        case pick_enum::count_type::AD: return count;
        default: return -1;
    }
}

// A key pays for one draw, so a batch of 20 costs 20 keys, or 20 times the page's ruby price. A
// batch of 15 has no cost at all and so cannot be bought. The count is 64-bit to keep the
// multiplication wide.
std::optional<ns_reward::reward_data> pick_request::get_cost() const {
    using goods = ns_goods::goods_enum::goods_type;
    const bool is_jewel = page == pick_enum::index::JEWEL_NORMAL;
    const bool is_sold = is_jewel || page == pick_enum::index::SOLDIER_NORMAL || is_pickup_page(page);
    const int64_t draws = pick_count();
    if (!is_sold || draws < 1 || count_type == pick_enum::count_type::AD) return {};
    if (count_type == pick_enum::count_type::COUNT_BATCH && draws % pick_enum::PICK_COUNT_MULTI != 0)
        return {};

    if (is_goods_key) return {{is_jewel ? goods::PICK_KEY_JEWEL : goods::PICK_KEY_SOLDIER, draws}};
    return {{goods::RUBY, draws * (is_jewel ? pick_enum::PICK_COST_JEWEL : pick_enum::PICK_COST_SOLDIER)}};
}

// An ad draw has to be let through first, since get_cost gives nothing for it and would make it
// look unaffordable.
bool pick_request::has_cost(bool in_use_shortage_popup) const {
    if (count_type == pick_enum::count_type::AD) return true;
    const auto cost = get_cost();
    return cost && ns_goods::goods_mgr::instance().has_goods(*cost, in_use_shortage_popup);
}

// The flag is set before the test because get_cost reads it to choose the currency.
void pick_request::choose_currency() {
    is_goods_key = true;
    is_goods_key = has_cost(false);
}

}  // namespace ns_pick
