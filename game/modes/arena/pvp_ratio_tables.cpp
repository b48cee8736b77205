/*
 * Holds the arena's strength factors in two tables and answers lookups in them. Each make_data
 * accepts or drops a row as a whole, so a lookup needn't check the factors again. The round table
 * is searched by round with a fallback to its outer rows, while the stage table uses just its
 * first row or, without one, fixed values.
 */
#include "game/modes/arena/pvp_ratio_tables.h"

#include <algorithm>
#include <cmath>

#include "game/save/tables/table_registry.h"

REGISTER_TABLE(ns_pvp::local_data_round_ratio);
REGISTER_TABLE(ns_pvp::local_data_stage_ratio);

namespace ns_pvp {
namespace {

// Infinity would pass the comparison with 0, hence the test for finite values.
bool are_factors_valid(std::initializer_list<float> in_factors) {
    return std::ranges::all_of(in_factors, [](float each) { return std::isfinite(each) && each > 0; });
}

}  // namespace

void pvp_round_ratio_data::fields(archive& a) {
    a("round", round);
    a("atk_mul", atk_mul);
    a("hp_mul", hp_mul);
    a("note", note);
}

void pvp_stage_ratio_data::fields(archive& a) {
    a("hero_atk", hero_atk);
    a("hero_hp", hero_hp);
    a("backpack_weapon", backpack_weapon);
    a("backpack_armor", backpack_armor);
    a("backpack_shield", backpack_shield);
    a("backpack_potion", backpack_potion);
    a("note", note);
}

std::optional<pvp_round_ratio_data> local_data_round_ratio::make_data(pvp_round_ratio_data& in_row) {
    if (in_row.round < 1 || !are_factors_valid({in_row.atk_mul, in_row.hp_mul})) return {};
    return in_row;
}

// One pass finds an exact row or else the lowest and highest rounds, so the rows may come in any
// order. With rows for 2, 5 and 9, round 1 takes row 2, and round 7 takes row 9, not the nearer 5.
const pvp_round_ratio_data* local_data_round_ratio::get_data_using_round(int in_round) const {
    const pvp_round_ratio_data *first = nullptr, *last = nullptr;
    for (const int key : index_list()) {
        const auto* row = get_data_using_list_index(key);
        if (row->round == in_round) return row;
        if (!first || row->round < first->round) first = row;
        if (!last || row->round > last->round) last = row;
    }
    return first && in_round < first->round ? first : last;
}

std::optional<pvp_stage_ratio_data> local_data_stage_ratio::make_data(pvp_stage_ratio_data& in_row) {
    if (!are_factors_valid({in_row.hero_atk, in_row.hero_hp, in_row.backpack_weapon, in_row.backpack_armor,
                            in_row.backpack_shield, in_row.backpack_potion}))
        return {};
    return in_row;
}

const pvp_stage_ratio_data& local_data_stage_ratio::data() const {
    // Static, because a reference to it is returned. The factors not named here, hero_atk and
    // backpack_armor, stay at 1.
    static const pvp_stage_ratio_data DEFAULTS{
        .hero_hp = 1.6f, .backpack_weapon = 2.4f, .backpack_shield = 3, .backpack_potion = 3};
    return index_list().empty() ? DEFAULTS : *get_data_using_list_index(index_list().front());
}

}  // namespace ns_pvp
