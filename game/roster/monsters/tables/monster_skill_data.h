#pragma once
#include "game/battle/flow/skills/skill_effect_data.h"
#include "game/roster/monster_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_unit::monster {

// A row of "unit_monster_skill": a skill that replaces a monster's attack (ATTACK), or that its skill
// animation uses (SKILL).
struct monster_skill_data {
    int monster_index = -1;
    monster_enum::skill_type skill_type = monster_enum::skill_type::NONE;
    ns_skill::skill_stat_data skill_stat_data{.cooltime = 0, .duration = 0, .prob = 0};

    void fields(archive& a);
    bool is_valid() const;
};

class local_data_skill : public manager<local_data_skill>,
                         public local_json_data::local_data_abstract<monster_skill_data> {
  public:
    local_data_skill() : local_data_abstract("unit_monster_skill") {}
    const monster_skill_data* get_data(int in_monster_index,
                                       monster_enum::skill_type in_type) const;  // valid rows only
};

}  // namespace ns_unit::monster
