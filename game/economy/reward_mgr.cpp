#include "game/economy/reward_mgr.h"

#include "game/economy/goods_mgr.h"
#include "game/economy/reward_data.h"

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
    return (is_infinity_goods(in_type, in_index) ? in_value : BBNumber(static_cast<int64_t>(in_value)))
        .ToString();
}

bool reward_mgr::is_infinity_goods(reward_enum::type in_type, int in_index) const {
    return in_type == reward_enum::type::GOODS &&
           goods_mgr::is_infinity_goods(static_cast<goods_enum::goods_type>(in_index));
}

}  // namespace ns_reward
