/*
 * Turns stat numbers into screen texts, colours and icons, and computes DPS. The value formatters
 * return an empty text for input that should not be shown, and the labelled versions pass that
 * emptiness on, so a caller can test the final text alone. Names and labels come from the language
 * manager by key. The functions work on their arguments only, except refresh_stat_default, which
 * writes to the stats it is given.
 */
#include "game/battle/units/stat_mgr.h"

#include <cmath>

#include "engine/base/format_text.h"
#include "game/app/game_enum.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/units/stats/unit_stat.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"

CREATE_MANAGER(ns_unit::stat_mgr)

namespace ns_unit {

namespace {

const std::string& stat_text(std::string_view in_key) { return lang_mgr::instance().get_text(in_key); }

// An empty value drops the label too, so a hidden stat leaves no lone "ATK" on the screen.
std::string with_stat_label(std::string_view in_key, const std::string& in_value) {
    return in_value.empty() ? std::string() : format_text("{0} {1}", stat_text(in_key), in_value);
}

std::string str_stat_value(BBNumber in_value) { return str_decimal_point(in_value, 2); }

}  // namespace

std::string stat_mgr::str_whole_value(float in_value) {
    return in_value < 0 ? std::string() : str_num(std::nearbyint(in_value));
}

// Cuts to tenths instead of rounding: 1.29 s becomes 12.9, then 12, then 1.2. An interval above
// zero but below 0.1 is therefore shown as 0, not left empty.
std::string stat_mgr::str_attack_speed_value(float in_seconds) {
    return in_seconds <= 0 ? std::string() : util_lang::str_decimal_point(std::floor(in_seconds * 10) / 10);
}

std::string stat_mgr::str_attack(float in_value) { return with_stat_label("ATK", str_whole_value(in_value)); }

std::string stat_mgr::str_defense(float in_value) {
    return with_stat_label("DEF", str_whole_value(in_value));
}

std::string stat_mgr::str_hp(float in_value) { return with_stat_label("HP", str_whole_value(in_value)); }

std::string stat_mgr::str_attack_speed(float in_seconds) {
    return with_stat_label("ATK_SPEED", str_attack_speed_value(in_seconds));
}

std::string stat_mgr::str_critical(float in_chance) {
    if (in_chance < 0) return {};
    return with_stat_label("CRITICAL_PROB", str_percent_symbol(str_whole_value(in_chance * 100)));
}

std::string stat_mgr::str_name(index in_index) {
    switch (in_index) {
        case index::ATTACK: return stat_text("ATK");
        case index::HP: return stat_text("HP");
        case index::ATTACK_SPEED: return stat_text("ATK_SPEED");
        case index::DPS: return stat_text("DPS");
        default: return {};
    }
}

std::string stat_mgr::str_unit(index in_index) { return in_index == index::ATTACK_SPEED ? "s" : ""; }

// Passing the value as both bounds makes the range version print it once.
std::string stat_mgr::str_stat(index in_index, BBNumber in_value, bool in_with_title) {
    return str_stat(in_index, in_value, in_value, in_with_title);
}

// Bounds of 1 and 2 are joined by a dash, and the unit follows the last number only, so an attack
// interval gets a single "s".
std::string stat_mgr::str_stat(index in_index, BBNumber in_min, BBNumber in_max, bool in_with_title) {
    std::string text = in_with_title ? str_name(in_index) + " " : std::string();
    text += str_stat_value(in_min);
    if (in_min != in_max) text += "-" + str_stat_value(in_max);
    return text + str_unit(in_index);
}

// The sign is written by hand and the number taken as absolute, so -5 gives "(-5)" without a
// second minus. Zero has already returned, so the "-" branch sees only negative values.
std::string stat_mgr::str_diff_stat_using_value(BBNumber in_diff) {
    if (in_diff.IsZero()) return {};
    return format_text("({0}{1})", in_diff.IsZeroOrBelow() ? "-" : "+", BBNumber::Abs(in_diff).ToString());
}

// The two flags act as an exclusive or. For ATTACK_SPEED in seconds, a difference of +0.5 is more
// but less is better, so it gets the down colour; -0.5 gets the up colour. Zero counts as not
// more.
std::string_view stat_mgr::str_diff_color(index in_index, BBNumber in_diff, bool in_is_sec) {
    if (in_index == index::NONE) return {};
    const bool is_less_better = in_index == index::ATTACK_SPEED && in_is_sec;
    const bool is_more = !in_diff.IsZeroOrBelow();
    return is_more != is_less_better ? game_enum::STR_COLOR_STAT_UP : game_enum::STR_COLOR_STAT_DOWN;
}

// Sources without a case of their own are converted to a global buff part and take that part's
// text, so a new buff_type needs either a case here or an entry in the converter.
std::string stat_mgr::str_buff_type(stat_enum::buff_type in_type) {
    switch (in_type) {
        case stat_enum::buff_type::NONE: return {};
        case stat_enum::buff_type::DEFAULT: return stat_text("DEFAULT");
        case stat_enum::buff_type::MYSELF: return stat_text("TARGET_TYPE_MYSELF");
        case stat_enum::buff_type::ETC: return stat_text("ETC");
        case stat_enum::buff_type::END: return "END";
        default:
            return ns_global_buff::global_buff_mgr::str_part(
                converter_stat_buff_global_buff_part::get_global_buff_part(in_type));
    }
}

// The SECONDS text is itself the format pattern, so each translation decides where the number
// stands.
std::string stat_mgr::str_sec(float in_seconds) {
    return format_text(stat_text("SECONDS"), util_lang::str_decimal_point(in_seconds));
}

// Zero stands for no DPS and also guards the division. An attack of 12 every 1.5 s gives 8.
BBNumber stat_mgr::calc_dps(BBNumber in_value, float in_seconds) {
    return in_value.IsZeroOrBelow() || in_seconds <= 0 ? BBNumber::Zero : in_value / BBNumber(in_seconds);
}

// The colour is applied before the label is added, so only the number is coloured.
std::string stat_mgr::str_dps(bool in_with_title, BBNumber in_attack, float in_interval_sec,
                              std::string_view in_color) {
    const BBNumber dps = calc_dps(in_attack, in_interval_sec);
    if (dps.IsZero()) return {};
    const std::string value = str_color(dps.ToString(), in_color);
    return in_with_title ? with_stat_label("DPS", value) : value;
}

const sprite* stat_mgr::get_stat_icon(index in_index) {
    auto icon = [](std::string_view in_name) {
        return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::COMMON, in_name);
    };
    switch (in_index) {
        case index::ATTACK: return icon("stat_icon_atk");
        case index::HP: return icon("stat_icon_hp");
        case index::DEFENSE: return icon("stat_icon_def");
        case index::ATTACK_SPEED: return icon("stat_icon_luck");
        default: return nullptr;
    }
}

// The level is only tested, never used to scale the HP. Heroes and levels below 1 leave the stats
// untouched; otherwise the result tells whether the HP stat exists.
bool stat_mgr::refresh_stat_default(unit_enum::unit_type in_type, unit_stat& inout_stat, int64_t in_lv) {
    if (in_lv < 1 || in_type == unit_enum::unit_type::HERO) return false;
    return inout_stat.set_origin_value(index::HP, unit_enum::HP_MIN);
}

}  // namespace ns_unit
