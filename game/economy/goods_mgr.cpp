#include "game/economy/goods_mgr.h"

namespace ns_goods {

bool goods_mgr::has_goods(const ns_reward::reward_data&, bool) { return false; }

bool goods_mgr::sub_goods(const ns_reward::reward_data&, bool, bool, std::string_view) { return false; }

int64_t goods_mgr::get_value(ns_reward::reward_enum::type, int) const { return 0; }

BBNumber goods_mgr::get_value_infinity(ns_reward::reward_enum::type, int) const { return {}; }

bool goods_mgr::show_shortage_popup(ns_reward::reward_enum::type, int, int64_t) { return false; }

bool goods_mgr::show_shortage_popup(ns_reward::reward_enum::type, int, BBNumber) { return false; }

bool goods_mgr::is_infinity_goods(goods_enum::goods_type in_type) {
    using type = goods_enum::goods_type;
    return in_type == type::GOLD || in_type == type::EQUIPMENT_HERO_LEVELUP_ATK ||
           in_type == type::EQUIPMENT_HERO_LEVELUP_DEF || in_type == type::EQUIPMENT_HERO_LEVELUP_HIT;
}

bool goods_mgr::is_save_enable_goods(goods_enum::goods_type in_type) {
    using type = goods_enum::goods_type;
    return in_type != type::NONE && in_type != type::CASH && in_type != type::AD;
}

const sprite* goods_mgr::get_pic_goods(goods_enum::goods_type) const { return nullptr; }

}  // namespace ns_goods
