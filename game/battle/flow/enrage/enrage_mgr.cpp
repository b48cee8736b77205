/*
 * Raises the damage ratio in steps as a battle drags on. reset takes the profile and sets the
 * first countdown, update_time advances the battle clock and adds stacks, and get_ratio gives the
 * result to attackers the profile targets and 1 to others.
 */
#include "game/battle/flow/enrage/enrage_mgr.h"

#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/enrage/stack_notice.h"

CREATE_MANAGER(ns_battle::enrage_mgr)

namespace ns_battle {

void enrage_mgr::reset(const enrage_exhaust_profile_data* in_profile) {
    profile_ = in_profile;
    ratio_ = 1;
    stack_count_ = 0;
    remain_time_ = is_enable() ? profile_->enrage_start_sec : 0;
}

bool enrage_mgr::update_time(float in_time_elapsed, battle_enum::battle_mode in_mode) {
    auto& info = battle_info_mgr::instance();
    const bool is_watched = in_mode == battle_enum::battle_mode::NORMAL;
    if (is_watched && info.is_battle_clock_stop()) return false;
    // The clock is advanced before is_enable() is asked, so it also runs in battles without
    // enrage.
    if (!info.add_battle_clock_time(in_time_elapsed) || !is_enable()) return false;

    remain_time_ -= in_time_elapsed;
    // One long step can add several stacks: with 2 s left, an interval of 10 and 25 s elapsed, the
    // time goes -23, -13, -3, 7, which makes three stacks.
    while (remain_time_ <= 0 &&
           (profile_->enrage_stack_max == 0 || stack_count_ < profile_->enrage_stack_max)) {
        ++stack_count_;
        ratio_ *= profile_->enrage_mul;
        remain_time_ += profile_->enrage_interval_sec;
        if (!is_watched) continue;

        const bool is_monsters = profile_->enrage_target == battle_enum::profile_target::MONSTER;
        event_start.raise();
        show_stack_notice(is_monsters ? "ENRAGE_NOTI" : "ENRAGE_NOTI_PVP", profile_->enrage_notice_percent());
    }
    return true;
}

float enrage_mgr::get_ratio(ns_unit::unit_enum::unit_type in_attacker) const {
    return profile_ && profile_->is_enrage_target(in_attacker) ? ratio_ : 1;
}

}  // namespace ns_battle
