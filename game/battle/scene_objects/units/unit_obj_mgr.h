#pragma once
#include "engine/base/event.h"
#include "game/app/game_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/manager.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_unit {
class unit;
}

namespace ns_unit_obj {

// The event hub through which battle rules tell the scene what to show. Every scene object receives every
// event and keeps those of its own unit. raise() returns false when nobody listens; the rules then skip the
// animation step.
class unit_obj_mgr : public manager<unit_obj_mgr> {
  public:
    using gauge_refresh_type = game_enum::gauge_refresh_type;

    // During a fast skip, ADD reaches the listeners as NONE, so that nothing flashes or counts up.
    class gauge_event : public event<ns_unit::unit&, gauge_refresh_type> {
      public:
        bool raise(ns_unit::unit& in_unit, gauge_refresh_type in_type) override;
    };

    // Delivered in the next frame, once per unit. The ref is null if the unit is gone by then.
    class unit_folded_event : public folded_event<ref<ns_unit::unit>> {
      public:
        bool raise(ref<ns_unit::unit> in_unit) override;  // event_buff_refresh.raise(&unit)
    };

    event<ns_unit::unit&, bool> event_ani_dead;    // is_force: play it for a chapter boss too
    event<ns_unit::unit&, bool> event_ani_attack;  // is_critical
    event<ns_unit::unit&> event_ani_idle;
    event<ns_unit::unit&> event_ani_hurt;
    gauge_event event_hp_gauge_refresh;
    gauge_event event_shield_gauge_refresh;
    event<ns_unit::unit&> event_attack_cooltime_refresh;
    event<ns_unit::unit&> event_dead;
    event<ns_unit::unit&> event_revival;
    // The attacker's type (NONE without one), the damage, is_critical.
    event<ns_unit::unit&, ns_unit::unit_enum::unit_type, BBNumber, bool> event_hurt_effect;
    event<ns_unit::unit&> event_attack_effect_show;
    unit_folded_event event_ability_refresh;  // listeners read the soldier's backup ability list
    unit_folded_event event_buff_refresh;
};

}  // namespace ns_unit_obj
