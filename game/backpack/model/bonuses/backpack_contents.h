#pragma once

#include <array>

#include "game/backpack/model/backpack_fwd.h"

namespace ns_equipment {

// Counts of the items placed in a team's current backpack. Abilities ask for them many times on every hit, so
// they are cached; whatever changes an item or a placement calls invalidate().
class backpack_contents {
  public:
    static const backpack_contents& of(team_type in_team);  // valid until the backpack changes
    static void invalidate();

    int melee = 0;
    int ranged = 0;
    int def = 0;           // shields, armour and potions
    int weapon_kinds = 0;  // distinct types
    int def_kinds = 0;

    int weapons() const { return melee + ranged; }
    bool is_empty() const { return count_lv_min(0) == 0; }
    bool has(equipment_enum::type in_type) const { return count(in_type) > 0; }
    int count(equipment_enum::type in_type, int in_compose_lv = -1) const;  // -1: any level
    int count(equipment_enum::main_type in_main_type) const;
    int count_lv_max(equipment_enum::type in_type) const {
        return count(in_type, equipment_enum::COMPOSE_LV_MAX);
    }
    int count_lv_min(int in_compose_lv) const;

  private:
    using by_level = std::array<int, equipment_enum::COMPOSE_LV_MAX + 1>;

    void add(const equipment_info& in_item);

    std::array<by_level, static_cast<int>(equipment_enum::type::END)> by_type_{};
    std::array<int, static_cast<int>(equipment_enum::main_type::END)> by_main_type_{};
    by_level all_{};
};

}  // namespace ns_equipment
