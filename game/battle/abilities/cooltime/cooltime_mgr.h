#pragma once
#include "engine/base/event.h"
#include "game/battle/abilities/cooltime/cooltime_enum.h"
#include "game/core/manager.h"

namespace ns_cooltime {

// Rules that hold for all countdowns.
class cooltime_mgr : public manager<cooltime_mgr> {
  public:
    // A unit has one taunt, which is restarted; every other buff stacks as separate entries.
    static bool is_cooltime_unique_type(cooltime_enum::type in_type) {
        return in_type == cooltime_enum::type::BUFF_AGRO;
    }

    event<> event_stop;  // raised at every scene change; stops every cooltime_abstract
};

}  // namespace ns_cooltime
