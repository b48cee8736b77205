/*
 * Applies ability ratios to battle numbers as the ability's table row directs. One setting of the
 * row tells how ratios of the same kind join into a total, another how that total changes the real
 * value, and is_sub_type turns the change into a lowering. The calc_operation_real overloads end
 * in the one that takes an explicit ratio; the others fetch it from the team's buffs. There and in
 * the hurt reductions a zero ratio counts as absent, and the bool results tell whether something
 * was applied.
 */
#include "game/battle/abilities/util_operation.h"

#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/buffs/buff_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/core/numbers/amounts.h"

namespace ns_ability::util_operation {

using ns_buff::buff_mgr;
using ns_global_buff::global_buff_mgr;
using operation_type_part = ability_enum::operation_type_part;
using operation_type_real = ability_enum::operation_type_real;

namespace {

// The team ratio of such a kind is a fraction (0.25) rather than a factor (1.25).
bool is_summed_percent(const ability_data& in_row) {
    return in_row.operation_type_part == operation_type_part::ADD && in_row.is_percent_ratio;
}

// Divisors read a summed percent ratio as a percent once more. The table avoids that case by giving every
// dividing kind the MULTIPLY part.
BBNumber as_divisor(const ability_data& in_row, BBNumber in_ratio) {
    return is_summed_percent(in_row) ? convert_to_multiply_value(in_ratio, true) : in_ratio;
}

bool raise_value(const ability_data& in_row, BBNumber in_ratio, BBNumber& inout_value) {
    // Brings both forms of a ratio to a factor: a summed 0.25 becomes 1.25, while 1.25 from a
    // multiplying kind stays. The cases that add or subtract use the ratio as it is.
    const auto factor = [&] { return is_summed_percent(in_row) ? in_ratio + BBNumber::One : in_ratio; };
    switch (in_row.operation_type_real) {
        case operation_type_real::MULTIPLY:
            inout_value = buff_mgr::calc_buff_multiply(inout_value, factor());
            break;
        case operation_type_real::ADD: inout_value += in_ratio; break;
        case operation_type_real::DIVIDE:
            inout_value = buff_mgr::calc_buff_divide(inout_value, factor());
            break;
        case operation_type_real::SUM_MINUS:
            inout_value = buff_mgr::calc_buff_sub(inout_value, in_ratio);
            break;
        case operation_type_real::DIVIDE_TYPE_2:
            inout_value = buff_mgr::calc_buff_divide(inout_value, as_divisor(in_row, in_ratio));
            break;
        // Any other operation leaves the value alone and reports that nothing was applied.
        default: return false;
    }
    return true;
}

// For a lowering kind a factor of 1.25 takes a quarter away. A cut of 100% or more is ignored.
bool lower_value(const ability_data& in_row, BBNumber in_ratio, BBNumber& inout_value) {
    if (in_row.operation_type_real == operation_type_real::ADD) {
        // The difference is not held at zero: 10 lowered by 15 gives -5.
        inout_value -= in_ratio;
        return true;
    }
    if (in_row.operation_type_real != operation_type_real::MULTIPLY) return false;
    const BBNumber cut = in_ratio - BBNumber::One;
    // With 1.25 the cut is 0.25 and the rest 0.75, so 200 becomes 150. With 2 the rest is 0 and
    // the value stays 200. A factor of 1 or less has no cut and is ignored too, so a lowering kind
    // cannot raise the value here.
    const BBNumber rest = BBNumber::One - cut;
    if (cut.IsZeroOrBelow() || rest.IsZeroOrBelow()) return false;
    inout_value *= rest;
    return true;
}

bool multiply_hurt_reduce(ability_index in_index, BBNumber in_ratio, BBNumber& inout_divisor) {
    if (in_ratio.IsZero()) return false;
    const BBNumber divisor = as_divisor(*local_data::instance().row(in_index), in_ratio);
    // A divisor of 1 or less would leave the damage as it is or raise it, so it is skipped. The
    // others compound: 1.25 and 1.2 make 1.5.
    if (divisor <= BBNumber::One) return false;
    inout_divisor *= divisor;
    return true;
}

}  // namespace

bool calc_operation_real(ability_index in_index, BBNumber in_ratio, BBNumber& inout_value) {
    if (in_ratio.IsZero()) return false;
    const ability_data* row = local_data::instance().row(in_index);
    if (!row) return false;
    // The same row settings mean different things in the two directions; the dividing operations,
    // for one, have an effect only when raising.
    return row->is_sub_type ? lower_value(*row, in_ratio, inout_value)
                            : raise_value(*row, in_ratio, inout_value);
}

bool calc_operation_real(ability_index in_index, team_type in_team, BBNumber& inout_value) {
    return calc_operation_real(in_index, global_buff_mgr::instance().get_team_buff_ratio(in_index, in_team),
                               inout_value);
}

bool calc_operation_real(ability_index in_index, BBNumber& inout_value) {
    return calc_operation_real(in_index, team_type::MY_TEAM, inout_value);
}

bool calc_operation_real(BBNumber& inout_value, team_type in_team, ability_span in_list) {
    bool is_applied = false;
    // Each ability works on the value that the previous one left, so the order of the list can
    // matter: 100 plus 10 and then times 1.5 is 165, the other way round 160.
    for (ability_index index : in_list) is_applied |= calc_operation_real(index, in_team, inout_value);
    return is_applied;
}

BBNumber calc_operation_part(ability_index in_index, BBNumber in_ratio) {
    const ability_data* row = local_data::instance().row(in_index);
    BBNumber total;
    // The total starts at zero for multiplying kinds too, so multiply_buff has to take zero as an
    // empty total. An index without a row gives zero.
    if (row) calc_operation_part(in_ratio, row->operation_type_part, row->is_percent_ratio, total);
    return total;
}

BBNumber calc_operation_part(BBNumber in_ratio, operation_type_part in_operation, bool in_is_percent_ratio,
                             BBNumber& inout_total) {
    if (in_operation == operation_type_part::ADD) {
        // A percentage of 25 adds 0.25, a flat 25 adds 25. The return value is this ratio's own
        // contribution, while inout_total holds the running result.
        const BBNumber amount = in_is_percent_ratio ? percent_to_decimal(in_ratio) : in_ratio;
        inout_total += amount;
        return amount;
    }
    if (in_operation != operation_type_part::MULTIPLY) return {};
    // For a multiplying kind the ratio is read as a percentage whatever in_is_percent_ratio says,
    // so 25 becomes the factor 1.25.
    const BBNumber factor = convert_to_multiply_value(in_ratio, true);
    multiply_buff(factor, inout_total);
    return factor;
}

bool calc_operation_similar(ability_index in_index, BBNumber& inout_total,
                            std::span<const BBNumber> in_ratios) {
    const ability_data* row = local_data::instance().row(in_index);
    if (!row || row->operation_type_part == operation_type_part::NONE) return false;
    // The ratios must already be fractions or factors as calc_operation_part returns them, since
    // no percentage is converted here.
    for (BBNumber ratio : in_ratios) {
        if (row->operation_type_part == operation_type_part::ADD)
            inout_total += ratio;
        else
            multiply_buff(ratio, inout_total);
    }
    // An empty list leaves the total untouched and reports false.
    return !in_ratios.empty();
}

bool collect_hurt_reduce_ratio_multiply(team_type in_team, ability_span in_list,
                                        BBNumber& inout_ratio_multiply) {
    const auto& store = global_buff_mgr::instance();
    bool is_applied = false;
    // The product builds on what the caller passes in, so a fresh collection has to start from 1,
    // not 0.
    for (ability_index index : in_list)
        is_applied |=
            multiply_hurt_reduce(index, store.get_team_buff_ratio(index, in_team), inout_ratio_multiply);
    return is_applied;
}

bool collect_hurt_reduce_ratio_layered(team_type in_team, ability_span in_list,
                                       BBNumber& inout_sum_growth_fraction,
                                       BBNumber& inout_ratio_multiply_skill) {
    const auto& store = global_buff_mgr::instance();
    bool is_applied = false;
    for (ability_index index : in_list) {
        // Growth is added up across kinds instead of compounding: 10% and 20% give 0.3, where
        // factors would give 1.32. Flat growth goes into the sum as it is.
        if (const BBNumber growth = store.get_team_buff_ratio_sum_raw_growth(index, in_team);
            !growth.IsZeroOrBelow()) {
            const bool is_percent = ability_mgr::instance().is_percent_ratio(index);
            inout_sum_growth_fraction += is_percent ? percent_to_decimal(growth) : growth;
            is_applied = true;
        }
        // One kind can feed both outputs. The ratio without growth is used here so that the growth
        // summed above is not counted a second time.
        is_applied |= multiply_hurt_reduce(index, store.get_team_buff_ratio_without_growth(index, in_team),
                                           inout_ratio_multiply_skill);
    }
    return is_applied;
}

}  // namespace ns_ability::util_operation
