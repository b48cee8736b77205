#pragma once
#include "engine/base/event.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/stat_enum.h"
#include "game/core/manager.h"
#include "game/meta/hero_gear/equipment_hero_enum.h"

namespace ns_equipment_hero {

// What the six gear parts give at one total level.
struct equipment_hero_data {
    float get_stat_value_base(ns_unit::stat_enum::index) const { return 0; }
};

// The hero gear's table and its growth actions.
// to be built with game/meta/hero_gear
class equipment_hero_mgr : public manager<equipment_hero_mgr> {
  public:
    event<> event_levelup_succ;
    int calc_equip_score(ns_team::team_enum::team_type) const { return 0; }
    std::string str_equipment(equipment_hero_enum::type) const { return {}; }
    const equipment_hero_data* get_data_using_lv_total(int /*in_lv_total*/) const { return nullptr; }
    bool show_workshop() { return false; }
};

}  // namespace ns_equipment_hero
