#pragma once

#include <optional>
#include <string>

#include "game/backpack/model/backpack_fwd.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/numbers/BBNumber.h"
#include "game/economy/rewards/reward_data.h"

namespace ns_equipment {

// A row of the table "equipment": one weapon, shield, armour, potion or rune of one generation and tier.
struct equipment_data {
    int index = -1;  // equals the row's position; saves store it
    std::string name_lang;
    equipment_enum::type type = equipment_enum::type::NONE;
    int generation = -1;
    int tier = -1;
    equipment_enum::appearance_type appearance_type = equipment_enum::appearance_type::NONE;
    int price_buy = -1;   // run coins
    int price_sell = -1;  // run coins
    float cooltime = 0;   // seconds
    float base_value_lv_1 = 0;
    float base_value_lv_2 = 0;
    float base_value_lv_3 = 0;
    ns_unit::unit_enum::target_range target_range = ns_unit::unit_enum::target_range::NONE;
    ns_unit::unit_enum::target_type target_type = ns_unit::unit_enum::target_type::NONE;
    int target_count = -1;        // below 1: every target in range
    float target_correction = 1;  // multiplies the attack when below 1
    bool is_enable = false;

    void fields(archive& a);

    std::string name() const;  // localized, with the generation's prefix
    int capacity() const;      // number of grid cells
    equipment_enum::main_type main_type() const;
    equipment_enum::rune_type rune_type() const { return equipment_enum::get_rune_type(type); }
    bool is_rune() const { return main_type() == equipment_enum::main_type::RUNE; }
    bool is_weapon() const { return main_type() == equipment_enum::main_type::WEAPON; }
    bool is_cooltime_using() const;
    bool is_valid() const;
    float tier_ratio() const { return tier + 1.0f; }
    BBNumber get_base_value(int in_compose_lv) const;  // 0 for an unknown level

    std::optional<ns_reward::reward_data> cost_data_buy() const;  // none without a price
    ns_reward::reward_data cost_data_sell() const;
    static int calc_rune_price_sell(int in_price_buy);
};

// A row of the table "equipment_type".
struct equipment_type_data {
    equipment_enum::type type = equipment_enum::type::NONE;
    std::string name_lang;
    equipment_enum::main_type main_type = equipment_enum::main_type::NONE;
    bool is_enable = false;

    void fields(archive& a);

    const std::string& name() const;
    bool is_valid() const;
};

// An amount of the current run's coins, as a price or a reward.
ns_reward::reward_data run_coins(BBNumber in_amount);

}  // namespace ns_equipment
