/*
 * Translates the passive skill table into the ability records that monster classes carry. The
 * constructor maps the effect word to an ability through a fixed list and parses the duration out
 * of its text. Validity is checked in two stages: make_data() drops rows with an unknown effect,
 * while a missing id or a zero value is left to is_valid(). make_ability_stat_data() relies on
 * that second check before it builds a record.
 */
#include "game/roster/monsters/tables/monster_passive_data.h"

#include <charconv>

#include "game/battle/abilities/ability_index.h"
#include "game/core/text/number_texts.h"
#include "game/roster/monsters/tables/table_words.h"
#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_unit::monster::local_data_passive);

namespace ns_unit::monster {

namespace {

// The words are compared with an effect_type that has been normalized, so they have to be written
// in the normalized form. A new effect needs an entry here, or make_data() rejects its rows.
constexpr std::pair<std::string_view, ability_index> ABILITY_BY_EFFECT[] = {
    {"SKILL_GAUGE_START", ability_index::SKILL_GAUGE_START_RATIO_MYSELF},
    {"SHIELD_SELF_START", ability_index::SHIELD_ADD_TO_MYSELF_WHEN_BATTLE_START_MYSELF},
    {"BUFF_ATK_ALLY_ALL", ability_index::ATK_ADD_MY_ALL_AFTER_ATTACK_MYSELF},
    {"DMG_REFLECT_BURN", ability_index::BURN_TO_ATTACKER_AFTER_HURT_MYSELF},
    {"POISON_ALL", ability_index::POISON_ALL_ENEMY_AFTER_ATTACK_MYSELF},
    {"FIRST_CD_CUT", ability_index::ATK_COOLTIME_FIRST_SUB_RATIO_MYSELF},
    {"HEAL_ALLY_ALL", ability_index::HEAL_ALL_AFTER_ATTACK_MYSELF},
    {"POISON_TARGET", ability_index::POISON_ONE_ENEMY_AFTER_ATTACK_MYSELF},
    {"CRIT_OPENER", ability_index::FIRST_ATTACK_INSTANT_AND_CRITICAL_MYSELF},
    {"DEBUFF_ASPD_ALL", ability_index::ATK_SPEED_SUB_ENEMY_ALL_AFTER_ATTACK_MYSELF},
    {"DEBUFF_ATK", ability_index::ATK_SUB_ENEMY_AFTER_ATTACK_MYSELF},
    {"HEAL_SELF", ability_index::HEAL_AFTER_ATTACK_MYSELF},
    {"SHIELD_ALLY_ALL", ability_index::SHIELD_ADD_ALL_AFTER_ATTACK_MYSELF},
    {"HEAL_ALLY_LOWEST", ability_index::HEAL_ONE_AFTER_ATTACK_MYSELF},
    {"LIFESTEAL_ON_BLEED", ability_index::LIFESTEAL_ON_BLEED_AFTER_ATTACK_MYSELF},
    {"GAUGE_HASTE_THRESHOLD", ability_index::SKILL_GAUGE_HASTE_WHEN_HP_LOW_MYSELF},
    {"TAUNT_IGNORE", ability_index::AGRO_IGNORE_MYSELF}};

ability_index convert_ability_index(std::string_view in_effect) {
    for (auto [effect, ability] : ABILITY_BY_EFFECT) {
        if (effect == in_effect) return ability;
    }
    return ability_index::NONE;
}

// "1.5 sec" gives 1.5: only digits and points count.
float parse_duration(std::string in_text) {
    // Removes the unit and the spaces first, so that the parser sees nothing but the number.
    std::erase_if(in_text,
                  [](char in_letter) { return in_letter != '.' && (in_letter < '0' || in_letter > '9'); });
    float seconds = 0;
    const char* end = in_text.data() + in_text.size();
    // The number has to use up the whole text: "1.2.3" stops at the second point and gives 0. An
    // empty text also gives 0, because from_chars() then returns its start, which equals the end,
    // and leaves seconds untouched.
    return std::from_chars(in_text.data(), end, seconds).ptr == end ? seconds : 0;
}

}  // namespace

void json_data_passive::fields(archive& a) {
    a("mp_id", mp_id);
    a("effect_type", effect_type);
    a("value", value);
    a("duration", duration);
    // These two columns reach no member, so a change to them in the table does not alter the
    // ability.
    table_words::designer_note(a, "trigger");
    table_words::designer_note(a, "used_by");
}

monster_passive_data::monster_passive_data(const json_data_passive& in_row)
    : mp_id(table_words::normalize_id(in_row.mp_id)),
      ability_index(convert_ability_index(table_words::normalize_id(in_row.effect_type))),
      value(in_row.value),
      duration(parse_duration(in_row.duration)) {}

// Only a value of exactly 0 counts as missing; a negative one passes.
bool monster_passive_data::is_valid() const {
    return !mp_id.empty() && ability_index != ability_index::NONE && value != 0;
}

std::optional<ns_ability::ability_stat_data> monster_passive_data::make_ability_stat_data() const {
    if (!is_valid()) return std::nullopt;
    // The target is MYSELF for every passive, even for effects such as POISON_ALL that reach
    // others.
    ns_ability::ability_stat_data record(ability_index, convert_percent(value, 2),
                                         ns_ability::ability_stat_data::target::MYSELF);
    record.duration = duration;
    return record;
}

// An empty id returns before the search, because make_data() may have kept a row without an id,
// and an unused passive slot of a class would match it.
const monster_passive_data* local_data_passive::get_data(std::string_view in_mp_id) const {
    const std::string id = table_words::normalize_id(in_mp_id);
    return id.empty() ? nullptr : find_row(*this, [&](auto& in_row) { return in_row.mp_id == id; });
}

// Tests the effect alone, so a row with a value of 0 can still be found later. Callers have to ask
// is_valid() before they use a row, as the constructor of monster_class_data does.
std::optional<monster_passive_data> local_data_passive::make_data(json_data_passive& in_row) {
    monster_passive_data row(in_row);
    return row.ability_index != ability_index::NONE ? std::optional(row) : std::nullopt;
}

}  // namespace ns_unit::monster
