/*
 * Checks a whole sale first, then trades the pieces for powder in one claim. Both do_sell forms
 * end in the map version, which prices the sale with calc_reward, hands the removal of the pieces
 * to the claim as a callback, and saves and shows the payout after the claim succeeds. An amount
 * below 1 counts as no reward throughout.
 */
#include "game/roster/soldiers/growth/util_sell.h"

#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/roster/soldiers/growth/growth_action.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/save_data_mgr.h"

namespace ns_unit::soldier::util_sell {

namespace {

constexpr std::string_view SELL_REASON = "soldier_sell";

std::optional<ns_reward::reward_data> make_powder(BBNumber in_amount) {
    if (in_amount < 1) return std::nullopt;
    return ns_reward::reward_data(ns_goods::goods_enum::goods_type::SOLDIER_POWDER, in_amount);
}

}  // namespace

bool do_sell(const sale_map& in_sale) {
    auto& store = soldier_info_mgr_my::instance();
    for (auto& [index, count] : in_sale) {
        auto* info = store.get_item(index);
        // An entry that would pay nothing refuses the whole sale here, because the total below
        // skips such entries and their pieces would go unpaid.
        if (!info || !calc_reward(info->grade(), count)) return growth_action::refuse();
        if (info->count() < count) return growth_action::refuse("SOLDIER_PIECE_SHORTAGE");
    }
    const auto proceeds = calc_reward(in_sale);
    const auto take_pieces = [&] {
        for (auto& [index, count] : in_sale) {
            store.sub_count(index, count);
            // Logged after sub_count so that the remaining count is the new one: selling 10 of 30
            // pieces logs -10 and 20.
            ns_log::log_connect_mgr::instance().goods_log(ns_reward::reward_enum::type::SOLDIER_PIECE, index,
                                                          -count, store.get_count(index), SELL_REASON);
            soldier_mgr::instance().refresh_soldier(index);
        }
    };
    ns_reward::reward_data_list given;
    if (!proceeds || !ns_reward::claim(*proceeds, SELL_REASON, given, take_pieces))
        return growth_action::refuse();

    ns_save_data::save_data_mgr::instance().save_auto();
    ns_reward::reward_mgr::instance().show_take_result_popup(given);
    return true;
}

bool do_sell(int in_index, int in_count) {
    sale_map sale;
    sale.add(in_index, in_count);
    return do_sell(sale);
}

std::optional<ns_reward::reward_data> calc_reward(soldier_enum::grade in_grade, int in_count) {
    if (in_count < 1) return std::nullopt;
    return make_powder(BBNumber(soldier_mgr::instance().get_soul_powder_count(in_grade)) * in_count);
}

// Entries that pay nothing are skipped. 10 pieces at 5 powder and 4 at 20 give 50 + 80 = 130.
std::optional<ns_reward::reward_data> calc_reward(const sale_map& in_sale) {
    BBNumber total;
    for (auto& [index, count] : in_sale) {
        if (auto powder = calc_reward(soldier_mgr::instance().get_grade(index), count))
            total += powder->value();
    }
    return make_powder(total);
}

}  // namespace ns_unit::soldier::util_sell
