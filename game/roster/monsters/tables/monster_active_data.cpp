/*
 * Turns the rows of the active skill table into records and finds them by id. fields() ties the
 * columns to a raw row, the monster_active_data constructor converts that row, and make_data()
 * decides whether the result is kept. Ids are normalized both when a row is built and when one is
 * looked up, so the two sides compare in the same form.
 */
#include "game/roster/monsters/tables/monster_active_data.h"

#include "game/roster/monsters/tables/table_words.h"
#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_unit::monster::local_data_active);

namespace ns_unit::monster {

namespace {

// The id's digits as one number ("MA_012" gives 12), or a hash of an id without any. It becomes part of a
// 16-bit key, so it is kept to 15 bits.
int convert_source_id(std::string_view in_id) {
    constexpr int ID_LIMIT = 1 << 15;
    // Both results below are never negative, so -1 is left to mean an empty id.
    if (in_id.empty()) return -1;
    int number = -1, hash = 0;
    for (unsigned char letter : in_id) {
        // Taking the remainder at each step keeps both numbers below 32768, so a long id can't
        // overflow them: the digits 40000 end as 40000 - 32768 = 7232.
        hash = (hash * 31 + letter) % ID_LIMIT;
        // The std::max turns the starting -1 into 0 at the first digit. Digits on both sides of a
        // letter run together, so "A1B2" gives 12.
        if (letter >= '0' && letter <= '9') number = (std::max(number, 0) * 10 + letter - '0') % ID_LIMIT;
    }
    return number >= 0 ? number : hash;
}

}  // namespace

void json_data_active::fields(archive& a) {
    a("ma_id", ma_id);
    a("target_scope", target_scope);
    a("target_select", target_select);
    a("target_count", target_count);
    a("cooldown", cooldown);
    a("dmg_mul", dmg_mul);
    a("hit_count", hit_count);
    a("tick_interval", tick_interval);
    a("effect_type", effect_type);
    a("effect_value", effect_value);
    a("effect_dur", effect_dur);
}

// source_id is derived from the normalized ma_id, so ma_id has to stay declared before it. The
// result of find_word() is cast straight to effect, so the words have to keep the enum's order.
monster_active_data::monster_active_data(const json_data_active& in_row)
    : ma_id(table_words::normalize_id(in_row.ma_id)),
      source_id(convert_source_id(ma_id)),
      target_range(table_words::convert_target_range(in_row.target_scope)),
      target_type(table_words::convert_target_type(in_row.target_select)),
      target_count(in_row.target_count),
      cooldown(in_row.cooldown),
      dmg_mul(in_row.dmg_mul),
      hit_count(std::max(in_row.hit_count, 1)),
      tick_interval(in_row.tick_interval),
      effect_type(static_cast<effect>(table_words::find_word(in_row.effect_type, {"SLOW", "BLEED", "BURN"}))),
      effect_value(in_row.effect_value),
      effect_dur(in_row.effect_dur) {}

const monster_active_data* local_data_active::get_data(std::string_view in_ma_id) const {
    const std::string id = table_words::normalize_id(in_ma_id);
    return find_row(*this, [&](auto& in_row) { return in_row.ma_id == id; });
}

// A row without an id, a cooldown or a damage factor gives nullopt instead of a record.
std::optional<monster_active_data> local_data_active::make_data(json_data_active& in_row) {
    monster_active_data row(in_row);
    return row.is_valid() ? std::optional(row) : std::nullopt;
}

}  // namespace ns_unit::monster
