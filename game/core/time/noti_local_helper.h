#pragma once
#include "game/core/manager.h"
#include "game/core/time/noti_local_enum.h"

namespace lib_noti {

// Has the device remind the player of something, also while the game doesn't run. All are false when the
// device refuses.
class noti_local_helper : public manager<noti_local_helper> {
  public:
    using type = noti_local_enum::type;

    routine check_permission();  // asks the player, and ends with the answer

    bool send(type in_type, double in_seconds);  // from now; not what the player doesn't want to hear of
    bool cancel(type in_type);                   // also takes away what is shown already
    bool cancel_all();
};

}  // namespace lib_noti
