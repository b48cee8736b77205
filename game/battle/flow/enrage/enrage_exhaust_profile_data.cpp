/*
 * Reads, checks and looks up the rows that say how enrage and exhaustion work in each kind of
 * battle. The table passes each row through fields and then make_data, which refuses rows it can't
 * use and lifts negative numbers to 0. The enable and target tests on a row tell the battle code
 * whether an effect runs and whom it concerns.
 */
#include "game/battle/flow/enrage/enrage_exhaust_profile_data.h"

#include <cctype>

#include "engine/base/numbers.h"
#include "engine/base/texts.h"

REGISTER_TABLE(ns_battle::local_data_enrage_exhaust_profile);

namespace ns_battle {

namespace {

// A column that holds a member's name, in any letter case. Any other text leaves the value as it is.
template <class Enum>
void profile_name_field(archive& a, std::string_view in_key, Enum& inout_value) {
    // Starting from the present value's name means that text left untouched reads back as the same
    // value.
    std::string text(name_of(inout_value));
    a(in_key, text);
    // The lambda takes an unsigned char because std::toupper is undefined for negative values
    // other than EOF.
    std::ranges::transform(text, text.begin(), [](unsigned char each) { return std::toupper(each); });
    read_name(trimmed(text), inout_value);
}

}  // namespace

void enrage_exhaust_profile_data::fields(archive& a) {
    profile_name_field(a, "content", content);
    profile_name_field(a, "battle_type", battle_type);
    a("enrage_start", enrage_start_sec);
    a("enrage_interval", enrage_interval_sec);
    a("enrage_mul", enrage_mul);
    a("enrage_stack_max", enrage_stack_max);
    profile_name_field(a, "enrage_target", enrage_target);
    a("exhaust_start", exhaust_start_sec);
    a("exhaust_interval", exhaust_interval_sec);
    a("exhaust_rate", exhaust_rate);
    a("exhaust_stack_max", exhaust_stack_max);
    profile_name_field(a, "exhaust_target", exhaust_target);
    std::string note;  // for the table's readers
    a("note", note);
}

bool enrage_exhaust_profile_data::is_enrage_enable() const {
    // The positive interval is also what ends the loop in enrage_mgr::update_time when there is no
    // stack limit. The limit is not tested, since 0 is valid for it.
    return enrage_start_sec > 0 && enrage_interval_sec > 0 && enrage_mul > 1;
}

bool enrage_exhaust_profile_data::is_exhaust_enable() const {
    return exhaust_start_sec > 0 && exhaust_interval_sec > 0 && exhaust_rate > 0 && exhaust_stack_max >= 1;
}

bool enrage_exhaust_profile_data::is_enrage_target(ns_unit::unit_enum::unit_type in_attacker) const {
    // Every attacker that is not a MONSTER counts on the HERO side, soldiers too.
    const bool is_monster = in_attacker == ns_unit::unit_enum::unit_type::MONSTER;
    return enrage_target == target::BOTH || enrage_target == (is_monster ? target::MONSTER : target::HERO);
}

bool enrage_exhaust_profile_data::is_exhaust_target(ns_team::team_enum::team_type in_team) const {
    const bool is_enemy = in_team == ns_team::team_enum::team_type::ENEMY_TEAM;
    return exhaust_target == target::BOTH || exhaust_target == (is_enemy ? target::MONSTER : target::HERO);
}

float enrage_exhaust_profile_data::enrage_notice_percent() const {
    // A factor of 1.2 gives 20; rounding removes the float error of the subtraction.
    return rounded_even((enrage_mul - 1) * 100);
}

float enrage_exhaust_profile_data::exhaust_notice_percent() const { return rounded_even(exhaust_rate * 100); }

std::optional<enrage_exhaust_profile_data> local_data_enrage_exhaust_profile::make_data(
    enrage_exhaust_profile_data& in_row) {
    using target = battle_enum::profile_target;
    // A refused row is one that no battle could match, or one with an enabled effect but no
    // target. A disabled effect may leave its target as NONE.
    if (in_row.content == battle_enum::content_type::NONE) return std::nullopt;
    if (in_row.battle_type == battle_enum::battle_type::NONE) return std::nullopt;
    if (in_row.is_enrage_enable() && in_row.enrage_target == target::NONE) return std::nullopt;
    if (in_row.is_exhaust_enable() && in_row.exhaust_target == target::NONE) return std::nullopt;

    // Raising these to 0 after the tests above changes none of their answers, because a negative
    // value fails "> 0" just as 0 does.
    for (float* each : {&in_row.enrage_start_sec, &in_row.enrage_interval_sec, &in_row.exhaust_start_sec,
                        &in_row.exhaust_interval_sec, &in_row.exhaust_rate}) {
        *each = std::max(*each, 0.0f);
    }
    // A maximum of -1 becomes 0, which means no limit for enrage but off for exhaustion.
    for (int* each : {&in_row.enrage_stack_max, &in_row.exhaust_stack_max}) *each = std::max(*each, 0);
    return in_row;
}

const enrage_exhaust_profile_data* local_data_enrage_exhaust_profile::get_profile(
    battle_enum::content_type in_content, battle_enum::battle_type in_battle_type) const {
    const enrage_exhaust_profile_data* for_all = nullptr;
    for (int key : index_list()) {
        const auto* row = get_data_using_list_index(key);
        if (row->content != in_content) continue;
        // An exact row wins even if an ALL row came earlier. When ALL itself is asked for, this
        // matches its first row, so for_all is never used.
        if (row->battle_type == in_battle_type) return row;
        if (row->battle_type == battle_enum::battle_type::ALL) for_all = row;
    }
    return for_all;
}

}  // namespace ns_battle
