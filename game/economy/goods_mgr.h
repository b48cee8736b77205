#pragma once
#include "game/core/manager.h"
#include "game/core/numbers/BBNumber.h"
#include "game/economy/goods_enum.h"
#include "game/economy/reward_enum.h"

struct sprite;

namespace ns_reward {
class reward_data;
}

namespace ns_goods {

// Whom everybody asks what the player can pay and owns.
// to be built with game/economy
class goods_mgr : public manager<goods_mgr> {
  public:
    event<goods_enum::goods_type, goods_enum::refresh_type> event_goods_refresh;

    bool has_goods(const ns_reward::reward_data& in_cost, bool in_use_shortage_popup);
    bool sub_goods(const ns_reward::reward_data& in_cost, bool in_need_after_process,
                   bool in_use_shortage_popup, std::string_view in_reason);
    // The current run's coins and food. Amounts must be above 0.
    bool add_goods_etc(goods_enum::goods_type_etc in_kind, int in_value, std::string_view in_reason);
    bool sub_goods_etc(goods_enum::goods_type_etc in_kind, int in_value, std::string_view in_reason);
    bool has_goods_etc(goods_enum::goods_type_etc in_kind, int in_value) const;
    int get_value_etc(goods_enum::goods_type_etc in_kind) const;  // -1 for an unknown kind

    int64_t get_value(ns_reward::reward_enum::type in_type, int in_index) const;
    BBNumber get_value_infinity(ns_reward::reward_enum::type in_type, int in_index) const;
    bool show_shortage_popup(ns_reward::reward_enum::type in_type, int in_index, int64_t in_value);
    bool show_shortage_popup(ns_reward::reward_enum::type in_type, int in_index, BBNumber in_value);

    static bool is_infinity_goods(goods_enum::goods_type in_type);      // kept as a big number
    const sprite* get_pic_goods(goods_enum::goods_type in_type) const;  // null for none
    std::string str_goods(goods_enum::goods_type_etc) const { return {}; }
};

}  // namespace ns_goods
