/*
 * Grants rewards and tells their pictures and amount texts. A grant goes to the store for its
 * type, and what the store accepts is added to the caller's out_given; the list form runs the
 * single form on each entry. Questions about pictures and big numbers are passed on to goods_mgr.
 */
#include "game/economy/reward_mgr.h"

#include "game/economy/goods_mgr.h"
#include "game/economy/reward_data_list.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"

namespace ns_reward {

using ns_goods::goods_enum;
using ns_goods::goods_mgr;

const sprite* reward_mgr::get_pic(reward_enum::type in_type, int in_index) const {
    if (in_type != reward_enum::type::GOODS) return nullptr;
    return goods_mgr::instance().get_pic_goods(static_cast<goods_enum::goods_type>(in_index));
}

const sprite* reward_mgr::get_pic(const reward_data& in_reward) const {
    return get_pic(in_reward.type(), in_reward.index());
}

std::string reward_mgr::str_reward(const reward_data&, bool) const { return {}; }

std::string reward_mgr::str_value(reward_enum::type in_type, int in_index, BBNumber in_value) const {
    // Amounts that aren't big-number goods lose their fraction in the cast to int64_t, so 2.7 goes
    // on as 2.
    return (is_infinity_goods(in_type, in_index) ? in_value : BBNumber(static_cast<int64_t>(in_value)))
        .ToString();
}

bool reward_mgr::is_infinity_goods(reward_enum::type in_type, int in_index) const {
    return in_type == reward_enum::type::GOODS &&
           goods_mgr::is_infinity_goods(static_cast<goods_enum::goods_type>(in_index));
}

// in_is_save reaches the goods store alone. The two unnamed flags have no effect on the grant.
bool reward_mgr::take(const reward_data& in_reward, bool, bool in_is_save, std::string_view in_reason, bool,
                      reward_data_list& out_given) {
    if (!in_reward.is_valid()) return false;
    auto& soldiers = ns_unit::soldier::soldier_info_mgr_my::instance();
    bool is_given = false;
    switch (in_reward.type()) {
        case reward_enum::type::GOODS:
            // GOODS pass their BBNumber on whole; the other cases round up to an int.
            is_given = ns_user::user_info_mgr::instance().add_goods(
                static_cast<goods_enum::goods_type>(in_reward.index()), in_reward.value(), in_is_save,
                in_reason);
            break;
        case reward_enum::type::SOLDIER:
            is_given = soldiers.add_item(in_reward.index(), in_reward.value_int());
            break;
        case reward_enum::type::SOLDIER_PIECE:
            is_given = soldiers.add_piece(in_reward.index(), in_reward.value_int());
            break;
        case reward_enum::type::GOODS_ETC:
            is_given = goods_mgr::instance().add_goods_etc(
                static_cast<goods_enum::goods_type_etc>(in_reward.index()), in_reward.value_int(), in_reason);
            break;
        // Types without a case are not granted and give false.
        default: break;
    }
    // Added after the store has accepted, and merged: two grants of 100 gold appear as one entry
    // of 200.
    if (is_given) out_given.add_item(in_reward, true);
    return is_given;
}

bool reward_mgr::take(const reward_data_list& in_rewards, std::string_view in_reason, bool in_is_check_max,
                      reward_data_list& out_given) {
    bool is_any_given = false;
    // No early exit: a refused reward doesn't stop those after it. Writing this with || and the
    // result first would skip the rest after one success.
    for (auto& reward : in_rewards.items())
        is_any_given |= take(reward, false, true, in_reason, in_is_check_max, out_given);
    return is_any_given;
}

}  // namespace ns_reward
