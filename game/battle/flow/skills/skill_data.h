#pragma once
#include "game/battle/abilities/ability_enum.h"
#include "game/battle/abilities/buffs/buff_enum.h"
#include "game/battle/flow/skills/skill_enum.h"
#include "game/battle/flow/skills/skill_obj_enum.h"
#include "game/battle/flow/team_enum.h"
#include "game/save/tables/local_data_abstract.h"

// The three skill tables. All are looked up by row position. Ratios and cooldowns are not in here: they
// belong to the soldier or monster that owns the skill.
namespace ns_skill {

// A row of "skill_active": how a skill is delivered and shown.
struct skill_active_data {
    using obj_index = ns_skill_obj::skill_obj_enum::index;

    skill_enum::index index = skill_enum::NONE;
    obj_index skill_obj_index_cast = obj_index::NONE;
    obj_index skill_obj_index_proj = obj_index::NONE;
    obj_index skill_obj_index_impact = obj_index::NONE;
    float shake_amount = 0;
    float shake_time = 0;  // seconds
    skill_enum::action_type action_type = skill_enum::action_type::NONE;
    skill_enum::object_type object_type = skill_enum::object_type::NONE;
    skill_enum::trigger_type trigger_type = skill_enum::trigger_type::NONE;
    skill_enum::show_type show_type = skill_enum::show_type::NONE;
    ns_team::team_enum::team_type target_team = ns_team::team_enum::team_type::NONE;  // seen from the user
    ns_buff::buff_enum::index buff_index = ns_buff::buff_enum::index::NONE;
    bool is_prob_independent = false;
    skill_enum::damage_type damage_type = skill_enum::damage_type::NORMAL;
    bool is_percent_ratio = false;

    void fields(archive& a);
};

// A row of "skill_passive": the ability that a skill stands for.
struct skill_passive_data {
    skill_enum::index index = skill_enum::NONE;
    ns_ability::ability_enum::index ability_index = ns_ability::ability_enum::NONE;

    void fields(archive& a);
};

// A row of "skill" with a copy of its active or passive row. The one it lacks holds only defaults.
struct skill_data {
    skill_enum::index index = skill_enum::NONE;
    std::string desc_lang;
    skill_enum::use_type use_type = skill_enum::use_type::NONE;  // NONE when the linked row is missing
    int use_type_index = -1;                                     // that row's position
    skill_active_data active_data;
    skill_passive_data passive_data;

    void fields(archive& a);

    const std::string& desc() const;
    bool is_prob_independent() const;
    bool is_precent_ratio() const;
};

class local_active_data : public manager<local_active_data>,
                          public local_json_data::local_data_abstract<skill_active_data> {
  public:
    local_active_data() : local_data_abstract("skill_active") {}
};

class local_passive_data : public manager<local_passive_data>,
                           public local_json_data::local_data_abstract<skill_passive_data> {
  public:
    local_passive_data() : local_data_abstract("skill_passive") {}
};

// Load it after the two above.
class local_data : public manager<local_data>, public local_json_data::local_data_abstract<skill_data> {
  public:
    local_data() : local_data_abstract("skill") {}

  private:
    std::optional<skill_data> make_data(skill_data& in_row) override;
};

}  // namespace ns_skill
