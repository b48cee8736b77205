#pragma once
#include "game/core/containers/data_struct.h"
#include "game/meta/hero_gear/jewels/jewel_info.h"
#include "game/save/team_saved.h"

namespace ns_jewel_equip {

using ns_equipment_hero::gear_part;
using ns_jewel::jewel_info;

// The sockets of one gear part in one preset. The part's tier decides how many are open; the others read as
// empty, whatever the record holds.
struct jewel_equip_info {
    static constexpr int SLOT_COUNT_MAX = 20;  // kept in the record

    ns_team::team_enum::team_type team = ns_team::team_enum::team_type::NONE;
    gear_part type = gear_part::NONE;
    data_struct<int, int> items;  // inventory index by socket; -1: empty

    int open_count() const;
    bool is_valid_slot(int in_slot) const { return in_slot >= 0 && in_slot < open_count(); }
    int get_inventory_index(int in_slot) const;
    int get_slot(int in_inventory_index) const;  // -1 when it isn't socketed here
    int slot_empty() const;                      // the first free socket, or -1
    int equip_count() const;
    bool is_empty() const { return equip_count() < 1; }

    void fields(archive& a);
};

// The six parts of one preset.
struct jewel_equip_info_struct {
    ns_team::team_enum::team_type team = ns_team::team_enum::team_type::NONE;
    int preset = -1;
    data_struct<gear_part, jewel_equip_info> items;

    void fields(archive& a);
};

// Where one team's jewels are socketed. A jewel may sit in several presets, but a part never holds two jewels
// of one id. Queries without a preset use the current one; the arena and the dungeons have none, so nothing
// is socketed there. Screens change sockets through jewel_equip_mgr.
class jewel_equip_info_mgr : public ns_save_data::team_saved<jewel_equip_info_mgr> {
  public:
    struct saved_data {
        data_struct<int, jewel_equip_info_struct> items;
        void fields(archive& a);
    };
    void init() override { load_from_save_data({}); }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    static jewel_equip_info_mgr* get_info_mgr(team_type in_team);  // null for any but the two teams

    int current_preset() const;
    const jewel_equip_info* get_equip_info(int in_preset, gear_part in_part) const;
    const jewel_info* get_jewel(int in_preset, gear_part in_part, int in_slot) const;
    const jewel_info* get_jewel(gear_part in_part, int in_slot) const {
        return get_jewel(current_preset(), in_part, in_slot);
    }
    std::vector<jewel_info> make_equipped_list(int in_preset) const;
    int get_slot_empty(gear_part in_part) const;

    int get_slot(int in_preset, const jewel_info& in_jewel) const;  // in its own part; -1 for none
    bool is_equipped(const jewel_info& in_jewel) const { return get_slot(current_preset(), in_jewel) >= 0; }
    bool is_equipped_all(const jewel_info& in_jewel) const;  // in any preset, whatever the scene
    // The socketed jewel with that id, of any tier.
    const jewel_info* get_equipped_same_id(int in_preset, gear_part in_part, int in_id) const;
    const jewel_info* get_equipped_same_id(gear_part in_part, int in_id) const {
        return get_equipped_same_id(current_preset(), in_part, in_id);
    }

    // Replaces what the socket holds; -1 empties it. False for a closed socket, a jewel that the team lacks
    // or that belongs to another part, and an id that another socket of the part holds.
    bool equip_set(int in_preset, gear_part in_part, int in_slot, int in_inventory_index);
    bool check_exception();  // empties the sockets whose jewels could not go there; true if there were any

  private:
    bool is_enable_equip(int in_preset, gear_part in_part, int in_slot, int in_inventory_index) const;

    saved_data data_;
};

class jewel_equip_info_mgr_my
    : public ns_save_data::store_of_team<jewel_equip_info_mgr_my, jewel_equip_info_mgr,
                                         ns_team::team_enum::team_type::MY_TEAM> {};
class jewel_equip_info_mgr_enemy
    : public ns_save_data::store_of_team<jewel_equip_info_mgr_enemy, jewel_equip_info_mgr,
                                         ns_team::team_enum::team_type::ENEMY_TEAM> {};

}  // namespace ns_jewel_equip
