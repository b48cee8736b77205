/*
 * Counts down to the next exhaustion stack and, at each one, takes a fixed share of HP and HP
 * maximum from the units of the sides that the profile targets. reset() sets the profile and the
 * first wait, update_time() spends the elapsed time, and apply_team() takes the HP, in amounts
 * based on the maximum that get_base_hp_max() remembers.
 */
#include "game/battle/flow/enrage/exhaustion_mgr.h"

#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/enrage/stack_notice.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/unit.h"

CREATE_MANAGER(ns_battle::exhaustion_mgr)

namespace ns_battle {

void exhaustion_mgr::reset(const enrage_exhaust_profile_data* in_profile) {
    profile_ = in_profile;
    stack_count_ = 0;
    // is_enable() reads profile_, so the profile is stored first; a null one gives 0.
    remain_time_ = is_enable() ? profile_->exhaust_start_sec : 0;
    base_hp_max_map_.reset();
}

bool exhaustion_mgr::update_time(float in_time_elapsed, battle_enum::battle_mode in_mode) {
    const bool is_watched = in_mode == battle_enum::battle_mode::NORMAL;
    if (in_time_elapsed <= 0 || !is_enable()) return false;
    // Only a watched battle obeys the stopped clock; other modes keep counting.
    if (is_watched && battle_info_mgr::instance().is_battle_clock_stop()) return false;

    const auto& profile = *profile_;  // a death may end the battle and reset this manager
    remain_time_ -= in_time_elapsed;
    // One long step can add several stacks: with an interval of 5, -6 becomes -1 after the first
    // and 4 after the second.
    while (profile_ && remain_time_ <= 0 && stack_count_ < profile.exhaust_stack_max) {
        ++stack_count_;
        remain_time_ += profile.exhaust_interval_sec;
        apply_team(ns_team::team_enum::team_type::MY_TEAM, profile.exhaust_rate);
        apply_team(ns_team::team_enum::team_type::ENEMY_TEAM, profile.exhaust_rate);
        if (!is_watched) continue;

        const bool is_both = profile.exhaust_target == battle_enum::profile_target::BOTH;
        event_start.raise();
        show_stack_notice(is_both ? "EXHAUSTION_NOTI" : "EXHAUSTION_NOTI_MY",
                          profile.exhaust_notice_percent());
    }
    return true;
}

bool exhaustion_mgr::apply_team(ns_team::team_enum::team_type in_team, float in_rate) {
    const auto* side = battle_mgr::instance().get_util_team(in_team);
    if (!side || !profile_ || !profile_->is_exhaust_target(in_team)) return false;

    const auto units = side->get_unit_list();
    for (ns_unit::unit* unit : units) {
        // A rate of 0.1 on a first maximum of 1000 takes 100 at each stack, not 100, 90, 81.
        const BBNumber amount = get_base_hp_max(*unit) * BBNumber(in_rate);
        if (unit->is_dead() || amount.IsZeroOrBelow()) continue;
        unit->sub_hp(amount, false);
        unit->sub_hp_max(amount);
        if (unit->is_dead()) unit->dead();
    }
    return !units.empty();
}

BBNumber exhaustion_mgr::get_base_hp_max(const ns_unit::unit& in_unit) {
    if (!base_hp_max_map_.has_item(in_unit.id())) base_hp_max_map_.add(in_unit.id(), in_unit.hp_max());
    return base_hp_max_map_.get_item(in_unit.id());
}

}  // namespace ns_battle
