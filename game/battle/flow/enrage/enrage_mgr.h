#pragma once
#include "game/battle/flow/enrage/enrage_exhaust_profile_data.h"

namespace ns_battle {

// Multiplies one side's damage by a factor that grows at fixed intervals. Also advances the battle clock.
class enrage_mgr : public manager<enrage_mgr> {
  public:
    folded_event<> event_start;  // new stacks; a frame later

    void reset(const enrage_exhaust_profile_data* in_profile);
    bool update_time(float in_time_elapsed, battle_enum::battle_mode in_mode);

    // What the damage of such an attacker is multiplied by; 1 when enrage does not cover it.
    float get_ratio(ns_unit::unit_enum::unit_type in_attacker) const;
    float ratio() const { return ratio_; }
    float remain_time() const { return remain_time_; }  // seconds to the next stack
    int stack_count() const { return stack_count_; }
    const enrage_exhaust_profile_data* profile() const { return profile_; }
    bool is_enable() const { return profile_ && profile_->is_enrage_enable(); }

  private:
    const enrage_exhaust_profile_data* profile_ = nullptr;
    float ratio_ = 1;
    float remain_time_ = 0;
    int stack_count_ = 0;
};

}  // namespace ns_battle
