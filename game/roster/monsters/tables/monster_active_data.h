#pragma once
#include <string>

#include "game/battle/units/unit_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_unit::monster {

struct json_data_active {
    std::string ma_id, target_scope, target_select, effect_type;
    int target_count = 0, hit_count = 1;
    float cooldown = 0, dmg_mul = 0, tick_interval = 0, effect_value = 0, effect_dur = 0;
    void fields(archive& a);
};

// A row of "unit_monster_skill_active": the skill that a chapter boss casts when its gauge is full.
struct monster_active_data {
    enum class effect : int { NONE = -1, SLOW, BLEED, BURN };

    std::string ma_id;
    int source_id;  // tells this skill's burns from the boss's others
    unit_enum::target_range target_range;
    unit_enum::target_type target_type;
    int target_count;  // below 1: everybody in range
    float cooldown;    // seconds to fill the gauge
    float dmg_mul;     // of the boss's attack, for each hit
    int hit_count;
    float tick_interval;  // seconds between the damage numbers
    effect effect_type;
    float effect_value;
    float effect_dur;  // seconds

    explicit monster_active_data(const json_data_active& in_row);
    bool is_valid() const { return !ma_id.empty() && cooldown > 0 && dmg_mul > 0; }
    bool has_effect() const { return effect_type != effect::NONE && effect_value > 0 && effect_dur > 0; }
};

class local_data_active : public manager<local_data_active>,
                          public local_json_data::local_data_abstract<monster_active_data, json_data_active> {
  public:
    local_data_active() : local_data_abstract("unit_monster_skill_active") {}
    const monster_active_data* get_data(std::string_view in_ma_id) const;

  private:
    std::optional<monster_active_data> make_data(json_data_active& in_row) override;
};

}  // namespace ns_unit::monster
