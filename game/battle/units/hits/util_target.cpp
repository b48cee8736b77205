/*
 * Chooses whom a unit attacks, as a single opponent or as a list. A unit or a piece of equipment
 * is first turned into a target_rule, and find_target() applies it: a taunting opponent wins,
 * otherwise target_candidates picks at random or by lowest HP. make_target_list() repeats that
 * pick with the earlier picks as exceptions, while make_target_list_all() takes every candidate
 * and knows no taunt.
 */
#include "game/battle/units/hits/util_target.h"

#include <algorithm>

#include "game/backpack/model/items/equipment_data.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/hits/util_unit.h"
#include "game/battle/units/unit.h"
#include "game/core/numbers/random.h"

namespace ns_unit::util_target {

namespace {

// The opponents that a unit may attack: those of the wanted row, or of all rows when that one has none. It
// walks the team instead of copying it, because READY searches in every frame until it finds a target.
class target_candidates {
  public:
    // Keeps only views of the exceptions and of the team's units, so it must not outlive either,
    // and neither may change while it is in use.
    target_candidates(const unit& in_unit, unit_enum::target_range in_range,
                      std::span<unit* const> in_exceptions)
        : unit_(in_unit), range_(in_range), exceptions_(in_exceptions) {
        if (const auto* team = ns_battle::battle_mgr::instance().get_opponent_util_team(in_unit.team()))
            opponents_ = team->units();
        // The exceptions count too: once every unit of the wanted row has been picked, the next
        // pick comes from the other rows. Without an opposing team the list stays empty in any
        // row.
        if (count() == 0) range_ = unit_enum::target_range::ALL;
    }

    template <class Visit>
    void for_each(Visit in_visit) const {
        for (const auto& each : opponents_) {
            if (util_unit::is_target_enable(unit_, *each, range_, exceptions_)) in_visit(each.get());
        }
    }

    int count() const {
        int total = 0;
        for_each([&](unit*) { ++total; });
        return total;
    }

    // Walks the team twice, first to count and then to stop at the drawn position. With 3
    // candidates and a draw of 1, the first visit lowers left to 0, the second picks, and the
    // third finds -1.
    unit* random() const {
        const int total = count();
        if (total == 0) return nullptr;
        int left = random_value(0, total);
        unit* picked = nullptr;
        for_each([&](unit* each) {
            if (left-- == 0) picked = each;
        });
        return picked;
    }

    // The later one wins a tie.
    unit* lowest_hp() const {
        unit* weakest = nullptr;
        for_each([&](unit* each) {
            if (!weakest || each->hp_ratio() <= weakest->hp_ratio()) weakest = each;
        });
        return weakest;
    }

  private:
    const unit& unit_;
    unit_enum::target_range range_;
    std::span<unit* const> exceptions_;
    std::span<const std::unique_ptr<unit>> opponents_;
};

target_rule rule_of(const unit& in_unit) {
    return {in_unit.target_range(), in_unit.target_type(), in_unit.target_count(),
            in_unit.is_ignore_agro_using_ability()};
}

// The fields not named here keep the defaults of target_rule.
target_rule rule_of(const ns_equipment::equipment_data& in_equipment) {
    return {in_equipment.target_range, in_equipment.target_type, in_equipment.target_count};
}

}  // namespace

unit* find_target(const unit& in_unit) { return find_target(in_unit, rule_of(in_unit)); }

unit* find_target(const unit& in_unit, const target_rule& in_rule, std::span<unit* const> in_exceptions) {
    const auto* opponents = ns_battle::battle_mgr::instance().get_opponent_util_team(in_unit.team());
    if (!opponents) return nullptr;
    // A taunt beats the row, the exceptions and whether the unit can be hurt right now.
    if (unit* taunting = in_rule.is_ignore_agro ? nullptr : opponents->get_agro_unit()) return taunting;

    const target_candidates candidates(in_unit, in_rule.range, in_exceptions);
    // Every type other than LOWEST_HP means a random pick.
    return in_rule.type == unit_enum::target_type::LOWEST_HP ? candidates.lowest_hp() : candidates.random();
}

unit* find_target_using_equipment(const unit& in_unit, const ns_equipment::equipment_data& in_equipment) {
    return find_target(in_unit, rule_of(in_equipment));
}

unit* find_target_using_random(std::span<unit* const> in_list) { return random_element(in_list); }

pooled_vector<unit*> make_target_list(const unit& in_unit) {
    return make_target_list(in_unit, rule_of(in_unit));
}

pooled_vector<unit*> make_target_list(const unit& in_unit, const ns_equipment::equipment_data& in_equipment) {
    return make_target_list(in_unit, rule_of(in_equipment));
}

pooled_vector<unit*> make_target_list(const unit& in_unit, const target_rule& in_rule) {
    // A count below 1 stands for all candidates.
    if (in_rule.count < 1) return make_target_list_all(in_unit, in_rule.range);

    pooled_vector<unit*> picked;
    target_rule rule = in_rule;
    for (int i = 0; i < rule.count; ++i) {
        // picked grows only after the search has returned, so the view of it stays valid during
        // the search.
        unit* target = find_target(in_unit, rule, picked);
        // A repeat is allowed only when nobody new is left. With a count of 3 and 2 opponents, the
        // third round picks one of them again; without duplicates the list ends at 2.
        if (!target && rule.is_allow_duplicate && !picked.empty()) target = find_target(in_unit, rule);
        if (target) picked.push_back(target);
        // A taunt beats the exceptions, so without this line each round would return the same
        // taunting unit.
        rule.is_ignore_agro = true;  // a taunt only draws the first pick
    }
    return picked;
}

pooled_vector<unit*> make_target_list_all(const unit& in_unit, unit_enum::target_range in_range) {
    pooled_vector<unit*> all;
    // The fallback to all rows applies here as well, so the list is empty only when no opponent
    // can be attacked in any row.
    target_candidates(in_unit, in_range, {}).for_each([&](unit* each) { all.push_back(each); });
    return all;
}

}  // namespace ns_unit::util_target
