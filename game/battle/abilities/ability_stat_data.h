#pragma once
#include <optional>
#include <string>
#include <vector>

#include "game/battle/abilities/ability_enum.h"
#include "game/battle/flow/skills/skill_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_ability {

struct ability_data;

// The values of one granted ability. Team-wide records count only with the target type TEAM_MY.
struct ability_stat_data {
    using target = ns_skill::skill_enum::target_type;

    ability_index index = ability_enum::NONE;
    BBNumber ratio;      // in percent when the kind's row says so
    BBNumber ratio_sub;  // a second amount, used by a few kinds
    float probability = 1;
    float cooltime = -1;  // seconds
    float duration = -1;  // seconds
    target target_type = target::NONE;
    std::string desc_lang;  // language key that replaces the kind's description; usually empty

    ability_stat_data() = default;
    ability_stat_data(ability_index in_index, BBNumber in_ratio, target in_target);
    ability_stat_data(ability_index in_index, float in_ratio, target in_target);
    ability_stat_data(ability_index in_index, BBNumber in_ratio, BBNumber in_ratio_sub, target in_target);
    ability_stat_data(ability_index in_index, BBNumber in_ratio, float in_probability, float in_cooltime,
                      float in_duration, target in_target);
    ability_stat_data(ability_index in_index, float in_ratio, float in_probability, float in_cooltime,
                      float in_duration, target in_target);

    const ability_data* row() const;  // null for an unknown kind
    ability_enum::effect_type effect_type() const;
    bool is_global_buff() const;
    bool is_valid() const { return index != ability_enum::NONE && !ratio.IsZero(); }
    bool is_desc_override() const { return !desc_lang.empty(); }

    int ratio_int() const { return static_cast<int>(ratio); }
    float ratio_float() const { return static_cast<float>(ratio); }
    float ratio_sub_float() const { return static_cast<float>(ratio_sub); }
    // As a fraction for a percent kind (25 gives 0.25), otherwise unchanged.
    BBNumber ratio_real() const;
    BBNumber ratio_sub_real() const;

    // The probability test of one trigger; every call rolls again. Kinds that apply a buff always pass,
    // because their probability travels with the buff.
    bool is_enable_use() const;

    std::string ToString() const;  // the display text in the ability colour
    void fields(archive& a);
};

// What a record gains per level.
struct ability_levelup_data {
    ability_enum::levelup_type levelup_type = ability_enum::levelup_type::NONE;
    BBNumber levelup_value;
};

// A record at its first level, with its level-up rule.
struct ability_stat_default_data {
    ability_stat_data stat;
    ability_levelup_data levelup;

    bool check_exception() const;  // true when faulty
};

// A record whose ratio is rolled between two bounds.
struct ability_stat_random_data {
    ability_stat_data stat;  // its ratio is not used
    BBNumber ratio_min, ratio_max;

    ability_stat_data make_ability_stat_data() const;
};

// Records at a level. The first level is 1 with in_is_start_from_lv1, otherwise 0; below it there is no
// record.
namespace util_levelup {
std::optional<ability_stat_data> calc_stat(const ability_stat_default_data& in_default, int in_lv,
                                           bool in_is_start_from_lv1);
std::vector<ability_stat_data> calc_stat(const std::vector<ability_stat_default_data>& in_defaults, int in_lv,
                                         bool in_is_start_from_lv1);
}  // namespace util_levelup

// Checks with which table loaders refuse bad data. Both return true when something is faulty.
namespace util_exception {
bool check_exception(const ability_stat_data& in_record);
bool check_exception_after_load();  // every variant's base kind exists and is not team-wide itself
}  // namespace util_exception

}  // namespace ns_ability
