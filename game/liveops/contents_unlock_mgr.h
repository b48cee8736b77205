#pragma once
#include "game/core/manager.h"
#include "game/liveops/contents_unlock_enum.h"

namespace ns_contents_unlock {

// Knows what the player may already do.
// to be built with game/liveops
class contents_unlock_mgr : public manager<contents_unlock_mgr> {
  public:
    event<> event_unlock_succ;

    // As things stand, or at a stage, a quest or a number of draws; tells the player what is still missing if
    // wanted.
    bool check_use_enable(contents_unlock_enum::index in_index, bool in_need_notice,
                          int in_value_current = -1);
    bool show_unlock_popup(int in_data_index);
};

}  // namespace ns_contents_unlock
