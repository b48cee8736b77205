/*
 * Writes debug lines that explain how abilities affected a value. The gate functions show what a
 * team held when a kind was considered, and the applied and total functions show the value before
 * and after. The lines all end in log_d, which adds the tag and the prefix. Team ratios are looked
 * up with the probability check off, so writing a log line doesn't make a roll.
 */
#include "game/battle/abilities/texts/util_ability_log.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/units/unit_mgr.h"

namespace ns_ability {

namespace {

// The separator belongs to the tail, so a line without one doesn't end in a stray slash.
std::string str_tail(std::string_view in_text) { return in_text.empty() ? "" : " / " + std::string(in_text); }

std::string str_target_team(std::string_view in_target, ns_team::team_enum::team_type in_team) {
    const std::string team = format_text("team : {0}", ns_unit::unit_mgr::str_team_type_for_log(in_team));
    return in_target.empty() ? team : format_text("{0} / {1}", in_target, team);
}

std::string str_change(const util_ability_log::value_change& in_change) {
    // The last figure is the factor between the two values: 100 to 120 gives 1.2.
    return format_text("{0} : {1} -> {2} (x{3})", in_change.name, in_change.before.ToString(),
                       in_change.after.ToString(), (in_change.after / in_change.before).ToString());
}

// The label has to fit what calc_total returns for the same operation. Anything but DIVIDE and ADD
// counts as a multiplier.
std::string_view str_name_total(util_ability_log::op_type in_op) {
    using enum util_ability_log::op_type;
    return in_op == DIVIDE ? "total_divisor" : in_op == ADD ? "total_delta" : "total_multiplier";
}

BBNumber logged_team_ratio(ability_index in_index, ns_team::team_enum::team_type in_team) {
    return ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(in_index, in_team,
                                                                           false);  // rolls nothing
}

}  // namespace

// A description's key is the kind's name behind a prefix.
std::string util_ability_log::str_ability(ability_index in_index) {
    const ability_data* row = ability_mgr::instance().get_data(in_index);
    const std::string_view key = row ? std::string_view(row->desc_lang) : std::string_view();
    // Keeps what follows the first underscore, so A_B_C becomes B_C. Without an underscore npos +
    // 1 wraps to 0 and the whole key stays. A kind without a row has an empty key and shows only
    // its number in brackets.
    return format_text("{0}({1})", key.substr(key.find('_') + 1), static_cast<int>(in_index));
}

// From 100 to 80, ADD gives -20, DIVIDE gives 1.25 and any other operation gives 0.8.
BBNumber util_ability_log::calc_total(op_type in_op, BBNumber in_before, BBNumber in_after) {
    if (in_op == op_type::ADD) return in_after - in_before;
    return in_op == op_type::DIVIDE ? in_before / in_after : in_after / in_before;
}

void util_ability_log::log_d(std::string_view in_message) const {
    log_debug(tag_, "[{0}] {1}", prefix_, in_message);
}

// Looks up the team's ratio itself; log_gate_ratio takes one that the caller already has.
void util_ability_log::log_gate(ability_index in_index, std::string_view in_target, team_type in_team,
                                std::string_view in_tail) const {
    log_gate_ratio(in_index, str_target_team(in_target, in_team), logged_team_ratio(in_index, in_team),
                   in_tail);
}

void util_ability_log::log_gate_ratio(ability_index in_index, std::string_view in_target, BBNumber in_ratio,
                                      std::string_view in_tail) const {
    log_d(format_text("{0} / {1} / ratio : {2}{3}", str_ability(in_index), in_target, in_ratio.ToString(),
                      str_tail(in_tail)));
}

// For kinds where the whole record matters and not one ratio. A null record is allowed and printed
// as "none".
void util_ability_log::log_gate_data(ability_index in_index, std::string_view in_target,
                                     const ability_stat_data* in_record, std::string_view in_tail) const {
    log_d(format_text("{0} / {1} / {2}{3}", str_ability(in_index), in_target,
                      in_record ? in_record->ToString() : "none", str_tail(in_tail)));
}

// Writes one line with the full list, then one for each watched kind, listed or not, so the log
// also shows which watched kinds were left out. in_context is called once per watched kind and
// must not be empty when there are any.
void util_ability_log::log_gate_list(std::string_view in_target, team_type in_team, ability_span in_list,
                                     ability_span in_watched,
                                     const std::function<std::string(ability_index)>& in_context) const {
    std::vector<std::string> names;
    for (ability_index index : in_list) names.push_back(str_ability(index));
    log_d(format_text("{0} / list : {1}", str_target_team(in_target, in_team), joined(names, ",")));
    for (ability_index index : in_watched) {
        const bool is_listed = std::ranges::find(in_list, index) != in_list.end();
        log_gate(index, in_target, in_team, in_context(index) + (is_listed ? " / listed" : " / not listed"));
    }
}

// Reports a roll that the caller has already made; nothing is rolled here.
void util_ability_log::log_prob_roll(ability_index in_index, std::string_view in_target, float in_prob,
                                     bool in_is_success) const {
    log_d(format_text("{0} / {1} / prob : {2} / {3}", str_ability(in_index), in_target, in_prob,
                      in_is_success ? "success" : "failure"));
}

void util_ability_log::log_applied(ability_index in_index, std::string_view in_target,
                                   const value_change& in_change) const {
    log_d(format_text("{0} / {1} / {2}", str_ability(in_index), in_target, str_change(in_change)));
}

// False, with nothing written, when the value didn't change, which callers can use to skip their
// details. From 100 to 120 the line shows the factor 1.2 and the delta 20.
bool util_ability_log::log_total(std::string_view in_label, std::string_view in_target,
                                 const value_change& in_change) const {
    if (in_change.before == in_change.after) return false;
    log_d(format_text("{0} / {1} / {2} / delta : {3}", in_label, in_target, str_change(in_change),
                      (in_change.after - in_change.before).ToString()));
    return true;
}

bool util_ability_log::log_applied_list(std::string_view in_target, team_type in_team, ability_span in_list,
                                        const value_change& in_change, op_type in_op) const {
    const BBNumber total = calc_total(in_op, in_change.before, in_change.after);
    // The change line comes first, and an unchanged value ends the function here without any lines
    // per kind.
    if (!log_total(format_text("{0} : {1}", str_name_total(in_op), total.ToString()), in_target, in_change))
        return false;
    for (ability_index index : in_list) {
        const BBNumber ratio = logged_team_ratio(index, in_team);
        // Kinds with a ratio of zero, which includes those the team doesn't hold, or below are
        // left out. With a total of 1.5, a ratio of 1.2 is within the total and a ratio of 2 is
        // above it.
        if (!ratio.IsZeroOrBelow())
            log_gate(index, in_target, in_team, total >= ratio ? "within the total" : "above the total");
    }
    return true;
}

}  // namespace ns_ability
