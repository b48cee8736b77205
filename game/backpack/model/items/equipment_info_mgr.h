#pragma once

#include <vector>

#include "game/backpack/model/items/equipment_info.h"
#include "game/core/containers/data_struct.h"
#include "game/save/team_saved.h"

namespace ns_equipment {

// The items of one main type in one store.
struct equipment_info_struct {
    equipment_enum::main_type main_type = equipment_enum::main_type::NONE;
    team_type team = team_type::NONE;
    data_struct<int, equipment_info> items;  // by inventory index

    void fields(archive& a);
};

// The items that one team owns, over all presets. Returned pointers last until an item is added or removed.
class equipment_info_mgr : public ns_save_data::team_saved<equipment_info_mgr> {
  public:
    static constexpr int INVENTORY_INDEX_COUNT = equipment_enum::INVENTORY_INDEX_MAX + 1;

    struct saved_data {
        data_struct<equipment_enum::main_type, equipment_info_struct> items;
        int record_count = 0;           // items ever added
        int inventory_index_next = -1;  // where the search for a free index starts

        void fields(archive& a);
    };

    static equipment_info_mgr* get_info_mgr(team_type in_team);  // null for other teams than the two
    static equipment_info* get_info(team_type in_team, int in_inventory_index);

    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    equipment_info* get_info(int in_inventory_index);
    equipment_info* get_info(int in_preset, int in_inventory_index);
    bool is_exist_equipment(int in_inventory_index) { return get_info(in_inventory_index); }
    // In the order of the main types, then of adding. Preset -1: all presets.
    std::vector<const equipment_info*> make_info_list_all(int in_preset) const;
    int count() const;
    int get_count(equipment_enum::main_type in_main_type, int in_preset = -1) const;
    int record_count() const { return data_.record_count; }
    int inventory_index_next() const { return data_.inventory_index_next; }

    // Stores a copy, under the item's own inventory index if that is free. Null for an invalid row or a full
    // store.
    equipment_info* add_item(const equipment_info& in_item);
    bool remove(int in_inventory_index);
    bool remove_using_preset(int in_preset);
    void reset_items();  // keeps the counters and saves nothing

  private:
    void add_missing_main_types();
    int take_free_inventory_index();

    saved_data data_;
};

class equipment_info_mgr_my
    : public ns_save_data::store_of_team<equipment_info_mgr_my, equipment_info_mgr, team_type::MY_TEAM> {};

class equipment_info_mgr_enemy
    : public ns_save_data::store_of_team<equipment_info_mgr_enemy, equipment_info_mgr,
                                         team_type::ENEMY_TEAM> {};

}  // namespace ns_equipment
