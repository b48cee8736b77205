#pragma once

#include <string>

#include "game/backpack/model/backpack_fwd.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_equipment {

// What items do in battle.
struct util_value {
    using unit = ns_unit::unit;

    // What an item does to each enemy or for each soldier, as its page shows it: with all that its place and
    // its team add at all times, but without the soldiers' growth and what depends on the unit or the moment.
    static BBNumber calc_effect(const equipment_info_abstract& in_item);
    // The factor on an item's value: below 1 for weapons that hit several, and higher in the arena.
    static BBNumber calc_share_per_target(const equipment_data& in_row);
    static BBNumber calc_arena_ratio(equipment_enum::main_type in_main_type);  // 1 outside the arena

    // ---- what shields, potions and armour give a unit: rounded up, and 0 for an item of another kind
    static BBNumber calc_shield(const equipment_info_abstract& in_item, const unit& in_unit);
    static BBNumber calc_shield_backpack_total(const unit& in_unit);  // of all its team's placed shields

    // May roll a double heal.
    static BBNumber calc_heal(const equipment_info_abstract& in_item, const unit& in_unit);
    // Spreads a share of a potion's heal over the rest of the team, if the team has that ability.
    static bool buff_heal_all_after_potion_use(unit& in_healed, const equipment_info_abstract& in_item,
                                               BBNumber in_heal);

    // One armour.
    static BBNumber calc_hp_max(const equipment_info_abstract& in_item, BBNumber in_hp_max_default);
    // The default plus all armour.
    static BBNumber calc_hp_max(const unit& in_unit, BBNumber in_hp_max_default);
    static BBNumber calc_hp_max_armor_only(const unit& in_unit, BBNumber in_hp_max_default);  // not rounded

    // Scales the amounts with the receiving soldier's growth, or by a fixed ratio in the arena.
    static BBNumber calc_hero_mul(const unit& in_unit, equipment_enum::main_type in_main_type);

    // The same computations step by step, for the developers' damage screen.
    static std::string str_debug_shield(const equipment_info_abstract& in_item, const unit& in_unit);
    static std::string str_debug_heal(const equipment_info_abstract& in_item, const unit& in_unit);
    static std::string str_debug_hp_max(const equipment_info_abstract& in_item, const unit& in_unit);
};

}  // namespace ns_equipment
