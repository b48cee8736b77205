#pragma once
#include "game/core/manager.h"
#include "game/core/time/noti_local_enum.h"

namespace lib_noti {

// Schedules local notifications. Every call returns false if the device refuses.
class noti_local_helper : public manager<noti_local_helper> {
  public:
    using type = noti_local_enum::type;

    void init() override;

    routine check_permission();  // requests the permission and waits for the player's choice

    bool send(type in_type, double in_seconds);  // after a delay; skips kinds that the player turned off
    bool cancel(type in_type);                   // also removes one that is already shown
    bool cancel_all();
};

}  // namespace lib_noti
