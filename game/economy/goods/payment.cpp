/*
 * Takes costs from the player and runs what they pay for inside a single combined save. A purchase
 * passes from buy to the pay for one cost and on to the pay for a list, which checks everything
 * before it takes anything. The callbacks run only after all costs are taken.
 */
#include "game/economy/goods/payment.h"

#include <algorithm>

#include "game/economy/goods/goods_mgr.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/save/save_data_mgr.h"

namespace ns_goods {

using ns_reward::reward_data;
using ns_reward::reward_data_list;

bool can_pay(const reward_data_list& in_costs, bool in_use_shortage_popup) {
    // Stops at the first cost that the player lacks, so the later ones are not asked and raise no
    // further popup.
    return std::ranges::all_of(in_costs.items(), [&](const reward_data& in_cost) {
        return goods_mgr::instance().has_goods(in_cost, in_use_shortage_popup);
    });
}

bool pay(const reward_data_list& in_costs, std::string_view in_reason,
         const std::function<void()>& in_apply) {
    // The merged list adds up costs in the same goods. With 5 owned, costs of 3 and 4 would each
    // pass alone, but their sum of 7 does not.
    if (!can_pay(in_costs.merged(), true)) return false;
    bool is_paid = false;
    ns_save_data::save_data_mgr::instance().write_together([&] {
        is_paid = std::ranges::all_of(in_costs.items(), [&](const reward_data& in_cost) {
            return goods_mgr::instance().sub_goods(in_cost, in_reason);
        });
        if (is_paid) in_apply();
    });
    return is_paid;
}

bool pay(const reward_data& in_cost, std::string_view in_reason, const std::function<void()>& in_apply) {
    return in_cost.is_valid() && pay(reward_data_list({&in_cost, 1}), in_reason, in_apply);
}

buy_result buy(const reward_data& in_price, const reward_data_list& in_rewards, std::string_view in_reason,
               reward_data_list& out_given, const std::function<void()>& in_record_purchase) {
    // Kept apart from the result of pay, which is true once the price is taken, even if the grant
    // then fails.
    bool is_granted = false;
    const bool is_paid = pay(in_price, in_reason, [&] {
        is_granted = ns_reward::claim(in_rewards, in_reason, out_given, in_record_purchase);
        // The refund runs inside the callback, so it belongs to the same write as the payment.
        if (!is_granted)
            goods_mgr::instance().add_goods(in_price.type(), in_price.index(), in_price.value(), in_reason);
    });
    if (!is_paid) return buy_result::NOT_PAID;
    return is_granted ? buy_result::OK : buy_result::NOT_GRANTED;
}

}  // namespace ns_goods
