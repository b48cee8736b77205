#include "game/modes/stage/stage_mgr.h"

namespace ns_stage {

bool stage_mgr::is_newbie() const { return true; }

}  // namespace ns_stage
