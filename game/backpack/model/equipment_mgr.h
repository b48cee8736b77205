#pragma once

#include <vector>

#include "engine/base/event.h"
#include "game/backpack/model/items/equipment_info.h"
#include "game/battle/abilities/ability_list.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/containers/sort_mgr.h"
#include "game/core/manager.h"

namespace ns_equipment {

// Where the rest of the game finds item rows and a team's items, and makes, merges and sells them. Texts,
// pictures and bonuses are in util_str, util_pic and the bonuses/ folder.
class equipment_mgr : public manager<equipment_mgr> {
  public:
    using type = equipment_enum::type;
    using main_type = equipment_enum::main_type;
    using item_list = std::vector<const equipment_info*>;  // valid until an item is added or removed
    using ability_list = ns_ability::ability_list;

    static constexpr int generation_pvp = 0;

    folded_event<int> event_sell_succ;                  // inventory index
    folded_event<> event_power_refresh;                 // the grid view's cells changed
    event<team_type, bool> event_active_count_refresh;  // an item action started (true) or ended

    // ---- table rows; null or NONE for an unknown key
    const equipment_data* get_data(int in_equipment_index) const;
    const equipment_data* get_data(type in_type, int in_generation, int in_tier) const;
    const equipment_data* get_data_rune(equipment_enum::rune_type in_rune) const;
    const equipment_type_data* get_type_data(type in_type) const;
    type get_type(int in_equipment_index) const;
    main_type get_main_type(type in_type) const;
    bool is_rune(type in_type) const { return get_main_type(in_type) == main_type::RUNE; }
    int generation_current() const;  // of new items outside the arena

    // ---- a team's items. Preset -1 means preset_proper(), main type NONE means all.
    item_list make_equipment_list(bool in_is_equip, main_type in_main_type, team_type in_team,
                                  int in_preset = -1) const;
    item_list make_equipment_list(bool in_is_equip, int in_preset) const;  // the player's
    item_list make_equipment_list_all(team_type in_team, int in_preset = -1) const;
    int calc_count_all(team_type in_team, int in_preset = -1) const;
    bool is_exist_inven(int in_preset) const;  // the player has an unplaced item
    static void sort_equipment(item_list& inout_list, ns_sort::sort_enum::type in_sort);

    // ---- changing the player's items
    const equipment_info* make_equipment(int in_equipment_index, int in_preset, int in_compose_lv);
    static bool is_compose_enable(const equipment_info* in_source, const equipment_info* in_target);
    // Uses up the source and raises the target's merge level.
    bool do_compose(int in_source_inventory_index, int in_target_inventory_index);
    // Sells an unplaced item; a refusal shows its reason.
    bool do_sell(scene_enum::index in_scene, int in_inventory_index);
    bool do_sell_all(bool in_is_save_server);  // discards the unplaced items without payment
    int remove_legacy_rune_gold();             // refunds the retired gold runes of an old save

    // ---- counts of the items placed in the team's current backpack
    bool is_exist_type(team_type in_team, type in_type) const;
    int calc_count(team_type in_team, type in_type, int in_compose_lv = -1) const;  // -1: any level
    int calc_count(team_type in_team, main_type in_main_type) const;
    int calc_count_weapon(team_type in_team) const;
    int calc_count_def(team_type in_team) const;
    int calc_count_melee(team_type in_team) const;
    int calc_count_ranged(team_type in_team) const;
    int calc_count_kind_weapon(team_type in_team) const;  // distinct types
    int calc_count_kind_def(team_type in_team) const;
    int calc_count_compose_lv_max(team_type in_team) const;
    int calc_count_compose_lv_min(team_type in_team, int in_compose_lv) const;

    // ---- abilities that depend on those counts. The append operations are false for an empty backpack.
    static bool is_ability_condition_target(ability_index in_ability);
    bool is_ability_condition_ok(team_type in_team, ability_index in_ability) const;
    bool append_atk_buff_ability_backpack(team_type in_team, ns_unit::unit_enum::unit_type in_source,
                                          ability_list& inout_list) const;
    bool append_damage_add_ability_backpack(team_type in_team, ability_list& inout_list) const;
};

}  // namespace ns_equipment
