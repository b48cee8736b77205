/*
 * Builds the display text of an ability by taking a description and replacing its numbered markers
 * one after the other. The full text and the comparison text share the last step, which fills in
 * probability, cooltime, duration and target. They differ in their source: the full text prefers
 * the language entry named by the record, while the comparison starts from the row's own
 * description. Numbers are cut to the same count of decimals before they are coloured or put in
 * brackets. Functions that look up a row return an empty string when there is none.
 */
#include "game/battle/abilities/texts/util_str.h"

#include "engine/base/texts.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/flow/skills/util_skill_str.h"
#include "game/core/numbers/amounts.h"
#include "game/core/numbers/util_math.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"

namespace ns_ability::util_str {

namespace {

constexpr int TEXT_DECIMALS = 2;

std::string str_rounded(float in_value) {
    return util_lang::str_decimal_point(convert_decimal_point(in_value, TEXT_DECIMALS));
}

// Replaces a marker by its value, and colours a sign in front of it.
std::string with_signed_value(std::string in_text, const std::string& in_marker, std::string_view in_value,
                              std::string_view in_color) {
    // The signs have to be handled while the marker is still in the text, because "+{0}" can no
    // longer be found once {0} is replaced. The value comes in with its own colour, so the sign
    // gets a separate one: "+{0}" becomes a coloured "+", then the coloured "25%".
    for (std::string sign : {"+", "-"})
        in_text = replaced(in_text, sign + in_marker, str_color(sign, in_color) + in_marker);
    return replaced(in_text, in_marker, in_value);
}

// Fills the markers {1} to {4}.
std::string with_details(std::string in_text, std::string_view in_prob, std::string_view in_cooltime,
                         std::string_view in_duration, const ability_stat_data& in_record) {
    // The target's name depends on the team as well as on the target type, and the team is looked
    // up by the record's row.
    const auto target_team = ability_mgr::instance().get_target_team(in_record.row());
    in_text = replaced(in_text, "{1}", in_prob);
    in_text = replaced(in_text, "{2}", in_cooltime);
    in_text = replaced(in_text, "{3}", in_duration);
    return replaced(in_text, "{4}", ns_skill::util_str::str_target_type(in_record.target_type, target_team));
}

// Only the plus is added here, since a negative number brings its own minus: 3 gives "(+3)" and -3
// gives "(-3)".
std::string str_bracketed_diff(std::string_view in_number, bool in_is_gain, std::string_view in_color) {
    return str_color((in_is_gain ? "(+" : "(") + std::string(in_number) + ")", in_color);
}

}  // namespace

std::string str_ratio(ability_index in_index, BBNumber in_ratio, bool in_is_add_percent,
                      const str_options& in_options) {
    if (in_index == ability_index::NONE) return {};
    const bool is_percent = in_is_add_percent && ability_mgr::instance().is_percent_ratio(in_index);
    // For a percent kind, a ratio of 150 reads "150%" by default, but goes as 1.5 into the
    // SKILL_RATIO text when is_ratio_percent is off. Other kinds show the bare number either way.
    const bool is_multiple = is_percent && !in_options.is_ratio_percent;
    std::string text =
        str_decimal_point(is_multiple ? percent_to_decimal(in_ratio) : in_ratio, TEXT_DECIMALS);
    if (is_multiple)
        text = replaced(lang_mgr::instance().get_text("SKILL_RATIO"), "{0}", text);
    else if (is_percent)
        text = str_percent_symbol(text);
    return str_color(text, in_options.color);
}

std::string str_ability(const ability_stat_data& in_record, const str_options& in_options) {
    const ability_data* row = ability_mgr::instance().get_base_data(in_record.index);
    if (!row) return {};
    std::string text = lang_mgr::instance().get_text(in_record.desc_lang);
    // The row's description stands in when the language entry is empty. If both are empty the
    // function ends below, so the mark for direct effects is never added to an empty text.
    if (text.empty()) text = row->desc();
    if (text.empty()) return {};

    const std::string_view color = in_options.color;
    text = with_signed_value(text, "{0}", str_ratio(row->index, in_record.ratio, true, in_options), color);
    // This has an effect only while {99} is still in the text. Where a name has already taken its
    // place, the sub-ratio is not shown.
    text =
        with_signed_value(text, "{99}", str_ratio(row->index, in_record.ratio_sub, true, in_options), color);
    text = with_details(text, ns_skill::util_str::str_prob(in_record.probability, color),
                        str_rounded(in_record.cooltime), str_rounded(in_record.duration), in_record);
    if (in_options.is_append_direct && row->effect_type == ability_enum::effect_type::ONCE) {
        const std::string& mark = lang_mgr::instance().get_text("ABILITY_EFFECT_DIRECT");
        text += " (" + str_color(mark, ability_enum::STR_COLOR_ABILITY) + ")";
    }
    return text;
}

std::string str_desc(ability_index in_index) {
    const ability_data* row = ability_mgr::instance().get_base_data(in_index);
    return row ? row->desc() : std::string();
}

std::string str_diff(BBNumber in_value, bool in_is_percent, std::string_view in_color) {
    if (in_value.IsZero()) return {};
    const std::string number = str_decimal_point(in_value, TEXT_DECIMALS);
    return str_bracketed_diff(in_is_percent ? str_percent_symbol(number) : number, !in_value.IsZeroOrBelow(),
                              in_color);
}

std::string str_diff(float in_value, bool in_is_percent, std::string_view in_color) {
    // Floats are compared with a tolerance, so that rounding noise between two equal values does
    // not produce a bracket.
    if (util_math::approximately(in_value, 0)) return {};
    // A percent is a fraction here, so 0.05 is scaled to 5 before rounding. The BBNumber overload
    // expects values that are already in percent and does not scale them.
    return str_bracketed_diff(str_rounded(in_is_percent ? in_value * 100 : in_value), in_value > 0, in_color);
}

std::string str_ability_diff(const ability_stat_data& in_source, const ability_stat_data& in_target,
                             std::string_view in_diff_color) {
    const ability_data* row = ability_mgr::instance().get_base_data(in_source.index);
    if (!row || in_source.index != in_target.index) return {};

    // The empty colour leaves the ratio itself plain, so that only the difference stands out. A
    // source of 25 against a target of 20 gives "25%(+5%)" for a percent kind.
    const std::string ratio =
        str_ratio(row->index, in_source.ratio, true, {.color = {}}) +
        str_diff(in_source.ratio - in_target.ratio, row->is_percent_ratio, in_diff_color);
    const std::string prob = ns_skill::util_str::str_prob(in_source.probability) +
                             str_diff(in_source.probability - in_target.probability, true, in_diff_color);
    // The sign shows the direction of the change, not whether it is good: a cooltime of 8 against
    // 10 gives "8(-2)".
    const auto seconds = [&](float in_now, float in_other) {
        return str_rounded(in_now) + str_diff(in_now - in_other, false, in_diff_color);
    };
    return with_details(replaced(row->desc(), "{0}", ratio), prob,
                        seconds(in_source.cooltime, in_target.cooltime),
                        seconds(in_source.duration, in_target.duration), in_source);
}

}  // namespace ns_ability::util_str
