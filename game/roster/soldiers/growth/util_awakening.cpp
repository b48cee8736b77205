/*
 * Raises a soldier's awakening by one rank against pieces and stones, and describes the team bonus
 * that a rank gives. do_awakening relies on is_awakening_enable for all conditions, then pays, and
 * the new rank is set and stored inside the payment's callback. Saving, the refresh of the team
 * buffs, the event and the notice follow only after a successful payment.
 */
#include "game/roster/soldiers/growth/util_awakening.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "game/battle/abilities/ability_index.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_type.h"
#include "game/roster/soldiers/growth/growth_action.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/save_data_mgr.h"

namespace ns_unit::soldier::util_awakening {

namespace {

// The price is linear in the new rank: rank 1 costs 200 pieces and 50 stones, rank 3 costs 300 and
// 150.
constexpr int PIECES_BASE = 150;
constexpr int PIECES_PER_LEVEL = 50;
constexpr int STONES_PER_LEVEL = 50;
constexpr int TEAM_BONUS_PERCENT_PER_LEVEL = 5;

}  // namespace

bool do_awakening(int in_index) {
    // This check also proves that the soldier exists, which the dereference below depends on.
    if (!is_awakening_enable(in_index, {.notice = true})) return false;
    auto& store = soldier_info_mgr_my::instance();
    soldier_info& info = *store.get_item(in_index);
    const int next = info.awakening() + 1;
    const std::string reason = format_text("soldier_awakening_{0}_{1}", in_index, next);
    // The rank changes only in the callback, so a refused payment leaves the soldier as it was.
    const bool did_pay = growth_action::sub_cost(make_cost(in_index, next), reason, [&] {
        info.set_awakening(next);
        store.save();
    });
    if (!did_pay) return false;

    ns_save_data::save_data_mgr::instance().save_auto();
    soldier_mgr::instance().refresh_global_buff(true);  // its listeners show the new stats
    soldier_mgr::instance().event_awakening_succ.raise(in_index);
    growth_action::show_notice("AWAKENING_SUCC_NOTI");
    return true;
}

bool is_awakening_enable(int in_index, check_options in_options) {
    auto* info = soldier_info_mgr_my::instance().get_item(in_index);
    // Without the notice option the result is a silent false, which lets is_enable_awakening_any
    // test the whole roster without showing anything.
    if (!info || !info->is_alive() || !info->is_transcendence_max() || info->is_awakening_max())
        return in_options.notice && growth_action::refuse();
    return !in_options.cost ||
           growth_action::has_cost(make_cost(in_index, info->awakening() + 1), in_options.notice);
}

bool is_enable_awakening_any() {
    return std::ranges::any_of(soldier_info_mgr_my::instance().index_list(),
                               [](int in_index) { return is_awakening_enable(in_index); });
}

ns_reward::reward_data_list make_cost(int in_index, int in_awakening_new) {
    ns_reward::reward_data_list cost;
    // The empty list isn't a free awakening: has_cost and sub_cost both refuse it.
    if (in_index == -1 || in_awakening_new < 1) return cost;
    const BBNumber level = in_awakening_new;
    cost.add_item(ns_reward::reward_data(ns_reward::reward_enum::type::SOLDIER_PIECE, in_index,
                                         PIECES_BASE + PIECES_PER_LEVEL * level));
    cost.add_item(
        ns_reward::reward_data(ns_goods::goods_enum::goods_type::SOLDIER_STONE, STONES_PER_LEVEL * level));
    return cost;
}

// The bonus grows by 5 per rank, so rank 3 gives 15. It is one record for the total, not one for
// each rank.
std::optional<ns_ability::ability_stat_data> make_ability_stat_data(int in_awakening) {
    if (in_awakening < 1) return std::nullopt;
    return ns_ability::ability_stat_data(ability_index::ATK_AND_HP_MAX_ADD_ALL,
                                         BBNumber(in_awakening) * TEAM_BONUS_PERCENT_PER_LEVEL,
                                         ns_ability::ability_stat_data::target::TEAM_MY);
}

}  // namespace ns_unit::soldier::util_awakening
