#pragma once
#include "game/app/game_enum.h"
#include "game/app/guarded_event.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/manager.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_unit {
class unit;
struct unit_dead_data;
}  // namespace ns_unit

namespace ns_battle {

// The battle's own events. All are delivered at once.
class battle_event_mgr : public manager<battle_event_mgr> {
  public:
    event<ns_unit::unit&> event_unit_add;  // it joined its team, and is not reset yet
    event<const ns_unit::unit_dead_data&> event_unit_dead;

    event<> event_boss_hp_gauge_make;
    event<ns_unit::unit&, game_enum::gauge_refresh_type> event_boss_hp_gauge_refresh;
    // HP, HP maximum, previous HP
    event<ns_team::team_enum::team_type, BBNumber, BBNumber, BBNumber> event_hero_hp_gauge_refresh;
    event<ns_unit::unit&> event_boss_cooltime_gauge_refresh;
    event<ns_unit::unit&> event_boss_phase_change;
    event<ns_unit::unit&> event_boss_gauge_haste;
    event<> event_boss_stage_set;

    guarded_event<> event_battle_clear_test{[] { return false; }};  // a developer's shortcut, switched off
    event<> event_battle_ready;                                     // the player asks for the battle
    event<> event_battle_start;
    event<> event_battle_mode_refresh;
    // Remaining and total seconds. A total below one second is no countdown.
    guarded_event<float, float> event_battle_time_refresh{
        [](float, float in_total) { return in_total >= 1; }};
};

}  // namespace ns_battle
