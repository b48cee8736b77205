#pragma once
#include <map>
#include <vector>

#include "game/battle/flow/battle_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_damage_meter {

struct damage_meter_enum {
    enum class source_type : int { NONE = -1, SOLDIER, BACKPACK_ITEM };
};

// What one of the player's soldiers or backpack items did in a battle.
struct damage_meter_entry {
    damage_meter_enum::source_type source_type = damage_meter_enum::source_type::NONE;
    int source_id = -1;        // a soldier's table index, or an item's inventory index
    int equipment_index = -1;  // an item's table index and merge level, once known
    int equipment_lv = -1;
    BBNumber damage_dealt;  // HP lost plus shield absorbed by the targets
    BBNumber damage_taken_hp;
    BBNumber damage_taken_shielded;
    BBNumber heal_effective;
    BBNumber shield_generated;
    bool is_dead = false;  // when the battle ended

    BBNumber damage_taken_sum() const { return damage_taken_hp + damage_taken_shielded; }
    BBNumber heal_shield_sum() const { return heal_effective + shield_generated; }
    bool is_soldier() const { return source_type == damage_meter_enum::source_type::SOLDIER; }
    bool is_backpack_item() const { return source_type == damage_meter_enum::source_type::BACKPACK_ITEM; }
    void set_display_equipment(int in_index, int in_lv);  // the first known index stays
};

// The damage meter's record of one battle.
struct damage_meter_report {
    using source_type = damage_meter_enum::source_type;

    int floor = -1;  // maze floor or dungeon stage
    int round = -1;  // arena round
    ns_battle::battle_enum::result result = ns_battle::battle_enum::result::NONE;
    float duration_sec = 0;  // game time
    bool did_finish = false;
    std::vector<damage_meter_entry> entry_list;  // in the order of their first contribution
    std::map<int, BBNumber> work_by_monster;     // of each kind: its damage, and what it healed and shielded

    damage_meter_entry* get_or_make_entry(source_type in_type, int in_id);  // null for NONE or an id below 0
    const damage_meter_entry* find_entry(source_type in_type, int in_id) const;
    BBNumber damage_dealt_sum(source_type in_type) const;
    BBNumber damage_dealt_max() const;
    BBNumber heal_shield_sum_max() const;
    BBNumber damage_taken_sum_max() const;
};

}  // namespace ns_damage_meter
