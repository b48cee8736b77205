/*
 * Computes two ratios from a soldier's grade and level. Both start from the grade's base constant
 * times the level; the party ratio multiplies that by a second constant, the have ratio divides it
 * by a third.
 */
#include "game/roster/soldiers/growth/util_ability_levelup.h"

#include "game/battle/abilities/formula/formula_mgr.h"

namespace ns_unit::soldier::util_ability_levelup {

namespace {

using formula_index = ns_formula::formula_enum::index;

struct grade_constants {
    formula_index base, party, have;
};

// Indexed by the numeric value of the grade, so the rows must keep the order of that enum.
constexpr grade_constants CONSTANTS_BY_GRADE[] = {
    {formula_index::SOLDIER_LEVELUP_BASE_RARE, formula_index::SOLDIER_LEVELUP_PARTY_ABILITY_RARE,
     formula_index::SOLDIER_LEVELUP_HAVE_ABILITY_RARE},
    {formula_index::SOLDIER_LEVELUP_BASE_EPIC, formula_index::SOLDIER_LEVELUP_PARTY_ABILITY_EPIC,
     formula_index::SOLDIER_LEVELUP_HAVE_ABILITY_EPIC},
    {formula_index::SOLDIER_LEVELUP_BASE_LEGEND, formula_index::SOLDIER_LEVELUP_PARTY_ABILITY_LEGEND,
     formula_index::SOLDIER_LEVELUP_HAVE_ABILITY_LEGEND}};

// 0 for a missing constant or an unknown grade.
BBNumber grade_constant(soldier_enum::grade in_grade, formula_index grade_constants::* in_which) {
    // A negative grade would turn into a huge unsigned position, so the one upper test below
    // covers both ends.
    const auto position = static_cast<size_t>(in_grade);
    if (position >= std::size(CONSTANTS_BY_GRADE)) return 0;
    const auto value = ns_formula::formula_mgr::instance().get_obj(CONSTANTS_BY_GRADE[position].*in_which);
    return value.value_or(0);
}

BBNumber levelled_base(soldier_enum::grade in_grade, int in_lv) {
    return grade_constant(in_grade, &grade_constants::base) * std::max(in_lv, 0);
}

}  // namespace

// With constants 2 and 0.5 at level 10 this is 0.5 * 20 = 10. Negative levels count as 0.
BBNumber calc_ratio_party(soldier_enum::grade in_grade, int in_lv) {
    return BBNumber::RoundUp(grade_constant(in_grade, &grade_constants::party) *
                             levelled_base(in_grade, in_lv));
}

BBNumber calc_ratio_have(soldier_enum::grade in_grade, int in_lv) {
    // A missing constant arrives as 0, and the test below keeps it from being a divisor.
    const BBNumber divisor = grade_constant(in_grade, &grade_constants::have);
    return divisor > 0 ? BBNumber::RoundUp(levelled_base(in_grade, in_lv) / divisor) : BBNumber::Zero;
}

}  // namespace ns_unit::soldier::util_ability_levelup
