#pragma once
#include "engine/base/event.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_data.h"

struct sprite;

namespace ns_goods {

// Checks and takes costs, and reads owned amounts. It holds none itself: each request goes to the player's
// goods, the soldier roster, the run's coins and food, or a cosmetics store. Texts and pictures are in
// goods_texts.cpp.
class goods_mgr : public manager<goods_mgr> {
  public:
    using goods_type = goods_enum::goods_type;
    using goods_type_etc = goods_enum::goods_type_etc;
    using reward_type = ns_reward::reward_enum::type;

    // Raised by the goods store after each saved change. Listeners take NONE to mean all goods.
    event<goods_type, goods_enum::refresh_type> event_goods_refresh;
    event<reward_type, int> event_reward_goods_refresh;  // for obj_goods_reward; no store raises it

    // ---- costs
    bool has_goods(const ns_reward::reward_data& in_cost, bool in_use_shortage_popup);
    bool sub_goods(const ns_reward::reward_data& in_cost, std::string_view in_reason,
                   bool in_use_shortage_popup = true);
    bool add_goods(reward_type in_type, int in_index, BBNumber in_value, std::string_view in_reason);
    bool set_goods(reward_type in_type, int in_index, BBNumber in_value, std::string_view in_reason);
    bool reset();

    // ---- the current run's coins and food. Amounts must be above 0.
    bool add_goods_etc(goods_type_etc in_kind, int in_value, std::string_view in_reason);
    bool sub_goods_etc(goods_type_etc in_kind, int in_value, std::string_view in_reason);
    bool has_goods_etc(goods_type_etc in_kind, int in_value) const;
    int get_value_etc(goods_type_etc in_kind) const;  // -1 for an unknown kind

    // ---- owned amounts; -1 for a type that isn't counted
    int64_t get_value(reward_type in_type, int in_index) const;  // 0 for big-number goods such as gold
    BBNumber get_value_infinity(reward_type in_type, int in_index) const;

    // ---- kinds
    static bool is_infinity_goods(goods_type in_type);  // held as a big number
    static bool is_save_enable_goods(goods_type in_type);
    static goods_type convert_goods_type(goods_type in_type);  // rolls the random stone; others stay
    static goods_type random_equipment_hero_levelup();

    // ---- popups
    bool show_shortage_popup(reward_type in_type, int in_index, BBNumber in_value);
    bool show_shortage_popup_dia();
    bool show_overview();

    // ---- texts and pictures; empty or null for what has none
    const sprite* get_pic_goods(goods_type in_type) const;
    const sprite* get_pic_goods_stage(goods_type_etc in_type) const;
    std::string str_goods(goods_type in_type) const;
    std::string str_goods(goods_type_etc in_type) const;
    std::string str_desc(goods_type in_type) const;
    std::string str_desc(goods_type_etc in_type) const;
    static std::string str_value(int64_t in_value, bool in_need_convert);  // converted: "1.5K" from 1000 up
    std::string str_value(goods_type in_type) const;                       // the owned amount
    std::string str_value(reward_type in_type, int in_index) const;
    std::string str_cost(goods_type in_type, BBNumber in_value, bool in_is_add_name) const;
    // These add "(owned/needed)", with the owned amount in red when it is too small.
    std::string str_cost(reward_type in_type, int in_index, int64_t in_value, bool in_is_new_line) const;
    std::string str_goods(reward_type in_type, int in_index, int64_t in_need_value) const;
    // Which wording of "not enough" fits the name: 0 or 1 by its Korean ending, -1 when unknown.
    int get_lang_type(reward_type in_type, int in_index) const;
};

}  // namespace ns_goods
