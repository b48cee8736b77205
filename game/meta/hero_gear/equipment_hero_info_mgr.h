#pragma once
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/stat_enum.h"
#include "game/meta/hero_gear/equipment_hero_enum.h"

namespace ns_equipment_hero {

// One part of the hero's gear.
struct equipment_hero_info {
    int lv_total = 1;
};

// A team's hero gear.
// to be built with game/meta/hero_gear
class equipment_hero_info_mgr {
  public:
    static equipment_hero_info_mgr* get_info_mgr(ns_team::team_enum::team_type) { return nullptr; }
    float get_stat_value(ns_unit::stat_enum::index) const {
        return 0;
    }  // attack and HP in percent, else a rating
    static const equipment_hero_info* get_info(ns_team::team_enum::team_type, equipment_hero_enum::type) {
        return nullptr;
    }
};

}  // namespace ns_equipment_hero
