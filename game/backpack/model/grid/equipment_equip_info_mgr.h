#pragma once

#include "game/backpack/model/grid/equipment_equip_info.h"
#include "game/save/team_saved.h"

namespace ns_equipment_equip {

// One team's grids, one for each preset.
class equipment_equip_info_mgr : public ns_save_data::team_saved<equipment_equip_info_mgr> {
  public:
    struct saved_data {
        data_struct<int, equipment_equip_info> items;  // by preset

        void fields(archive& a);
    };

    static equipment_equip_info_mgr* get_info_mgr(team_type in_team);  // null for other teams than the two
    static equipment_equip_info* get_item(team_type in_team, int in_preset);

    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    int current_preset() const;  // of the current battle scene
    equipment_equip_info* get_item(int in_preset) { return data_.items.get_item(in_preset); }
    const equipment_equip_info* get_item(int in_preset) const { return data_.items.get_item(in_preset); }
    const equipment_equip_info& current() const { return *get_item(current_preset()); }

    bool is_equipped(int in_preset, int in_inventory_index) const;
    bool is_equipped_all(scene_enum::index in_scene, int in_inventory_index) const;  // in its backpack
    bool is_equipped_any(int in_preset) const;
    int get_equipped_preset(int in_inventory_index) const;  // -1 when not placed
    int get_base_slot_index(int in_preset, int in_inventory_index) const;
    int get_rot_index(int in_preset, int in_inventory_index) const;
    int inven_slot_add_count() const;  // cells opened over all presets

    // Places an owned item where it overlaps nothing, or takes it out (base slot -1). Whether the cells are
    // open is the caller's concern.
    bool equip_set(int in_preset, int in_inventory_index, int in_base_slot_index, int in_rot_index);
    bool add_slot(int in_preset, int in_slot_index);  // opens a cell for one slot token of the current run
    using team_saved::reset;
    bool reset(int in_preset, bool in_is_reset_slot);
    bool check_exception();  // removes unowned and overlapping items; true if there were any

  private:
    saved_data data_;
};

class equipment_equip_info_mgr_my
    : public ns_save_data::store_of_team<equipment_equip_info_mgr_my, equipment_equip_info_mgr,
                                         team_type::MY_TEAM> {};

class equipment_equip_info_mgr_enemy
    : public ns_save_data::store_of_team<equipment_equip_info_mgr_enemy, equipment_equip_info_mgr,
                                         team_type::ENEMY_TEAM> {};

}  // namespace ns_equipment_equip
