#pragma once

#include "engine/base/event.h"
#include "game/backpack/model/backpack_fwd.h"
#include "game/core/manager.h"

namespace ns_equipment_equip {

struct equipment_equip_enum {
    enum class equip_result : int { NONE = -1, OK, FAIL_NOT_EXIST, FAIL_ALREADY_EQUIPPED, FAIL_STRANGE, END };
};

struct equip_options {
    bool need_notice = false;  // show why a placement was refused
    bool is_auto = false;      // placed by the game, so without the sound
};

// Places the player's items and takes them out. Moving an item takes both: out first, then in.
class equipment_equip_mgr : public manager<equipment_equip_mgr> {
  public:
    using equip_result = equipment_equip_enum::equip_result;

    folded_event<> event_refresh;

    // Base slot -1 takes the item out.
    bool equip_set(int in_preset, int in_inventory_index, int in_base_slot_index, int in_rot_index,
                   const equip_options& in_options = {});
    bool take_out(int in_preset, int in_inventory_index);
    equip_result is_equip_enable(int in_preset, int in_inventory_index,
                                 bool in_is_check_already_equipped) const;
};

}  // namespace ns_equipment_equip
