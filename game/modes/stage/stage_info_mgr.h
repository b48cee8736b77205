#pragma once
#include "game/core/manager.h"

namespace ns_stage {

// The saved run through a stage: where the player stands and what the run has given.
// to be built with game/modes/stage
class stage_info_mgr : public manager<stage_info_mgr> {
  public:
    int current_stage() const;
    int current_chapter() const;
    int current_floor() const;
    bool has_stage_active() const;
    bool did_clear(int in_stage) const;
    bool is_current_pos_boss() const;
    bool is_current_pos_exit() const;
};

}  // namespace ns_stage
