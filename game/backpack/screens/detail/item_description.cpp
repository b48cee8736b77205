/*
 * Works out the texts that explain an item at one merge level, ready for a popup to show. The
 * constructor takes the owned item, or makes a temporary one if there is none, and asks the battle
 * and bonus code for its current values. The helpers turn these into coloured, translated lines
 * that show the difference from the table values. A helper returns an empty string where its line
 * does not apply.
 */
#include "game/backpack/screens/detail/item_description.h"

#include "game/app/game_enum.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/battle/equipment_battle_list.h"
#include "game/backpack/model/bonuses/util_t4_condition.h"
#include "game/backpack/model/bonuses/util_value.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/items/equipment_data.h"
#include "game/backpack/model/items/util_str.h"
#include "game/battle/abilities/util_buff_calc.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"

namespace ns_equipment::detail {

using ns_equipment_preset::equipment_preset_mgr;
using ns_scene::scene_mgr;

namespace {

std::string str_verdict(std::string_view in_text, bool in_is_good) {
    return str_color(in_text,
                     in_is_good ? game_enum::STR_COLOR_STAT_EMPHASIS : game_enum::STR_COLOR_STAT_DOWN);
}

std::string str_ratio(equipment_enum::main_type in_main_type, BBNumber in_base, BBNumber in_value) {
    const auto value = static_cast<int64_t>(BBNumber::Round(in_value));
    // Both values are rounded before subtracting, so the difference agrees with the whole numbers
    // shown. A base of 10.4 and a value of 12.6 give 13 - 10 = 3, written as 13(+3). A difference
    // of 0 adds no bracket.
    const int64_t gain = value - static_cast<int64_t>(BBNumber::Round(in_base));
    std::string number = str_verdict(str_num(value), true);
    if (gain != 0)
        number +=
            str_verdict(format_text("({0}{1})", gain > 0 ? "+" : "-", str_num(std::abs(gain))), gain > 0);

    lang_mgr& lang = lang_mgr::instance();
    switch (in_main_type) {
        case equipment_enum::main_type::WEAPON: return format_text("{0} {1}", lang.get_text("ATK"), number);
        case equipment_enum::main_type::SHIELD:
            return format_text(lang.get_text("EQUIPMENT_DESC_SHIELD"), number);
        case equipment_enum::main_type::ARMOR:
            return format_text(lang.get_text("EQUIPMENT_DESC_ARMOR"), number);
        case equipment_enum::main_type::POTION:
            return format_text(lang.get_text("EQUIPMENT_DESC_POTION"), number);
        // Any other main type has no line for its strength.
        default: return {};
    }
}

std::string str_cooltime(float in_base, float in_cooltime) {
    constexpr int DECIMALS = 2;
    // An item without a cooldown gets no line, rather than one of zero seconds.
    if (in_cooltime <= 0) return {};
    const lang_mgr& lang = lang_mgr::instance();
    const std::string seconds =
        str_verdict(util_lang::str_decimal_point(convert_decimal_point(in_cooltime, DECIMALS)), true);
    const std::string text =
        format_text("{0} {1}", lang.get_text("COOLTIME"), format_text(lang.get_text("SECONDS"), seconds));
    // The change is reduced to the two decimals on display before it is compared with 0, so a
    // difference of 0.001 does not produce an empty-looking bracket.
    const float change = convert_decimal_point(in_cooltime - in_base, DECIMALS);
    if (change == 0) return text;
    const std::string difference = (change < 0 ? "-" : "+") + util_lang::str_decimal_point(std::abs(change));
    // A shorter cooldown is the better one, so the colours run against the sign: 2.5 seconds
    // against a base of 3 shows -0.5 in the good colour.
    return text + str_verdict(str_bracket(format_text(lang.get_text("SECONDS"), difference)), change < 0);
}

std::string str_target(const equipment_data& in_row) {
    using range = ns_unit::unit_enum::target_range;
    using choice = ns_unit::unit_enum::target_type;
    if (!in_row.is_weapon()) return {};
    lang_mgr& lang = lang_mgr::instance();
    std::string where, whom;
    if (in_row.target_range == range::FRONT) where = lang.get_text("FORMATION_FRONT");
    if (in_row.target_range == range::BACK) where = lang.get_text("FORMATION_BACK");
    if (in_row.target_range == range::ALL) where = lang.get_text("TARGET_ALL");
    if (in_row.target_type == choice::RANDOM) whom = lang.get_text("TARGET_TYPE_RANDOM");
    if (in_row.target_type == choice::LOWEST_HP) whom = lang.get_text("TARGET_TYPE_HP_MIN");
    if (in_row.target_type == choice::ALL) whom = lang.get_text("TARGET_ALL");

    // When range and choice are both ALL, the two texts are the same, and the line says it once
    // instead of filling the sentence with it twice.
    const std::string aim =
        where == whom ? where : format_text(lang.get_text("TARGET_DESC_ENEMY"), where, whom);
    const std::string text = str_label(lang.get_text("TARGET_TITLE"), aim);
    // A count below 1 is described as multiple targets, 1 adds nothing, and 3 adds x3.
    if (in_row.target_count < 1) return text + " " + str_bracket(lang.get_text("TARGET_MULTI"));
    return in_row.target_count > 1 ? text + format_text(" x{0}", in_row.target_count) : text;
}

std::string str_condition(const equipment_data& in_row, const equipment_info* in_item) {
    if (!util_t4_condition::is_target(in_row)) return {};
    lang_mgr& lang = lang_mgr::instance();
    const std::string text =
        format_text(lang.get_text("T4_CONDITION_TITLE"), util_str::str_desc_t4_condition(in_row.type));
    // Without an owned item there is nothing to test the condition on, so it is stated without a
    // verdict.
    if (!in_item) return text;
    const bool is_ok = util_t4_condition::is_condition_ok(*in_item);
    return text + " " +
           str_bracket(str_verdict(
               is_ok ? lang.get_text("T4_CONDITION_OK") : lang.get_text("T4_CONDITION_NOT_OK"), is_ok));
}

std::string str_growth(const equipment_data& in_row, team_type in_team) {
    const lang_mgr& lang = lang_mgr::instance();
    // This is tested before the scene, so a potion whose team cannot heal shows the warning in PvP
    // too, where the growth line is otherwise left out.
    if (in_row.main_type() == equipment_enum::main_type::POTION &&
        ns_ability::util_buff_heal::is_blocked(in_team))
        return str_verdict(lang.get_text("ABILITY_HEAL_BLOCK_SOLDIER"), false);
    return scene_mgr::instance().is_current_scene_pvp() ? std::string()
                                                        : lang.get_text("EQUIPMENT_DESC_GROWTH");
}

}  // namespace

item_description::item_description(const equipment_data& in_row, const equipment_info* in_item,
                                   int in_compose_lv) {
    // The early return leaves the remaining texts empty, and equipment_detail hides the labels of
    // empty texts.
    if (in_row.is_rune()) {
        title = in_row.name();
        ratio = util_str::str_desc_rune(in_row.rune_type());
        return;
    }
    title = util_str::str_name_with_lv(in_row.name(), in_compose_lv + 1);
    tier = str_color(util_str::str_tier(in_row.tier, false), util_str::get_color_str_tier(in_row.tier));
    // The calculations below need an equipment_info. For an item that is not owned, one is built
    // for MY_TEAM with the proper preset and the requested level.
    const equipment_info shown =
        in_item ? *in_item
                : equipment_info(in_row.index, team_type::MY_TEAM,
                                 equipment_preset_mgr::instance().preset_proper(), in_compose_lv);
    // The base is multiplied by the share per target first, so the gain in brackets is measured
    // from that product and not from the bare table value.
    ratio = str_ratio(in_row.main_type(),
                      in_row.get_base_value(in_compose_lv) * util_value::calc_share_per_target(in_row),
                      util_value::calc_effect(shown));
    cooltime = str_cooltime(in_row.cooltime, equipment_battle_list::calc_cooltime(shown));
    target = str_target(in_row);
    // This gets in_item and not the temporary item, because a null pointer is how str_condition
    // knows to leave out the verdict.
    condition = str_condition(in_row, in_item);
    // The team comes from the item, so an enemy's potion is checked against the enemy's own heal
    // block.
    growth = str_growth(in_row, shown.team());
}

}  // namespace ns_equipment::detail
