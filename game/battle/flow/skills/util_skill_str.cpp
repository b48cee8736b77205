/*
 * Builds the texts that show a skill's numbers, targets and kind. str_desc looks up the skill's
 * row and fills its template with the results of the other functions, which can also be called
 * alone. Wording comes from the language table, and numbers pass through shared formatting
 * helpers. Input without a sensible wording becomes an empty string, so a template can be filled
 * without checking each value first.
 */
#include "game/battle/flow/skills/util_skill_str.h"

#include "engine/base/numbers.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/flow/skills/skill_index.h"
#include "game/battle/flow/skills/skill_mgr.h"
#include "game/battle/units/stat_mgr.h"
#include "game/core/numbers/amounts.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"

namespace ns_skill {

namespace {

const std::string& skill_text(std::string_view in_key) { return lang_mgr::instance().get_text(in_key); }

std::string skill_number(float in_value) {
    return util_lang::str_decimal_point(convert_decimal_point(in_value, 2));
}

}  // namespace

std::string util_str::str_desc(index in_index, const desc_values& in_values) {
    const auto* row = skill_mgr::get_data(in_index);
    if (!row) return {};
    // Arguments meet their placeholders by position, so adding or moving one shifts all that
    // follow. Position 2 is given the literal {2}, which leaves that placeholder standing in the
    // result.
    return format_text(row->desc(), str_ratio(in_index, in_values.ratio, in_values.color),
                       str_prob(in_values.prob, in_values.color), "{2}", skill_number(in_values.duration),
                       str_apostrophe(""), str_target_type(*row, in_values.target_type),
                       str_value(in_index, in_values.skill_attack, in_values.ratio),
                       str_range(in_values.range));
}

std::string util_str::str_ratio(index in_index, float in_ratio, std::string_view in_color) {
    if (in_index == index::NONE) return {};
    // A ratio that isn't a percentage is shown as a bare number; the others are converted first
    // and then set into the SKILL_RATIO wording.
    if (!skill_mgr::is_percent_ratio(in_index)) return str_color(skill_number(in_ratio), in_color);
    return str_color(
        format_text(skill_text("SKILL_RATIO"), skill_number(convert_percent_to_decimal(in_ratio))), in_color);
}

std::string util_str::str_prob(float in_prob, std::string_view in_color) {
    // The probability is a fraction: 0.25 and 1 are shown, while 0 or a value of 25 gives no text.
    if (in_prob <= 0 || in_prob > 1) return {};
    return str_color(str_percent_after_convert(in_prob, {.decimals = 2}), in_color);
}

std::string util_str::str_value(index in_index, BBNumber in_skill_attack, float in_ratio) {
    if (!skill_mgr::is_use_skill_value(in_index)) return {};
    if (in_skill_attack < 1) return "?";
    // An attack of 200 with a ratio of 1.5 gives 300. The product is a float, so a very large
    // attack keeps only about seven significant digits.
    return str_num(rounded_even(static_cast<float>(in_skill_attack) * in_ratio));
}

std::string util_str::str_range(float in_range) {
    return in_range > 0 ? format_text(skill_text("ABILITY_RANGE"), skill_number(in_range)) : "";
}

std::string util_str::str_cooltime(float in_cooltime) {
    return format_text("{0} {1}", skill_text("COOLTIME"), ns_unit::stat_mgr::str_sec(in_cooltime));
}

std::string util_str::str_use_type(skill_enum::use_type in_type) {
    if (in_type == skill_enum::use_type::ACTIVE) return skill_text("ACTIVE");
    if (in_type == skill_enum::use_type::PASSIVE) return skill_text("PASSIVE");
    return {};
}

std::string util_str::str_target_type(skill_enum::target_type in_type,
                                      ns_team::team_enum::team_type in_team) {
    using team_type = ns_team::team_enum::team_type;
    if (in_team == team_type::NONE) return {};

    std::string key;
    switch (in_type) {
        case skill_enum::target_type::ALL: key = "TARGET_TYPE_ALL"; break;
        case skill_enum::target_type::ONE: key = "TARGET_TYPE_ONE"; break;
        case skill_enum::target_type::HERO: key = "TARGET_TYPE_HERO"; break;
        case skill_enum::target_type::SOLDIER: key = "TARGET_TYPE_SOLDIER"; break;
        default: return {};
    }
    // HERO on the other side becomes TARGET_TYPE_HERO_ENEMY, so a new target type needs two
    // entries in the language table.
    if (in_team != team_type::MY_TEAM) key += "_ENEMY";
    return skill_text(key) + " ";
}

std::string util_str::str_target_type(const skill_data& in_skill, skill_enum::target_type in_type) {
    // Only a passive takes its side from its ability. If that ability is unknown, the text stays
    // empty.
    if (in_skill.use_type != skill_enum::use_type::PASSIVE) {
        return str_target_type(in_type, in_skill.active_data.target_team);
    }
    const auto& abilities = ns_ability::ability_mgr::instance();
    const auto* ability = abilities.get_data(in_skill.passive_data.ability_index);
    return ability ? str_target_type(in_type, abilities.get_target_team(ability)) : "";
}

}  // namespace ns_skill
