#pragma once

#include <string>

#include "game/backpack/model/items/equipment_data.h"

namespace ns_equipment {

// An owned item: its table row, its number in the owner's store, its team, preset and merge level. Everything
// else is read from the row. Where it lies on the grid is kept by equipment_equip_info.
class equipment_info_abstract {
  public:
    virtual ~equipment_info_abstract() = default;

    // Both include the team's buffs, but not runes and tier-4 bonuses: see util_placement_bonus.
    virtual BBNumber value() const = 0;
    virtual float cooltime() const = 0;  // seconds; -1 without a row

    int inventory_index() const { return inventory_index_; }
    void set_inventory_index(int in_index) { inventory_index_ = in_index; }
    int equipment_index() const { return equipment_index_; }
    team_type team() const { return team_; }
    void set_team(team_type in_team) { team_ = in_team; }
    int preset() const { return preset_; }
    scene_enum::index scene_index() const;

    int compose_lv() const { return compose_lv_; }
    void set_compose_lv(int in_lv);  // clamped
    int compose_lv_view() const { return compose_lv_ + 1; }
    bool is_compose_lv_max() const { return compose_lv_ >= equipment_enum::COMPOSE_LV_MAX; }
    std::string str_compose_lv() const;

    // From the row; NONE, -1, false or empty without one.
    const ns_equipment::equipment_data* equipment_data() const;
    bool is_valid() const;
    equipment_enum::type type() const;
    equipment_enum::main_type main_type() const;
    equipment_enum::appearance_type appearance_type() const;
    int tier() const;
    std::string name() const;
    bool is_rune() const { return main_type() == equipment_enum::main_type::RUNE; }
    bool is_cooltime_using() const;
    ns_unit::unit_enum::target_range target_range() const;
    ns_unit::unit_enum::target_type target_type() const;
    int target_count() const;
    float range_splash() const { return 0; }  // items hit only their targets
    const sprite* pic() const;

    BBNumber dps() const;
    void fields(archive& a);

  protected:
    equipment_info_abstract() = default;
    equipment_info_abstract(int in_equipment_index, team_type in_team, int in_preset, int in_compose_lv);

  private:
    const ns_equipment::equipment_data& row_or_blank() const;

    int inventory_index_ = -1;
    int equipment_index_ = -1;
    team_type team_ = team_type::NONE;
    int preset_ = -1;
    int compose_lv_ = -1;
};

// An item of the player or of the arena opponent. A small value: to keep one beyond a call, copy it.
class equipment_info final : public equipment_info_abstract {
  public:
    equipment_info() = default;
    equipment_info(int in_equipment_index, team_type in_team, int in_preset, int in_compose_lv)
        : equipment_info_abstract(in_equipment_index, in_team, in_preset, in_compose_lv) {}

    BBNumber value() const override;
    float cooltime() const override;
};

// An item with a fixed attack that no buff changes.
class equipment_info_monster final : public equipment_info_abstract {
  public:
    equipment_info_monster(int in_equipment_index, team_type in_team, int in_compose_lv, BBNumber in_attack)
        : equipment_info_abstract(in_equipment_index, in_team, 0, in_compose_lv), attack_(in_attack) {}

    BBNumber value() const override { return attack_; }
    float cooltime() const override;

  private:
    BBNumber attack_;
};

}  // namespace ns_equipment
