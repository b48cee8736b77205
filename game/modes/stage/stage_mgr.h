#pragma once
#include "game/core/manager.h"

namespace ns_stage {

// Plays the run through a stage.
// to be built with game/modes/stage
class stage_mgr : public manager<stage_mgr> {
  public:
    bool is_newbie() const;
};

}  // namespace ns_stage
