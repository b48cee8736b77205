#include "game/modes/stage/stage_info_mgr.h"

namespace ns_stage {

int stage_info_mgr::current_stage() const { return -1; }

int stage_info_mgr::current_chapter() const { return -1; }

int stage_info_mgr::current_floor() const { return -1; }

bool stage_info_mgr::has_stage_active() const { return false; }

bool stage_info_mgr::did_clear(int) const { return false; }

bool stage_info_mgr::is_current_pos_boss() const { return false; }

bool stage_info_mgr::is_current_pos_exit() const { return false; }

}  // namespace ns_stage
