#pragma once
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/stat_enum.h"
#include "game/meta/hero_gear/equipment_hero_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_equipment_hero {

// One total level of the gear. All six parts walk the same rows, and each reads only its own stat.
struct equipment_hero_data {
    using stat_index = ns_unit::stat_enum::index;

    int lv_total = -1;
    gear_tier tier = gear_tier::NONE;
    int lv = -1;                                                          // the level that the player sees
    int cost_gold = -1, cost_blueprint = -1;                              // of the level-up into this row
    float stat_atk = 0, stat_hp = 0;                                      // percent
    float stat_critical = 0, stat_hit = 0, stat_def = 0, stat_dodge = 0;  // ratings

    float get_stat_value_base(stat_index in_stat) const;  // 0 for a stat that no part raises
    // With that team's abilities on the ratings. 0 without a team.
    float get_stat_value(stat_index in_stat, ns_team::team_enum::team_type in_team) const;

    void fields(archive& a);
};

// The "equipment_hero" table.
class local_data : public manager<local_data>,
                   public local_json_data::local_data_abstract<equipment_hero_data> {
  public:
    local_data() : local_data_abstract("equipment_hero") {}

    const equipment_hero_data* get_data_using_lv_total(int in_lv_total) const;
    int calc_lv_max(gear_tier in_tier) const;  // -1 for a tier without rows
    int lv_total_max() const { return lv_total_max_; }
    void dispose() override;

  private:
    void load_complete() override;

    std::unordered_map<int, const equipment_hero_data*> rows_by_lv_total_;
    std::unordered_map<gear_tier, int> lv_max_by_tier_;
    int lv_total_max_ = -1;
};

}  // namespace ns_equipment_hero
