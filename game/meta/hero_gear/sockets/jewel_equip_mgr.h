#pragma once
#include "engine/base/event.h"
#include "game/core/manager.h"
#include "game/meta/hero_gear/sockets/jewel_equip_info_mgr.h"

namespace ns_jewel_equip {

// The player's socketing actions, on the current preset. Each shows a notice of its success or refusal, and
// refuses a copy of a jewel that the player no longer owns.
class jewel_equip_mgr : public manager<jewel_equip_mgr> {
  public:
    event<int, gear_part, int> event_equip_succ, event_unequip_succ;  // preset, part, socket

    bool equip_set(const jewel_info& in_jewel, int in_slot);
    bool do_change(const jewel_info& in_equipped, const jewel_info& in_new);  // keeps the socket
    bool show_unequip_confirm(const jewel_info& in_jewel);
    bool unequip(const jewel_info& in_jewel);  // false, without a notice, when it isn't socketed
    bool unequip(int in_preset, gear_part in_part,
                 int in_slot);  // in any preset; the same for an empty socket

  private:
    bool put(const jewel_info& in_jewel, int in_slot);
};

}  // namespace ns_jewel_equip
