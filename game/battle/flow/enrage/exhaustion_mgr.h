#pragma once
#include "game/battle/flow/enrage/enrage_exhaust_profile_data.h"
#include "game/core/containers/data_struct.h"

namespace ns_unit {
class unit;
}

namespace ns_battle {

// Takes a share of the units' HP and HP maximum at fixed intervals, so that stalemates end.
class exhaustion_mgr : public manager<exhaustion_mgr> {
  public:
    folded_event<> event_start;  // new stacks; a frame later

    void reset(const enrage_exhaust_profile_data* in_profile);
    bool update_time(float in_time_elapsed, battle_enum::battle_mode in_mode);
    bool apply_team(ns_team::team_enum::team_type in_team, float in_rate);
    // The unit's HP maximum when exhaustion first touched it, so that every stack takes the same amount.
    BBNumber get_base_hp_max(const ns_unit::unit& in_unit);

    float remain_time() const { return remain_time_; }  // seconds to the next stack
    int stack_count() const { return stack_count_; }
    const enrage_exhaust_profile_data* profile() const { return profile_; }
    bool is_enable() const { return profile_ && profile_->is_exhaust_enable(); }

  private:
    const enrage_exhaust_profile_data* profile_ = nullptr;
    float remain_time_ = 0;
    int stack_count_ = 0;
    data_struct<int, BBNumber> base_hp_max_map_;  // by unit id
};

}  // namespace ns_battle
