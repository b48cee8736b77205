/*
 * Converts between the goods enums and a reward's type and index, and makes its texts. Names come
 * from reward_mgr.
 */
#include "game/economy/rewards/reward_data.h"

#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"

namespace ns_reward {

// The enum passed in picks the type. Value 3 of either enum gives index 3, but once with GOODS and
// once with GOODS_ETC, so the two don't compare equal in is().
reward_data::reward_data(ns_goods::goods_enum::goods_type in_goods, BBNumber in_value)
    : reward_data(reward_enum::type::GOODS, static_cast<int>(in_goods), in_value) {}
reward_data::reward_data(ns_goods::goods_enum::goods_type_etc in_goods, BBNumber in_value)
    : reward_data(reward_enum::type::GOODS_ETC, static_cast<int>(in_goods), in_value) {}

bool reward_data::is(ns_goods::goods_enum::goods_type in_goods) const {
    return is(reward_enum::type::GOODS, static_cast<int>(in_goods));
}
bool reward_data::is(ns_goods::goods_enum::goods_type_etc in_goods) const {
    return is(reward_enum::type::GOODS_ETC, static_cast<int>(in_goods));
}
bool reward_data::is_dia() const { return is(ns_goods::goods_enum::goods_type::DIA); }

std::string reward_data::str_reward() const { return reward_mgr::instance().str_reward(*this, true); }

// Pieces get a suffix, so their text is not empty even if str_reward() is.
std::string reward_data::str_debug() const {
    return str_reward() + (type_ == reward_enum::type::SOLDIER_PIECE ? "(piece)" : "");
}

}  // namespace ns_reward
