/*
 * Holds the active skills of soldiers: reads the rows, works out ratio and duration for a skill
 * level, and writes the description. Each row has one value per level, which means either a skill
 * percentage or a duration in seconds, depending on the skill. The two getters sort this out and
 * fall back to the row's base values, and the description uses their results.
 */
#include "game/roster/soldiers/tables/soldier_data_active.h"

#include "engine/base/format_text.h"
#include "game/battle/abilities/table_flag.h"
#include "game/core/numbers/amounts.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"
#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_unit::soldier::local_data_active);

namespace ns_unit::soldier {

namespace {

constexpr int SKILL_TEXT_DECIMALS = 2;

// A column in percent that the row holds as a fraction.
void percent_column(archive& a, std::string_view in_key, float& inout_fraction) {
    float percent = inout_fraction * 100;
    a(in_key, percent);
    inout_fraction = convert_percent_to_decimal(percent);
}

// The suffix tells the two buffs of a row apart: "bf_r" belongs to the first and "bf_r_2" to the
// second.
void buff_columns(archive& a, const std::string& in_suffix, hit_debuff& inout_buff) {
    a("bf_i" + in_suffix, inout_buff.index);
    percent_column(a, "bf_r" + in_suffix, inout_buff.ratio);
    a("bf_d" + in_suffix, inout_buff.duration);
    a("bf_st_mx" + in_suffix, inout_buff.stack_max);
}

std::string emphasized_percent(float in_fraction) {
    return str_emphasis(str_percent_after_convert(in_fraction, {.decimals = SKILL_TEXT_DECIMALS}));
}

std::string emphasized_seconds(float in_seconds) {
    return str_emphasis(util_lang::str_decimal_point(in_seconds));
}

}  // namespace

void soldier_data_active::fields(archive& a) {
    a("id", id);
    a("n", name_lang);
    a("d", desc_lang);
    percent_column(a, "sk_r", ratio);
    a("sk_c", cooltime);
    for (int lv = 1; float& value : level_value_arr) a(format_text("v_{0}", lv++), value);
    a("tg_rg", target_range);
    a("tg_t", target_type);
    a("tg_c", target_count);
    buff_columns(a, "", buff);
    buff_columns(a, "_2", buff_2);
    table_flag(a, "dv", is_divide_total);
    table_flag(a, "sh_db", is_shield_double);
    percent_column(a, "cr_p_ad", critical_prob_add);
    table_flag(a, "ag_ig", is_ignore_agro);
    table_flag(a, "pn", is_penetration);
    table_flag(a, "en", is_enable);
}

bool soldier_data_active::is_valid() const {
    return is_enable && !id.empty() && ratio > 0 && cooltime > 0 &&
           target_range != unit_enum::target_range::NONE && target_type != unit_enum::target_type::NONE;
}

// Level 1 reads the first element. A level out of range gives 0, which the getters below treat as
// having no value of its own.
float soldier_data_active::get_level_value(int in_lv) const {
    return in_lv >= 1 && in_lv <= soldier_enum::LV_MAX_ACTIVE ? level_value_arr[in_lv - 1] : 0;
}

// With a base ratio of 1.5 and a level value of 180, the result is 1.8; with a level value of 0 it
// stays 1.5. If the level values are durations, the base ratio applies at every level.
float soldier_data_active::get_skill_ratio(int in_lv) const {
    const float percent = is_level_value_agro_duration() ? 0 : get_level_value(in_lv);
    return percent > 0 ? convert_percent_to_decimal(percent) : ratio;
}

float soldier_data_active::get_buff_duration(int in_lv) const {
    const float seconds = is_level_value_agro_duration() ? get_level_value(in_lv) : 0;
    return seconds > 0 ? seconds : buff.duration;
}

std::string soldier_data_active::name() const { return lang_mgr::instance().get_text(name_lang); }

std::string soldier_data_active::desc(int in_lv) const {
    auto& lang = lang_mgr::instance();
    const std::string& pattern = lang.get_text(desc_lang);
    if (pattern.empty()) return {};
    // Translated texts refer to these five arguments by position, so their order is fixed: ratio,
    // buff ratio, duration, stack limit, added critical chance.
    std::string text =
        format_text(pattern, emphasized_percent(get_skill_ratio(in_lv)), emphasized_percent(buff.ratio),
                    emphasized_seconds(get_buff_duration(in_lv)), str_emphasis(buff.stack_max),
                    emphasized_percent(critical_prob_add));
    text += "\n" + str_bracket(format_text(lang.get_text("COOLTIME_SEC"), emphasized_seconds(cooltime)));
    if (is_ignore_agro) text += str_bracket(lang.get_text("AGRO_IGNORE"));
    return text;
}

// Validity is part of the search, so a disabled row doesn't hide a usable one with the same id. An
// empty id finds nothing.
const soldier_data_active* local_data_active::get_data(std::string_view in_id) const {
    return find_row(*this, [&](auto& in_row) { return in_row.id == in_id && in_row.is_valid(); });
}

}  // namespace ns_unit::soldier
