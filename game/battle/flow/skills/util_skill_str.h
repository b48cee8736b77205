#pragma once
#include "game/battle/flow/skills/skill_enum.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_skill {

struct skill_data;

// The texts that screens show for a skill. An unknown skill or type gives the empty text, and so does a
// probability or range that makes no sense.
struct util_str {
    using index = skill_enum::index;

    // What a description's placeholders are filled with.
    struct desc_values {
        float ratio = 0;                                                      // {0}
        float prob = 0;                                                       // {1}
        float duration = 0;                                                   // {3}
        skill_enum::target_type target_type = skill_enum::target_type::NONE;  // {5}
        BBNumber skill_attack;                                                // {6}, times the ratio
        float range = 0;                                                      // {7}
        std::string_view color;                                               // of ratio and probability
    };

    static std::string str_desc(index in_index, const desc_values& in_values);
    static std::string str_ratio(index in_index, float in_ratio, std::string_view in_color = {});
    static std::string str_prob(float in_prob, std::string_view in_color = {});
    // Of heals only; "?" without an attack.
    static std::string str_value(index in_index, BBNumber in_skill_attack, float in_ratio);
    static std::string str_range(float in_range);
    static std::string str_cooltime(float in_cooltime);
    static std::string str_use_type(skill_enum::use_type in_type);
    // These end in a blank.
    static std::string str_target_type(skill_enum::target_type in_type,
                                       ns_team::team_enum::team_type in_team);
    static std::string str_target_type(const skill_data& in_skill, skill_enum::target_type in_type);
};

}  // namespace ns_skill
