/*
 * Starts buffs for an entire team as countdown entries and offers the hooks used when they end.
 * do_buff resolves the team and the buff's data, lets check_enable judge duration and chance, then
 * adds an entry to the team's cooltime list. The restore half goes the other way, comparing the
 * buff indices with a countdown list to find those no longer running. Nothing here keeps state of
 * its own.
 */
#include "game/battle/flow/teams/util_team_buff.h"

#include "game/battle/abilities/buffs/buff_mgr.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/abilities/cooltime/cooltime_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/effects/particle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/core/numbers/random.h"

namespace ns_team {

// The random roll in check_enable comes last, so a call with an unknown team or buff uses up no
// roll.
bool util_team_buff::do_buff(ns_buff::buff_enum::index in_index, team_enum::team_type in_team, float in_prob,
                             float in_duration) {
    if (in_team == team_enum::team_type::NONE) return false;
    auto* team = ns_battle::battle_mgr::instance().get_team(in_team);
    const auto* buff = ns_buff::buff_mgr::instance().get_data(in_index);
    if (!team || !buff || !check_enable(*buff, in_duration, in_prob)) return false;

    // A buff without a cooltime type passes the duration check, but stops here because it has no
    // countdown to run under.
    const auto type = converter_cooltime_buff::get_cooltime_type(in_index);
    if (type == ns_cooltime::cooltime_enum::type::NONE) return false;
    team->cooltime().add_item(type, in_duration,
                              {.is_buff_type = true,
                               .is_unique = ns_cooltime::cooltime_mgr::is_cooltime_unique_type(type),
                               .use_dispatch_1sec_passed = buff->is_dps_attack});
    return false;
}

// The minimum duration binds only buffs that have a cooltime type. A chance of 0 or less fails
// without a roll.
bool util_team_buff::check_enable(const ns_buff::buff_data& in_buff, float in_duration, float in_prob) {
    const bool is_timed =
        converter_cooltime_buff::get_cooltime_type(in_buff.index) != ns_cooltime::cooltime_enum::type::NONE;
    if (is_timed && in_duration < ns_buff::buff_enum::DURATION_MIN) return false;
    return in_prob > 0 && is_random_prob_ok(in_prob);
}

// Counts from 0 up to END, so the indices must stay contiguous and END must stay last.
void util_team_buff_restore::status_restore_all(team_enum::team_type in_team,
                                                const ns_cooltime::cooltime& in_cooltime) {
    for (int i = 0; i < static_cast<int>(ns_buff::buff_enum::index::END); ++i) {
        const auto buff = static_cast<ns_buff::buff_enum::index>(i);
        if (!in_cooltime.is_exist(converter_cooltime_buff::get_cooltime_type(buff)))
            status_restore(in_team, buff);
    }
}

// No team buff changes a stat, so there is nothing to undo.
void util_team_buff_restore::status_restore(team_enum::team_type, ns_buff::buff_enum::index) {}

// True means that units were found and the event was raised for each of them, not that a particle
// was showing.
bool util_team_buff_restore::hide_particle(ns_particle::particle_enum::type in_particle,
                                           team_enum::team_type in_team,
                                           ns_unit::unit_enum::unit_type in_unit_type) {
    if (in_particle == ns_particle::particle_enum::type::NONE || in_team == team_enum::team_type::NONE)
        return false;
    const auto* side = ns_battle::battle_mgr::instance().get_util_team(in_team);
    if (!side) return false;

    const auto units = side->get_unit_list(in_unit_type);
    for (ns_unit::unit* each : units)
        ns_particle::particle_mgr::instance().event_hide.raise(in_particle, each);
    return !units.empty();
}

}  // namespace ns_team
