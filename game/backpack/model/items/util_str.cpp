/*
 * The texts shown for items are put together from language entries, table rows and numbers.
 * Several functions choose their key by an enumeration member's position in a list, so the order
 * of the keys must follow the order of the members, and a new member needs its key at the same
 * place. Generations are stored from 0 but shown from 1. Descriptions of bonuses fill a language
 * pattern with an emphasized percentage.
 */
#include "game/backpack/model/items/util_str.h"

#include "game/backpack/model/bonuses/util_rune.h"
#include "game/backpack/model/items/equipment_tables.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_equipment {

namespace {

const std::string& item_text(std::string_view in_key) { return lang_mgr::instance().get_text(in_key); }

// The text of the key that stands at an enumeration member's position.
template <class Enum, size_t N>
std::string item_text_at(const char* const (&in_keys)[N], Enum in_member) {
    // A negative member becomes a huge position, so one comparison covers both ends and yields an
    // empty text. A plain int works as well, which str_tier uses.
    const auto position = static_cast<size_t>(in_member);
    return position < N ? item_text(in_keys[position]) : std::string();
}

std::string with_bonus_percent(std::string_view in_pattern, float in_ratio) {
    // The plus sign is joined on before the emphasis, so it is highlighted together with the
    // number.
    return format_text(in_pattern, str_emphasis("+" + str_percent_after_convert(in_ratio, {.decimals = 2})));
}

}  // namespace

std::string util_str::str_name(int in_equipment_index) {
    const equipment_data* row = local_data::instance().get_data_using_list_index(in_equipment_index);
    return row ? row->name() : std::string();
}

std::string util_str::str_name_with_tier(std::string_view in_name, int in_tier) {
    return format_text("{0} <{1}>", in_name, str_tier(in_tier, true));
}

std::string util_str::str_name_with_lv(std::string_view in_name, int in_lv) {
    // Levels count from 1 here, as compose_lv_view gives them. A raw merge level of 0 would lose
    // its level text and return the bare name.
    return in_lv < 1 ? std::string(in_name)
                     : format_text("{0} {1}", in_name, ns_unit::unit_mgr::str_lv(in_lv));
}

std::string util_str::str_tier(int in_tier, bool in_is_add_sub) {
    // The six keys cover tiers 0 to 5, and any other tier gives an empty text.
    const std::string name = item_text_at({"EQUIPMENT_TIER_0", "EQUIPMENT_TIER_1", "EQUIPMENT_TIER_2",
                                           "EQUIPMENT_TIER_3", "EQUIPMENT_TIER_4", "EQUIPMENT_TIER_5"},
                                          in_tier);
    // An unknown tier stays empty even when the longer form is asked for; otherwise the
    // surrounding words would appear with no tier in them.
    return in_is_add_sub && !name.empty() ? format_text(item_text("EQUIPMENT_TIER"), name) : name;
}

std::string util_str::str_tier_type(int in_tier, equipment_enum::main_type in_main_type,
                                    bool in_is_add_tier) {
    return format_text("{0} {1}", str_tier(in_tier, in_is_add_tier), str_equipment(in_main_type));
}

std::string util_str::str_type(equipment_enum::type in_type) {
    const equipment_type_data* row = local_data_type::instance().get_data_using_type(in_type);
    // The name comes from the type table, so a type without a row there has an empty name.
    return row ? row->name() : std::string();
}

std::string util_str::str_equipment(equipment_enum::main_type in_main_type) {
    // Only weapons have a word of their own; shields, armour, potions and runes all share the
    // general one.
    return item_text(in_main_type == equipment_enum::main_type::WEAPON ? "WEAPON" : "EQUIPMENT");
}

std::string util_str::str_main_type(equipment_enum::main_type in_main_type) {
    // These words are fixed and do not change with the language. Armour gives "hp_max add" instead
    // of its name, and runes give an empty text.
    switch (in_main_type) {
        case equipment_enum::main_type::WEAPON: return "weapon";
        case equipment_enum::main_type::SHIELD: return "shield";
        case equipment_enum::main_type::ARMOR: return "hp_max add";
        case equipment_enum::main_type::POTION: return "potion";
        default: return {};
    }
}

std::string util_str::str_count(int in_count) {
    // A count of 0 is still written out; only a negative one is left empty.
    return in_count < 0 ? std::string() : format_text(item_text("EQUIPMENT_COUNT"), str_num(in_count));
}

std::string util_str::str_generation(int in_generation) {
    // The stored generation 0 is shown as number 1.
    return in_generation < 0 ? std::string() : format_text(item_text("GENERATION_NO"), in_generation + 1);
}

std::string util_str::str_prefix(int in_generation) {
    // Generation 1, the second one, is alone in having a prefix; generation 0 and those after 1
    // give an empty text.
    return in_generation == 1 ? item_text("EQUIPMENT_PREFIX_1") : std::string();
}

std::string util_str::str_power_help(equipment_enum::power_type in_power_type) {
    return item_text_at({"EQUIPMENT_POWER_HELP_ATK", "EQUIPMENT_POWER_HELP_SHIELD",
                         "EQUIPMENT_POWER_HELP_ARMOR", "EQUIPMENT_POWER_HELP_POTION"},
                        in_power_type);
}

std::string util_str::str_desc_rune(equipment_enum::rune_type in_rune) {
    return with_bonus_percent(
        item_text_at({"RUNE_DESC_FORCE", "RUNE_DESC_SPEED", "", "RUNE_DESC_RESONANCE", "RUNE_DESC_TWINS"},
                     in_rune),
        util_rune::calc_ratio(in_rune, team_type::MY_TEAM));
}

std::string util_str::str_desc_t4_condition(equipment_enum::type in_type) {
    return with_bonus_percent(
        item_text_at({"T4_CONDITION_DESC_SWORD_SHORT", "T4_CONDITION_DESC_SWORD", "T4_CONDITION_DESC_AXE",
                      "T4_CONDITION_DESC_BOW", "T4_CONDITION_DESC_WAND", "T4_CONDITION_DESC_STAFF"},
                     in_type),
        equipment_enum::T4_CONDITION_BONUS_RATIO);
}

std::string util_str::get_color_str_tier(int in_tier) {
    // The range check protects the array access, so a tier of -1 from an item without a row gives
    // an empty colour.
    return in_tier >= 0 && in_tier <= equipment_enum::TIER_MAX ? equipment_enum::TIER_COLORS[in_tier] : "";
}

}  // namespace ns_equipment
