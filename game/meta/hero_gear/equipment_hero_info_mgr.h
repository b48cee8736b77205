#pragma once
#include "game/battle/units/stat_enum.h"
#include "game/core/containers/data_struct.h"
#include "game/meta/hero_gear/equipment_hero_enum.h"
#include "game/save/team_saved.h"

namespace ns_equipment_hero {

struct equipment_hero_data;

// One part of the hero's gear. It is only a position in the table; everything else derives from that row.
// Without a row, levels and the tier are -1 and values 0.
struct equipment_hero_info {
    gear_part type = gear_part::NONE;
    ns_team::team_enum::team_type team = ns_team::team_enum::team_type::NONE;  // whose abilities apply
    int lv_total = 0;

    void set_lv_total(int in_lv_total);  // ignores values below 1, and stops at the table's end

    const equipment_hero_data* data() const;
    int lv() const;
    gear_tier tier() const;
    int lv_max() const;      // of its tier
    bool is_lv_max() const;  // only a tier upgrade leads on
    bool is_lv_total_max() const;

    ns_unit::stat_enum::index stat_index() const;
    float stat_value() const;
    float stat_value_base() const;

    void fields(archive& a);
};

// One team's six parts.
class equipment_hero_info_mgr : public ns_save_data::team_saved<equipment_hero_info_mgr> {
  public:
    struct saved_data {
        data_struct<gear_part, equipment_hero_info> items;
        void fields(archive& a);
    };
    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    static equipment_hero_info_mgr* get_info_mgr(team_type in_team);  // null for any but the two teams
    static const equipment_hero_info* get_info(team_type in_team, gear_part in_part);

    equipment_hero_info* get_item(gear_part in_part) { return data_.items.get_item(in_part); }
    const equipment_hero_info* get_item(gear_part in_part) const { return data_.items.get_item(in_part); }
    const std::vector<gear_part>& index_list() const { return data_.items.index_list(); }
    gear_tier get_tier(gear_part in_part) const;

    float get_stat_value(ns_unit::stat_enum::index in_stat) const;  // attack and HP in percent, else a rating
    float get_stat_ratio(ns_unit::stat_enum::index in_stat) const;  // 25 gives 1.25; no value gives 0

  private:
    bool add_missing_parts();

    saved_data data_;
};

class equipment_hero_info_mgr_my
    : public ns_save_data::store_of_team<equipment_hero_info_mgr_my, equipment_hero_info_mgr,
                                         ns_team::team_enum::team_type::MY_TEAM> {};
class equipment_hero_info_mgr_enemy
    : public ns_save_data::store_of_team<equipment_hero_info_mgr_enemy, equipment_hero_info_mgr,
                                         ns_team::team_enum::team_type::ENEMY_TEAM> {};

}  // namespace ns_equipment_hero
